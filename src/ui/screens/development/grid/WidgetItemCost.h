#pragma once

#include <optional>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetItemCost.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class PanelGameStats;
class PanelStats;

// What something costs in money and research points. What the company cannot afford stands out.
class WidgetItemCost final : public Common::CachedComponentsBehaviour, public views::WidgetItemCost {
public:
    void UpdateCost(double cost, double research);
    // Shakes the displays of whatever is short.
    bool CheckCanAffordAndAnimate(double cost, double research) const;

private:
    void Show(KVTTextContainer& display, double value, bool isAffordable);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<PanelStats> panelStats_;
    std::optional<engine::Color> defaultColor_;
};

}  // namespace Quorvane::KVT
