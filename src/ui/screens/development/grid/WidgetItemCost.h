#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "views/WidgetItemCost.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class PanelGameStats;
class PanelStats;

// What something costs in money and research points. What the company cannot afford stands out.
class WidgetItemCost final : public Common::CachedComponentsBehaviour, public views::WidgetItemCost {
public:
    enum class CostType { Cash, Research };

    bool useGameConfigColors = true;
    engine::Color cantAffordColor{1, 0, 0, 1};  // in place of the configuration's
    REFLECT(WidgetItemCost, useGameConfigColors, cantAffordColor);

    void UpdateCost(double cost, double research);
    void SetText(CostType type, double value);
    bool CanAfford(CostType type, double amount) const;
    // Shakes the status display of whatever the company is short of.
    bool CheckCanAffordAndAnimate(double cost, double research) const;

private:
    static constexpr float widgetShakeDelay = 0.25f;  // seconds between the shakes of the two displays

    WidgetCostDisplay& GetCostWidget(CostType type) const;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<PanelStats> panelStats_;
};

}  // namespace Quorvane::KVT
