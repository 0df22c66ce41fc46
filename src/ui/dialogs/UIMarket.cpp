#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "content/training/Training.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenanceContainer.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

// The cards of games and consoles on sale, and the commands that their buttons give.
namespace Quorvane::KVT {

void UI::addSalesCard(const SalesCard& sale) {
    if (sale.salesCashLog.size() == 1) panelSales_->addInitialSalesCard(sale);
    if (sale.salesCashLog.size() > 1) panelSales_->addLoadedSalesCard(sale);
}
void UI::updateSalesCard(const SalesCard& sale) { panelSales_->updateSalesCard(sale); }
void UI::removeSalesCard(std::string_view id, bool animate) { panelSales_->removeSalesCard(id, animate); }
void UI::clearSalesCards() { panelSales_->clearSalesCards(); }

void UI::updateMaintenanceCard(PlatformType& console) { panelMaintenance_->updateMaintenanceCard(console); }
void UI::updateRepairPoints(const PlatformType& console) { panelMaintenance_->updateRepairPoints(console); }
void UI::removeMaintenanceCard(const PlatformType& console) {
    panelMaintenance_->removeMaintenanceCard(console);
}
void UI::clearMaintenanceCards() { panelMaintenance_->clearMaintenanceCards(); }

void UI::salesContainerClick(std::string_view id) {
    if (!panels_->isOfficeFree()) return;
    const Company& company = *gameManager_->company;
    const auto ask = [this](const std::string& title, auto end) {
        panelPromptYesNo_->AskBeforeLoss(title, KVTExtensions::localize("Take off market", "menu item"),
                                         [this, end] {
                                             sound_->click();
                                             end();
                                         });
    };
    if (const auto game = company.getGameById(id); game && game->flags.mmo) {
        if (!KVTExtensions::contains(company.getPossibleGamesForPack(), game)) return;
        return ask(game->title, [this, game] {
            game->flags.saleCancelled = true;
            media_->createMMOEndStory(*game);
        });
    }
    if (const auto console = KVTExtensions::findById(company.licencedPlatforms, id))
        ask(console->name, [this, console] {
            console->saleCancelled = true;
            media_->createConsoleEndStory(*console);
        });
}

void UI::StartGameReport(std::string_view gameId, const std::shared_ptr<Character>& member) {
    const std::shared_ptr<Game> game = gameManager_->company->getGameById(gameId);
    if (!game || !game->canDoPostMortem()) return;
    if (!member) return log_.Warn("Failed to find free staff for creating gamereport.");
    gameManager_->uiSettings.selectedChar = member->id;
    member->flags.postMortemGameId = game->id;
    ResearchItem& report = *training_->postMortem;
    report.duration = report.baseDuration * general_->getGameSizeDurationFactor(game->gameSize);
    gameManager_->doResearch(report, "training");
}

}  // namespace Quorvane::KVT
