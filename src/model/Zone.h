#pragma once

// The parts of the headquarters, from left to right. Saves and data files store these numbers.
namespace Quorvane::KVT::Zone {

inline constexpr int hardwareLab = 0, office = 1, researchLab = 2;

}  // namespace Quorvane::KVT::Zone
