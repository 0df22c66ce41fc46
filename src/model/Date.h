#pragma once

#include <compare>
#include <string>
#include <string_view>

#include <chrono>
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// A date of the game's calendar: twelve months a year, four weeks a month, all counted from 1.
struct Date {
    static constexpr char separator = '/';

    int year = 0, month = 0, week = 0;

    static Date FromString(std::string_view text);  // "12/3/4"; throws std::invalid_argument
    std::string ToString() const;
    std::string Text() const;  // Y12 M3 W4, in the player's language

    // The time of the real world, the same in every time zone.
    static double now();  // milliseconds since 1970
    static std::chrono::system_clock::time_point instant();
    double getTime() const { return now(); }

    auto operator<=>(const Date&) const = default;
    REFLECT(Date, year, month, week);
};

}  // namespace Quorvane::KVT
