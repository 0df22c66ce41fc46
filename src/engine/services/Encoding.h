#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string toBase64(std::string_view bytes);
std::string fromBase64(std::string_view text);  // throws std::invalid_argument unless the text is Base64

std::string percentEncoded(std::string_view text);  // for a value in a web address

// UTF-16 as bytes, little end first, without a byte-order mark.
std::string toUtf16(std::string_view utf8);
std::string fromUtf16(std::string_view bytes);

}  // namespace engine
