#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/data/Reflect.h"

// Records as JSON text, by their REFLECT lists:
//
//     std::string text = toJson(company);
//     auto company = fromJson<SaveDataCompany>(text);  // throws JsonError
//     readJson(text, config);                          // overwrites only what the text has
//
// Enumerations are integers, as keys of maps their names. Pointers, optionals and callbacks that are empty
// are null; a null read into a text, list, map or record empties it. Times (std::chrono::system_clock) are
// local ISO texts. Numbers that are not finite are the texts "NaN", "Infinity" and "-Infinity".
//
// Some texts show a type in another shape. Converters for that very type, chosen for each call, see to it:
//
//     Converters converters;
//     converters.write<PlatformType*>([](JsonWriter& json, PlatformType* platform) {
//     json.write(Id{platform->id}); }); converters.read<PlatformType*>([&](const JsonReader& json) { return
//     platforms.find(json.get<Id>().id); }); toJson(company, converters);
//
// They never see a null pointer or optional. Raw pointers can only be read through a converter.
namespace engine {

class JsonReader;
class JsonWriter;

struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class Converters {
public:
    // write: void(JsonWriter&, const T&)
    template <class T, class Function>
    Converters& write(Function write) {
        entry<T>().write = [write](JsonWriter& json, const void* value) {
            write(json, *static_cast<const T*>(value));
        };
        return *this;
    }
    // read: T(const JsonReader&)
    template <class T, class Function>
    Converters& read(Function read) {
        entry<T>().read = [read](const JsonReader& json, void* value) {
            *static_cast<T*>(value) = read(json);
        };
        return *this;
    }

private:
    friend JsonReader;
    friend JsonWriter;
    struct Entry {
        const void* type;
        std::function<void(JsonWriter&, const void*)> write;
        std::function<void(const JsonReader&, void*)> read;
    };
    template <class T>
    static constexpr char typeKey = 0;

    template <class T>
    const Entry* find() const {
        for (const Entry& entry : entries_)
            if (entry.type == &typeKey<T>) return &entry;
        return nullptr;
    }
    template <class T>
    Entry& entry() {
        if (const Entry* found = find<T>()) return const_cast<Entry&>(*found);
        return entries_.emplace_back(Entry{&typeKey<T>, {}, {}});
    }

    std::vector<Entry> entries_;
};

namespace json {

template <class T>
concept Text = std::convertible_to<const T&, std::string_view>;
template <class T>
concept Pointer = requires(const T& value) {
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
concept List = requires(const T& value) {
    typename T::value_type;
    value.begin();
    value.size();
};
template <class T>
concept Time = requires(const T& value) {
    typename T::clock;
    value.time_since_epoch().count();
};
// Converters are looked up for these types only.
template <class T>
concept Convertible = !std::is_arithmetic_v<T> && !std::is_enum_v<T> && !Text<T>;

}  // namespace json

class JsonWriter {
public:
    enum class Layout { Compact, Indented };
    explicit JsonWriter(const Converters* converters = nullptr, Layout layout = Layout::Compact)
        : converters_(converters), layout_(layout) {}

    template <class T>
    void write(const T& value);
    // By the mapping rules alone: no converter acts on the value or inside it.
    template <class T>
    void writePlain(const T& value) {
        const Converters* converters = std::exchange(converters_, nullptr);
        write(value);
        converters_ = converters;
    }

    // For converters that build an own shape: { key, value, key, value… } or [ element, value, … ].
    void beginObject() { open('{'); }
    void key(std::string_view name);
    void endObject() { close('}'); }
    void beginArray() { open('['); }
    void element();
    void endArray() { close(']'); }

    std::string take() { return std::move(text_); }

private:
    template <class T>
    void writeValue(const T& value);
    template <class T>
    void writeKey(const T& value);

    void open(char bracket);
    void close(char bracket);
    void separate(char bracket);
    void breakLine();
    void null() { text_ += "null"; }
    void boolean(bool value) { text_ += value ? "true" : "false"; }
    void integer(std::int64_t value);
    void unsignedInteger(std::uint64_t value);
    template <class T>
    void floating(T value);
    void text(std::string_view value);
    void time(std::int64_t nanoseconds);

    std::string text_;
    const Converters* converters_;
    Layout layout_;
    int depth_ = 0;
};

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
    bool isNull() const;
    bool isText() const;
    bool isList() const;
    bool isObject() const;
    std::string_view text() const;

    // Reports a fault with the place of this value.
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
    void readValue(T& value) const;
    template <class T>
    void readMembers(T& value) const;
    template <class T>
    void readMap(T& value) const;
    template <class T>
    void readList(T& value) const;
    template <class T>
    void readKey(std::size_t index, T& key) const;

    const Converters* converters() const;
    void readObject(std::span<const Member> members) const;
    std::size_t listSize() const;    // fails for anything but a list
    std::size_t objectSize() const;  // likewise
    JsonReader child(std::size_t index) const;
    std::string_view key(std::size_t index) const;
    std::string path() const;

    bool boolean() const;
    std::int64_t integer(std::int64_t min, std::int64_t max) const;
    std::uint64_t unsignedInteger() const;
    double floating() const;
    std::int64_t time() const;

