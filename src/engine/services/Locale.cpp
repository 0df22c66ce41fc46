#include "engine/services/Locale.h"

#include <unicode/dcfmtsym.h>
#include <unicode/listformatter.h>
#include <unicode/locid.h>
#include <unicode/numberformatter.h>
#include <unicode/reldatefmt.h>
#include <unicode/unistr.h>

#include <cmath>
#include <iterator>
#include <map>
#include <stdexcept>
#include <unordered_map>

namespace engine {
namespace {

using icu::UnicodeString;
using icu::number::LocalizedNumberFormatter;
using icu::number::Precision;

std::string utf8(const UnicodeString& text) {
    std::string result;
    return text.toUTF8String(result);
}

UnicodeString unicode(std::string_view text) {
    return UnicodeString::fromUTF8({text.data(), std::int32_t(text.size())});
}

void check(UErrorCode status) {
    if (U_FAILURE(status)) throw std::runtime_error(std::string("language data: ") + u_errorName(status));
}

// Screens cut zeros off number texts, so every language writes European digits.
icu::Locale localeOf(std::string_view name) {
    UErrorCode status = U_ZERO_ERROR;
    icu::Locale locale = icu::Locale::forLanguageTag({name.data(), std::int32_t(name.size())}, status);
    locale.setKeywordValue("numbers", "latn", status);
    check(status);
    return locale;
}

std::string separatorOf(const icu::Locale& locale) {
    UErrorCode status = U_ZERO_ERROR;
    const icu::DecimalFormatSymbols symbols(locale, status);
    check(status);
    return utf8(symbols.getConstSymbol(icu::DecimalFormatSymbols::kDecimalSeparatorSymbol));
}

std::string format(const LocalizedNumberFormatter& formatter, double value) {
    UErrorCode status = U_ZERO_ERROR;
    const UnicodeString text = formatter.formatDouble(value, status).toString(status);
    check(status);
    return utf8(text);
}

struct Unit {
    double seconds;
    URelativeDateTimeUnit unit;
};
constexpr double day = 24 * 3600;
constexpr Unit units[] = {{365 * day, UDAT_REL_UNIT_YEAR}, {30 * day, UDAT_REL_UNIT_MONTH},
                          {day, UDAT_REL_UNIT_DAY},        {3600, UDAT_REL_UNIT_HOUR},
                          {60, UDAT_REL_UNIT_MINUTE},      {1, UDAT_REL_UNIT_SECOND}};

}  // namespace

struct Locale::Data {
    explicit Data(std::string_view name) : locale(localeOf(name)), decimalSeparator(separatorOf(locale)) {}

    icu::Locale locale;
    std::string decimalSeparator;
    LocalizedNumberFormatter plain = icu::number::NumberFormatter::withLocale(locale)
                                         .precision(Precision::unlimited())
                                         .grouping(UNUM_GROUPING_OFF)
                                         .sign(UNUM_SIGN_NEGATIVE);  // no minus before a zero
    // By the number of decimals; making one costs more than using it.
    LocalizedNumberFormatter grouped[3] = {withGroups(0), withGroups(1), withGroups(2)};
    // Screens write the same few numbers in every frame.
    mutable std::unordered_map<double, std::string> written[3];

    LocalizedNumberFormatter withGroups(int decimals) const {
        return plain.grouping(UNUM_GROUPING_ON_ALIGNED).precision(Precision::fixedFraction(decimals));
    }
};

// The rules make a Locale for a single word, so all of one language share what is costly to make.
Locale::Locale(std::string_view name) {
    static std::map<std::string, std::shared_ptr<const Data>> known;
    auto& data = known[std::string(name)];
    if (!data) data = std::make_shared<Data>(name);
    data_ = data;
}

std::string Locale::grouped(double value, int decimals) const {
    if (decimals < 0 || decimals >= int(std::size(data_->grouped)))
        return format(data_->withGroups(decimals), value);
    constexpr std::size_t mostKnown = 100;
    auto& known = data_->written[decimals];
    if (const auto found = known.find(value); found != known.end()) return found->second;
    if (known.size() >= mostKnown) known.clear();
    return known[value] = format(data_->grouped[decimals], value);
}

std::string Locale::plain(double value) const { return format(data_->plain, value); }

const std::string& Locale::decimalSeparator() const { return data_->decimalSeparator; }

std::string Locale::upper(std::string_view text) const { return utf8(unicode(text).toUpper(data_->locale)); }

std::string Locale::lower(std::string_view text) const { return utf8(unicode(text).toLower(data_->locale)); }

std::string Locale::timeAgo(double seconds) const {
    UErrorCode status = U_ZERO_ERROR;
    const icu::RelativeDateTimeFormatter formatter(data_->locale, status);
    UnicodeString text;
    for (const Unit& unit : units)
        if (const double count = std::floor(seconds / unit.seconds); count >= 1) {
            formatter.formatNumeric(-count, unit.unit, text, status);
            check(status);
            return utf8(text);
        }
    formatter.format(0, UDAT_REL_UNIT_SECOND, text, status);  // "now"
    check(status);
    return utf8(text);
}

std::string Locale::list(const std::vector<std::string>& names) const {
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<icu::ListFormatter> formatter(
        icu::ListFormatter::createInstance(data_->locale, status));
    check(status);
    std::vector<UnicodeString> items;
    for (const std::string& name : names) items.push_back(unicode(name));
    UnicodeString text;
    formatter->format(items.data(), std::int32_t(items.size()), text, status);
    check(status);
    return utf8(text);
}

}  // namespace engine
