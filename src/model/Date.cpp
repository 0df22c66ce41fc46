#include "model/Date.h"

#include <charconv>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "engine/core/Engine.h"

namespace Quorvane::KVT {

static int number(std::string_view text) {
    text = Common::StringExtensions::Trim(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("\"" + std::string(text) + "\" is no whole number");
    return value;
}

Date Date::FromString(std::string_view text) {
    Date date;
    for (int* part : {&date.year, &date.month, &date.week}) {
        const auto end = text.find(separator);
        *part = number(text.substr(0, end));
        if (part != &date.week && end == text.npos)
            throw std::invalid_argument("a date has a year, a month and a week");
        text.remove_prefix(end == text.npos ? text.size() : end + 1);
    }
    return date;
}

std::string Date::ToString() const {
    return std::to_string(year) + separator + std::to_string(month) + separator + std::to_string(week);
}

std::string Date::Text() const {
    return KVTExtensions::format(KVTExtensions::localize("Y{0} M{1} W{2}", "date display"), year, month,
                                 week);
}

double Date::now() { return engine::clock().wallMilliseconds; }

std::chrono::system_clock::time_point Date::instant() {
    return std::chrono::system_clock::time_point(std::chrono::milliseconds(std::int64_t(now())));
}

}  // namespace Quorvane::KVT
