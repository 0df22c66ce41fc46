#pragma once

#include "engine/core/Object.h"

namespace Quorvane::Common {

// Marks an object that survives a change of scenes.
class DontDestroyOnLoad : public engine::Component {
public:
    static void Mark(engine::Object& object) {
        if (!object.get<DontDestroyOnLoad>()) object.add<DontDestroyOnLoad>();
    }
};

}  // namespace Quorvane::Common
