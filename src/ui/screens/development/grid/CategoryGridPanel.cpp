#include "ui/screens/development/grid/CategoryGridPanel.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/ui/Interface.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/selection/SelectionList.h"

namespace Quorvane::KVT {

void CategoryGridPanel::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    grid_ = object().find<CategoryGrid>();
}

void CategoryGridPanel::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    if (const auto* params = std::any_cast<UIModalEnterParams>(&onEnterParams)) {
        notification = params->notification;
        callback = params->callback;
    }
    engine::interface().layOut();  // the grid fills the room that it has
    Grid().Begin(Entries());
    OnPopulate();
    gameManager->pause(true);
}

void CategoryGridPanel::OnLeave() {
    AbstractKVTPanel::OnLeave();
    SelectionList::StopAllCoroutines();
    notification = nullptr;
    callback = {};
    gameManager->resume(true);
}

void CategoryGridPanel::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (InputTools::IsBackDown() && gameController->GetIsBackButtonAllowed()) OnBack();
}

void CategoryGridPanel::FinishNotification() {
    Common::CommonExtensions::RemoveSafe(gameManager->company->activeNotifications, notification);
    if (callback) callback();
}

void CategoryGridPanel::OnButtonClose() {
    sound->click();
    FinishNotification();
    ChangeStateNoFade(GameStateMain::staticStateName);
}

}  // namespace Quorvane::KVT
