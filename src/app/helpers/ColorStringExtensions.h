#pragma once

#include <string_view>

#include "engine/core/Math.h"

namespace Quorvane::KVT::ColorStringExtensions {

// The colours of the points that fly through the office.
inline constexpr engine::Color colorDesign = engine::Color::fromHex(0xFFA500);
inline constexpr engine::Color colorTech = engine::Color::fromHex(0x00BFFF);
inline constexpr engine::Color colorResearch = engine::Color::fromHex(0x006AFF);
inline constexpr engine::Color colorBugs = engine::Color::fromHex(0xFF6A00);

// Both throw std::invalid_argument for what is no colour.
engine::Color ToColor(std::string_view hex);      // "#FFA500"; the first character may be any
engine::Color ToColorSlow(std::string_view hex);  // with or without "#"

}  // namespace Quorvane::KVT::ColorStringExtensions
