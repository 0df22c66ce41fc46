#include "ui/screens/development/staff/PanelFindStaff.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "simulation/StaffSearch.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelFindStaff::OnInitOnce() {
    for (auto* toggle : rowTests->object().all<KVTToggleContainer>()) buttonsOptions_.push_back(toggle);
    AbstractKVTPanel::OnInitOnce();
    colorTextCostsOnInit_ = textCosts->TextColor();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    for (std::size_t i = 0; i < buttonsOptions_.size(); ++i)
        buttonsOptions_[i]->SetCallback([this, i] { OnButtonHireTest(std::string(hireTests[i].id)); });
    sliderBudget->changed.add<&PanelFindStaff::OnSliderBudgetChanged>(this);
}

void PanelFindStaff::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    for (std::size_t i = 0; i < buttonsOptions_.size(); ++i)
        buttonsOptions_[i]->SetText(localize(hireTests[i].name));
    buttonConfirm->SetText(localize("Start looking"));
}

void PanelFindStaff::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    hiringSlot_ = Unpack<GameStateFindStaff::Parameter>(onEnterParams);
    SelectTest("");
    textLowest->text = NumberTexts::getShortNumberString(getStaffSearchCosts(0));
    textHighest->text = NumberTexts::getShortNumberString(MAX_BUDGET);
    updateCost();
    panelStats_->SetIsOffsetForCloseButton(true);
}

double PanelFindStaff::Budget() const { return double(sliderBudget->value()) / 100; }

void PanelFindStaff::updateCost() {
    const double costs = getStaffSearchCosts(Budget());
    const bool isAffordable = costs <= gameManager_->company->cash;
    textCosts->SetText(
        KVTExtensions::format(localize("Cost: {0}"), NumberTexts::getShortNumberString(costs)));
    textCosts->SetTextColor(isAffordable ? colorTextCostsOnInit_ : gameConfig_->colorCostsTooHigh);
    const double weeks = KVTExtensions::RoundToDecimals(getStaffSearchWeeks(Budget()), 1);
    textWeeks->SetText(KVTExtensions::format(localize("{0} weeks"), weeks));
    textBudget->text = NumberTexts::getShortNumberString(costs);
    ShowExpectedApplicants();
}

// Each silhouette holds the picture of a person, which shows if the budget reaches that far.
void PanelFindStaff::ShowExpectedApplicants() {
    int expected = getApplicantCount(Budget());
    for (const auto& silhouette : rowApplicants->object().children())
        silhouette->children().front()->setActive(expected-- > 0);
}

void PanelFindStaff::SelectTest(std::optional<std::string> id) {
    selectedTests_ = std::move(id);
    for (std::size_t i = 0; i < buttonsOptions_.size(); ++i)
        SetToggleSelected(*buttonsOptions_[i], hireTests[i].id == selectedTests_);
}

void PanelFindStaff::SetToggleSelected(KVTToggleContainer& toggle, bool value) {
    toggle.SetIsSelected(value);
}

void PanelFindStaff::OnButtonHireTest(const std::string& id) {
    sound->click();
    SelectTest(id == selectedTests_ ? std::nullopt : std::optional(id));
}

void PanelFindStaff::OnButtonConfirm() {
    sound->click();
    if (gameManager_->company->cash < getStaffSearchCosts(Budget())) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        tutorial_->hiringStaff(getStaffSearchWeeks(Budget()));
        startStaffSearch(*gameManager_, Budget(), selectedTests_, hiringSlot_);
        ChangeStateNoFade(GameStateMain::staticStateName);
    });
}

void PanelFindStaff::OnButtonClose() { ChangeStateNoFade(GameStateMain::staticStateName); }

}  // namespace Quorvane::KVT
