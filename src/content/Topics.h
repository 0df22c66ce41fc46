#pragma once

#include <memory>
#include <vector>

#include "model/games/TopicType.h"

namespace Quorvane::KVT {

struct Topics {
    std::vector<std::shared_ptr<TopicType>> topics;
    REFLECT(Topics, topics);
};

}  // namespace Quorvane::KVT
