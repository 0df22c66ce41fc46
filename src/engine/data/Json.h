#pragma once

#include <string>
#include <string_view>

#include "engine/data/JsonReader.h"
#include "engine/data/JsonWriter.h"

// Records as JSON text, by their REFLECT lists:
//
//     std::string text = toJson(company);
//     auto company = fromJson<SaveDataCompany>(text);  // throws JsonError
//     readJson(text, config);                          // overwrites only what the text has
//
// Enumerations are integers, as keys of maps their names. Pointers, optionals and callbacks that are empty
// are null; a null read into a text, list, map or record empties it. Times (std::chrono::system_clock) are
// local ISO texts. Numbers that are not finite are the texts "NaN", "Infinity" and "-Infinity". Unknown
// members are skipped, names are matched exactly first, then ignoring case. Raw pointers can only be read
// through Converters. A record may define OnBeforeSerialize() const and OnAfterDeserialize().
namespace engine {

template <class T>
std::string toJson(const T& value, const Converters& converters = {}) {
    JsonWriter json(converters);
    json.write(value);
    return json.take();
}

// For files that people edit.
template <class T>
std::string toIndentedJson(const T& value) {
    const Converters none;
    JsonWriter json(none, JsonWriter::Layout::Indented);
    json.write(value);
    return json.take() + "\n";
}

template <class T>
void readJson(std::string_view text, T& value, const Converters& converters = {}) {
    JsonDocument(text, converters).root().read(value);
}

template <class T>
T fromJson(std::string_view text, const Converters& converters = {}) {
    T value{};
    readJson(text, value, converters);
    return value;
}

}  // namespace engine
