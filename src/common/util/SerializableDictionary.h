#pragma once

#include <map>
#include <optional>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// For tools that show any such map.
class DrawableDictionary {};

// A map for records whose format knows lists only: it is written as one list of keys and one of values.
//
//     dictionary.OnBeforeSerialize();
//     std::string text = engine::toJson(dictionary);
//     engine::readJson(text, dictionary);
//     dictionary.OnAfterDeserialize();
template <class Key, class Value>
class SerializableDictionaryBase : public DrawableDictionary {
public:
    std::size_t Count() const { return dict_.size(); }
    bool ContainsKey(const Key& key) const { return dict_.contains(key); }
    bool Add(const Key& key, Value value) {
        return dict_.emplace(key, std::move(value)).second;
    }  // if it is new
    bool Remove(const Key& key) { return dict_.erase(key) > 0; }
    void Clear() { dict_.clear(); }
    const Value* TryGetValue(const Key& key) const {
        const auto found = dict_.find(key);
        return found == dict_.end() ? nullptr : &found->second;
    }
    Value& operator[](const Key& key) { return dict_[key]; }
    const Value& at(const Key& key) const { return dict_.at(key); }  // throws without the key
    auto begin() const { return dict_.begin(); }
    auto end() const { return dict_.end(); }

    void OnBeforeSerialize() {
        keys_.reset();
        values_.reset();
        for (const auto& [key, value] : dict_) {
            if (!keys_) keys_.emplace(), values_.emplace();
            keys_->push_back(key);
            values_->push_back(value);
        }
    }
    // A key whose value is missing gets the default.
    void OnAfterDeserialize() {
        if (keys_ && values_) {
            dict_.clear();
            values_->resize(keys_->size());
            for (std::size_t i = 0; i < keys_->size(); ++i) dict_[(*keys_)[i]] = (*values_)[i];
        }
        keys_.reset();
        values_.reset();
    }

    REFLECT(SerializableDictionaryBase, keys_, values_);

private:
    std::map<Key, Value> dict_;
    std::optional<std::vector<Key>> keys_;  // only while it is written or read
    std::optional<std::vector<Value>> values_;
};

}  // namespace Quorvane::Common
