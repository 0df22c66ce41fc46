/*
 * Reads colours written as six hexadecimal digits, the tolerant variant by bringing its input into
 * the form that the strict one expects.
 */
#include "app/helpers/ColorStringExtensions.h"

#include <charconv>
#include <stdexcept>
#include <string>

namespace Quorvane::KVT::ColorStringExtensions {

engine::Color ToColor(std::string_view hex) {
    constexpr std::size_t digits = 6;
    // min keeps substr from throwing std::out_of_range on empty text. Characters after the sixth
    // digit are ignored.
    const std::string_view number = hex.substr(std::min<std::size_t>(hex.size(), 1), digits);
    std::uint32_t rgb = 0;
    const auto [end, error] = std::from_chars(number.begin(), number.end(), rgb, 16);
    // from_chars stops at the first character that is no digit, so "#12G456" is caught by end.
    if (number.size() < digits || end != number.end() || error != std::errc())
        throw std::invalid_argument("not a colour: " + std::string(hex));
    return engine::Color::fromHex(rgb);
}

engine::Color ToColorSlow(std::string_view hex) {
    std::string digits(hex);
    std::erase(digits, '#');
    return ToColor("#" + digits);
}

}  // namespace Quorvane::KVT::ColorStringExtensions
