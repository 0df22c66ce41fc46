#include "ui/toolkit/hud/WidgetLabs.h"

#include "app/GameController.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "office/CanvasManager.h"
#include "office/stage/Stage.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/hud/WidgetLabsButton.h"

namespace Quorvane::KVT {

WidgetLabsButton& WidgetLabs::Card(int zone) const {
    return zone == Zone::researchLab ? *rndStatusCard : *hwStatusCard;
}
double& WidgetLabs::Budget(int zone) const {
    CompanyFlagsType& flags = gameManager_->company->flags;
    return zone == Zone::researchLab ? flags.rndBudget : flags.hwBudget;
}
bool WidgetLabs::IsOpen(int zone) const {
    const Company& company = *gameManager_->company;
    return company.currentLevel >= 4 &&
           (zone == Zone::researchLab ? company.flags.rndLabUnlocked : company.flags.hwLabUnlocked);
}

void WidgetLabs::awake() {
    for (const int zone : {Zone::hardwareLab, Zone::researchLab}) {
        Card(zone).SetClick([this, zone] { stage_->scrollToZone(zone, true); });
        Card(zone).SetSliderCallback(
            [this, zone](double percentage) { sliderValueChanged(zone, percentage); });
    }
}

void WidgetLabs::start() {
    GameController::Instance()->OnInitializeLoca.add<&WidgetLabs::GameControllerOnInitializeLoca>(this);
}

void WidgetLabs::GameControllerOnInitializeLoca() {
    for (const int zone : {Zone::hardwareLab, Zone::researchLab}) {
        Card(zone).InitializeLoca();
        updateStatusCard(zone);
    }
}

void WidgetLabs::sliderValueChanged(int zone, double percentage) {
    Budget(zone) = percentage / 100;
    updateStatusCard(zone);
}

void WidgetLabs::Setup(int zone) {
    Card(zone).SetIsEnabled(IsOpen(zone));
    updateStatusCard(zone);
}

void WidgetLabs::updateStatusCard(int zone) {
    if (!gameManager_->company || !IsOpen(zone)) return;
    const auto& project =
        zone == Zone::researchLab ? gameManager_->currentRnDProject : gameManager_->currentHwProject;
    Card(zone).ShowProject(project.get());
    Card(zone).SetBudgetText(gameManager_->getLabCostPerMonth(zone));
    Card(zone).SetBudgetSliderValue(Budget(zone) * 100);
}

void WidgetLabs::_zoneChanged(std::optional<int> inspected, bool) {
    canvasManager_->zone0Activ = inspected == Zone::hardwareLab;
    canvasManager_->zone1Activ = inspected == Zone::office;
    canvasManager_->zone2Activ = inspected == Zone::researchLab;
    for (const int zone : {Zone::hardwareLab, Zone::researchLab})
        Card(zone).Inspect(zone == inspected && IsOpen(zone));
}

}  // namespace Quorvane::KVT
