/*
 * Supplies a mission's display name by localizing the stored one, which stays unchanged.
 */
#include "model/games/BaseMission.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string BaseMission::NameLocalized() const { return KVTExtensions::localize(name); }

}  // namespace Quorvane::KVT
