#pragma once

#include <functional>
#include <memory>

#include "model/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

// A member of a laboratory's crew.
class ProjectWorkerVisual {
public:
    using Factory = std::function<std::shared_ptr<ProjectWorkerVisual>(const ProjectWorkerVisualSaveData&)>;

    virtual ~ProjectWorkerVisual() = default;
    virtual ProjectWorkerVisualSaveData save() const = 0;
    virtual void tick() {}
};

}  // namespace Quorvane::KVT
