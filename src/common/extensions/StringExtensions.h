#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::Common::StringExtensions {

inline bool IsNotNullAndNotEmpty(std::string_view text) { return !text.empty(); }
inline std::string trueOrFalse(bool value) { return value ? "True" : "False"; }
inline std::string_view Trim(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    const std::size_t first = text.find_first_not_of(blanks);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}
std::string ToLowerAscii(std::string_view text);                  // for ids, codes and file names
bool IsNullOrWhiteSpace(std::string_view text);                   // by Unicode, so also of ideographic spaces
std::string DecodeHtmlChars(std::string_view source);             // hexadecimal references such as &#x41;
std::string ConvertUnicodeToUTF8(std::string_view text);          // replaces what is no valid character
std::vector<std::string> SplitCamelCase(std::string_view input);  // "HelloWorld" into "Hello" and "World"
// The time of day that many seconds after midnight, in a pattern such as "HH:mm:ss.fff".
std::string ToTimeString(float seconds, std::string_view timeCode);

}  // namespace Quorvane::Common::StringExtensions
