#pragma once

#include "app/helpers/KVTExtensions.h"

// Rarely used list helpers; KVTExtensions.h has the rest.
namespace Quorvane::KVT::KVTExtensions {

template <class T, class Predicate>
int count(const std::vector<T>& list, Predicate predicate) {
    return int(std::ranges::count_if(list, predicate));
}

template <class T>
std::vector<T> slice(const std::vector<T>& list, std::size_t start) {
    return slice(list, start, list.size());
}

template <class T>
void splice(std::vector<T>& list, std::size_t start, std::size_t range) {
    if (start > list.size() || range > list.size() - start) throw std::out_of_range("splice beyond the list");
    list.erase(list.begin() + start, list.begin() + start + range);
}

// The elements of each key, in the order in which the keys first appear.
template <class T, class Key>
auto GetGroupDictionary(const std::vector<T>& list, Key keyOf) {
    std::vector<std::pair<std::decay_t<std::invoke_result_t<Key, const T&>>, std::vector<T>>> groups;
    for (const T& item : groupBy(list, keyOf)) {
        const auto key = std::invoke(keyOf, item);
        if (groups.empty() || groups.back().first != key) groups.push_back({key, {}});
        groups.back().second.push_back(item);
    }
    return groups;
}

template <class T, class Key>
std::vector<T> groupByOld(const std::vector<T>& list, Key keyOf) {
    return groupBy(list, keyOf);
}

// The function's result, or the default value if the function is empty.
template <class Result, class Argument>
Result InvokeSafe(const std::function<Result(Argument)>& function, std::type_identity_t<Argument> argument) {
    return function ? function(argument) : Result{};
}

}  // namespace Quorvane::KVT::KVTExtensions
