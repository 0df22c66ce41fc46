#include "model/games/GameSize.h"

#include <algorithm>

namespace Quorvane::KVT {

const GameSize& GameSize::of(std::string_view id) {
    // clang-format off
    static constexpr GameSize sizes[] = {
        // id        cost  team  demand  market     fans  price  weeks  pace
        {small,         0,    1,    1,      1,         1,     7,    10, 1},
        {medium,   150000,    3,    1,      2,    100000,    11,    15, 0.75},
        {large,   1500000,    5,    0.7,    2.2,  250000,    14,    20, 0.65},
        {aaa,    10000000,    6,    0.4,    2.5, 1000000,    18,    25, 0.5},
    };
    // clang-format on
    const auto found = std::ranges::find(sizes, id, &GameSize::id);
    return found == std::end(sizes) ? sizes[0] : *found;
}

}  // namespace Quorvane::KVT
