// A board of widgets that need data, filled with a sample of it:
//
//     shots widgets CompanyBoard board.png 1          with the second sales card open
#include <limits>

#include "Shots.h"
#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "engine/ui/Controls.h"
#include "model/staff/LevelCalculator.h"
#include "play/BusyOffice.h"
#include "showScene.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/hud/WidgetBoost.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetLabsButton.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"
#include "ui/toolkit/staff/WidgetStaff.h"
#include "ui/toolkit/staff/WidgetStaffIcon.h"
#include "ui/toolkit/widgets/WidgetBadgeNewBest.h"
#include "ui/toolkit/widgets/WidgetConventionBooth.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"
#include "ui/toolkit/widgets/WidgetGameComplete.h"
#include "ui/toolkit/widgets/WidgetGameConventionStat.h"
#include "ui/toolkit/widgets/WidgetGameEndStat.h"
#include "ui/toolkit/widgets/WidgetResearchCategoryGrid.h"
#include "ui/toolkit/widgets/WidgetReviewItem.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

template <class Widget, class Fill>
void each(const engine::Object& board, Fill fill) {
    int index = 0;
    for (Widget* widget : board.all<Widget>()) fill(*widget, index++);
}

float atOnce() { return std::numeric_limits<float>::infinity(); }

void fillResults(const engine::Object& board, const GameConfig& config) {
    static const ReviewType reviews[] = {
        {"Game Square", 9, "Hard to put down. The moon never felt so close."},
        {"Pixel Post", 8, "Clever ideas and a lot of heart."},
        {"Joypad Weekly", 10, "This is why we play games!"},
        {"The Coin Slot", 1, "Good fun, though a little short."}};
    each<WidgetReviewItem>(board, [](auto& card, int i) { card.DoAnimate(reviews[i % 4], atOnce); });
    each<WidgetBadgeNewBest>(board, [&](auto& badge, int i) {
        badge.SetImageIcon(config.GetIconByName(i ? "icon_technology" : "icon_design"));
        badge.AnimateCountUp(i ? 87 : 142, 0.1f, i == 0, {});
    });
    each<WidgetGameConventionStat>(
        board, [](auto& line, int i) { line.Setup(localize(i ? "Hype" : "Fans"), i ? "+12" : "+1,240"); });
    each<WidgetGameEndStat>(board, [](auto& line, int) {
        line.SetText("Fans", "", "1.2M");
        line.icon->picture = engine::service<GameConfig>().GetIconByName("icon_fans");
        line.SetIsContentVisible(true);
    });
    each<WidgetGameEndStatOverlay>(board, [](auto& line, int) {
        line.SetText("Games released: 42");
        line.AnimateScoreBonus(4200);
    });
    each<OldNumberDisplay>(board, [](auto& display, int) {
        display.SetDisplay(9990);
        engine::routines().start(display.LerpTowardsDisplay(10420, [] { return 0.6f; }));
    });
}

void fillLevels(const engine::Object& board, const Company& company, const Missions& missions) {
    static constexpr struct { double progress, gain; } rows[] = {{40, 35}, {70, 60}, {20, 10}, {90, 90}};
    const auto learn = [](AbstractLevelUpWidget& row, int i, IProgressItem& item, const std::string& name) {
        const auto& [progress, gain] = rows[i % 4];
        row.ApplyLevelProgressItem({&item, name, 3, progress, 0, 4, gain, ""});
        row.AnimateProgress(float(progress + gain) / 100, {});
    };
    each<WidgetGameCompleteFeature>(board, [&](auto& row, int i) {
        BaseMission& mission = *missions.Stage1Missions[std::size_t(i)];
        learn(row, i, mission, mission.name);
    });
    each<WidgetGameCompleteStaff>(board, [&](auto& row, int i) {
        Character& member = *company.staff[std::size_t(i + 2)];
        row.SetCharacter(member);
        learn(row, i + 2, member, member.name);
    });
}

void fillStaff(const engine::Object& board, const Company& company) {
    const auto member = [&](int i) { return company.staff[std::size_t(i) % company.staff.size()]; };
    each<WidgetCharacterStats>(board, [&](auto& sheet, int i) {
        if (i)
            sheet.ApplyCharacter(
                ApplicantData{"Maximiliane Oberhuber", 0.6, 0.5, 0.7, 0.2, 0.4, 12500, false, Sex::female});
        else
            sheet.ApplyCharacter(member(1), [](const auto&) {});
        sheet.SetSalary(12500);
    });
    each<WidgetStaff>(board, [&](auto& tile, int i) {
        tile.Initialize(member(i)->id);
        tile.SetWorkLoad(i * 0.25);
    });
    each<StaffSlot>(board, [&](auto& slot, int i) {
        if (i == 1) slot.AssignToSlot(member(3)->id);
    });
    each<WidgetStaffIcon>(board, [&](auto& icon, int i) {
        member(i)->flags.expert = "Gameplay";
        icon.SetCharacter(*member(i));
    });
    each<WidgetBoost>(board, [](auto& bar, int) { bar.SetFill(0.6f); });
}

