#include "model/games/TopicType.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string TopicType::NameLocalized() const { return KVTExtensions::localize(name, "game topic"); }

}  // namespace Quorvane::KVT
