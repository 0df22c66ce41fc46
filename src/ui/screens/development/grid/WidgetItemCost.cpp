#include "ui/screens/development/grid/WidgetItemCost.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

static constexpr float shakeDelay = 0.25f;  // seconds between the two displays

void WidgetItemCost::Show(KVTTextContainer& display, double value, bool isAffordable) {
    display.SetIsEnabled(value != 0);
    display.SetText(UI::getShortNumberString(value));
    display.SetTextColor(isAffordable ? *defaultColor_ : gameConfig_->colorCostsTooHigh);
}

void WidgetItemCost::UpdateCost(double cost, double research) {
    if (!defaultColor_) defaultColor_ = costCash->TextColor();
    const Company& company = *gameManager_->company;
    Show(*costCash, cost, cost <= company.cash);
    Show(*costResearch, research, research <= company.researchPoints);
}

bool WidgetItemCost::CheckCanAffordAndAnimate(double cost, double research) const {
    const Company& company = *gameManager_->company;
    const bool lacksCash = cost != 0 && cost > company.cash;
    const bool lacksResearch = research != 0 && research > company.researchPoints;
    if (lacksCash) panelStats_->ShakeCashWidget();
    const auto shakeResearch = [this] { panelGameStats_->ShakeResearchWidget(); };
    if (lacksResearch && lacksCash)
        GameController::InvokeDelayedBySeconds(shakeResearch, shakeDelay);
    else if (lacksResearch)
        shakeResearch();
    return !lacksCash && !lacksResearch;
}

}  // namespace Quorvane::KVT
