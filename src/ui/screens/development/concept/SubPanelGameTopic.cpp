#include "ui/screens/development/concept/SubPanelGameTopic.h"

#include "engine/ui/Controls.h"
#include "simulation/GameManager.h"
#include "simulation/General.h"

namespace Quorvane::KVT {

static constexpr float itemFadeDelay = 0.02f;

void SubPanelGameTopic::OnEnter() {
    const Company& company = *gameManager_->company;
    SelectionListParams options;
    options.setContentParams = SelectionItemTopic::SetContentParams{
        isResearch ? general_->getTopicsAvailableForResearch(company) : std::vector<Topic>(),
        GetSelectedTopic(), isResearch};
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, general_->getTopicOrder(company), itemFadeDelay,
        [this](SelectionItemTopic& item) { OnItemSelected(item); }, std::move(options));
}

void SubPanelGameTopic::OnItemSelected(const SelectionItemTopic& item) {
    OnTopicPicked(item.Content());
    ChangeToStart();
}

}  // namespace Quorvane::KVT
