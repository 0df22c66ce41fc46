#include "app/helpers/NumberTexts.h"

#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/Loca.h"
#include "engine/services/Locale.h"

namespace Quorvane::KVT::NumberTexts {

using KVTExtensions::RoundToDecimals;

static const engine::Locale& locale() { return Common::Loca::CurrentLocale(); }

std::string getShortNumberString(double value) {
    const double size = std::abs(value);
    if (size < 1000) return locale().plain(RoundToDecimals(value, 1));
    const bool millions = size >= 1000000;
    const double shown = RoundToDecimals(value / (millions ? 1000000 : 1000), 1);
    return KVTExtensions::format(KVTExtensions::localize(millions ? "{0}M" : "{0}K"),
                                 getLongNumberString(shown));
}

std::string getLongNumberString(double value) {
    if (value == std::floor(value)) return locale().grouped(value, 0);
    std::string text = locale().grouped(value, 2);
    text.erase(text.find_last_not_of('0') + 1);
    const std::string& separator = locale().decimalSeparator();
    return text.ends_with(separator) ? text.substr(0, text.size() - separator.size()) : text;
}

std::string getFixedNumberString(double value, int decimals) { return locale().grouped(value, decimals); }

std::string getPercentNumberString(double percent) {
    return KVTExtensions::format(KVTExtensions::localize("{0} %"), RoundToDecimals(percent, 1));
}

std::string getFansString(double fans) {
    using KVTExtensions::localize;
    return KVTExtensions::format(fans == 1 ? localize("{0} Fan") : localize("{0} Fans"),
                                 getShortNumberString(fans));
}

}  // namespace Quorvane::KVT::NumberTexts
