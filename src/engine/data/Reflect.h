#pragma once

#include <cstddef>
#include <string_view>
#include <type_traits>
#include <utility>

// The members of a record, declared once, inside the record and after its members:
//
//     struct ResearchItem {
//         std::string id;
//         double experience = 0;
//         std::function<void()> complete;  // not listed: neither written nor read
//
//         const std::string& Name() const { return id; }          // a property, read-only
//         double Experience() const { return experience; }        // a property that can be set:
//         double& Experience() { return experience; }             // its second getter gives a reference
//
//         REFLECT(ResearchItem, id, experience, Name(), Experience());
//     };
//     struct Weightings : AbstractWeightings {
//         int total = 0;
//         REFLECT_DERIVED(Weightings, AbstractWeightings, total);  // the base's members come first
//     };
//
//     enum class Category { News, Events };
//     ENUM_NAMES(Category, News, Events);  // inside a class: friend ENUM_NAMES(...)
//
//     forEachMember(item, [](std::string_view name, auto& value) { ... });  // read-only ones are const
//
// The macros name every member just twice and leave the rest to templates, so that a header with a hundred
// records stays quick to include.

#define REFLECT(Type, ...)                                                                \
    using ReflectedType = Type;                                                           \
    static constexpr std::string_view reflectedNames() { return #__VA_ARGS__; }           \
    template <class Visitor>                                                              \
    void reflectMembers(Visitor&& reflectVisitor) {                                       \
        reflectVisitor(::engine::reflection::Record<Type> {} __VA_OPT__(, ) __VA_ARGS__); \
    }                                                                                     \
    template <class Visitor>                                                              \
    void reflectMembers(Visitor&& reflectVisitor) const {                                 \
        reflectVisitor(::engine::reflection::Record<Type> {} __VA_OPT__(, ) __VA_ARGS__); \
    }                                                                                     \
    static_assert(true)

#define REFLECT_DERIVED(Type, Base, ...)                                                  \
    using ReflectedType = Type;                                                           \
    static constexpr std::string_view reflectedNames() { return #__VA_ARGS__; }           \
    template <class Visitor>                                                              \
    void reflectMembers(Visitor&& reflectVisitor) {                                       \
        Base::reflectMembers(reflectVisitor);                                             \
        reflectVisitor(::engine::reflection::Record<Type> {} __VA_OPT__(, ) __VA_ARGS__); \
    }                                                                                     \
    template <class Visitor>                                                              \
    void reflectMembers(Visitor&& reflectVisitor) const {                                 \
        Base::reflectMembers(reflectVisitor);                                             \
        reflectVisitor(::engine::reflection::Record<Type> {} __VA_OPT__(, ) __VA_ARGS__); \
    }                                                                                     \
    static_assert(true)

// Beside REFLECT: texts and lists for which a stored format says null where the program says empty.
#define NULL_WHEN_EMPTY(...)                                                \
    bool isNullWhenEmpty(const void* reflectedMember) const {               \
        return ::engine::reflection::isOneOf(reflectedMember, __VA_ARGS__); \
    }                                                                       \
    static_assert(true)

#define ENUM_NAMES(Enum, ...)                                                                     \
    constexpr auto enumNames(Enum) {                                                              \
        using enum Enum;                                                                          \
        return ::engine::reflection::EnumNames<Enum, ::engine::reflection::count(#__VA_ARGS__)>{  \
            ::engine::reflection::split<::engine::reflection::count(#__VA_ARGS__)>(#__VA_ARGS__), \
            {__VA_ARGS__}};                                                                       \
    }                                                                                             \
    static_assert(true)

namespace engine {

namespace reflection {

template <std::size_t N>
struct Names {
    std::string_view items[N + 1];  // one more, since an array cannot be empty
    constexpr std::string_view operator[](std::size_t i) const { return items[i]; }
    static constexpr std::size_t size() { return N; }
};

template <class Enum, std::size_t N>
struct EnumNames {
    Names<N> names;
    Enum values[N];
};

constexpr std::size_t count(std::string_view list) {
    std::size_t commas = 0;
    for (char c : list) commas += c == ',';
    return list.empty() ? 0 : commas + 1;
}

// Splits "cash, Name(), speed_" into the names "cash", "Name" and "speed".
template <std::size_t N>
constexpr Names<N> split(std::string_view list) {
    Names<N> result{};
    for (std::size_t i = 0; i < N; ++i) {
        const std::string_view item = list.substr(0, list.find(','));
        result.items[i] = item.substr(0, item.find_first_of("( "));
        if (result.items[i].ends_with('_')) result.items[i].remove_suffix(1);
        list.remove_prefix(i + 1 < N ? item.size() + 1 : item.size());
        while (list.starts_with(' ')) list.remove_prefix(1);
    }
    return result;
}

// Tells a visitor whose members it sees; the names are split only where they are used.
template <class T>
struct Record {};
template <class T>
inline constexpr auto names = split<count(T::reflectedNames())>(T::reflectedNames());

template <class T>
constexpr T& readOnlyIfTemporary(T& value) {
    return value;
}
template <class T>
constexpr const T& readOnlyIfTemporary(T&& value) {
    return value;
}

// Splits lists of members for a visitor of single ones. Its type depends only on the visitor's, so that a
// visitor which is no lambda is compiled once for the members of a base, not again for each derived type.
template <class Visit>
struct EachMember {
    Visit& visit;

    template <class Part, class... Members>
    void operator()(Record<Part>, Members&&... members) const {
        [[maybe_unused]] std::size_t i = 0;
        (visit(names<Part>[i++], readOnlyIfTemporary(std::forward<Members>(members))), ...);
    }
};

template <class... Members>
constexpr bool isOneOf(const void* member, const Members&... members) {
    return ((member == &members) || ...);
}

}  // namespace reflection

template <class T>
concept Reflected = requires {
    typename T::ReflectedType;
};

template <class T>
concept NamedEnum = requires(T value) {
    enumNames(value).names;
};

template <class T, class Visit>
void forEachMember(T& object, Visit&& visit) {
    static_assert(sizeof(T) == sizeof(typename T::ReflectedType),
                  "This type adds members to its base: declare them with REFLECT_DERIVED");
    const reflection::EachMember<std::remove_reference_t<Visit>> each{visit};
    object.reflectMembers(each);
}

// The name of an enumeration's value; empty when it has none.
template <NamedEnum T>
constexpr std::string_view nameOf(T value) {
    constexpr auto all = enumNames(T{});
    for (std::size_t i = 0; i < all.names.size(); ++i)
        if (all.values[i] == value) return all.names[i];
    return {};
}

template <NamedEnum T>
constexpr bool valueOf(std::string_view name, T& value) {
    constexpr auto all = enumNames(T{});
    for (std::size_t i = 0; i < all.names.size(); ++i)
        if (all.names[i] == name) return value = all.values[i], true;
    return false;
}

}  // namespace engine
