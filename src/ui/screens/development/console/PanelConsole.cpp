#include "ui/screens/development/console/PanelConsole.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/research/Research.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/SubPanelGameConcept.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

static constexpr ResearchCategory categoryOrder[] = {ResearchCategory::Graphic, ResearchCategory::Engine,
                                                     ResearchCategory::Gameplay, ResearchCategory::Sound};

void PanelConsole::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    widgetSelectionList.IsGroupSelectionModeEnabled = true;
    defaultCostColor_ = textBudgetCost->TextColor();
    menuController_.Initialize({pageMain, pageFeatures}, *this);
    menuController_.OnSubPanelChanged.add<&PanelConsole::OnSubPanelChanged>(this);
    sliderBudget->changed.add<&PanelConsole::OnSliderChanged>(this);
    buttonNext->SetCallback([this] { OnButtonNext(); });
    buttonConfirm->SetCallback([this] { OnButtonDone(); });
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBack(); });
}

void PanelConsole::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Develop Console"));
}

void PanelConsole::OnEnter(const std::any& onEnterParams) {
    currentConsole_.reset();
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    menuController_.ChangeToStart();
    inputConsoleName->SetText(localize("Console Name"));
    sliderBudget->setValue(0);
    PopulateBodies();
    UpdateConsoleCost();
}

// Kept also when the player gives up.
void PanelConsole::OnLeave() {
    gameManager->uiSettings.selectedConsoleFeatures =
        KVTExtensions::map(selectedFeatures_, [](const auto& part) { return part->id; });
    AbstractScrollableCategoryGridPanel::OnLeave();
}

void PanelConsole::OnBack() { menuController_.GetIsInStartPanel() ? OnButtonClose() : OnButtonBack(); }

void PanelConsole::PopulateBodies() {
    bodies_.Populate(*bodyTemplate, *scrollBodies->content, getUnusedCustomConsoles(*gameManager->company), 0,
                     [this](SelectionItemConsole& item) {
                         currentConsole_ = item.Content();
                         UpdateConsoleCost();
                     },
                     {.stopRunningCoroutines = false});
}

void PanelConsole::OnPopulate() {
    selectedFeatures_.clear();
    const std::function<bool()> lacksGraphics = [this] {
        return std::ranges::none_of(selectedFeatures_,
                                    [](const auto& part) { return part->category == "Graphic"; });
    };
    contentParams = lacksGraphics;
    const Items features = general_->getAvailableFeaturesForConsole();
    for (const ResearchCategory category : categoryOrder)
        PopulateCategory(
            KVTExtensions::filter(
                features, [&](const auto& part) { return research_->GetCategory(part.get()) == category; }),
            category);
}

void PanelConsole::OnItemSelected(SelectionItemConsoleFeature& item) {
    selectedFeatures_.push_back(item.Content());
    UpdateConsoleCost();
}
void PanelConsole::OnItemDeselected(SelectionItemConsoleFeature& item) {
    Common::CommonExtensions::RemoveSafe(selectedFeatures_, item.Content());
    UpdateConsoleCost();
}

// The parts count from their own page on.
double PanelConsole::UpdateConsoleCost() {
    const bool isMainPage = menuController_.GetIsInStartPanel();
    const double cost = getConsoleCosts(sliderBudget->value(), isMainPage ? Items() : selectedFeatures_);
    const bool isAffordable = cost <= gameManager->company->cash;
    textBudgetCost->SetText(KVTExtensions::format(localize("Cost: {0}"), UI::getShortNumberString(cost)));
    textBudgetCost->SetTextColor(isAffordable ? defaultCostColor_ : gameConfig_->colorCostsTooHigh);
    if (!isAffordable) panelStats_->ShakeCashWidget();
    buttonNext->SetIsInteractable(isAffordable && currentConsole_);
    buttonConfirm->SetIsInteractable(isAffordable && currentConsole_ &&
                                     ConsoleMaker::hasTechLevel(selectedFeatures_));
    return cost;
}

void PanelConsole::OnSubPanelChanged(AbstractSubPanelController&) {
    PanelHeader()->SetIsButtonBackEnabled(!menuController_.GetIsInStartPanel());
    UpdateConsoleCost();
}

void PanelConsole::OnButtonNext() {
    if (!buttonNext->IsInteractable()) return buttonNext->Shake();
    menuController_.ChangeToNextPage();
}
void PanelConsole::OnButtonBack() {
    sound->click();
    menuController_.ChangeToStart();
}

void PanelConsole::OnButtonDone() {
    sound->click();
    const double cost = UpdateConsoleCost();
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this, cost] { StartProject(cost); });
}

void PanelConsole::StartProject(double cost) {
    Company& company = *gameManager->company;
    const std::string& name = inputConsoleName->Text();
    company.adjustCash(-cost, KVTExtensions::format(localize("{0} costs"), name));
    gameManager->startProject(
        planConsole(company, name, *currentConsole_, double(sliderBudget->value()), selectedFeatures_));
    OnButtonClose();
}

}  // namespace Quorvane::KVT
