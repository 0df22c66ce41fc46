#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::KVT {

// Whom a game is made for.
struct Audience {
    // As saves store them.
    static constexpr std::string_view young = "young", everyone = "everyone", mature = "mature";

    // In the order of all AudienceWeightings. Random draws depend on it too.
    static inline const std::vector<std::string> all{std::string(young), std::string(everyone),
                                                     std::string(mature)};
    static int indexOf(std::string_view id) {  // -1 for an unknown one
        const auto found = std::ranges::find(all, id);
        return found == all.end() ? -1 : int(found - all.begin());
    }
};

}  // namespace Quorvane::KVT
