#include "ui/toolkit/layout/LayoutFixes.h"

#include "app/GameController.h"
#include "app/helpers/KVTDisplay.h"

namespace Quorvane::KVT {

void ResetLayoutOnEnable::enabled() {
    if (!layoutGroup) return;
    GameController::InvokeDelayedByOneFrame([group = layoutGroup] {
        if (group) KVTExtensions::ResetLayout(*group);
    });
}

void SetParent::awake() { child->setParent(*parent, true); }

}  // namespace Quorvane::KVT