    const Context& context_;
    const void* value_;
    const JsonReader* parent_;
    std::size_t index_;
};

// A parsed text; its readers live no longer than it and the text.
class JsonDocument {
public:
    explicit JsonDocument(std::string_view text, const Converters* converters = nullptr);
    ~JsonDocument();
    JsonReader root() const;

private:
    struct Data;
    std::unique_ptr<Data> data_;
};

template <class T>
std::string toJson(const T& value, const Converters& converters = {}) {
    JsonWriter json(&converters);
    json.write(value);
    return json.take();
}

// For files that people edit.
template <class T>
std::string toIndentedJson(const T& value, const Converters& converters = {}) {
    JsonWriter json(&converters, JsonWriter::Layout::Indented);
    json.write(value);
    return json.take() + "\n";
}

template <class T>
void readJson(std::string_view text, T& value, const Converters& converters = {}) {
    JsonDocument(text, &converters).root().read(value);
}

template <class T>
T fromJson(std::string_view text, const Converters& converters = {}) {
    T value{};
    readJson(text, value, converters);
    return value;
}

// A copy through the text: members that are not reflected keep what the constructor gave them.
template <class T>
T deepCopy(const T& value) {
    return fromJson<T>(toJson(value));
}

template <class T>
void JsonWriter::write(const T& value) {
    if constexpr (json::Callback<T>) {
        null();
    } else {
        if constexpr (json::Pointer<T> && !json::Text<T>)
            if (!value) return null();
        if constexpr (json::Convertible<T>)
            if (const Converters::Entry* entry = converters_ ? converters_->find<T>() : nullptr;
                entry && entry->write)
                return entry->write(*this, &value);
        writeValue(value);
    }
}

template <class T>
void JsonWriter::writeValue(const T& value) {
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
    } else if constexpr (json::Text<T>) {
        text(value);
    } else if constexpr (json::Pointer<T>) {
        write(*value);
    } else if constexpr (Reflected<T>) {
        beginObject();
        forEachMember(value, [&](std::string_view name, const auto& member) { key(name), write(member); });
        endObject();
    } else if constexpr (json::Map<T>) {
        beginObject();
        for (const auto& [name, entry] : value) writeKey(name), write(entry);
        endObject();
    } else if constexpr (json::List<T>) {
        beginArray();
        for (const auto& item : value) element(), write<typename T::value_type>(item);
        endArray();
    } else {
        static_assert(json::Time<T>, "This type has no JSON form: REFLECT it");
        time(value.time_since_epoch().count());
    }
}

template <class T>
void JsonWriter::writeKey(const T& name) {
    if constexpr (json::Text<T>)
        key(name);
    else
        key(nameOf(name));
}

template <class T>
void JsonReader::read(T& value) const {
    if constexpr (!json::Callback<T>) {
        if constexpr (!std::is_arithmetic_v<T> && !std::is_enum_v<T>)
            if (isNull()) return void(value = T{});
        if constexpr (json::Convertible<T>)
            if (const Converters::Entry* entry = converters() ? converters()->find<T>() : nullptr;
                entry && entry->read)
                return entry->read(*this, &value);
        readValue(value);
    }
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
        value = T(floating());
    } else if constexpr (json::Text<T>) {
        value = text();
    } else if constexpr (std::is_pointer_v<T>) {
        fail("no converter reads this reference");
    } else if constexpr (json::Pointer<T>) {
        if constexpr (requires { value.emplace(); }) {
            if (!value) value.emplace();
        } else {
            if (!value) value.reset(new typename T::element_type());
        }
        read(*value);
    } else if constexpr (Reflected<T>) {
        readMembers(value);
    } else if constexpr (json::Map<T>) {
        readMap(value);
    } else if constexpr (json::List<T>) {
        readList(value);
    } else {
        static_assert(json::Time<T>, "This type has no JSON form: REFLECT it");
        value = T(typename T::duration(time()));
    }
}

template <class T>
void JsonReader::readMembers(T& value) const {
    const auto slot = []<class M>(std::string_view name, M& member) -> Member {
        if constexpr (std::is_const_v<M>)
            return {name, nullptr, nullptr};
        else
            return {name, &member,
                    [](const JsonReader& json, void* target) { json.read(*static_cast<M*>(target)); }};
    };
    std::vector<Member> members;
    forEachMember(value, [&](std::string_view name, auto& member) { members.push_back(slot(name, member)); });
    readObject(members);
}

template <class T>
void JsonReader::readMap(T& value) const {
    value.clear();
    for (std::size_t i = 0, size = objectSize(); i < size; ++i) {
        std::remove_const_t<typename T::key_type> name{};
        readKey(i, name);
        child(i).read(value[name]);
    }
}

template <class T>
void JsonReader::readList(T& value) const {
    const std::size_t size = listSize();
    value.clear();
    for (std::size_t i = 0; i < size; ++i) {
        typename T::value_type item{};
        child(i).read(item);
        value.push_back(std::move(item));
    }
}

template <class T>
void JsonReader::readKey(std::size_t index, T& name) const {
    if constexpr (json::Text<T>)
        name = key(index);
    else if (!valueOf(key(index), name))
        fail("no such name: \"" + std::string(key(index)) + "\"");
}

}  // namespace engine
