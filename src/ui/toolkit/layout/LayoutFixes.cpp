#include "ui/toolkit/layout/LayoutFixes.h"

#include "app/GameController.h"
#include "app/helpers/KVTDisplay.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

void ResetLayoutOnEnable::enabled() {
    if (!layoutGroup) return;
    GameController::InvokeDelayedByOneFrame([group = layoutGroup] {
        if (group) KVTExtensions::ResetLayout(*group);
    });
}

void SetParent::awake() { child->setParent(*parent, true); }

void CameraUI::start() {
    const engine::Vec2 screen = engine::interface().screen.size;
    object().setWorldPosition(engine::Vec2{screen.x / screen.y, 1} * engine::worldView().cameraSize);
}

}  // namespace Quorvane::KVT
