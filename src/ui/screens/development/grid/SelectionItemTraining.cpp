/*
 * Presents a training to the selected staff member, with hints on what it improves, and decides
 * whether the entry reacts and whether it can be chosen. These are two tests: enough skill points
 * or IsUsable make it interactable, but only IsUsable makes it selectable.
 */
#include "ui/screens/development/grid/SelectionItemTraining.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "content/training/Training.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/grid/PanelTraining.h"

namespace Quorvane::KVT {

void TrainingHintWidget::SetHint(const TrainingWeightingHintType& type) {
    // The widget stays disabled, as OnSetContent has left it.
    if (type.value.empty()) return;
    SetIsEnabled(true);
    textValue->text = type.value;
}

std::shared_ptr<Character> SelectionItemTraining::Member() const {
    return gameManager_->company->getStaffById(gameManager_->uiSettings.selectedChar);
}

bool SelectionItemTraining::IsUsable() const {
    const auto member = Member();
    // A training without a condition is open to everyone, even if no member is found; one with a
    // condition needs a member to test.
    return !Content()->canUseTraining ||
           (member && Content()->canUseTraining(*member, *gameManager_->company));
}

const engine::Picture* SelectionItemTraining::GetCategoryIcon() const {
    return gameConfig->GetSVGForTrainingCategory(training_->GetCategory(Content().get()));
}

void SelectionItemTraining::OnSetContent(const std::shared_ptr<ResearchItem>& training, const std::any&) {
    ShowContent();
    // SetHint only ever enables widgets, so hints of an earlier training have to be switched off
    // first.
    for (auto* widget : object().all<TrainingHintWidget>()) widget->SetIsEnabled(false);
    if (gameManager_->areHintsEnabled() && training->isSkillTraining)
        EnableHints(knowledge_->getTrainingKnowledgeHtml(*training));
    const auto member = Member();
    const bool isSkilled = member && member->getDesignSkillPoints() >= training->requiredD &&
                           member->getTechnologySkillPoints() >= training->requiredT;
    SetIsInteractable(isSkilled || IsUsable());
}

void SelectionItemTraining::EnableHints(const std::optional<std::vector<TrainingWeightingHintType>>& hints) {
    if (!hints) return log_.Info("hints == null");  // nobody has completed this training yet
    const auto widgets = object().all<TrainingHintWidget>();
    for (const auto& hint : *hints) {
        // Pairs a hint with the widget whose hintType equals its key. A key without a widget is
        // logged, and the remaining hints are still shown.
        const auto widget = std::ranges::find(widgets, hint.key, &TrainingHintWidget::hintType);
        widget == widgets.end() ? log_.Error("hintWidget == null") : (*widget)->SetHint(hint);
    }
}

bool SelectionItemTraining::IsSelectable() {
    const bool isUsable = IsUsable();
    if (const auto member = Member(); !isUsable && member) {
        // With 80 design points against a requiredD of 100, the design value shakes. Both values
        // shake if both fall short, and neither does if the condition fails for another reason.
        if (member->getDesignSkillPoints() < Content()->requiredD) panelTraining_->ShakeCharacterStatDesign();
        if (member->getTechnologySkillPoints() < Content()->requiredT)
            panelTraining_->ShakeCharacterStatTechnology();
    }
    // The base class comes first, so its check runs even for an unusable training.
    return AbstractSelectionItemResearch::IsSelectable() && isUsable;
}

}  // namespace Quorvane::KVT
