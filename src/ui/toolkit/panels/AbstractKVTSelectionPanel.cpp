#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

void AbstractKVTSelectionPanel::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    if (!contentTransform) contentTransform = object().find<engine::ScrollView>()->content;
    Common::EngineExtensions::DestroyAllChildren(*contentTransform);
}

void AbstractKVTSelectionPanel::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    if (!onEnterParams.has_value()) log_.Error("enterParams == null. Invalid state");
    enterParams = Unpack<UIModalEnterParams>(onEnterParams);
    gameController->GetUIPanel<PanelStats>()->SetIsOffsetForCloseButton(true);
}

void AbstractKVTSelectionPanel::OnLeave() {
    AbstractKVTPanel::OnLeave();
    std::erase(gameManager->company->activeNotifications, enterParams.notification);
    Common::CommonExtensions::InvokeSafeNoWarning(enterParams.callback);
}

void AbstractKVTSelectionPanel::OnButtonClose() { ChangeStateNoFade(GameStateMain::staticStateName); }

}  // namespace Quorvane::KVT
