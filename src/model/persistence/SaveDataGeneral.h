#pragma once

#include <string>
#include <string_view>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// The table of small values, as it is stored.
struct SaveDataGeneral {
    int version = 0;  // grows with each change
    engine::OrderedMap<std::string> data;
    REFLECT(SaveDataGeneral, version, data);

    const std::string* find(std::string_view key) const {
        const auto found = data.find(key);
        return found == data.end() ? nullptr : &found->second;
    }
    void set(std::string_view key, const std::string& value) {
        data[key] = value;
        ++version;
    }
};

}  // namespace Quorvane::KVT
