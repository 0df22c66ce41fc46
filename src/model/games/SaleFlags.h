#pragma once

#include <string_view>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Named flags; one that was never set reads as T's default.
template <class T>
struct SaleFlags {
    engine::OrderedMap<T> flags;

    T GetSaleFlag(std::string_view key) const {
        const auto found = flags.find(key);
        return found == flags.end() ? T{} : found->second;
    }
    void SetSaleFlag(std::string_view key, T value) { flags[key] = value; }

    // Unlike a map's index operator, reading adds no entry to the save.
    struct Item {
        SaleFlags& table;
        std::string_view key;
        operator T() const { return table.GetSaleFlag(key); }
        void operator=(T value) const { table.SetSaleFlag(key, value); }
    };
    Item operator[](std::string_view key) { return {*this, key}; }
    T operator[](std::string_view key) const { return GetSaleFlag(key); }
    REFLECT(SaleFlags, flags);
};

}  // namespace Quorvane::KVT
