#include "model/staff/CharacterOverlaySaveState.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string UpdateFactorType::ToString() const {
    return KVTExtensions::format("UpdateFactorType(p: {0}, t: {1}, o: {2})", p, t, o);
}

}  // namespace Quorvane::KVT
