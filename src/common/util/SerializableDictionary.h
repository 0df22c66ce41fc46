#pragma once

#include <map>
#include <optional>
#include <ranges>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// For tools that show any such map.
class DrawableDictionary {};

// A map for records whose format knows only lists: it is stored as one list of keys and one of values.
template <class Key, class Value>
class SerializableDictionaryBase : public DrawableDictionary {
public:
    using Pair = std::pair<Key, Value>;

    std::size_t Count() const { return dict_.size(); }
    bool ContainsKey(const Key& key) const { return dict_.contains(key); }
    const Value* TryGetValue(const Key& key) const {
        const auto found = dict_.find(key);
        return found == dict_.end() ? nullptr : &found->second;
    }
    const Value& operator[](const Key& key) const { return dict_.at(key); }  // throws without the key
    auto Keys() const { return dict_ | std::views::keys; }
    auto Values() const { return dict_ | std::views::values; }
    auto begin() const { return dict_.begin(); }
    auto end() const { return dict_.end(); }

    void Add(const Key& key, Value value) {
        if (!dict_.emplace(key, std::move(value)).second)
            throw std::invalid_argument("the key is in the map already");
    }
    void Set(const Key& key, Value value) { dict_.insert_or_assign(key, std::move(value)); }
    bool Remove(const Key& key) { return dict_.erase(key) > 0; }
    void Clear() { dict_.clear(); }

    // --- pairs, which match by key and value
    void Add(const Pair& pair) { Add(pair.first, pair.second); }
    bool Contains(const Pair& pair) const {
        return ContainsKey(pair.first) && dict_.at(pair.first) == pair.second;
    }
    bool Remove(const Pair& pair) { return Contains(pair) && Remove(pair.first); }
    void CopyTo(std::vector<Pair>& pairs, std::size_t index) const {
        for (const auto& pair : dict_) pairs.at(index++) = pair;
    }

    // --- called by the JSON writer and reader
    void OnBeforeSerialize() const {
        _keys.reset();
        _values.reset();
        for (const auto& [key, value] : dict_) {
            if (!_keys) _keys.emplace(), _values.emplace();
            _keys->push_back(key);
            _values->push_back(value);
        }
    }
    // A key whose value is missing gets the default.
    void OnAfterDeserialize() {
        if (_keys && _values) {
            dict_.clear();
            _values->resize(_keys->size());
            for (std::size_t i = 0; i < _keys->size(); ++i) dict_[(*_keys)[i]] = (*_values)[i];
        }
        _keys.reset();
        _values.reset();
    }

    REFLECT(SerializableDictionaryBase, _keys, _values);

private:
    std::map<Key, Value> dict_;
    mutable std::optional<std::vector<Key>> _keys;  // only while it is written or read
    mutable std::optional<std::vector<Value>> _values;
};

}  // namespace Quorvane::Common
