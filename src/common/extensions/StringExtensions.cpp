#include "common/extensions/StringExtensions.h"

#include <unicode/gregocal.h>
#include <unicode/smpdtfmt.h>
#include <boost/algorithm/string.hpp>

#include <charconv>
#include <cmath>
#include <stdexcept>

#include "common/localisation/Loca.h"
#include "engine/services/Encoding.h"

namespace Quorvane::Common::StringExtensions {
namespace {

std::string utf8(char32_t code) {
    if (code < 0x80) return {char(code)};
    if (code < 0x800) return {char(0xC0 | code >> 6), char(0x80 | (code & 63))};
    return {char(0xE0 | code >> 12), char(0x80 | (code >> 6 & 63)), char(0x80 | (code & 63))};
}

// What follows the marker of a reference: "41;BC" gives "ABC".
std::string decodeReference(std::string_view piece) {
    const std::size_t end = piece.find(';');
    std::uint32_t code = 0;
    const char* const last = piece.data() + end;
    if (end == piece.npos) return std::string(piece);
    const auto [stop, error] = std::from_chars(piece.data(), last, code, 16);
    if (error != std::errc() || stop != last) return std::string(piece);
    return utf8(code & 0xFFFF) + std::string(piece.substr(end + 1));
}

}  // namespace

bool IsNullOrWhiteSpace(std::string_view text) { return text.find_first_not_of(" \t\r\n\v\f") == text.npos; }

std::string DecodeHtmlChars(std::string_view source) {
    constexpr std::string_view marker = "&#x";
    std::size_t at = source.find(marker);
    std::string decoded(source.substr(0, at));
    while (at != source.npos) {
        const std::size_t begin = at + marker.size();
        at = source.find(marker, begin);
        decoded += decodeReference(source.substr(begin, at == source.npos ? at : at - begin));
    }
    return decoded;
}

std::vector<std::string> SplitCamelCase(std::string_view input) {
    std::string spaced;
    for (const char letter : input) {
        if (letter >= 'A' && letter <= 'Z') spaced += ' ';
        spaced += letter;
    }
    boost::trim(spaced);
    std::vector<std::string> words;
    return boost::split(words, spaced, [](char letter) { return letter == ' '; });
}

std::string ConvertUnicodeToUTF8(std::string_view text) { return engine::fromUtf16(engine::toUtf16(text)); }

std::string ToTimeString(float seconds, std::string_view timeCode) {
    if (!(seconds >= 0)) throw std::out_of_range("a time before midnight");
    constexpr UDate firstMidnight = -62'135'596'800'000;  // 1 January of year 1
    const icu::Locale locale(LanguageHelper::GetIsoWithLocale(Loca::CurrentLanguage).data());
    UErrorCode status = U_ZERO_ERROR;
    icu::GregorianCalendar calendar(*icu::TimeZone::getGMT(), locale, status);
    calendar.setGregorianChange(firstMidnight, status);
    icu::SimpleDateFormat format(icu::UnicodeString::fromUTF8(std::string(timeCode)), locale, status);
    if (U_FAILURE(status)) throw std::invalid_argument("no time pattern: " + std::string(timeCode));
    format.setCalendar(calendar);
    icu::UnicodeString text;
    std::string result;
    return format.format(firstMidnight + std::round(double(seconds) * 1000), text).toUTF8String(result);
}

}  // namespace Quorvane::Common::StringExtensions
