/*
 * Lets the player pick several engine parts, weighs their total cost against the company's cash
 * and creates the engine. On entry the base class calls OnPopulate(), which empties the selection
 * and lists the parts; only then are the name and the cost set. Each pick or removal changes
 * selectedEngineParts_ and goes through updateEngineCost(), which also enables or disables the
 * confirm button. Creating the engine stores the choice and then closes the screen.
 */
#include "ui/screens/development/grid/PanelCreateCustomEngine.h"

#include "app/GameConfig.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelCreateCustomEngine::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    widgetSelectionList.IsGroupSelectionModeEnabled = true;
    buttonConfirm->SetCallback([this] { OnButtonCreateEngine(); });
    // Read before updateEngineCost() first recolours the text, or the warning colour could be kept
    // as the normal one.
    defaultCostColor_ = textCost->TextColor();
}

void PanelCreateCustomEngine::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Create Engine"));
}

void PanelCreateCustomEngine::OnEnter(const std::any& onEnterParams) {
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    panelStats_->SetIsOffsetForCloseButton(true);
    // A company with two engines is offered number 3.
    inputName->SetText(KVTExtensions::format(localize("Game Engine #{0}", "{0} is number"),
                                             gameManager->company->engines.size() + 1));
    updateEngineCost();
}

// Unlike the base version, this leaves the click sound and FinishNotification() to OnLeave(), so
// that neither happens twice.
void PanelCreateCustomEngine::OnButtonClose() { ChangeStateNoFade(GameStateMain::staticStateName); }

void PanelCreateCustomEngine::OnLeave() {
    AbstractScrollableCategoryGridPanel::OnLeave();
    sound->click();
    FinishNotification();
}

// Copy protection is listed with the core of the engine.
ResearchCategory PanelCreateCustomEngine::GetResearchCategory(const ResearchItem& item) const {
    return item.category == Research::categoryDRM ? ResearchCategory::Engine : research->GetCategory(&item);
}

void PanelCreateCustomEngine::OnPopulate() {
    selectedEngineParts_.clear();
    const Items parts = general_->getAvailableEngineParts(*gameManager->company);
    // A part whose category isn't in categoryOrder gets no entry. A category without parts still
    // adds a tab, but a disabled one.
    for (const ResearchCategory category : Research::categoryOrder)
        PopulateCategory(KVTExtensions::filter(
                             parts, [&](const Item& part) { return GetResearchCategory(*part) == category; }),
                         category);
}

// The base version isn't called, so lastSelectedItem stays empty and the choice lives in
// selectedEngineParts_ alone.
void PanelCreateCustomEngine::OnItemSelected(SelectionItemEngineFeature& item) {
    selectedEngineParts_.push_back(item.Content());
    updateEngineCost();
}
void PanelCreateCustomEngine::OnItemDeselected(SelectionItemEngineFeature& item) {
    Common::CommonExtensions::RemoveSafe(selectedEngineParts_, item.Content());
    updateEngineCost();
}

double PanelCreateCustomEngine::GetSelectedFeaturesCost() const {
    return KVTExtensions::sum(selectedEngineParts_, [](const auto& part) { return part->getEngineCost(); });
}
bool PanelCreateCustomEngine::IsAffordable() const {
    // Spending everything is allowed: a cost of 50000 passes with 50000 in cash. With cash below
    // zero, even an empty selection at cost 0 fails.
    return GetSelectedFeaturesCost() <= gameManager->company->cash;
}

void PanelCreateCustomEngine::updateEngineCost() {
    const std::string cost = NumberTexts::getShortNumberString(GetSelectedFeaturesCost());
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), cost));
    textCost->SetTextColor(IsAffordable() ? defaultCostColor_ : gameConfig->colorCostsTooHigh);
    // Deselecting a part also gets here, so the shake repeats as long as the remaining parts cost
    // too much.
    if (!IsAffordable()) panelStats_->ShakeCashWidget();
    UpdateButtonConfirm();
}

void PanelCreateCustomEngine::UpdateButtonConfirm() {
    // An empty selection costs 0 and would pass the cash test of a solvent company, so it is ruled
    // out separately.
    buttonConfirm->SetIsInteractable(IsAffordable() && !selectedEngineParts_.empty());
}

void PanelCreateCustomEngine::OnButtonCreateEngine() {
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { createEngineClick(); });
}

void PanelCreateCustomEngine::createEngineClick() {
    // The list must be in ui_ first, because createEngine() below is handed that one.
    ui_->selectedEngineParts = selectedEngineParts_;
    saveSelectedEngineParts();
    gameManager->createEngine(inputName->Text(), ui_->selectedEngineParts);
    OnButtonClose();
}

void PanelCreateCustomEngine::saveSelectedEngineParts() {
    // Only the ids go into the settings, in the order in which the parts were picked.
    gameManager->uiSettings.selectedEngineParts =
        KVTExtensions::map(selectedEngineParts_, [](const Item& part) { return part->id; });
}

}  // namespace Quorvane::KVT
