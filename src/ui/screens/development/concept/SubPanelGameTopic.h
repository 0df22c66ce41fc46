#pragma once

#include <functional>
#include <memory>

#include "ui/screens/development/concept/SelectionItemTopic.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelGameTopic.h"

namespace Quorvane::KVT {

class General;

// All topics: those the company knows, or the few that it could research now. Its screen says what is chosen
// and learns what is picked.
class SubPanelGameTopic final : public AbstractSubPanel, public views::SubPanelGameTopic {
public:
    using Topic = std::shared_ptr<TopicType>;

    bool isResearch = false;
    REFLECT_DERIVED(SubPanelGameTopic, AbstractSubPanel, isResearch);

    std::function<Topic()> GetSelectedTopic;
    std::function<void(const Topic&)> OnTopicPicked;

    std::string_view Id() const override { return "SubPanelGameTopic"; }

protected:
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.02f;

    void OnItemSelected(const SelectionItemTopic& item);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    SelectionListController<SelectionItemTopic> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
