#include "ui/toolkit/hud/WidgetLabs.h"

#include "model/Company.h"
#include "office/CanvasManager.h"
#include "office/stage/Stage.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/hud/WidgetLabsButton.h"

namespace Quorvane::KVT {

WidgetLabsButton& WidgetLabs::card(int zone) const {
    return zone == researchLab ? *rndStatusCard : *hwStatusCard;
}
double& WidgetLabs::budget(int zone) const {
    CompanyFlagsType& flags = gameManager_->company->flags;
    return zone == researchLab ? flags.rndBudget : flags.hwBudget;
}
bool WidgetLabs::isOpen(int zone) const {
    const Company& company = *gameManager_->company;
    return company.currentLevel >= 4 &&
           (zone == researchLab ? company.flags.rndLabUnlocked : company.flags.hwLabUnlocked);
}

void WidgetLabs::awake() {
    for (const int zone : {hardwareLab, researchLab}) {
        card(zone).OnClick = [this, zone] { stage_->scrollToZone(zone, true); };
        card(zone).OnBudgetChanged = [this, zone](double share) {
            budget(zone) = share;
            updateStatusCard(zone);
        };
    }
}

void WidgetLabs::setup(int zone) {
    card(zone).SetIsEnabled(isOpen(zone));
    updateStatusCard(zone);
}

void WidgetLabs::updateStatusCard(int zone) {
    if (!gameManager_->company || !isOpen(zone)) return;
    const auto& project =
        zone == researchLab ? gameManager_->currentRnDProject : gameManager_->currentHwProject;
    card(zone).ShowProject(project.get());
    card(zone).ShowBudget(budget(zone), gameManager_->getLabCostPerMonth(zone));
}

void WidgetLabs::_zoneChanged(std::optional<int> inspected, bool) {
    canvasManager_->zone0Activ = inspected == hardwareLab;
    canvasManager_->zone1Activ = inspected == office;
    canvasManager_->zone2Activ = inspected == researchLab;
    for (const int zone : {hardwareLab, researchLab}) card(zone).Inspect(zone == inspected && isOpen(zone));
}

}  // namespace Quorvane::KVT
