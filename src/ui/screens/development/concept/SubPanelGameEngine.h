#pragma once

#include "engine/core/Services.h"
#include "ui/screens/development/concept/SelectionItemEngine.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelGameEngine.h"

namespace Quorvane::KVT {

class GameManager;

// The company's engines, the newest first.
class SubPanelGameEngine final : public AbstractSubPanel, public views::SubPanelGameEngine {
public:
    static constexpr std::string_view id = "SubPanelGameEngine";
    std::string_view Id() const override { return id; }

protected:
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.1f;

    engine::Inject<GameManager> gameManager_;
    SelectionListController<SelectionItemEngine> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
