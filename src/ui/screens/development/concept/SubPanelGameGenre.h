#pragma once

#include "ui/screens/development/concept/SelectionItemGenre.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelGameGenre.h"

namespace Quorvane::KVT {

class General;

// The genres, for the slot that the panel is entered with: 0 for the first one, 1 for the second.
class SubPanelGameGenre final : public AbstractSubPanel, public views::SubPanelGameGenre {
public:
    static constexpr std::string_view id = "SubPanelGameGenre";
    std::string_view Id() const override { return id; }

protected:
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.1f;

    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    SelectionListController<SelectionItemGenre> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
