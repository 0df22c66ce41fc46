#include "ui/screens/development/concept/SubPanelGameTopic.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::contains;

void SubPanelGameTopic::OnEnter() {
    const Company& company = *gameManager_->company;
    const std::vector<Topic> available =
        isResearch ? general_->getTopicsAvailableForResearch(company) : std::vector<Topic>();
    // There are many more topics than fit on the screen. Those that can be picked come first.
    auto topics = general_->getTopicOrder(company);
    std::ranges::stable_partition(
        topics, [&](const Topic& topic) { return contains(isResearch ? available : company.topics, topic); });
    SelectionListParams options;
    options.setContentParams =
        SelectionItemTopic::SetContentParams{available, GetSelectedTopic(), isResearch};
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, std::move(topics), itemFadeDelay,
        [this](SelectionItemTopic& item) { OnItemSelected(item); }, std::move(options));
    scrollView->setNormalizedPosition({0, 1});
}

void SubPanelGameTopic::OnItemSelected(const SelectionItemTopic& item) {
    OnTopicPicked(item.Content());
    ChangeToStart();
}

}  // namespace Quorvane::KVT
