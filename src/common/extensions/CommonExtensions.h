#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Log.h"

// Small helpers for callbacks, lists and the text form of values.
namespace Quorvane::Common::CommonExtensions {

// A missing callback is skipped; this form says so, in case it was forgotten.
template <class... Args>
void InvokeSafe(const std::function<void(Args...)>& callback, std::type_identity_t<Args>... args) {
    if (callback) return callback(args...);
    engine::report(engine::Severity::Warning,
                   "System.Action.InvokeSafe(): Callback was null. Make sure this was intended.");
}
template <class... Args>
void InvokeSafeNoWarning(const std::function<void(Args...)>& callback, std::type_identity_t<Args>... args) {
    if (callback) callback(args...);
}

template <class T>
bool AddIfNotContains(std::vector<T>& list, const std::type_identity_t<T>& value) {
    if (std::ranges::find(list, value) != list.end()) return false;
    list.push_back(value);
    return true;
}

// The last element, or the default.
template <class T>
T GetLastElement(const std::vector<T>& list) {
    return list.empty() ? T{} : list.back();
}

// The nearest element to the index, or the default of an empty list.
template <class T>
T GetElementSafe(const std::vector<T>& list, int index) {
    return list.empty() ? T{} : list[std::size_t(std::clamp(index, 0, int(list.size()) - 1))];
}

template <class T>
void RemoveSafe(std::vector<T>& list, const std::type_identity_t<T>& value) {
    if (const auto found = std::ranges::find(list, value); found != list.end()) list.erase(found);
}

// Keeps the first of equal elements.
template <class T>
void RemoveDuplicates(std::vector<T>& list) {
    std::vector<T> unique;
    for (const T& value : list) AddIfNotContains(unique, value);
    list = std::move(unique);
}

template <class List>
void Swap(List& list, std::size_t indexA, std::size_t indexB) {
    std::swap(list.at(indexA), list.at(indexB));
}

template <class Map>
bool ContainsKeyAndIsNotNull(const Map& dictionary, const typename Map::key_type& key) {
    const auto found = dictionary.find(key);
    return found != dictionary.end() && found->second != nullptr;
}

constexpr float ClampLowerTo0(float value) { return value <= 0 ? 0 : value; }

// The shortest form of a number: 35, 0.5. Always with a point, so it suits stored values.
std::string NeutralText(double value);
std::string NeutralText(float value);
std::string WithLocalSeparator(std::string neutralNumber);

// A value as the player reads it: fractions take the current language's separator, and null is empty.
template <class T>
std::string TextOf(const T& value) {
    if constexpr (std::is_convertible_v<const T&, std::string_view>)
        return std::string(std::string_view(value));
    else if constexpr (std::is_floating_point_v<T>)
        return WithLocalSeparator(NeutralText(value));
    else if constexpr (std::is_integral_v<T>)
        return std::to_string(value);
    else if constexpr (requires { *value; })
        return value ? TextOf(*value) : std::string();
    else
        return value.ToString();
}

template <class T = std::string>
std::string ToString(const std::vector<T>& list, std::string_view separator) {
    std::string text;
    for (std::size_t i = 0; i < list.size(); ++i) text.append(i > 0 ? separator : "").append(TextOf(list[i]));
    return text;
}

}  // namespace Quorvane::Common::CommonExtensions
