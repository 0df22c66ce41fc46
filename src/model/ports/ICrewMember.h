#pragma once

#include <functional>
#include <memory>

#include "model/staff/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

// A worker in one of the two laboratories. Implemented by ProjectWorkerVisual.
class ICrewMember {
public:
    using Factory = std::function<std::shared_ptr<ICrewMember>(const ProjectWorkerVisualSaveData&)>;

    virtual ~ICrewMember() = default;

    virtual void tick() = 0;  // with each step of the simulation
    virtual ProjectWorkerVisualSaveData save() const = 0;
};

}  // namespace Quorvane::KVT
