#include "ui/toolkit/PanelLoading.h"

#include "app/GameController.h"
#include "simulation/GameManager.h"

namespace Quorvane::KVT {

void PanelLoading::SetIsVisible(bool isVisible) {
    if (isVisible) return AbstractKVTPanel::SetIsVisible(true);
    gameManager_->SetStaffHighlighting(false);
    GameController::InvokeDelayedByOneFrame([self = engine::Ref(this)] {
        if (self) self->AbstractKVTPanel::SetIsVisible(false);
    });
}

}  // namespace Quorvane::KVT
