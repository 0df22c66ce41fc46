#pragma once

#include "ui/screens/development/concept/SelectionItemPlatform.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelGamePlatform.h"

namespace Quorvane::KVT {

// The platforms of the market, for the slot that the panel is entered with: 0 to 2.
class SubPanelGamePlatform final : public AbstractSubPanel, public views::SubPanelGamePlatform {
public:
    using Platform = std::shared_ptr<PlatformType>;

    static constexpr std::string_view id = "SubPanelGamePlatform";
    std::string_view Id() const override { return id; }

protected:
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.1f;

    Platform PlatformOfSlot() const;
    std::vector<Platform> PlatformsToPick() const;  // those with most players first

    engine::Inject<GameManager> gameManager_;
    engine::Inject<Platforms> platforms_;
    SelectionListController<SelectionItemPlatform> widgetSelectionList_;
};

}  // namespace Quorvane::KVT
