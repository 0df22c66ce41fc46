#pragma once

#include <algorithm>
#include <istream>
#include <string>

namespace Quorvane::KVT::IOExtensions {

// Up to so many characters, at least one; fewer where the text ends.
inline std::string ReadUntil(std::istream& reader, int until) {
    std::string text(std::size_t(std::max(until, 1)), '\0');
    reader.read(text.data(), std::streamsize(text.size()));
    text.resize(std::size_t(reader.gcount()));
    return text;
}

// Up to that character and with it, or all that is left.
inline std::string ReadUntil(std::istream& reader, char untilChar) {
    std::string text;
    std::getline(reader, text, untilChar);
    return reader.good() ? text + untilChar : text;
}

}  // namespace Quorvane::KVT::IOExtensions
