#pragma once

#include <memory>
#include <variant>

#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/grid/SelectionItemResearch.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "views/PanelResearch.h"

namespace Quorvane::KVT {

struct TopicType;

// Chooses what a staff member researches: something from the grid, or a topic from a list of its own.
class PanelResearch final : public AbstractScrollableCategoryGridPanel<SelectionItemResearch>,
                            public views::PanelResearch {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnInitializeLoca() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemResearch& item) override;
    void OnItemDeselected(SelectionItemResearch& item) override;

private:
    using Topic = std::shared_ptr<TopicType>;

    void SelectTopic(const Topic& topic);
    void OnSubPanelChanged(AbstractSubPanelController&);
    void OnButtonBack();
    void OnButtonConfirm();
    void Choose(std::shared_ptr<ResearchItem> item, Topic topic);

    engine::Inject<Research> research_;
    ControllerForSubMenus menuController_;
    engine::Ref<SelectionItemResearch> itemNewTopic_;  // the entry that shows the chosen topic
    // At most one of them.
    std::shared_ptr<ResearchItem> selectedItem_;
    Topic selectedTopic_;
};

}  // namespace Quorvane::KVT
