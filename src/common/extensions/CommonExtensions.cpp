/*
 * Turns numbers into text in two steps: a neutral form with a point, then a swap of that point for
 * the current language's separator.
 */
#include "common/extensions/CommonExtensions.h"

#include <charconv>
#include <cmath>

#include "common/localisation/Loca.h"
#include "engine/services/Locale.h"

namespace Quorvane::Common::CommonExtensions {

template <class T>
static std::string shortestText(T value) {
    if (value == 0) return "0";  // also for -0.0
    // Left to itself to_chars would write a million as 1e+06.
    const double size = std::abs(value);
    // Fixed notation beyond this range could outgrow the buffer: 1e300 takes 301 digits. Infinity
    // and NaN fail the test too and take the general form.
    const auto notation = size >= 1e-5 && size < 1e15 ? std::chars_format::fixed : std::chars_format::general;
    char buffer[64];
    return {buffer, std::to_chars(buffer, std::end(buffer), value, notation).ptr};
}

std::string NeutralText(double value) { return shortestText(value); }
std::string NeutralText(float value) { return shortestText(value); }

// Text without a point, such as 35 or 1e+20, comes back unchanged.
std::string WithLocalSeparator(std::string neutralNumber) {
    if (const std::size_t point = neutralNumber.find('.'); point != neutralNumber.npos)
        neutralNumber.replace(point, 1, Loca::CurrentLocale().decimalSeparator());
    return neutralNumber;
}

}  // namespace Quorvane::Common::CommonExtensions
