/*
 * Measures the scale imposed from above and gives its own object the opposite stretch, once. The
 * reference object is set in the scene or, in the derived class, found by start(), which must
 * precede lateUpdate().
 */
#include "common/util/scene/AutoRatioAdaptor.h"

#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"

namespace Quorvane::Common {

void AutoRatioAdaptor::start() {
    if (!cameraMainGO) log_.Error("cameraMainGO == null. The script may not work correctly.");
}

void LayerCameraAutoRatioAdaptor::start() {
    if (const auto* canvas = engine::sceneRoot().find<engine::Canvas>()) cameraMainGO = canvas->object();
}

engine::Vec2 AutoRatioAdaptor::ScaleAbove() const {
    if (!iterativeMethod) return cameraMainGO->transform.scale;
    engine::Vec2 scale{1, 1};
    for (const engine::Object* above = object().parent(); above; above = above->parent()) {
        scale = scale * above->transform.scale;
        if (above == cameraMainGO.get()) break;
    }
    return scale;
}

void AutoRatioAdaptor::lateUpdate() {
    // The flag is set before the tests, so a failed attempt is not repeated.
    if (std::exchange(ScaleComputed, true) || !cameraMainGO) return;
    const engine::Vec2 scale = ScaleAbove();
    if (scale.x == 0 || scale.y == 0)
        return log_.Error(
            "Cannot compute uniform scale because one of the original scale values (x, y or z) was 0. This "
            "would cause a divions by 0 and thus is not done.");
    // Under a scale of {2, 1} the object gets {1, 2}, so both axes end at 2.
    object().transform.scale = {1, scale.x / scale.y};
}

}  // namespace Quorvane::Common
