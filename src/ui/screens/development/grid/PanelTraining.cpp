#include "ui/screens/development/grid/PanelTraining.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/training/Training.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

static constexpr TrainingCategory categoryOrder[] = {
    TrainingCategory::Management, TrainingCategory::Specialists, TrainingCategory::TeachAndLearn,
    TrainingCategory::PracticePracticePractice, TrainingCategory::BookStudies};

void PanelTraining::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    itemFadeDelay = 0.02f;
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
}

void PanelTraining::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Start Training", "button"));
}

void PanelTraining::OnEnter(const std::any& onEnterParams) {
    selectedTraining_ = nullptr;
    buttonConfirm->SetIsInteractable(false);
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    const auto member = gameManager->company->getStaffById(gameManager->uiSettings.selectedChar);
    if (!member) return;
    characterPanel->ApplyCharacter(member);
    characterPanel->SetSalary(member->salary);
}

void PanelTraining::ShakeCharacterStatDesign() { characterPanel->ShakeStatDesign(); }
void PanelTraining::ShakeCharacterStatTechnology() { characterPanel->ShakeStatTechnology(); }

void PanelTraining::OnPopulate() {
    const std::string& id = gameManager->uiSettings.selectedChar;
    const auto member = gameManager->company->getStaffById(id);
    if (!member) return log_.Error("staff index: " + id + " not found!");
    const Items trainings = training_->getAvailableTraining(*member);
    for (const TrainingCategory category : categoryOrder) {
        const Items items = KVTExtensions::filter(
            trainings, [&](const auto& item) { return training_->GetCategory(item.get()) == category; });
        if (!items.empty())
            Fill(Grid().AddBlock(training_->GetCategoryDisplayName(category).value_or(""),
                                 gameConfig_->GetSVGForTrainingCategory(category)),
                 items);
    }
}

void PanelTraining::OnItemSelected(SelectionItemTraining& item) {
    selectedTraining_ = item.Content();
    buttonConfirm->SetIsInteractable(true);
}
void PanelTraining::OnItemDeselected(SelectionItemTraining&) {
    selectedTraining_ = nullptr;
    buttonConfirm->SetIsInteractable(false);
}

void PanelTraining::OnButtonConfirm() {
    if (!selectedTraining_) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        gameManager->doResearch(*selectedTraining_, "training");
        OnButtonClose();
    });
}

}  // namespace Quorvane::KVT
