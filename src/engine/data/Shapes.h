#pragma once

#include <concepts>
#include <string_view>
#include <type_traits>

// Concepts that classify a record's members by their operations, so that no container's header is needed.
namespace engine::shape {

template <class T>
concept Text = std::convertible_to<const T&, std::string_view>;

// Raw and smart pointers, optionals.
template <class T>
concept Pointer = !Text<T> && requires(const T& value) {
    *value;
    static_cast<bool>(value);
};

template <class T>
concept Callback = requires(const T& value) {
    typename T::result_type;
    { value == nullptr } -> std::same_as<bool>;
};

template <class T>
concept Map = requires {
    typename T::mapped_type;
};

template <class T>
concept List = !Map<T> && !Text<T> && requires(T & value) {
    typename T::value_type;
    value.push_back(typename T::value_type{});
};

template <class T>
concept Time = requires(const T& value) {
    typename T::clock;
    value.time_since_epoch().count();
};

// Makes an empty optional or smart pointer point to a new value.
template <Pointer T>
void fill(T& pointer) {
    if (pointer) return;
    if constexpr (requires { typename T::value_type; })
        pointer = typename T::value_type();
    else
        pointer.reset(new typename T::element_type());
}

}  // namespace engine::shape
