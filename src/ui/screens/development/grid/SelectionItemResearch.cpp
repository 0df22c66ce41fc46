#include "ui/screens/development/grid/SelectionItemResearch.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "model/ResearchItem.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/widgets/InfoTile.h"

namespace Quorvane::KVT {

void SelectionItemResearch::SetText(std::string_view text) { tile->SetText(text); }

void SelectionItemResearch::OnSetContent(const std::shared_ptr<ResearchItem>& item, const std::any&) {
    // A tap on the new topic leads to the topics, also when one is chosen.
    toggleModeOverride = item == research_->ResearchTopicItem ? ToggleModeOverride::OverrideToFalse
                                                              : ToggleModeOverride::Disabled;
    SetText(KVTExtensions::localize(item->name));
    tile->SetIcon(gameConfig_->GetSVGForResearchCategory(research_->GetCategory(item.get())));
    costWidget->UpdateCost(item->getResearchCost(), item->getPointsCost());
}

bool SelectionItemResearch::IsSelectable() {
    return costWidget->CheckCanAffordAndAnimate(Content()->getResearchCost(), Content()->getPointsCost());
}

}  // namespace Quorvane::KVT
