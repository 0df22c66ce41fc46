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
    buttonYes->SetCallback([this] { OnButtonYes(); });
    buttonNo->SetCallback([this] { OnButtonNo(); });
}

void PanelFireEmployee::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    buttonYes->SetText(localize("Yes"));
    buttonNo->SetText(localize("No"));
}

void PanelFireEmployee::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    const std::shared_ptr<Character> member = Unpack<GameStateFireEmployee::Parameter>(onEnterParams);
    Common::SetTranslatedText(
        *textDetail, KVTExtensions::format(localize("Are you sure you want to fire {0}?", "{0} staff name"),
                                           member ? member->name : "John Doe"));
    // Without a member, Yes must not fire the one whom the prompt showed last.
    gameManager_->company->flags.fireEmployeeId = member ? member->id : "";
    widgetCharacterStats->SetIsEnabled(member != nullptr);
    widgetCharacterStats->ApplyCharacter(member);
    widgetCharacterStats->SetSalary(member.get());
}

void PanelFireEmployee::OnBack() { Close(); }

void PanelFireEmployee::OnButtonYes() {
    KVTButtonContainer::LockInvokeUnlock([this] {
        decisions::fireChosenEmployee();
        Close();
    });
}

void PanelFireEmployee::OnButtonNo() {
    KVTButtonContainer::LockInvokeUnlock([this] { Close(); });
}

void PanelFireEmployee::Close() { ChangeStateNoFade(GameStateMain::staticStateName); }

}  // namespace Quorvane::KVT
