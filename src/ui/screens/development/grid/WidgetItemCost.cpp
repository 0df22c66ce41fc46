/*
 * Shows a price as cash and research points and compares it with what the company has. CanAfford
 * decides both the color of an amount and, in CheckCanAffordAndAnimate, which status displays
 * shake.
 */
#include "ui/screens/development/grid/WidgetItemCost.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/helpers/NumberTexts.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/grid/WidgetCostDisplay.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelStats.h"

namespace Quorvane::KVT {

WidgetCostDisplay& WidgetItemCost::GetCostWidget(CostType type) const {
    return type == CostType::Cash ? *costCash : *costResearch;
}

bool WidgetItemCost::CanAfford(CostType type, double amount) const {
    const Company& company = *gameManager_->company;
    // Having exactly the amount is enough: 500 of 500 can be afforded.
    return amount <= (type == CostType::Cash ? company.cash : company.researchPoints);
}

void WidgetItemCost::SetText(CostType type, double value) {
    WidgetCostDisplay& display = GetCostWidget(type);
    const engine::Color tooExpensive = useGameConfigColors ? gameConfig_->colorCostsTooHigh : cantAffordColor;
    // A part of the price that is zero is hidden.
    display.SetIsEnabled(value != 0);
    display.SetText(NumberTexts::getShortNumberString(value));
    display.SetColor(CanAfford(type, value) ? display.DefaultColor() : tooExpensive);
}

void WidgetItemCost::UpdateCost(double cost, double research) {
    SetText(CostType::Cash, cost);
    SetText(CostType::Research, research);
}

bool WidgetItemCost::CheckCanAffordAndAnimate(double cost, double research) const {
    // A zero cost is never lacking. Without this test, a company with -200 cash could not take an
    // item that costs only research points, as 0 is more than -200.
    const bool lacksCash = cost != 0 && !CanAfford(CostType::Cash, cost);
    const bool lacksResearch = research != 0 && !CanAfford(CostType::Research, research);
    if (lacksCash) panelStats_->ShakeCashWidget();
    const auto shakeResearch = [this] { panelGameStats_->ShakeResearchWidget(); };
    // If both are short, cash shakes at once and research follows after widgetShakeDelay.
    if (lacksResearch && lacksCash)
        GameController::InvokeDelayedBySeconds(shakeResearch, widgetShakeDelay);
    else if (lacksResearch)
        shakeResearch();
    return !lacksCash && !lacksResearch;
}

}  // namespace Quorvane::KVT
