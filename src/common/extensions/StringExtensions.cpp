/*
 * Converts and tests text, going through ICU's UTF-16 strings where Unicode matters and byte by
 * byte where only ASCII letters count. DecodeHtmlChars cuts its input at the markers and passes
 * each piece to decodeReference. ToTimeString has icuPattern translate its pattern before ICU
 * formats the time for the current language.
 */
#include "common/extensions/StringExtensions.h"

#include <unicode/gregocal.h>
#include <unicode/smpdtfmt.h>
#include <unicode/uchar.h>
#include <boost/algorithm/string.hpp>

#include <charconv>
#include <cmath>
#include <stdexcept>

#include "common/localisation/Loca.h"
#include "engine/services/Encoding.h"

namespace Quorvane::Common::StringExtensions {
namespace {

icu::UnicodeString unicodeOf(std::string_view text) {
    return icu::UnicodeString::fromUTF8({text.data(), std::int32_t(text.size())});
}

// What follows the marker of a reference: "41;BC" gives "ABC". The code is one UTF-16 unit, so two references
// may form one character.
icu::UnicodeString decodeReference(std::string_view piece) {
    const std::size_t end = piece.find(';');
    if (end == piece.npos) return unicodeOf(piece);
    std::uint32_t code = 0;
    const auto [stop, error] = std::from_chars(piece.data(), piece.data() + end, code, 16);
    // from_chars stops at the first character that is no hexadecimal digit, so "4G;" would pass as
    // 4 without the check that it reached the semicolon.
    if (error != std::errc() || stop != piece.data() + end) return unicodeOf(piece);
    return icu::UnicodeString(char16_t(code)) + unicodeOf(piece.substr(end + 1));
}

// ICU writes fractions of a second as S and the half of the day as a.
std::string icuPattern(std::string_view timeCode) {
    std::string pattern(timeCode);
    // Text in single quotes is literal and keeps its letters: "ss.fff 'left'" becomes "ss.SSS
    // 'left'".
    bool isQuoted = false;
    for (char& letter : pattern) {
        if (letter == '\'') isQuoted = !isQuoted;
        if (isQuoted) continue;
        if (letter == 'f' || letter == 'F') letter = 'S';
        if (letter == 't') letter = 'a';
    }
    return pattern;
}

}  // namespace

// Bytes of multi-byte UTF-8 characters lie outside A to Z and pass unchanged, and no locale
// affects the result.
std::string ToLowerAscii(std::string_view text) {
    std::string result(text);
    for (char& letter : result)
        if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
    return result;
}

// Empty text counts as white space, since the loop then finds nothing against it.
bool IsNullOrWhiteSpace(std::string_view text) {
    const icu::UnicodeString units = unicodeOf(text);
    for (std::int32_t i = 0; i < units.length(); ++i)
        if (!u_isUWhiteSpace(units[i])) return false;
    return true;
}

std::string DecodeHtmlChars(std::string_view source) {
    constexpr std::string_view marker = "&#x";
    std::size_t at = source.find(marker);
    // The text before the first marker is taken over as it is; without a marker that is the whole
    // source.
    icu::UnicodeString decoded = unicodeOf(source.substr(0, at));
    while (at != source.npos) {
        const std::size_t begin = at + marker.size();
        at = source.find(marker, begin);
        decoded += decodeReference(source.substr(begin, at == source.npos ? at : at - begin));
    }
    std::string result;
    // Converting only after all pieces are joined lets the halves D83D and DE00 from neighbouring
    // references become one character.
    return decoded.toUTF8String(result);
}

std::vector<std::string> SplitCamelCase(std::string_view input) {
    std::string spaced;
    for (const char letter : input) {
        // Every capital starts a word, so "ABTest" gives "A", "B" and "Test". The trim below
        // removes the space this puts before a leading capital.
        if (letter >= 'A' && letter <= 'Z') spaced += ' ';
        spaced += letter;
    }
    boost::trim(spaced);
    std::vector<std::string> words;
    return boost::split(words, spaced, [](char letter) { return letter == ' '; });
}

std::string ConvertUnicodeToUTF8(std::string_view text) { return engine::fromUtf16(engine::toUtf16(text)); }

std::string ToTimeString(float seconds, std::string_view timeCode) {
    // Written as a negation so that NaN is refused as well.
    if (!(seconds >= 0)) throw std::out_of_range("a time before midnight");
    constexpr UDate firstMidnight = -62'135'596'800'000;  // 1 January of year 1
    const icu::Locale locale(LanguageHelper::GetIsoWithLocale(Loca::CurrentLanguage).data());
    UErrorCode status = U_ZERO_ERROR;
    icu::GregorianCalendar calendar(*icu::TimeZone::getGMT(), locale, status);
    // By default ICU counts dates before October 1582 in the Julian calendar; moving the change
    // keeps year 1 Gregorian, should the pattern show a date.
    calendar.setGregorianChange(firstMidnight, status);
    icu::SimpleDateFormat format(unicodeOf(icuPattern(timeCode)), locale, status);
    // One check is enough, because ICU calls do nothing once the status holds a failure.
    if (U_FAILURE(status)) throw std::invalid_argument("no time pattern: " + std::string(timeCode));
    format.setCalendar(calendar);
    icu::UnicodeString text;
    std::string result;
    // UDate counts milliseconds, hence the factor and the rounding. Times past a day run on into
    // the next: 90061 seconds show as 01:01:01 under "HH:mm:ss".
    return format.format(firstMidnight + std::round(double(seconds) * 1000), text).toUTF8String(result);
}

}  // namespace Quorvane::Common::StringExtensions
