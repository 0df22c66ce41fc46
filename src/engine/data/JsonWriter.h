/*
 * Turns a value of nearly any shape into JSON by choosing its form at compile time. write deals
 * with callbacks, null pointers and converters, then writeValue picks a form by type; records,
 * maps and lists call write again for what they hold, so converters get their turn at every level.
 * All of these calls append to the same buffer and share the depth, which makes the order of calls
 * the order of the text. A type that fits no form stops the build.
 */
#pragma once

#include <concepts>
#include <cstdint>
#include <cstdlib>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/data/Converters.h"
#include "engine/data/Reflect.h"
#include "engine/data/Shapes.h"

namespace engine {

// Writes values as JSON, straight into the text. Use toJson, unless you write a converter.
class JsonWriter {
public:
    enum class Layout { Compact, Indented };
    explicit JsonWriter(const Converters& converters, Layout layout = Layout::Compact)
        : converters_(&converters), layout_(layout) {}

    // A converter is looked up for exactly T. For a pointer the pointer's own type is tried first,
    // and the type it points to in the nested call.
    template <class T>
    void write(const T& value);
    // No converter acts on the value or inside it.
    template <class T>
    void writePlain(const T& value) {
        // With no converters set, nested calls find none and leave out no members either. A
        // converter can thus pass on the very value it was given without being chosen for it
        // again.
        const Converters* converters = std::exchange(converters_, nullptr);
        write(value);
        converters_ = converters;
    }
    // Copies the text; the writer keeps its own buffer.
    std::string take();

private:
    template <class T>
    void writeValue(const T& value);
    template <class T>
    void writeMembers(const T& value);
    template <class T>
    void writeMap(const T& value);
    template <class T>
    void writeList(const T& value);

    void open(char bracket);
    void close(char bracket);
    void separate(char bracket);
    void breakLine();
    void key(std::string_view name);
    // Unlike key, skips the search for characters to escape, so it suits names that come from
    // REFLECT but not the keys of a map.
    void memberKey(std::string_view name);

    void null() { put("null"); }
    void boolean(bool value) { put(value ? "true" : "false"); }
    void integer(std::int64_t value);
    void unsignedInteger(std::uint64_t value);
    template <class T>
    void floating(T value);
    void text(std::string_view value);
    void escape(unsigned char c);
    void time(std::int64_t nanoseconds);

    void put(std::string_view text);
    // The pointer holds only until the next call, which may move the buffer.
    char* room(std::size_t size);  // where the next characters go

    struct Free {
        void operator()(char* text) const { std::free(text); }
    };
    // Not a std::string, which fills and copies when it grows; realloc can often remap instead.
    std::unique_ptr<char, Free> text_;
    std::size_t capacity_ = 0;
    std::size_t size_ = 0;  // what is written
    // Not owned, so the converters must outlive the writer; null while writePlain runs.
    const Converters* converters_;
    Layout layout_;
    int depth_ = 0;
};

template <class T>
void JsonWriter::write(const T& value) {
    if constexpr (shape::Callback<T>) {
        null();
    } else {
        // Comes before the converters, so an entry for a pointer type is never handed a null one.
        if constexpr (shape::Pointer<T>)
            if (!value) return null();
        if (const auto* entry = converters_ ? converters_->find<T>() : nullptr; entry && entry->write)
            return entry->write(*this, &value);
        writeValue(value);
    }
}

template <class T>
void JsonWriter::writeValue(const T& value) {
    // The order matters: bool is also an unsigned integral type, so it must be caught before the
    // numbers. Enumerations are written as their number, not their name.
    if constexpr (std::same_as<T, bool>) {
        boolean(value);
    } else if constexpr (std::is_enum_v<T>) {
        integer(std::int64_t(value));
    } else if constexpr (std::unsigned_integral<T>) {
        unsignedInteger(value);
    } else if constexpr (std::integral<T>) {
        integer(value);
    } else if constexpr (std::floating_point<T>) {
        floating(value);
    } else if constexpr (shape::Text<T>) {
        text(value);
    } else if constexpr (shape::Pointer<T>) {
        write(*value);
    } else if constexpr (Reflected<T>) {
        writeMembers(value);
    } else if constexpr (shape::Map<T>) {
        writeMap(value);
    } else if constexpr (shape::List<T>) {
        writeList(value);
    } else {
        static_assert(shape::Time<T>, "This type has no JSON form: REFLECT it");
        time(value.time_since_epoch().count());
    }
}

template <class T>
void JsonWriter::writeMembers(const T& value) {
    // The value is const here, so only a hook that can be called on a const record runs. It runs
    // before the first member is read, in time to affect what is written.
    if constexpr (requires { value.OnBeforeSerialize(); }) value.OnBeforeSerialize();
    open('{');
    forEachMember(value, [&](std::string_view name, const auto& member) {
        if (converters_ && converters_->leavesOut(name)) return;
        memberKey(name);
        // Members are recognised by their address, which is why the visitor must take them by
        // reference: a copy would never match.
        if constexpr (requires { member.empty() && value.isNullWhenEmpty(&member); })
            if (member.empty() && value.isNullWhenEmpty(&member)) return null();
        write(member);
    });
    close('}');
}

template <class T>
void JsonWriter::writeMap(const T& value) {
    open('{');
    for (const auto& [name, entry] : value) {
        // Keys that are not text have to be enumerations with names, since a JSON key is a string.
        if constexpr (shape::Text<typename T::key_type>)
            key(name);
        else
            key(nameOf(name));
        write(entry);
    }
    close('}');
}

template <class T>
void JsonWriter::writeList(const T& value) {
    open('[');
    for (const auto& item : value) {
        separate('[');
        write<typename T::value_type>(item);
    }
    close(']');
}

}  // namespace engine
