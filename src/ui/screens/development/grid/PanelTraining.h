/*
 * Declares a grid of trainings whose confirm button follows the selection, and which lets its own
 * entries point out a skill that the staff member lacks.
 */
#pragma once

#include "common/logging/Logger.h"
#include "content/training/TrainingCategory.h"
#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/grid/SelectionItemTraining.h"
#include "views/PanelTraining.h"

namespace Quorvane::KVT {

// Chooses what a staff member learns.
class PanelTraining final : public AbstractScrollableCategoryGridPanel<SelectionItemTraining>,
                            public views::PanelTraining {
public:
    // SelectionItemTraining calls these two when the member has fewer points than the training's
    // requiredD or requiredT.
    void ShakeCharacterStatDesign();
    void ShakeCharacterStatTechnology();

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemTraining& item) override;
    void OnItemDeselected(SelectionItemTraining& item) override;

private:
    void PopulateTrainingCategory(const Items& items, TrainingCategory category);
    Items GetTrainings() const;
    // To be called after each change of the selection; nothing else updates the button.
    void UpdateButtonConfirm();
    void OnButtonConfirm();

    engine::Inject<Training> training_;
    static inline const Common::Logger log_{"Quorvane.KVT.PanelTraining"};
};

}  // namespace Quorvane::KVT
