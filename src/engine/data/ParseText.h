#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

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

}  // namespace engine
