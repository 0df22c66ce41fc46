#pragma once

#include "engine/data/Reflect.h"
#include "engine/data/Shapes.h"

// An independent copy of a record, equal to writing it as JSON and reading it back: every object that its
// members own is copied too, while what REFLECT does not list, and callbacks, stay as the constructor made
// them. Raw pointers refer to shared catalogues and are kept.
//
//     Notification page = deepCopy(notification);
namespace engine {

namespace reflection {

template <class T>
void copyValue(const T& from, T& to);

// Getters without a setter, and callbacks, are left alone.
template <class From, class To>
void copyMember(const From& from, To&& to) {
    using T = std::remove_reference_t<To>;
    if constexpr (std::is_lvalue_reference_v<To> && !std::is_const_v<T> && !shape::Callback<T>)
        copyValue<T>(from, to);
}

template <class T>
void copyMembers(const T& from, T& to) {
    static_assert(sizeof(T) == sizeof(typename T::ReflectedType), "Declare this type with REFLECT_DERIVED");
    if constexpr (requires { from.OnBeforeSerialize(); }) from.OnBeforeSerialize();
    from.reflectMembers([&]<class Part>(Record<Part>, const auto&... source) {
        to.reflectMembers([&]<class OtherPart>(Record<OtherPart>, auto&&... target) {
            if constexpr (std::is_same_v<Part, OtherPart>)
                (copyMember(source, std::forward<decltype(target)>(target)), ...);
        });
    });
    if constexpr (requires { to.OnAfterDeserialize(); }) to.OnAfterDeserialize();
}

template <class T>
void copyValue(const T& from, T& to) {
    if constexpr (Reflected<T>) {
        copyMembers(from, to);
    } else if constexpr (shape::Pointer<T> && !std::is_pointer_v<T>) {
        if (!from) return void(to = T{});
        shape::fill(to);
        copyValue(*from, *to);
    } else if constexpr (shape::Map<T>) {
        to.clear();
        for (const auto& [key, value] : from) copyValue(value, to[key]);
    } else if constexpr (shape::List<T>) {
        to.clear();
        for (const auto& item : from) {
            typename T::value_type copy{};
            copyValue<typename T::value_type>(item, copy);
            to.push_back(std::move(copy));
        }
    } else {
        to = from;
    }
}

}  // namespace reflection

template <class T>
T deepCopy(const T& value) {
    T copy{};
    reflection::copyValue(value, copy);
    return copy;
}

}  // namespace engine
