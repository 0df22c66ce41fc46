/*
 * Reads numbers, flags, vectors, edges and colours from text, and takes a text only if all of it
 * fits the form. The numeric overloads rest on parseNumber, and those with several parts on
 * parseNumbers, which calls it for each part between commas. Results are gathered in locals and
 * assigned at the end, so a failed parse leaves the caller's value as it was.
 */
#include "engine/data/ParseText.h"

#include <charconv>
#include <cmath>

#include "engine/core/Math.h"

namespace engine {

namespace {

std::string_view trim(std::string_view text) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    return text;
}

template <class T>
bool parseNumber(std::string_view text, T& value) {
    text = trim(text);
    T parsed{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), parsed);
    // Stopping short of the end means that something follows the number, so "12px" fails. A number
    // too large for T is reported as an error.
    if (error != std::errc{} || end != text.data() + text.size()) return false;
    if constexpr (std::floating_point<T>)
        if (!std::isfinite(parsed)) return false;
    value = parsed;
    return true;
}

// May have filled some of the values when it fails, so callers pass an array of their own.
template <std::size_t N>
bool parseNumbers(std::string_view text, float (&values)[N]) {
    for (std::size_t i = 0; i < N; ++i) {
        const std::size_t comma = text.find(',');
        // A comma must follow each number but the last. With N = 2, "12, 3.5" passes, "12" fails
        // for want of a comma at i = 0, and "1,2,3" fails for having one at i = 1.
        if ((comma == text.npos) != (i + 1 == N) || !parseNumber(text.substr(0, comma), values[i]))
            return false;
        text.remove_prefix(comma == text.npos ? text.size() : comma + 1);
    }
    return true;
}

}  // namespace

// The items are views into the text, which must outlive them. Empty items count: "a,,b" gives
// three and "a," gives two.
std::vector<std::string_view> splitList(std::string_view text) {
    std::vector<std::string_view> items;
    if (trim(text).empty()) return items;
    for (std::size_t comma; (comma = text.find(',')) != text.npos; text.remove_prefix(comma + 1))
        items.push_back(trim(text.substr(0, comma)));
    items.push_back(trim(text));
    return items;
}

bool parseText(std::string_view text, bool& value) {
    if (text != "true" && text != "false") return false;
    value = text == "true";
    return true;
}

bool parseText(std::string_view text, int& value) { return parseNumber(text, value); }
bool parseText(std::string_view text, std::int64_t& value) { return parseNumber(text, value); }
bool parseText(std::string_view text, float& value) { return parseNumber(text, value); }
bool parseText(std::string_view text, double& value) { return parseNumber(text, value); }

bool parseText(std::string_view text, std::string& value) {
    value = text;
    return true;
}

bool parseText(std::string_view text, Vec2& value) {
    float xy[2];
    if (!parseNumbers(text, xy)) return false;
    value = {xy[0], xy[1]};
    return true;
}

bool parseText(std::string_view text, Edges& value) {
    float sides[4];
    // Four numbers fail this first try, as it stops at the comma, and go on to the next.
    if (float all; parseNumber(text, all))
        value = {all, all, all, all};
    else if (parseNumbers(text, sides))
        value = {sides[0], sides[1], sides[2], sides[3]};
    else
        return false;
    return true;
}

bool parseText(std::string_view text, Color& value) {
    // The length is tested first, so text[0] exists.
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    std::uint32_t digits = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), digits, 16);
    if (error != std::errc{} || end != text.data() + text.size()) return false;
    // With 9 characters the last two digits are the opacity: #FF000080 splits into FF0000 and 128,
    // and 128 / 255 is about 0.5.
    value =
        text.size() == 7 ? Color::fromHex(digits) : Color::fromHex(digits >> 8, float(digits & 255) / 255);
    return true;
}

}  // namespace engine
