#include "app/helpers/KVTTextTools.h"

#include <stdexcept>

#include "common/localisation/Loca.h"
#include "engine/services/Encoding.h"
#include "engine/services/Locale.h"

namespace Quorvane::KVT::KVTExtensions {

std::string toLocaleString(double value) { return Common::Loca::CurrentLocale().grouped(value, 2); }

std::string toLocaleLowerCase(std::string_view value) { return engine::Locale().lower(value); }

std::string UppercaseFirst(std::string_view text) {
    const auto isInside = [](char byte) { return (byte & 0xC0) == 0x80; };  // of a longer character
    std::size_t end = std::min<std::size_t>(text.size(), 1);
    while (end < text.size() && isInside(text[end])) ++end;
    return Common::Loca::CurrentLocale().upper(text.substr(0, end)).append(text.substr(end));
}

std::string replaceAt(std::string_view text, std::size_t index, std::string_view replacement) {
    std::string units = engine::toUtf16(text);
    const std::string put = engine::toUtf16(replacement);
    if (2 * index + put.size() > units.size()) throw std::out_of_range("replaceAt beyond the text");
    return engine::fromUtf16(units.replace(2 * index, put.size(), put));
}

std::string SwapBrackets(std::string text) {
    for (char& letter : text)
        if (letter == '(' || letter == ')') letter = letter == '(' ? ')' : '(';
    return text;
}

std::vector<std::string> splitCharacters(std::string_view text) {
    std::vector<std::string> characters;
    for (const char byte : text) {
        const bool isContinuation = (byte & 0xC0) == 0x80 && !characters.empty();
        if (!isContinuation) characters.emplace_back();
        characters.back() += byte;
    }
    return characters;
}

}  // namespace Quorvane::KVT::KVTExtensions
