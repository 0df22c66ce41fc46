// What lies over a busy office: sales cards, laboratory cards and the signs over the people.
#include "Shots.h"
#include "content/research/Research.h"
#include "events/Tutorial.h"
#include "model/Draft.h"
#include "model/Notification.h"
#include "model/games/PlatformType.h"
#include "play/BusyOffice.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"

namespace Quorvane::KVT {
namespace {

void putGamesOnSale(BusyOffice& office) {
    const std::vector<double> earnings = {20, 42, 50, 44, 37, 31, 24, 17, 14};
    office.sell("Pixel Pond", 1, earnings);
    Game& mmo = office.sell("Kingdoms of Copper", 2, earnings);
    mmo.flags.mmo = true;
    mmo.maintenanceLog = {12, 12, 10, 10, 8, 8, 8, 9, 9};
}

void putConsoleOnSale(Company& company) {
    const auto console = std::make_shared<PlatformType>(*company.licencedPlatforms.front());
    console->id = console->name = "Kite One";
    console->isCustom = true;
    console->currentUnitsSold = 2.1e6;
    console->nextSalesCash = console->currentSalesCash = 7;
    console->salesCashLog = {5, 9, 8, 7, 7, 6, 5, 5};
    console->maintenancePoints = 74;
    console->satisFaction = 0.7;
    console->maintenanceLog = {20, 40, 80, 120, 110, 90, 74};
    console->repairPointsLog = {10, 20, 30, 30, 40, 40, 20};
    company.licencedPlatforms.push_back(console);
}

void startLabProject(GameManager& manager) {
    const auto project = manager.currentRnDProject =
        std::make_shared<ResearchItem>(*engine::service<Research>().ownConvention);
    project->startPoints = 1200;
    project->remainingPoints = 700;
    project->progress = 0.42;
}

void showSigns(const BusyOffice& office) {
    const auto& staff = office.company().staff;
    const auto widget = [&](std::size_t i) {
        return office.visuals->getCharacterOverlay(*staff[i], false)->widgetCharacterOverlay();
    };
    for (const std::size_t i : {0, 2}) {
        staff[i]->maxBoostLevel = 3;
        staff[i]->boostLevel = int(i);
        staff[i]->boostRechargeProgress = 0.6;
        widget(i)->repositionBoostOverlay();
    }
    staff[1]->efficiency = 0.3;
    widget(1)->SetIconState(CharacterIconState::Exhausted);
    staff[3]->efficiency = 0.7;
    widget(2)->SetIconState(CharacterIconState::Research);
    widget(2)->progressBar->SetAlpha(1);
    widget(2)->progressBar->SetFill(0.6f);
    widget(0)->saySomething(KVTExtensions::localize("Sorry, we are all busy"), 60000);
    widget(3)->SpawnTrainingStat({"icon_design", 0.5, 0.51, 0.01});
    widget(3)->SpawnTrainingStat({"icon_speed", 0.6, 0.61, 0.01});
    FindStaffData& search = office.manager->uiSettings.findStaffData.emplace();
    search.startWeek = -2;
    search.targetWeek = 3;
}

void drawHud(const Studio& studio, int level) {
    engine::Host host(studio.options());
    BusyOffice office(host, level, level == 4 ? 6 : 4);
    studio.speak();
    Company& company = office.company();
    company.flags.enterHwLab = company.flags.enterRndLab = true;
    company.flags.hwBudget = 0.7;
    const std::filesystem::path album = studio.album("hud-" + std::to_string(level));
    const auto shoot = [&](std::string_view name, double seconds) {
        office.driver.wait(seconds);
        office.driver.shoot(album, name);
    };
    if (level == 4) startLabProject(*office.manager);
    office.driver.wait(2);
    putGamesOnSale(office);
    if (level == 4) putConsoleOnSale(company);
    office.visuals->reset();
    showSigns(office);
    office.driver.wait(0.3);
    office.manager->pause(true);
    shoot("office", 0.5);
    engine::service<WidgetGameSalesContainer>().Cards().front()->SetOpen(true);
    shoot("open-card", 1);
    engine::service<PanelMain>().SetIsButtonFinishEnabled(true);
    shoot("finish", 1);
    engine::service<PanelMain>().SetIsButtonFinishEnabled(false);
    if (level < 4) return;
    engine::service<WidgetGameSalesContainer>().Cards().front()->SetOpen(false);
    for (const int zone : {0, 2}) {
        office.visit(zone);
        shoot("laboratory", 1);
    }
    engine::service<PanelMain>().OnButtonCancelProject();
    shoot("cancel-project", 3);
    office.driver.press(engine::Key::Back);
    const auto drawNote = [&](const TutorialMessage& message) {
        PanelTutorial& tutorial = engine::service<PanelTutorial>();
        tutorial.ShowMessage(Notification::split(write({.header = message.heading, .text = message.msg})));
        shoot("note-on-a-laboratory", 3);
        tutorial.Dismiss();
    };
    drawNote(engine::service<Tutorial>().m.rndProjectStarted);
    office.visit(1);
    drawNote(engine::service<Tutorial>().m.rndLabReady);
    for (int i = 0; i < 3; ++i) putGamesOnSale(office);
    office.visuals->reset();
    shoot("crowded", 1);
    engine::service<WidgetGameSalesContainer>().Cards()[3]->SetOpen(true);
    shoot("crowded-open-card", 1);
}

const Subject hudSubject(Subject::Way, "hud", "[FOLDER]",
                         "cards and signs over the third and the fourth office", [](const Studio& studio) {
                             for (const int level : {3, 4}) drawHud(studio, level);
                         });

}  // namespace
}  // namespace Quorvane::KVT
