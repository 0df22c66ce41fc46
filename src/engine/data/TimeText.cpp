/*
 * Converts between nanoseconds since 1970 and ISO 8601 text. Writing uses the local time zone and
 * adds its offset; reading goes through the date, the fraction and the offset in turn, each step
 * starting where the one before stopped. The fraction is written in steps of 100 nanoseconds, so
 * finer digits are dropped.
 */
#include "engine/data/TimeText.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <limits>

namespace engine {

namespace {

constexpr std::int64_t second = 1'000'000'000;

// ".25", or nothing for a whole second.
std::string fractionText(int ticks) {
    if (ticks == 0) return "";
    char digits[16];
    // Padded to seven digits, then cut after the last that is not 0: 2,500,000 ticks give
    // ".2500000" and so ".25". As ticks is not 0 here, a digit always remains after the point.
    std::snprintf(digits, sizeof digits, ".%07d", ticks);
    const std::string text(digits);
    return text.substr(0, text.find_last_not_of('0') + 1);
}

const char* parseFraction(const char* text, std::int64_t& nanoseconds) {
    if (*text != '.') return text;
    // The first digit counts 100,000,000 nanoseconds, the next a tenth of that. After nine digits
    // the unit is 0, so further ones are skipped without effect.
    for (std::int64_t unit = second / 10; *++text >= '0' && *text <= '9'; unit /= 10)
        nanoseconds += unit * (*text - '0');
    return text;
}

bool toSeconds(std::tm& date, const std::string& offset, std::time_t& seconds) {
    int hours = 0, minutes = 0, size = 0;
    if (offset.empty()) {
        // Without an offset the time is local, and -1 lets mktime work out whether daylight saving
        // applies.
        date.tm_isdst = -1;
        seconds = std::mktime(&date);
        return true;
    }
    seconds = timegm(&date);
    if (offset == "Z") return true;
    if (std::sscanf(offset.c_str(), "%*1[+-]%2d:%2d%n", &hours, &minutes, &size) != 2) return false;
    // An offset of +02:00 is ahead of UTC, so 7200 seconds are taken off.
    seconds -= (offset[0] == '-' ? -60 : 60) * (hours * 60 + minutes);
    // Fails if anything follows the minutes.
    return std::size_t(size) == offset.size();
}

}  // namespace

std::string timeText(std::int64_t nanoseconds) {
    // Keeps the fraction positive before 1970 too: -1 gives 999,999,999, and the seconds become -1
    // rather than 0.
    const std::int64_t fraction = (nanoseconds % second + second) % second;
    const std::time_t seconds = (nanoseconds - fraction) / second;
    std::tm local{};
    localtime_r(&seconds, &local);
    char date[32], offset[32];
    std::strftime(date, sizeof date, "%Y-%m-%dT%H:%M:%S", &local);
    const long minutes = std::labs(local.tm_gmtoff) / 60;
    std::snprintf(offset, sizeof offset, "%c%02ld:%02ld", local.tm_gmtoff < 0 ? '-' : '+', minutes / 60,
                  minutes % 60);
    return date + fractionText(int(fraction / 100)) + offset;
}

long utcOffset(std::int64_t nanoseconds) {
    const std::time_t seconds = nanoseconds / second;
    std::tm local{};
    localtime_r(&seconds, &local);
    return local.tm_gmtoff;
}

bool parseTime(const std::string& text, std::int64_t& nanoseconds) {
    std::tm date{};
    const char* rest = strptime(text.c_str(), "%Y-%m-%dT%H:%M:%S", &date);
    if (!rest) return false;
    std::int64_t fraction = 0;
    std::time_t seconds = 0;
    if (!toSeconds(date, parseFraction(rest, fraction), seconds)) return false;
    // One second less than fits, which leaves room for the fraction. Dates out of range, such as
    // the year 1, are moved to the nearest limit, around 1677 or 2262, instead of overflowing.
    constexpr std::int64_t last = std::numeric_limits<std::int64_t>::max() / second - 1;
    nanoseconds = std::clamp<std::int64_t>(seconds, -last, last) * second + fraction;
    return true;
}

}  // namespace engine
