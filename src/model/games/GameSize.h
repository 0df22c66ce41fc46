#pragma once

#include <string_view>

namespace Quorvane::KVT {

// The fixed figures of a size of game. The tunable factors for points and duration are in GameFlags.
struct GameSize {
    // As saves store them.
    static constexpr std::string_view small = "small", medium = "medium", large = "large", aaa = "aaa";

    static const GameSize& of(std::string_view id);  // an unknown id counts as small

    std::string_view id;
    double baseCost;
    int optimalTeam;
    double featureDemand;  // how much of a mission's time its features need
    double marketFactor;
    int targetFans;  // needed to do without a publisher
    double unitPrice;
    double salesWeeks;
    double salesPace;  // scales the share that is sold in a week
};

}  // namespace Quorvane::KVT
