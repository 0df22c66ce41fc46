#pragma once

#include <cstdint>
#include <string>

// Points in time, in nanoseconds since 1970, as ISO 8601 texts.
namespace engine {

// Local time with its offset: "2031-05-04T09:08:07.25+02:00". Steps of 100 nanoseconds.
std::string timeText(std::int64_t nanoseconds);

// How many seconds the local time is ahead of UTC at that moment.
long utcOffset(std::int64_t nanoseconds);

// Reads such a text; "Z" is an offset too, and without any the time is local. Times that the count cannot
// hold become its first or last one. False when the text is no time.
bool parseTime(const std::string& text, std::int64_t& nanoseconds);

}  // namespace engine
