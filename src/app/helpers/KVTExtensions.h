#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <functional>
#include <iterator>
#include <limits>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "common/extensions/CommonExtensions.h"

// The helpers that all of the game shares: texts, numbers, lists and random numbers.
namespace Quorvane::KVT {

class MersenneTwister;

namespace KVTExtensions {

// --- texts

// Every visible text passes through here; its English wording is the key of the translations. The comment is
// for the translators.
std::string localize(std::string_view text);
std::string localize(std::string_view text, std::string_view comment);

// For ids, logs and stored values: the same in every language. What the player reads goes through format.
inline std::string textOf(double value) { return Common::CommonExtensions::NeutralText(value); }
inline std::string textOf(std::string_view value) { return std::string(value); }
inline std::string textOf(std::integral auto value) { return std::to_string(value); }

std::string fillPlaceholders(std::string text, const std::vector<std::string>& replacements);

// Replaces {0}, {1} and so on, in this order. Fractions take the decimal separator of the current language,
// names in another script stay whole, and a value that ends in a full stop takes the place of the sentence's
// own. An object, not a function: for that, argument-dependent lookup would also find std::format and make
// the call ambiguous.
struct Format {
    std::string operator()(std::string_view text, const auto&... values) const {
        return fillPlaceholders(std::string(text), {Common::CommonExtensions::TextOf(values)...});
    }
};
inline constexpr Format format{};

std::vector<std::string> split(std::string_view text, std::string_view separator);  // keeps empty parts

// --- numbers

inline int FloorToInt(double value) { return int(std::floor(value)); }
inline std::int64_t FloorToLong(double value) { return std::int64_t(std::floor(value)); }
// Both round halves to the even neighbour.
int RoundToInt(double value);
double RoundToDecimals(double value, double decimals);

// Exact, unless a wider epsilon is given.
inline constexpr double exactly = std::numeric_limits<double>::denorm_min();
inline bool IsNull(double value, double epsilon = exactly) { return std::abs(value) <= epsilon; }
inline bool IsNotNull(double value, double epsilon = exactly) { return std::abs(value) > epsilon; }
inline bool Approximately(double value, double other, double epsilon = exactly) {
    return std::abs(value - other) <= epsilon;
}

// --- random numbers

// In [0, 1): from the generator, else from the running company (which counts the draw for its saves), else
// from a generator of these helpers.
double nextRandom(MersenneTwister* generator = nullptr);
double randomSign();  // -1 or 1
std::size_t randomPosition(std::size_t begin, std::size_t end, MersenneTwister* generator);

// An empty list still consumes a draw, and gives the default value.
template <class T>
T pickRandom(const std::vector<T>& list, MersenneTwister* generator = nullptr) {
    const double random = nextRandom(generator);
    if (list.empty()) return T{};
    return list[std::min(list.size() - 1, std::size_t(random * double(list.size())))];
}

// Draws once for each position, even the last. Without a generator it uses the engine's, which no save keeps.
template <class T>
std::vector<T>& shuffle(std::vector<T>& list, MersenneTwister* generator) {
    for (std::size_t i = 0; i < list.size(); ++i)
        std::swap(list[i], list[randomPosition(i, list.size(), generator)]);
    return list;
}

// --- lists

template <class T, class Predicate>
std::vector<T> filter(const std::vector<T>& list, Predicate predicate) {
    std::vector<T> result;
    std::ranges::copy_if(list, std::back_inserter(result), predicate);
    return result;
}

template <class T, class Function>
auto map(const std::vector<T>& list, Function function) {
    std::vector<std::decay_t<std::invoke_result_t<Function, const T&>>> result;
    result.reserve(list.size());
    for (const T& item : list) result.push_back(std::invoke(function, item));
    return result;
}

// The first element that fits, or the default.
template <class T, class Predicate>
T find(const std::vector<T>& list, Predicate predicate) {
    const auto found = std::ranges::find_if(list, predicate);
    return found == list.end() ? T{} : *found;
}

// Of shared records, by their id.
template <class T>
T findById(const std::vector<T>& list, std::string_view id) {
    return find(list, [id](const T& item) { return item && item->id == id; });
}

template <class T>
bool contains(const std::vector<T>& list, const std::type_identity_t<T>& value) {
    return std::ranges::find(list, value) != list.end();
}

template <class T>
T last(const std::vector<T>& list) {
    return list.empty() ? T{} : list.back();
}

template <class T>
T shift(std::vector<T>& list) {
    if (list.empty()) return T{};
    T first = std::move(list.front());
    list.erase(list.begin());
    return first;
}

template <class T>
std::vector<T> slice(const std::vector<T>& list, std::size_t start, std::size_t endExclusive) {
    if (start > endExclusive || endExclusive > list.size()) throw std::out_of_range("slice beyond the list");
    return {list.begin() + start, list.begin() + endExclusive};
}

template <class T>
std::vector<T> skip(const std::vector<T>& list, std::size_t count) {
    return {list.begin() + std::min(count, list.size()), list.end()};
}

template <class T>
std::vector<T> concat(std::vector<T> list, const std::vector<T>& more) {
    list.insert(list.end(), more.begin(), more.end());
    return list;
}

template <class T>
std::vector<T> except(const std::vector<T>& list, const std::vector<T>& unwanted) {
    return filter(list, [&](const T& item) { return !contains(unwanted, item); });
}

template <class T, class Function = std::identity>
double sum(const std::vector<T>& list, Function function = {}) {
    double total = 0;
    for (const T& item : list) total += double(std::invoke(function, item));
    return total;
}

template <class T, class Function = std::identity>
double average(const std::vector<T>& list, Function function = {}) {
    return list.empty() ? 0 : sum(list, function) / double(list.size());
}

template <class T>
void ListReplace(std::vector<T>& list, const T& oldValue, const T& newValue) {
    if (const auto found = std::ranges::find(list, oldValue); found != list.end()) *found = newValue;
}

template <class T>
void MoveToBack(std::vector<T>& list, const T& item) {
    if (const auto found = std::ranges::find(list, item); found != list.end())
        std::rotate(found, found + 1, list.end());
}

// The same elements with those of equal keys together, in the order in which the keys first appear.
template <class T, class Key>
std::vector<T> groupBy(const std::vector<T>& list, Key keyOf) {
    std::vector<std::decay_t<std::invoke_result_t<Key, const T&>>> keys;
    std::vector<std::vector<T>> groups;
    for (const T& item : list) {
        const auto key = std::invoke(keyOf, item);
        const std::size_t group = std::ranges::find(keys, key) - keys.begin();
        if (group == keys.size()) keys.push_back(key), groups.emplace_back();
        groups[group].push_back(item);
    }
    std::vector<T> result;
    for (const auto& group : groups) result.insert(result.end(), group.begin(), group.end());
    return result;
}

}  // namespace KVTExtensions

}  // namespace Quorvane::KVT
