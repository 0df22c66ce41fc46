#pragma once

#include <charconv>
#include <string_view>

#include "engine/core/Math.h"

namespace Quorvane::KVT::ColorStringExtensions {

// The colours of the points that fly through the office.
inline constexpr engine::Color colorDesign = engine::Color::fromHex(0xFFA500);
inline constexpr engine::Color colorTech = engine::Color::fromHex(0x00BFFF);
inline constexpr engine::Color colorResearch = engine::Color::fromHex(0x006AFF);
inline constexpr engine::Color colorBugs = engine::Color::fromHex(0xFF6A00);

inline engine::Color ToColor(std::string_view hex) {  // "#FFA500"
    const std::string_view digits = hex.substr(hex.size() - 6);
    std::uint32_t rgb = 0;
    std::from_chars(digits.begin(), digits.end(), rgb, 16);
    return engine::Color::fromHex(rgb);
}

}  // namespace Quorvane::KVT::ColorStringExtensions
