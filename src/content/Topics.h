#pragma once

#include <memory>
#include <vector>

#include "model/games/TopicType.h"

namespace Quorvane::KVT {

class Topics {
public:
    std::vector<std::shared_ptr<TopicType>> topics;
    REFLECT(Topics, topics);
};

}  // namespace Quorvane::KVT
