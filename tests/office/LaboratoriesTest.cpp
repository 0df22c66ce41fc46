/*
 * Runs a whole busy office on the test host and checks the laboratories beside it: their crew, the
 * drags and taps that lead there, and the widgets and props that depend on them. Input goes
 * through the driver or the interface, and waiting lets the camera and the layout settle before a
 * result is read. Where only the crew matters, work ticks it directly and leaves the rest of the
 * simulation alone. State that is changed behind the scene's back shows only after the stage or
 * the visuals have been loaded again.
 */
#include "app/GameConfig.h"
#include "content/platforms/Platforms.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/world/WorldView.h"
#include "model/Zone.h"
#include "model/games/PlatformType.h"
#include "office/people/ProjectWorkerVisual.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "office/stage/StageLevel.h"
#include "play/BusyOffice.h"
#include "play/Player.h"
#include "support/HostTest.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"

namespace Quorvane::KVT {
namespace {

struct LaboratoriesTest : HostTest {
    LaboratoriesTest() { office.company().cash = 1e9; }

    // Moves the crew on without the rest of the simulation.
    void work(double seconds) {
        // Half a second of game time per round, because the workers act on the time since their
        // last tick. The range is open at its end, so 10 seconds are 20 rounds.
        for (double time = 0; time < seconds; time += 0.5) {
            office.manager->gameTime += 500;
            for (const auto& worker : *office.company().hwCrew) worker->tick();
        }
    }
    int efficientWorkers() {
        // Goes by the saved state, where a worker without pay has an efficiency of zero.
        return int(std::ranges::count_if(*office.company().hwCrew,
                                         [](const auto& worker) { return worker->save().efficiency > 0; }));
    }

