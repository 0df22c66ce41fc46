#include "engine/services/Encoding.h"

#include <curl/curl.h>
#include <openssl/evp.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace engine {
namespace {

const unsigned char* raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}
unsigned char* raw(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

}  // namespace

std::string toBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the library ends its text with a zero
    text.resize(std::size_t(EVP_EncodeBlock(raw(text), raw(bytes), int(bytes.size()))));
    return text;
}

std::string fromBase64(std::string_view text) {
    const std::size_t end = std::min(text.find('='), text.size()), padding = text.size() - end;
    const auto isDigit = [](char c) {
        return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '+' ||
               c == '/';
    };
    // The library would skip blanks and accept padding anywhere.
    if (text.size() % 4 != 0 || padding > 2 || text.find_first_not_of('=', end) != text.npos ||
        !std::all_of(text.begin(), text.begin() + std::ptrdiff_t(end), isDigit))
        throw std::invalid_argument("not a Base64 text");
    std::string bytes(text.size() / 4 * 3, '\0');
    EVP_DecodeBlock(raw(bytes), raw(text), int(text.size()));
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string percentEncoded(std::string_view text) {
    if (text.empty()) return "";  // the library would take a length of 0 for "up to the zero"
    const std::unique_ptr<char, void (*)(void*)> encoded(
        curl_easy_escape(nullptr, text.data(), int(text.size())), curl_free);
    return encoded.get();
}

std::string toUtf16(std::string_view utf8) {
    const auto text = icu::UnicodeString::fromUTF8({utf8.data(), std::int32_t(utf8.size())});
    std::string bytes;
    bytes.reserve(2 * std::size_t(text.length()));
    for (std::int32_t i = 0; i < text.length(); ++i) {
        bytes += char(text[i] & 0xFF);
        bytes += char(text[i] >> 8);
    }
    return bytes;
}

std::string fromUtf16(std::string_view bytes) {
    icu::UnicodeString text;
    for (std::size_t i = 0; i + 1 < bytes.size(); i += 2)
        text += char16_t(std::uint8_t(bytes[i]) | std::uint8_t(bytes[i + 1]) << 8);
    std::string utf8;
    return text.toUTF8String(utf8);
}

}  // namespace engine
