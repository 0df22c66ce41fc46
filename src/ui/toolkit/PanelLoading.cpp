#include "ui/toolkit/PanelLoading.h"

#include "app/GameController.h"

namespace Quorvane::KVT {

void PanelLoading::SetIsVisible(bool isVisible) {
    if (isVisible) return AbstractKVTPanel::SetIsVisible(true);
    GameController::InvokeDelayedByOneFrame([self = engine::Ref(this)] {
        if (self) self->AbstractKVTPanel::SetIsVisible(false);
    });
}

}  // namespace Quorvane::KVT