    BusyOffice office{host, 4};
};

TEST_F(LaboratoriesTest, TheBudgetDecidesHowManyWork) {
    // Of twelve workers a share of 0.51 pays 12 * 0.51 = 6.12, of which six whole ones work. The
    // cases run in the same office one after the other, so each also checks that the crew shrinks
    // from the size before. Two minutes give the efficiency time to follow.
    for (const auto& [share, workers] : {std::pair{1.0, 12}, {0.51, 6}, {0.0, 0}}) {
        office.company().flags.hwBudget = share;
        work(120);
        EXPECT_EQ(efficientWorkers(), workers) << share;
    }
}

TEST_F(LaboratoriesTest, AfterALoadEveryWidgetIsOverItsWorker) {
    office.driver.wait(1);
    office.reload();
    office.driver.frames(3);
    // A widget exactly at the origin was never moved to its worker.
    for (const auto* widget : engine::sceneRoot().all<WidgetCharacterOverlay>())
        EXPECT_NE(widget->object().rect()->anchoredPosition, engine::Vec2{});
}

TEST_F(LaboratoriesTest, ADragComesToRestAtTheClosestOpenZone) {
    const auto zoneAfterDrag = [this](float pixels, const char* from = "PanelMain") {
        office.driver.dragBy(from, {pixels, 0});
        office.driver.wait(0.5);
        return office.company().flags.currentZone;
    };
    office.company().flags.rndLabUnlocked = false;
    // The flag alone doesn't change the zones that are already on the stage.
    office.visuals->loadStage();
    EXPECT_EQ(zoneAfterDrag(100), 1);
    // The office is now the last open zone, so even a long drag to the left springs back to it. To
    // the right lies zone 0.
    EXPECT_EQ(zoneAfterDrag(-1000), 1);
    EXPECT_EQ(zoneAfterDrag(1000), 0);
    EXPECT_EQ(zoneAfterDrag(-100), 0);
    // The same direction with 100 pixels wasn't enough just before. Here the speed at the release
    // carries the view on.
    EXPECT_EQ(zoneAfterDrag(-400), 1) << "a flick";
    EXPECT_EQ(zoneAfterDrag(1000, "PanelMain/buttonMenu"), 0) << "buttons are no hindrance";
    // The drag that began on the menu button must not have pressed it.
    EXPECT_TRUE(Player::isIn("GameStateMain"));
}

TEST_F(LaboratoriesTest, ATapOnItsCardLeadsToALaboratory) {
    for (const auto& [card, zone] :
         {std::pair{"hwStatusCard", Zone::hardwareLab}, {"rndStatusCard", Zone::researchLab}}) {
        office.driver.wait(0.6);
        office.driver.tap(card);
        office.driver.wait(1);
        EXPECT_EQ(office.company().flags.currentZone, zone);
    }
}

TEST_F(LaboratoriesTest, ASlowDragLeadsOnAfterAThirdOfTheWay) {
    engine::Input& input = engine::interface().input;
    const auto zoneAfterDrag = [&](float pixels) {
        input.press({667, 375});
        office.driver.frames(2);
        input.move({667 + pixels, 375});
        // Holding the pointer still before the release takes the speed out of the gesture, so that
        // only the distance decides. The limit lies between 400 and 480 pixels in both directions.
        office.driver.wait(0.6);
        input.release({667 + pixels, 375});
        office.driver.wait(0.6);
        return office.company().flags.currentZone;
    };
    EXPECT_EQ(zoneAfterDrag(400), Zone::office);
    EXPECT_EQ(zoneAfterDrag(480), Zone::hardwareLab);
    EXPECT_EQ(zoneAfterDrag(-400), Zone::hardwareLab);
    EXPECT_EQ(zoneAfterDrag(-480), Zone::office);
}

TEST_F(LaboratoriesTest, ARestoredConsoleShowsItsBacklogAndTheRepairs) {
    const auto console = std::make_shared<PlatformType>(*engine::service<Platforms>().allPlatforms().front());
    console->id = console->name = "Kite One";
    console->isCustom = true;
    console->unitsSold = 10;
    console->currentSalesCash = 5000;
    console->nextSalesCash = 1000;
    console->salesCashLog = {4000, 1000};
    console->maintenanceLog = {60, 120};
    console->maintenancePoints = 120;
    office.company().licencedPlatforms.push_back(console);
    // The console was added directly to the company, so its widget exists only after this. The
    // graph below has to be fetched afterwards.
    office.visuals->reset();

    const WidgetConsoleMaintenance& graph =
        *engine::service<WidgetGameSalesContainer>().GetWidget("Kite One")->maintenance;
    // The bars are relative to the highest week: 60 / 120 gives 0.5 and 120 / 120 gives 1. The
    // second value is the share of repairs, still zero.
    EXPECT_EQ(graph.bars->Weeks(), (std::vector<WidgetSaleBars::Week>{{0.5f, 0}, {1, 0}}));
    EXPECT_EQ(graph.textBacklog->text, "Backlog: 120");
    office.driver.frames(4);
    work(10);
    ASSERT_GT(console->repairPoints, 0);
    // The repairs belong to the current week, and the earlier week without an entry is filled with
    // a zero so that both logs have the same length.
    EXPECT_EQ(console->repairPointsLog, (std::vector<double>{0, console->repairPoints}));
    EXPECT_FLOAT_EQ(graph.bars->Weeks()[1].second, float(console->repairPoints / 120));
    EXPECT_EQ(graph.textBacklog->text, "Backlog: " + std::to_string(120 - int(console->repairPoints)));
}

TEST_F(LaboratoriesTest, ThePedestalKeepsTheNewestConsoleAfterItsSale) {
    const auto console = std::make_shared<PlatformType>();
    console->isCustom = console->saleCancelled = true;
    console->iconUri = engine::service<Platforms>().getPlatformImage(
        engine::service<Platforms>().allPlatforms().back().get(), 0);
    office.company().licencedPlatforms.push_back(console);
    office.visuals->putConsoleToPedestal();
    const engine::Picture* shown = engine::service<Stage>().GetCurrentStageLevel()->consoleImg->picture;
    ASSERT_TRUE(shown);
    // Compares addresses and not contents, so the pedestal has to show the very picture that the
    // configuration hands out.
    EXPECT_EQ(shown, engine::service<GameConfig>().GetPlatformIcon(console->iconUri));
}

TEST_F(LaboratoriesTest, ASmallerCompanyDoesNotInheritTheLaboratorysScreens) {
    const auto isScreenOn = [] {
        return std::ranges::any_of(engine::service<Stage>().object().children(), [](const auto& prop) {
            return prop->name == "rndPrinterLeftScreen" && prop->isActive();
        });
    };
    // The screen has to be on first. Without this wait the check after the reload could pass
    // without having shown anything.
    office.driver.until("a worker switches it on", isScreenOn);
    office.company().flags.rndLabUnlocked = false;
    // Flag and crew go together, so that the reloaded company has neither the laboratory nor
    // anyone who could switch the screen on again.
    office.company().rndCrew.reset();
    office.reload();
    EXPECT_FALSE(isScreenOn());
}

TEST_F(LaboratoriesTest, ManySalesCardsOverlapInsteadOfRunningUnderTheLaboratories) {
    auto& column = engine::service<WidgetGameSalesContainer>();
    for (int i = 0; i < 10; ++i) column.CreateDebugWidget();
    const auto bottomOf = [](const engine::Object& object) {
        // The lower edge is converted to world coordinates, because the card and the column have
        // different parents and their local values can't be compared.
        return object.toWorld({0, object.rect()->box().y}).y;
    };
    for (const bool isOpen : {false, true}) {
        // An open card needs more room than a closed one, so the others have to move closer
        // together. The last card must still end within the column, with a tolerance of one unit.
        column.Cards()[3]->SetOpen(isOpen);
        office.driver.wait(1);
        EXPECT_GE(bottomOf(*column.Cards().back()->panel), bottomOf(column.object()) - 1) << isOpen;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
