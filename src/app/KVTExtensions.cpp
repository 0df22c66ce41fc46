#include "app/KVTExtensions.h"

#include <charconv>
#include <cmath>

namespace Quorvane::KVT::KVTExtensions {

std::string localize(std::string_view text) { return std::string(text); }

std::string localize(std::string_view text, std::string_view) { return localize(text); }

std::string textOf(double value) {
    char buffer[32];
    return {buffer, std::to_chars(buffer, std::end(buffer), value).ptr};
}

std::string fillPlaceholders(std::string text, const std::vector<std::string>& replacements) {
    for (std::size_t i = 0; i < replacements.size(); ++i) {
        const std::string placeholder = "{" + std::to_string(i) + "}";
        for (std::size_t at = 0; (at = text.find(placeholder, at)) != text.npos; at += replacements[i].size())
            text.replace(at, placeholder.size(), replacements[i]);
    }
    return text;
}

int RoundToInt(double value) { return int(std::nearbyint(value)); }

}  // namespace Quorvane::KVT::KVTExtensions
