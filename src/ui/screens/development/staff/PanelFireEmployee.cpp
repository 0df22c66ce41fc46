#include "ui/screens/development/staff/PanelFireEmployee.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelFireEmployee::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonYes->SetCallback([this] { KVTButtonContainer::LockInvokeUnlock([this] { Fire(); }); });
    buttonNo->SetCallback([this] { KVTButtonContainer::LockInvokeUnlock([this] { Close(); }); });
}

void PanelFireEmployee::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    buttonYes->SetText(localize("Yes"));
    buttonNo->SetText(localize("No"));
}

void PanelFireEmployee::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    gameManager_->pause(true);
    const auto* member = std::any_cast<std::shared_ptr<Character>>(&onEnterParams);
    if (!member || !*member) return Close();
    gameManager_->company->flags.fireEmployeeId = (*member)->id;
    Common::SetTranslatedText(
        *textDetail, KVTExtensions::format(localize("Are you sure you want to fire {0}?", "{0} staff name"),
                                           (*member)->name));
    widgetCharacterStats->ApplyCharacter(*member);
    widgetCharacterStats->SetSalary((*member)->salary);
}

void PanelFireEmployee::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameManager_->resume(true);
}

void PanelFireEmployee::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (InputTools::IsBackDown() && gameController->GetIsBackButtonAllowed()) Close();
}

void PanelFireEmployee::Fire() {
    decisions::fireChosenEmployee();
    Close();
}

void PanelFireEmployee::Close() { ChangeStateNoFade(GameStateMain::staticStateName); }

}  // namespace Quorvane::KVT
