#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Sets up the pointer and builds a few scenes once in each run, however often its own scene is opened.
class ApplicationStartHelper : public engine::Component {
public:
    bool showCursor = false, lockCursor = false;
    std::optional<std::vector<std::string>> templatesToInstantiate;  // scene files
    REFLECT(ApplicationStartHelper, showCursor, lockCursor, templatesToInstantiate);

    void start() override;

private:
    static inline bool isInitialized_ = false;
    static inline const Logger log_{"Quorvane.Common.ApplicationStartHelper"};
};

}  // namespace Quorvane::Common
