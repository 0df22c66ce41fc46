#pragma once

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Undoes an uneven scale of the objects above, so that what is below keeps its proportions. Runs once, at
// the end of its first frame.
class AutoRatioAdaptor : public engine::Component {
public:
    engine::Ref<engine::Object> cameraMainGO;  // up to which the scales count
    bool iterativeMethod = true;               // false: only the camera object's own scale counts
    REFLECT(AutoRatioAdaptor, cameraMainGO, iterativeMethod);

    bool ScaleComputed = false;

    void start() override;
    void lateUpdate() override;

private:
    engine::Vec2 ScaleAbove() const;
    static inline const Logger log_{"Quorvane.Common.AutoRatioAdaptor"};
};

// The same below the first canvas of the interface.
class LayerCameraAutoRatioAdaptor : public AutoRatioAdaptor {
public:
    LayerCameraAutoRatioAdaptor() { iterativeMethod = false; }
    void start() override;
};

}  // namespace Quorvane::Common
