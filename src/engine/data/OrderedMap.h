/*
 * Keeps pairs of key and value in a vector, in order of insertion, and finds them by comparing
 * keys from the front. Look-ups go through find, and operator[] falls back on append for a new
 * key. Since the entries lie in a vector, adding or erasing one can invalidate iterators and
 * references taken earlier.
 */
#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// A map with text keys that keeps the order in which its entries were added. Look-ups walk the entries, which
// is quickest for the few dozen that such maps hold.
template <class V>
class OrderedMap {
public:
    using key_type = std::string;
    using mapped_type = V;
    using value_type = std::pair<std::string, V>;
    using iterator = typename std::vector<value_type>::iterator;
    using const_iterator = typename std::vector<value_type>::const_iterator;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        // A key listed twice keeps its first place and takes the last value: {a, 1}, {b, 2}, {a,
        // 3} gives a = 3, b = 2.
        for (const auto& [key, value] : entries) (*this)[key] = value;
    }

    iterator begin() { return entries_.begin(); }
    iterator end() { return entries_.end(); }
    const_iterator begin() const { return entries_.begin(); }
    const_iterator end() const { return entries_.end(); }
    bool empty() const { return entries_.empty(); }
    std::size_t size() const { return entries_.size(); }
    void clear() { entries_.clear(); }

    iterator find(std::string_view key) {
        return std::find_if(begin(), end(), [&](const value_type& entry) { return entry.first == key; });
    }
    const_iterator find(std::string_view key) const {
        return std::find_if(begin(), end(), [&](const value_type& entry) { return entry.first == key; });
    }
    bool contains(std::string_view key) const { return find(key) != end(); }

    V& operator[](std::string_view key) {
        const iterator found = find(key);
        // The key is copied to a string only when it is missing; the new entry starts with V{}.
        return found != end() ? found->second : append(std::string(key));
    }
    // Does not look for the key first. If it is there already, a second entry is added, which find
    // never reaches as it stops at the first.
    V& append(std::string newKey) { return entries_.emplace_back(std::move(newKey), V{}).second; }
    void erase(iterator first, iterator last) { entries_.erase(first, last); }
    bool erase(std::string_view key) {
        const iterator found = find(key);
        if (found == end()) return false;
        entries_.erase(found);
        return true;
    }
    // Order counts: the same entries added in another order compare as unequal.
    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<value_type> entries_;
};

}  // namespace engine
