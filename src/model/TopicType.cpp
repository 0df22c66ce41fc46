/*
 * Supplies a topic's display name by localizing its stored name as "game topic".
 */
#include "model/TopicType.h"

#include "app/KVTExtensions.h"

namespace Quorvane::KVT {

std::string TopicType::NameLocalized() const { return KVTExtensions::localize(name, "game topic"); }

}  // namespace Quorvane::KVT
