#pragma once

#include <functional>
#include <memory>

#include "ui/screens/development/concept/SelectionItemTopic.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelGameTopic.h"

namespace Quorvane::KVT {

class General;

// Lists all topics, to pick one that the company has or one of the few that it could research now. The owning
// screen supplies the current topic and receives the pick through the two callbacks.
class SubPanelGameTopic final : public AbstractSubPanel, public views::SubPanelGameTopic {
public:
    using Topic = std::shared_ptr<TopicType>;

    bool isResearch = false;
    engine::Vec2 smallCell, largeCell;  // the large one while few topics are unlocked
    REFLECT_DERIVED(SubPanelGameTopic, AbstractSubPanel, isResearch, smallCell, largeCell);

    std::function<Topic()> GetSelectedTopic;
    std::function<void(const Topic&)> OnTopicPicked;

    static constexpr std::string_view id = "SubPanelGameTopic";
    std::string_view Id() const override { return id; }

protected:
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.02f;
    static constexpr std::size_t fewTopics = 8;

    void OnItemSelected(const SelectionItemTopic& item);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    SelectionListController<SelectionItemTopic> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
