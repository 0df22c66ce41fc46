#include "ui/toolkit/panels/AbstractSubPanel.h"

#include "app/GameController.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void AbstractSubPanel::Initialize(AbstractSubPanelController& controller) {
    controller_ = &controller;
    SetActive(false);
    OnInit();
    OnInitializeLoca();
    gameController->OnInitializeLoca.add<&AbstractSubPanel::OnInitializeLoca>(this);
}

void AbstractSubPanel::Enter(int entryId, const engine::Object& panelRoot) {
    entryId_ = entryId;
    SetActive(true);
    if (!headerLocaKey.empty()) WidgetPanelHeader::SetText(panelRoot, headerLocaKey);
    OnEnter();
}

void AbstractSubPanel::Leave() {
    SetActive(false);
    OnLeave();
}

void AbstractSubPanel::ChangeToStart() { controller_->ChangeToStart(); }
void AbstractSubPanel::ChangeTo(AbstractSubPanel& subPanel) { controller_->ChangeToSubPanel(&subPanel, 0); }

}  // namespace Quorvane::KVT
