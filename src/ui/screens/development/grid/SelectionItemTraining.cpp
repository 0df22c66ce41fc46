#include "ui/screens/development/grid/SelectionItemTraining.h"

#include <map>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Knowledge.h"
#include "content/training/Training.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/grid/PanelTraining.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/widgets/InfoTile.h"

namespace Quorvane::KVT {

std::shared_ptr<Character> SelectionItemTraining::Member() const {
    return gameManager_->company->getStaffById(gameManager_->uiSettings.selectedChar);
}

bool SelectionItemTraining::IsUsable() const {
    const auto member = Member();
    return !Content()->canUseTraining ||
           (member && Content()->canUseTraining(*member, *gameManager_->company));
}

void SelectionItemTraining::OnSetContent(const std::shared_ptr<ResearchItem>& training, const std::any&) {
    tile->SetText(KVTExtensions::localize(training->name));
    tile->SetIcon(gameConfig_->GetSVGForTrainingCategory(training_->GetCategory(training.get())));
    costWidget->UpdateCost(training->getResearchCost(), training->getPointsCost());
    ShowHints();
    const auto member = Member();
    const bool isSkilled = member && member->getDesignSkillPoints() >= training->requiredD &&
                           member->getTechnologySkillPoints() >= training->requiredT;
    SetIsInteractable(isSkilled || IsUsable());
}

void SelectionItemTraining::ShowHints() {
    const std::map<std::string_view, KVTTextContainer*> marks = {{"dF", hintDesign.get()},
                                                                 {"tF", hintTechnology.get()},
                                                                 {"rF", hintResearch.get()},
                                                                 {"sF", hintSpeed.get()}};
    for (const auto& [key, mark] : marks) mark->SetIsEnabled(false);
    const bool hasHints = gameManager_->areHintsEnabled() && Content()->isSkillTraining;
    const auto known = hasHints ? knowledge_->getTrainingKnowledgeHtml(*Content()) : std::nullopt;
    hints->object().setActive(known.has_value());
    if (!known) return;
    for (const auto& hint : *known)
        if (const auto mark = marks.find(hint.key); mark != marks.end() && !hint.value.empty()) {
            mark->second->SetIsEnabled(true);
            mark->second->SetText(hint.value);
        }
}

bool SelectionItemTraining::IsSelectable() {
    const bool isUsable = IsUsable();
    if (const auto member = Member(); !isUsable && member) {
        if (member->getDesignSkillPoints() < Content()->requiredD) panelTraining_->ShakeCharacterStatDesign();
        if (member->getTechnologySkillPoints() < Content()->requiredT)
            panelTraining_->ShakeCharacterStatTechnology();
    }
    const bool isAffordable =
        costWidget->CheckCanAffordAndAnimate(Content()->getResearchCost(), Content()->getPointsCost());
    return isUsable && isAffordable;
}

}  // namespace Quorvane::KVT
