#include "ui/screens/development/grid/PanelCreateCustomEngine.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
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
    defaultCostColor_ = textCost->TextColor();
}

void PanelCreateCustomEngine::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Create Engine"));
}

void PanelCreateCustomEngine::OnEnter(const std::any& onEnterParams) {
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    panelStats_->SetIsOffsetForCloseButton(true);
    inputName->SetText(KVTExtensions::format(localize("Game Engine #{0}", "{0} is number"),
                                             gameManager->company->engines.size() + 1));
    UpdateEngineCost();
}

// Copy protection is built into the core of an engine.
void PanelCreateCustomEngine::OnPopulate() {
    selectedEngineParts_.clear();
    const Items parts = general_->getAvailableEngineParts(*gameManager->company);
    for (const ResearchCategory category : Research::categoryOrder)
        PopulateCategory(KVTExtensions::filter(
                             parts,
                             [&](const auto& part) {
                                 const bool isCopyProtection = part->category == Research::categoryDRM;
                                 return category == (isCopyProtection ? ResearchCategory::Engine
                                                                      : research_->GetCategory(part.get()));
                             }),
                         category);
}

void PanelCreateCustomEngine::OnItemSelected(SelectionItemEngineFeature& item) {
    selectedEngineParts_.push_back(item.Content());
    UpdateEngineCost();
}
void PanelCreateCustomEngine::OnItemDeselected(SelectionItemEngineFeature& item) {
    Common::CommonExtensions::RemoveSafe(selectedEngineParts_, item.Content());
    UpdateEngineCost();
}

double PanelCreateCustomEngine::GetSelectedFeaturesCost() const {
    return KVTExtensions::sum(selectedEngineParts_, [](const auto& part) { return part->getEngineCost(); });
}
bool PanelCreateCustomEngine::IsAffordable() const {
    return GetSelectedFeaturesCost() <= gameManager->company->cash;
}

void PanelCreateCustomEngine::UpdateEngineCost() {
    const std::string cost = UI::getShortNumberString(GetSelectedFeaturesCost());
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), cost));
    textCost->SetTextColor(IsAffordable() ? defaultCostColor_ : gameConfig_->colorCostsTooHigh);
    if (!IsAffordable()) panelStats_->ShakeCashWidget();
    buttonConfirm->SetIsInteractable(IsAffordable() && !selectedEngineParts_.empty());
}

void PanelCreateCustomEngine::OnButtonCreateEngine() {
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { CreateEngine(); });
}

void PanelCreateCustomEngine::CreateEngine() {
    gameManager->uiSettings.selectedEngineParts =
        KVTExtensions::map(selectedEngineParts_, [](const auto& part) { return part->id; });
    gameManager->createEngine(inputName->Text(), selectedEngineParts_);
    OnButtonClose();
}

}  // namespace Quorvane::KVT
