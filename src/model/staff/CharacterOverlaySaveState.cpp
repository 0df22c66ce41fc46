#include "model/staff/CharacterOverlaySaveState.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string UpdateFactorType::ToString() const {
    using KVTExtensions::textOf;
    return "UpdateFactorType(p: " + textOf(p) + ", t: " + t + ", o: " + textOf(o) + ")";
}

}  // namespace Quorvane::KVT
