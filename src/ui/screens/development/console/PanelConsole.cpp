#include "ui/screens/development/console/PanelConsole.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "content/research/Research.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/console/SubPanelConsoleFeatures.h"
#include "ui/screens/development/console/SubPanelConsoleMain.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/widgets/HintBar.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

static constexpr ResearchCategory categoryOrder[] = {ResearchCategory::Graphic, ResearchCategory::Engine,
                                                     ResearchCategory::Gameplay, ResearchCategory::Sound};

void PanelConsole::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    widgetSelectionList.IsGroupSelectionModeEnabled = true;
    defaultCostColor_ = textBudgetCost->TextColor();
    menuController_.Initialize({pageMain, pageFeatures}, *this);
    menuController_.OnSubPanelChanged.add<&PanelConsole::MenuControllerOnSubPanelChanged>(this);
    buttonConfirm->SetCallback([this] { pageMain->OnButtonDone(); });
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBack(); });
}

void PanelConsole::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Develop Console"));
}

void PanelConsole::OnEnter(const std::any& onEnterParams) {
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    menuController_.ChangeToStart();
    pageMain->Populate();
}

void PanelConsole::OnBack() {
    menuController_.GetIsInStartPanel() ? AbstractKVTPanel::OnBack() : OnButtonBack();
}

// --- parts

void PanelConsole::OnPopulate() {
    gameController->selectedConsoleFeatures.clear();
    const Items features = general_->getAvailableFeaturesForConsole();
    for (const ResearchCategory category : categoryOrder)
        PopulateCategory(
            KVTExtensions::filter(
                features, [&](const Item& part) { return research->GetCategory(part.get()) == category; }),
            category);
}

void PanelConsole::OnItemSelected(SelectionItemConsoleFeature& item) {
    gameController->selectedConsoleFeatures.push_back(item.Content());
    Common::CommonExtensions::AddIfNotContains(gameManager->uiSettings.selectedConsoleFeatures,
                                               item.Content()->id);
    updateConsoleCost();
}
void PanelConsole::OnItemDeselected(SelectionItemConsoleFeature& item) {
    Common::CommonExtensions::RemoveSafe(gameController->selectedConsoleFeatures, item.Content());
    Common::CommonExtensions::RemoveSafe(gameManager->uiSettings.selectedConsoleFeatures, item.Content()->id);
    updateConsoleCost();
}

// --- price

double PanelConsole::updateConsoleCost() {
    const Items parts =
        menuController_.GetIsInStartPanel() ? Items() : gameController->selectedConsoleFeatures;
    const double cost = getConsoleCosts(pageMain->SliderBudgetValue() / 100, parts);
    const bool isAffordable = cost <= gameManager->company->cash;
    textBudgetCost->SetText(
        KVTExtensions::format(localize("Cost: {0}"), NumberTexts::getShortNumberString(cost)));
    textBudgetCost->SetTextColor(isAffordable ? defaultCostColor_ : gameConfig->colorCostsTooHigh);
    if (!isAffordable) panelStats_->ShakeCashWidget();
    UpdateButtonConfirm(cost);
    return cost;
}

void PanelConsole::UpdateButtonConfirm(double cost) {
    const bool hasTechLevel = ConsoleMaker::hasTechLevel(gameController->selectedConsoleFeatures);
    hintGraphics->SetIsEnabled(!hasTechLevel);
    buttonConfirm->SetIsInteractable(cost <= gameManager->company->cash && pageMain->CurrentConsole() &&
                                     hasTechLevel);
}

// --- pages

void PanelConsole::ChangeToNextPage() {
    imageConsole->picture = pageMain->imageConsole->picture;
    textConsoleName->text = pageMain->inputConsoleName->Text();
    menuController_.ChangeToNextPage();
}

void PanelConsole::MenuControllerOnSubPanelChanged(AbstractSubPanelController& controller) {
    PanelHeader()->SetIsButtonBackEnabled(!controller.GetIsInStartPanel());
    updateConsoleCost();
}

void PanelConsole::OnButtonBack() {
    sound->click();
    menuController_.ChangeToStart();
}

}  // namespace Quorvane::KVT
