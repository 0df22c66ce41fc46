#pragma once

#include <compare>
#include <string>
#include <string_view>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// A date of the game's calendar: twelve months a year, four weeks a month, all counted from 1.
struct Date {
    static constexpr char separator = '/';

    int year = 0, month = 0, week = 0;

    static Date FromString(std::string_view text);  // "12/3/4"; throws std::invalid_argument
    std::string ToString() const;

    // Local time of the real world, in milliseconds since 1970.
    static double now();
    double getTime() const { return now(); }

    auto operator<=>(const Date&) const = default;
    REFLECT(Date, year, month, week);
};

}  // namespace Quorvane::KVT
