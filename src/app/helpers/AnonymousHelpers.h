#pragma once

#include <any>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT::AnonymousHelpers {

// The values of a record by the names of its members.
template <class Record>
engine::OrderedMap<std::any> ToDictionary(const Record& model) {
    engine::OrderedMap<std::any> values;
    engine::forEachMember(model, [&](std::string_view name, const auto& value) { values[name] = value; });
    return values;
}

}  // namespace Quorvane::KVT::AnonymousHelpers
