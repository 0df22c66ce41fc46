#include "ui/toolkit/panels/PanelLoading.h"

#include "app/GameController.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void PanelLoading::SetIsVisible(bool isVisible) {
    if (isVisible) return AbstractKVTPanel::SetIsVisible(true);
    gameManager_->SetStaffHighlighting(false);
    GameController::InvokeDelayedByOneFrame([self = engine::Ref(this)] {
        if (self) self->AbstractKVTPanel::SetIsVisible(false);
    });
}

}  // namespace Quorvane::KVT
