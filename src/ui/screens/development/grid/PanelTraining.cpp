/*
 * Fills a grid with trainings for the staff member whose id is in uiSettings.selectedChar, and
 * starts the chosen one. The member is looked up anew at each use, and an id that finds nobody
 * leads to a reduced list instead of a failure. Selecting and deselecting go through the base
 * class first, and then the confirm button is brought in line with HasSelection.
 */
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

// The grid shows the categories in this order. OnPopulate walks through this list only, so a
// training of a category missing here would not appear.
static constexpr TrainingCategory categoryOrder[] = {
    TrainingCategory::Management, TrainingCategory::Specialists, TrainingCategory::TeachAndLearn,
    TrainingCategory::PracticePracticePractice, TrainingCategory::BookStudies};

void PanelTraining::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    isTraining = true;
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
}

void PanelTraining::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Start Training", "button"));
}

void PanelTraining::OnEnter(const std::any& onEnterParams) {
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    // Comes before the early return below, so that the button is right even if no member is found.
    UpdateButtonConfirm();
    const auto member = gameManager->company->getStaffById(gameManager->uiSettings.selectedChar);
    if (!member) return;
    characterPanel->ApplyCharacter(member);
    characterPanel->SetSalary(member.get());
}

void PanelTraining::ShakeCharacterStatDesign() { characterPanel->ShakeStatDesign(); }
void PanelTraining::ShakeCharacterStatTechnology() { characterPanel->ShakeStatTechnology(); }

PanelTraining::Items PanelTraining::GetTrainings() const {
    const std::string& id = gameManager->uiSettings.selectedChar;
    if (const auto member = gameManager->company->getStaffById(id))
        return training_->getAvailableTraining(*member);
    // The fallback keeps the trainings without a canUseTraining condition, because a condition
    // can't be evaluated without a member.
    log_.Error("staff index: " + id + " not found!");
    return KVTExtensions::filter(training_->getAllTrainings(),
                                 [](const Item& item) { return !item->canUseTraining; });
}

void PanelTraining::OnPopulate() {
    const Items trainings = GetTrainings();
    for (const TrainingCategory category : categoryOrder) {
        const auto isOfCategory = [&](const Item& item) {
            return training_->GetCategory(item.get()) == category;
        };
        PopulateTrainingCategory(KVTExtensions::filter(trainings, isOfCategory), category);
    }
}

void PanelTraining::PopulateTrainingCategory(const Items& items, TrainingCategory category) {
    // A category without a display name still gets its items, under an empty heading.
    PopulateCategory(items, training_->GetCategoryDisplayName(category).value_or(""),
                     gameConfig->GetSVGForTrainingCategory(category));
}

void PanelTraining::OnItemSelected(SelectionItemTraining& item) {
    AbstractScrollableCategoryGridPanel::OnItemSelected(item);
    UpdateButtonConfirm();
}
void PanelTraining::OnItemDeselected(SelectionItemTraining& item) {
    AbstractScrollableCategoryGridPanel::OnItemDeselected(item);
    UpdateButtonConfirm();
}

void PanelTraining::UpdateButtonConfirm() { buttonConfirm->SetIsInteractable(HasSelection()); }

void PanelTraining::OnButtonConfirm() {
    // Checks the selection again instead of relying on the button's state: without one, a press
    // shakes the button and starts nothing.
    if (!HasSelection()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        StartResearch();
        OnButtonClose();
    });
}

}  // namespace Quorvane::KVT
