#include "ui/screens/development/grid/SelectionItemResearch.h"

#include "content/research/Research.h"

namespace Quorvane::KVT {

bool SelectionItemResearch::IsNewTopic() const { return Content() == research->ResearchTopicItem; }

void SelectionItemResearch::OnSetContent(const std::shared_ptr<ResearchItem>&, const std::any&) {
    // A second tap reopens the list of topics instead of deselecting.
    if (IsNewTopic()) toggleModeOverride = ToggleModeOverride::OverrideToFalse;
    ShowContent();
}

}  // namespace Quorvane::KVT
