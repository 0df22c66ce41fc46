#include "ui/toolkit/hud/WidgetConsoleMaintenanceContainer.h"

#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/games/PlatformType.h"
#include "model/ports/SalesCard.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"

namespace Quorvane::KVT {

void WidgetConsoleMaintenanceContainer::start() { gameManager_->AddTickListener(*this); }

void WidgetConsoleMaintenanceContainer::tick(double) {
    for (const auto& card : gameSalesContainer_->Cards())
        if (card->maintenance->console) card->maintenance->SetProgressBarProgress();
}

WidgetConsoleMaintenance* WidgetConsoleMaintenanceContainer::GetConsoleMaintenance(
    const PlatformType& console) const {
    const WidgetSaleStatistics* card = gameSalesContainer_->GetWidget(console.id);
    return card && card->saleType == SaleType::Platform ? card->maintenance.get() : nullptr;
}

void WidgetConsoleMaintenanceContainer::updateMaintenanceCard(PlatformType& console) {
    WidgetConsoleMaintenance* graph = GetConsoleMaintenance(console);
    if (!graph || console.maintenanceLog.empty()) return;
    if (!graph->console) addMaintenanceCard(*graph, console);
    graph->SetPointsText();
    graph->updateLines();
    std::vector<WidgetSaleBars::Week> weeks = graph->WeeksOfLogs();
    if (weeks == graph->bars->Weeks()) return;
    if (graph->bars->Weeks().size() >= SalesCard::maxWeeks) graph->bars->DropOldest();
    graph->bars->MoveTo(std::move(weeks), lerpWorldLoadTime, lerpMaintenanceTime);
}

// A first week grows from nothing; a restored history is there at once.
void WidgetConsoleMaintenanceContainer::addMaintenanceCard(WidgetConsoleMaintenance& graph,
                                                           PlatformType& console) {
    std::vector<double>& repairs = console.repairPointsLog;
    const std::size_t weeks = console.maintenanceLog.size();
    if (!repairs.empty() && repairs.size() < weeks)
        log_.Error("i >= console.repairPointsLog.Count. Breaking out of loop.");
    repairs.resize(weeks);  // or later repairs would be drawn beside the backlog of other weeks
    graph.console = KVTExtensions::findById(gameManager_->company->licencedPlatforms, console.id);
    graph.SetProgressBarProgress();
    if (weeks > 1) graph.bars->Show(graph.WeeksOfLogs());
}

void WidgetConsoleMaintenanceContainer::updateRepairPoints(const PlatformType& console) {
    WidgetConsoleMaintenance* graph = GetConsoleMaintenance(console);
    if (!graph || !graph->console) return;
    graph->bars->SetNewestSecond(graph->Height(console.repairPoints));
    graph->SetPointsText();
}

void WidgetConsoleMaintenanceContainer::removeMaintenanceCard(const PlatformType& console) {
    if (WidgetConsoleMaintenance* graph = GetConsoleMaintenance(console)) graph->Clear();
}

void WidgetConsoleMaintenanceContainer::clearMaintenanceCards() {
    for (const auto& card : gameSalesContainer_->Cards()) card->maintenance->Clear();
}

}  // namespace Quorvane::KVT
