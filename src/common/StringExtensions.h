#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::Common::StringExtensions {

bool IsNullOrWhiteSpace(std::string_view text);
std::string DecodeHtmlChars(std::string_view source);             // hexadecimal references such as &#x41;
std::vector<std::string> SplitCamelCase(std::string_view input);  // "HelloWorld" into "Hello" and "World"

}  // namespace Quorvane::Common::StringExtensions
