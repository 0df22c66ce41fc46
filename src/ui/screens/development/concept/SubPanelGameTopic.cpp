#include "ui/screens/development/concept/SubPanelGameTopic.h"

#include "engine/ui/Controls.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void SubPanelGameTopic::OnEnter() {
    const Company& company = *gameManager_->company;
    const std::vector<Topic> offered =
        isResearch ? general_->getTopicsAvailableForResearch(company) : std::vector<Topic>();
    const bool areFew = company.topics.size() + offered.size() <= fewTopics;
    scrollView->content->get<engine::Grid>()->cell = areFew ? largeCell : smallCell;
    SelectionListParams options;
    options.setContentParams = SelectionItemTopic::SetContentParams{offered, GetSelectedTopic(), isResearch};
    // The offers follow the topics that the company has, which in time pushes them out of the view.
    if (!offered.empty() && company.topics.size() > 2 * fewTopics) {
        options.autoScrollToItem = offered[offered.size() / 2];
        options.scrollRect = scrollView;
    }
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, general_->getTopicOrder(company), itemFadeDelay,
        [this](SelectionItemTopic& item) { OnItemSelected(item); }, std::move(options));
    scrollView->setNormalizedPosition({0, 1});
}

void SubPanelGameTopic::OnItemSelected(const SelectionItemTopic& item) {
    OnTopicPicked(item.Content());
    ChangeToStart();
}

}  // namespace Quorvane::KVT
