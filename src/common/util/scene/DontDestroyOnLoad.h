#pragma once

#include "engine/core/Object.h"

namespace Quorvane::Common {

// Marks an object that stays when another scene takes the place of the current one.
class DontDestroyOnLoad : public engine::Component {
public:
    static void Mark(engine::Object& object) {
        if (!object.get<DontDestroyOnLoad>()) object.add<DontDestroyOnLoad>();
    }
};

}  // namespace Quorvane::Common
