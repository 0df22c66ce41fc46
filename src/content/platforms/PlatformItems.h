#pragma once

#include <memory>
#include <vector>

#include "model/games/PlatformType.h"

namespace Quorvane::KVT {

// What the platforms file holds. The pictures of the early platforms are in a folder of their own.
struct PlatformItems {
    using List = std::vector<std::shared_ptr<PlatformType>>;

    List earlyPlatforms, laterPlatforms;
    REFLECT(PlatformItems, earlyPlatforms, laterPlatforms);
};

}  // namespace Quorvane::KVT
