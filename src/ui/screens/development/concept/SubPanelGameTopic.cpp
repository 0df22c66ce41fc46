#include "ui/screens/development/concept/SubPanelGameTopic.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/layout/ShowcaseGrid.h"

namespace Quorvane::KVT {

void SubPanelGameTopic::OnEnter() {
    const Company& company = *gameManager_->company;
    const std::vector<Topic> offered =
        isResearch ? general_->getTopicsAvailableForResearch(company) : std::vector<Topic>();
    const bool areFew = company.topics.size() + offered.size() <= fewTopics;
    std::vector<Topic> topics = general_->getTopicOrder(company);
    ShowcaseGrid& grid = *scrollView->content->get<ShowcaseGrid>();
    grid.cell = areFew ? largeCell : smallCell;
    // A topic from somebody's offer may come long after the others, behind many locked ones.
    const auto rest = std::ranges::stable_partition(topics, [&](const Topic& topic) {
        return SelectionItemTopic::IsKnown(*gameManager_, topic) || KVTExtensions::contains(offered, topic);
    });
    grid.showcaseCount = int(topics.size() - rest.size());
    SelectionListParams options;
    options.setContentParams = SelectionItemTopic::SetContentParams{offered, GetSelectedTopic(), isResearch};
    // The offers follow the topics that the company has, which in time pushes them out of the view.
    if (!offered.empty() && company.topics.size() > 2 * fewTopics) {
        options.autoScrollToItem = offered[offered.size() / 2];
        options.scrollRect = scrollView;
        grid.showcaseCount = int(topics.size());  // scrolling to an item takes all cells to be equal
    }
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, topics, itemFadeDelay,
        [this](SelectionItemTopic& item) { OnItemSelected(item); }, std::move(options));
}

void SubPanelGameTopic::OnItemSelected(const SelectionItemTopic& item) {
    OnTopicPicked(item.Content());
    ChangeToStart();
}

}  // namespace Quorvane::KVT
