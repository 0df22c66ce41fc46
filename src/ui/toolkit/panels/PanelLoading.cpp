#include "ui/toolkit/panels/PanelLoading.h"

#include <memory>
#include <utility>

#include "app/GameController.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/persistence/DataStore.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

void PanelLoading::SetIsVisible(bool isVisible) {
    if (isVisible) return AbstractKVTPanel::SetIsVisible(true);
    gameManager_->SetStaffHighlighting(false);
    // The screen below it has perhaps only been asked for.
    GameController::InvokeDelayedByOneFrame([self = engine::Ref(this)] {
        if (!self) return;
        // Screens come in ways of their own, but an office would simply be there.
        if (self->move->isActive()) engine::service<engine::Afterimage>().keep();
        self->AbstractKVTPanel::SetIsVisible(false);
        self->SetIsMoving(false);
    });
}

void PanelLoading::WaitFor(const std::function<void(Callback)>& work, Callback done, Callback left) {
    const auto isWaiting = std::make_shared<bool>(true);
    leave_ = [=, this] {
        *isWaiting = false;
        SetIsVisible(false);
        InvokeSafeNoWarning(left);
    };
    SetIsVisible(true);
    work([=, this] {
        if (!std::exchange(*isWaiting, false)) return;
        leave_ = {};
        done();
    });
}

void PanelLoading::WaitForCloud(Callback done, Callback left) {
    const auto look = [this](const Callback& end) { dataStore_->visit(end); };
    WaitFor(look, std::move(done), std::move(left));
}

void PanelLoading::LeaveWait() { InvokeSafeNoWarning(std::exchange(leave_, {})); }

void PanelLoading::SetIsMoving(bool isMoving) {
    wait->object().setActive(!isMoving);
    move->setActive(isMoving);
}

void PanelLoading::ShowMove(int level, std::string_view company) {
    street->picture = &engine::service<engine::Pictures>().get(
        "images/moving/street_" + std::to_string(level), object().name);
    textCompany->text = company;
    SetIsMoving(true);
}

}  // namespace Quorvane::KVT
