#include "ui/screens/development/concept/SelectionItemTopic.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Knowledge.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/TopicType.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/concept/WidgetPegiRating.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::contains;

bool SelectionItemTopic::IsKnown(const GameManager& manager, const Topic& topic) {
    return contains(manager.company->topics, topic) ||
           std::ranges::any_of(manager.currentResearches,
                               [&](const auto& research) { return research->topicId == topic->id; });
}

void SelectionItemTopic::OnSetContent(const Topic& topic, const std::any& setContentParams) {
    const auto& params = std::any_cast<const SetContentParams&>(setContentParams);
    const bool isOwned = contains(gameManager_->company->topics, topic);
    const bool isKnown = IsKnown(*gameManager_, topic);
    isSelectable_ =
        params.isResearch ? !isKnown && contains(params.topicsAvailableForResearch, topic) : isOwned;
    const bool isShown = isSelectable_ || (params.isResearch && isKnown);

    tile->SetText(isShown ? topic->NameLocalized() : "?");
    tile->SetIcon(gameConfig_->GetTopicIconSprite(topic.get()));
    SetIsLocked(!isShown);
    pegiRating->Disable();
    if (isSelectable_) ShowRating(*topic);
    SetIsInteractable(isSelectable_);
    SetIsSelected(topic == params.selectedTopic);
}

// Locked topics far outnumber the others, so they are faint.
void SelectionItemTopic::SetIsLocked(bool isLocked) {
    goLocked->object().setActive(isLocked);
    goLocked->object().setParent(tile->icon->object());  // in its middle, wherever the card puts it
    tile->text->object().setActive(!isLocked);
    tile->icon->color = isLocked ? silhouette : engine::Color{};
    tile->object().get<engine::CanvasGroup>()->alpha = isLocked ? lockedAlpha : 1;
}

std::string SelectionItemTopic::ToString() const { return Content()->name; }

void SelectionItemTopic::ShowRating(const TopicType& topic) {
    Company& company = *gameManager_->company;
    if (gameManager_->areHintsEnabled() && knowledge_->hasTopicAudienceWeightingKnowledge(company, topic))
        pegiRating->ApplyRating(knowledge_->getTopicAudienceHtml(company, topic));
}

}  // namespace Quorvane::KVT
