#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Reflect.h"

// Values from the text attributes of scene files: parseText("12, 3.5", position) fills the value, or returns
// false and leaves it alone when the text is no such value. A type of your own joins in with an overload in
// its own namespace.
namespace engine {

struct Vec2;
struct Edges;
struct Color;

bool parseText(std::string_view text, bool& value);  // true, false
bool parseText(std::string_view text, int& value);
bool parseText(std::string_view text, std::int64_t& value);
bool parseText(std::string_view text, float& value);
bool parseText(std::string_view text, double& value);
bool parseText(std::string_view text, std::string& value);
bool parseText(std::string_view text, Vec2& value);   // "x, y"
bool parseText(std::string_view text, Edges& value);  // "left, top, right, bottom", or one number for all
bool parseText(std::string_view text, Color& value);  // "#RRGGBB" or "#RRGGBBAA"

template <NamedEnum T>
bool parseText(std::string_view text, T& value) {
    return valueOf(text, value);
}

template <class T>
concept Parsable = requires(T& value) {
    parseText(std::string_view(), value);
};

std::vector<std::string_view> splitList(std::string_view text);  // at commas, trimmed; "" has no items

template <Parsable T>
bool parseText(std::string_view text, std::vector<T>& list) {
    std::vector<T> parsed;
    for (const std::string_view item : splitList(text)) {
        T value{};
        if (!parseText(item, value)) return false;
        parsed.push_back(std::move(value));
    }
    list = std::move(parsed);
    return true;
}

template <class T>
requires requires(T& value) { parseText(std::string_view(), value); }
bool parseText(std::string_view text, std::optional<T>& value) {
    T parsed{};
    if (!parseText(text, parsed)) return false;
    value = std::move(parsed);
    return true;
}

}  // namespace engine
