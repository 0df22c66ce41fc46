#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

// Rarely used text and number helpers; KVTExtensions.h has the rest.
namespace Quorvane::KVT::KVTExtensions {

std::string toLocaleString(double value);               // 1,234.50, as the player's language writes it
std::string toLocaleLowerCase(std::string_view value);  // the same in every language
std::vector<std::string> splitCharacters(std::string_view text);  // UTF-8, one code point each
std::string UppercaseFirst(std::string_view text);
// Overwrites as many characters as the replacement has; both count as in UTF-16.
std::string replaceAt(std::string_view text, std::size_t index, std::string_view replacement);
std::string SwapBrackets(std::string text);  // for texts that are read from the right
inline void Clear(std::string& builder) { builder.clear(); }
inline void log(std::string_view) {}  // discards the rules' diagnostic lines

constexpr int Clamp(int value, int min, int max) { return std::min(max, std::max(value, min)); }

}  // namespace Quorvane::KVT::KVTExtensions
