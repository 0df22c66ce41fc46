#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Log.h"

// Small helpers for callbacks and lists.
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
    std::swap(list[indexA], list[indexB]);
}

template <class Map>
bool ContainsKeyAndIsNotNull(const Map& dictionary, const typename Map::key_type& key) {
    const auto found = dictionary.find(key);
    return found != dictionary.end() && found->second != nullptr;
}

constexpr float ClampLowerTo0(float value) { return value <= 0 ? 0 : value; }

std::string ToString(const std::vector<std::string>& list, std::string_view separator);

}  // namespace Quorvane::Common::CommonExtensions
