#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

// The helpers that all of the game shares.
namespace Quorvane::KVT::KVTExtensions {

// Every visible text passes through here; its English wording is the key of the translations. The comment is
// for the translators.
std::string localize(std::string_view text);
std::string localize(std::string_view text, std::string_view comment);

std::string textOf(double value);  // the shortest form: 35, 0.5
inline std::string textOf(std::string_view value) { return std::string(value); }
inline std::string textOf(std::integral auto value) { return std::to_string(value); }

std::string fillPlaceholders(std::string text, const std::vector<std::string>& replacements);

// Puts the values in the places of {0}, {1} and so on.
std::string format(std::string_view text, const auto&... values) {
    return fillPlaceholders(std::string(text), {textOf(values)...});
}

int RoundToInt(double value);  // halves go to the even neighbour

}  // namespace Quorvane::KVT::KVTExtensions
