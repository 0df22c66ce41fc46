#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/data/Converters.h"
#include "engine/data/Reflect.h"
#include "engine/data/Shapes.h"

namespace engine {

// The text is malformed, or a value does not fit its member. The message names the place in the text and the
// member: "line 12, column 9: staff[3].slot: a text is expected".
struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One value of a parsed text. Use fromJson, unless you write a converter.
class JsonReader {
public:
    template <class T>
    void read(T& value) const;
    template <class T>
    T get() const {
        T value{};
        read(value);
        return value;
    }
    std::string_view text() const;
    bool isNull() const;
    bool isText() const;
    bool isList() const;
    bool isObject() const;
    std::size_t listSize() const;  // fails for anything but a list
    JsonReader child(std::size_t index) const;
    [[noreturn]] void fail(const std::string& message) const;

private:
    friend class JsonDocument;
    struct Context;
    struct Member {
        std::string_view name;
        void* value;
        void (*read)(const JsonReader&, void*);  // none: read-only
    };

    JsonReader(const Context& context, const void* value, const JsonReader* parent = nullptr,
               std::size_t index = 0)
        : context_(context), value_(value), parent_(parent), index_(index) {}

    template <class T>
    void clear(T& value) const;
    template <class T>
    void readValue(T& value) const;
    template <class T>
    void readMembers(T& value) const;
    template <class T>
    void readMap(T& value) const;
    template <class T>
    void readList(T& value) const;

    // Counts memory that reading takes, and fails when it exceeds the limits of JsonDocument.
    void claim(std::size_t bytes) const;
    const Converters& converters() const;
    void convert(const Converters::Read& read, void* value) const;
    void readObject(std::span<const Member> members) const;
    std::size_t objectSize() const;  // fails for anything but an object
    std::string_view key(std::size_t index) const;
    std::string path() const;
    std::size_t place() const;

    bool boolean() const;
    std::int64_t integer(std::int64_t min, std::int64_t max) const;
    std::uint64_t unsignedInteger() const;
    double floating(double max) const;
    double notFinite() const;
    std::int64_t time() const;

    const Context& context_;
    const void* value_;
    const JsonReader* parent_;
    std::size_t index_;
};

// A parsed text. Its readers live no longer than it, the text and the converters.
class JsonDocument {
public:
    // Limits nesting, so that no input overflows the stack.
    static constexpr int maxDepth = 100;
    // Limits the memory for the parsed text and what it is read into: the two letters of {} can stand for a
    // large record. One that is written in full takes about five times its text.
    static constexpr std::size_t freeBytes = 16 << 20, bytesPerLetter = 10;
    JsonDocument(std::string_view text, const Converters& converters);
    ~JsonDocument();
    JsonReader root() const;

private:
    struct Data;
    std::unique_ptr<Data> data_;
};

template <class T>
void JsonReader::read(T& value) const {
    if constexpr (!shape::Callback<T>) {
        if constexpr (!std::is_arithmetic_v<T> && !std::is_enum_v<T>)
            if (isNull()) return clear(value);
        if (const auto* entry = converters().find<T>(); entry && entry->read)
            return convert(entry->read, &value);
        readValue(value);
    }
}

template <class T>
void JsonReader::clear(T& value) const {
    if constexpr (requires { value = T{}; })
        value = T{};
    else
        fail("an object is expected");
}

template <class T>
void JsonReader::readValue(T& value) const {
    if constexpr (std::same_as<T, bool>) {
        value = boolean();
    } else if constexpr (std::is_enum_v<T>) {
        std::underlying_type_t<T> number{};
        readValue(number);
        value = T(number);
    } else if constexpr (std::same_as<T, std::uint64_t>) {
        value = unsignedInteger();
    } else if constexpr (std::integral<T>) {
        value = T(integer(std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    } else if constexpr (std::floating_point<T>) {
        value = T(floating(std::numeric_limits<T>::max()));
    } else if constexpr (shape::Text<T>) {
        value = text();
    } else if constexpr (std::is_pointer_v<T>) {
        fail("no converter reads this reference");
    } else if constexpr (shape::Pointer<T>) {
        claim(sizeof(*value));
        shape::fill(value);
        read(*value);
    } else if constexpr (Reflected<T>) {
        readMembers(value);
    } else if constexpr (shape::Map<T>) {
        readMap(value);
    } else if constexpr (shape::List<T>) {
        readList(value);
    } else {
        static_assert(shape::Time<T>, "This type has no JSON form: REFLECT it");
        value = T(typename T::duration(time()));
    }
}

template <class T>
void JsonReader::readMembers(T& value) const {
    std::vector<Member> members;
    members.reserve(reflection::names<typename T::ReflectedType>.size());
    forEachMember(value, [&]<class M>(std::string_view name, M& member) {
        if constexpr (std::is_const_v<M>)
            members.push_back({name, nullptr, nullptr});
        else
            members.push_back({name, &member, [](const JsonReader& json, void* target) {
                                   json.read(*static_cast<M*>(target));
                               }});
    });
    readObject(members);
    if constexpr (requires { value.OnAfterDeserialize(); }) value.OnAfterDeserialize();
}

template <class T>
void JsonReader::readMap(T& value) const {
    const std::size_t size = objectSize();
    claim(size * sizeof(typename T::value_type));
    value.clear();
    for (std::size_t i = 0; i < size; ++i) {
        typename T::key_type name{};
        if constexpr (shape::Text<typename T::key_type>)
            name = key(i);
        else if (!valueOf(key(i), name))
            child(i).fail("there is no such name");
        if constexpr (requires { value.append(name); })
            child(i).read(value.append(name));  // the text's own names are unique
        else
            child(i).read(value[name]);
    }
}

template <class T>
void JsonReader::readList(T& value) const {
    const std::size_t size = listSize();
    claim(size * sizeof(typename T::value_type));
    value.clear();
    for (std::size_t i = 0; i < size; ++i) {
        typename T::value_type item{};
        child(i).read(item);
        value.push_back(std::move(item));
    }
}

}  // namespace engine