void fillStage(const engine::Object& board, const GameConfig& config, const Missions& missions) {
    each<WidgetDevelopmentStep>(board, [&](auto& step, int) {
        step.SetSliderValues({80, 50, 20});
        step.Populate(missions.Stage1Missions);
        for (std::size_t i = 0; i < 3; ++i)
            step.SetColor(i, engine::Color::fromHex(std::array{0x4A9BDEu, 0xF0634Au, 0xC08048u}[i]));
    });
    each<WidgetCategoryBackground>(board, [&](auto& title, int) {
        title.SetTextCategory(localize("Graphic"));
        title.SetImageCategory(config.GetIconByName("icon_category_graphic"));
    });
    each<WidgetCategoryTabButton>(board, [&](auto& tab, int i) {
        tab.SetIcon(config.GetIconByName(i ? "icon_category_graphic" : "icon_category_engine"));
        tab.SetIsSelected(i == 1);
        tab.SetIsInteractable(i != 2);
    });
}

SalesCard saleOf(const std::string& id, const std::string& title, double units, double price,
                 std::vector<double> log) {
    SalesCard sale;
    sale.id = id;
    sale.title = title;
    sale.unitsSold = units;
    sale.currentSalesRank = 3;
    sale.unitPrice = price;
    sale.salesCashLog = std::move(log);
    return sale;
}

Game& release(Company& company, const std::string& id, const std::string& title) {
    auto game = std::make_shared<Game>(company);
    game->id = id;
    game->title = title;
    game->score = 8;
    game->totalSalesCash = 650000;
    game->gameSize = "medium";
    game->topic = company.currentGame->topic;
    game->genre = company.currentGame->genre;
    game->platforms = {engine::service<Platforms>().allPlatforms().front()};
    game->flags.mmo = id == "mmo";
    company.gameLog.push_back(game);
    return *game;
}

void fillMarket(const engine::Object& board, Company& company) {
    const auto sell = [&](const std::string& id, const std::string& title, std::vector<double> log) {
        SalesCard sale = saleOf(id, title, 12408, 7, std::move(log));
        if (release(company, id, title).flags.mmo) sale.maintenanceLog = {5, 5, 4, 4, 3, 3, 3, 3, 3};
        return sale;
    };
    each<WidgetGameSalesContainer>(board, [&](auto& column, int) {
        column.addLoadedSalesCard(sell("pond", "Pixel Pond", {20, 42, 50, 44, 37, 31, 24, 17, 14}));
        column.addLoadedSalesCard(
            sell("mmo", "Kingdoms of Copper Online", {30, 42, 50, 44, 45, 43, 44, 41, 40}));
        const auto console = std::make_shared<PlatformType>();
        console->id = console->name = "Kite One";
        console->isCustom = true;
        console->iconUri = "./images/platforms/superb/Playsystem.png";
        console->maintenancePoints = 74;
        console->satisFaction = 0.7;
        console->maintenanceLog = {20, 40, 80, 120, 110, 90, 74};
        console->repairPointsLog = {10, 20, 30, 30, 40, 40, 20};
        company.licencedPlatforms.push_back(console);
        column.addLoadedSalesCard(saleOf(console->id, console->name, 2.1e6, 50, {5, 9, 8, 7}));
        WidgetConsoleMaintenance& graph = *column.Cards().back()->maintenance;
        graph.console = console;
        graph.bars->Show(graph.WeeksOfLogs());
        graph.updateLines();
        graph.SetPointsText();
    });
    each<WidgetConventionBooth>(board,
                                [&](auto& booth, int i) { booth.Setup(company.booths[std::size_t(i)]); });
    const auto project = std::make_shared<ResearchItem>();
    project->name = "Kite One";
    project->iconUri = "./images/projectIcons/superb/convention.png";
    project->startPoints = 1200;
    project->remainingPoints = 700;
    project->progress = 0.42;
    each<WidgetLabsButton>(board, [&](auto& card, int i) {
        card.ShowProject(i ? nullptr : project.get());
        card.SetBudgetText(125000);
        card.SetBudgetSliderValue(40);
        card.Inspect(i == 0);
    });
}

void showBoard(BusyOffice& office, const std::string& name, int openCard) {
    const engine::Object& board = showScene(name);
    office.driver.frames(2);
    auto& services = engine::services();
    fillResults(board, services.get<GameConfig>());
    fillLevels(board, office.company(), services.get<Missions>());
    fillStaff(board, office.company());
    fillStage(board, services.get<GameConfig>(), services.get<Missions>());
    fillMarket(board, office.company());
    office.driver.wait(2);
    each<WidgetSaleStatistics>(board, [&](auto& card, int i) {
        if (i == openCard) card.SetOpen(true);
    });
    office.driver.wait(1);
}

void drawBoard(const Studio& studio) {
    engine::Host host(studio.options());
    BusyOffice office(host, 3);
    office.developGame();
    studio.speak();
    showBoard(office, studio.word(0), int(studio.number(2, -1)));
    host.savePicture(studio.word(1));
    office.driver.frames(1);
}

const Subject widgetsSubject(Subject::Picture, "widgets", "BOARD PICTURE [CARD]", "widgets with sample data",
                             drawBoard);

}  // namespace
}  // namespace Quorvane::KVT
