/*
 * Reduces a 32-bit draw modulo the range's width, which is subtracted unsigned because max - min
 * can overflow int.
 */
#include "common/util/CustomRandom.h"

#include <stdexcept>

namespace Quorvane::Common {

int CustomRandom::Range(int min, int max) {
    if (min > max) throw std::invalid_argument("the lower bound of a random number is above the upper one");
    return min == max ? min : min + int(customRandom_() % (std::uint32_t(max) - std::uint32_t(min)));
}

}  // namespace Quorvane::Common
