#pragma once

#include <algorithm>
#include <functional>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/data/Shapes.h"

namespace engine {

class JsonReader;
class JsonWriter;

// Custom JSON forms for certain types, chosen for each call of toJson or fromJson:
//
//     Converters ids;
//     ids.write<Platform*>([](JsonWriter& json, Platform* platform) { json.write(Id{platform->id}); });
//     ids.read<Platform*>([&](const JsonReader& json) { return platforms.find(json.get<Id>().id); });
//     std::string text = toJson(company, ids);
//
// The type is exactly the member's type, here the pointer. A converter may have just one direction, and
// never sees a null. What it throws while reading is reported with the place in the text.
class Converters {
public:
    // write: void(JsonWriter&, const T&)
    template <class T, class Function>
    void write(Function write) {
        entry<T>().write = [write = std::move(write)](JsonWriter& json, const void* value) {
            write(json, *static_cast<const T*>(value));
        };
    }
    // read: T(const JsonReader&)
    template <class T, class Function>
    void read(Function read) {
        entry<T>().read = [read = std::move(read)](const JsonReader& json, void* value) {
            *static_cast<T*>(value) = read(json);
        };
    }

    // No record writes its members of these names.
    void leaveOut(std::vector<std::string_view> names) { leftOut_ = std::move(names); }

private:
    friend JsonReader;
    friend JsonWriter;
    using Write = std::function<void(JsonWriter&, const void*)>;
    using Read = std::function<void(const JsonReader&, void*)>;
    struct Entry {
        const void* type;
        Write write;
        Read read;
    };
    template <class T>
    static constexpr char typeKey = 0;  // its address tells types apart
    // Numbers and strings are too frequent to pay for a look-up.
    template <class T>
    static constexpr bool convertible = !std::is_arithmetic_v<T> && !shape::Text<T>;

    bool leavesOut(std::string_view name) const {
        return !leftOut_.empty() && std::ranges::find(leftOut_, name) != leftOut_.end();
    }
    template <class T>
    const Entry* find() const {
        if constexpr (convertible<T>)
            for (const Entry& entry : entries_)
                if (entry.type == &typeKey<T>) return &entry;
        return nullptr;
    }
    template <class T>
    Entry& entry() {
        static_assert(convertible<T>, "Numbers and texts cannot be converted");
        if (const Entry* found = find<T>()) return const_cast<Entry&>(*found);
        return entries_.emplace_back(Entry{&typeKey<T>, {}, {}});
    }

    std::vector<Entry> entries_;
    std::vector<std::string_view> leftOut_;
};

}  // namespace engine
