#include "ui/screens/main/career/WidgetPopupPirateMode.h"

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

std::string WidgetPopupPirateMode::GetStateString(bool isPirateMode) {
    return KVTExtensions::localize(isPirateMode ? "On" : "Off (recommended)");
}

void WidgetPopupPirateMode::awake() {
    gameController_->OnInitializeLoca.add<&WidgetPopupPirateMode::OnInitializeLoca>(this);
    CloseBy(*buttonClose, *buttonCloseBackground);
}

// The button says what it will do. In English it reads as the state does, in other languages it can't.
void WidgetPopupPirateMode::OnInitializeLoca() {
    const auto& company = gameManager_->company;
    const bool isOn = company && company->flags.pirateMode;
    buttonOnOff->SetText(KVTExtensions::localize(isOn ? "Turn off (recommended)" : "Turn on"));
}

}  // namespace Quorvane::KVT
