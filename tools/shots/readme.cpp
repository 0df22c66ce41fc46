// What the README shows, as far as no other way passes it; docs/draw puts its pictures together.
#include "Shots.h"
#include "common/extensions/RandomTools.h"
#include "content/research/Research.h"
#include "engine/core/Random.h"
#include "model/ports/SalesCard.h"
#include "office/GameStatusBar.h"
#include "play/GrownCompany.h"
#include "simulation/GameFlags.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"

namespace Quorvane::KVT {
namespace {

void clearMessages(BusyOffice& office) {
    engine::service<PanelSideNotifications>().Clear();
    while (office.driver.seek("PanelAchievements/content")) {
        engine::service<PanelAchievements>().OnShowAchievementFinished();
        office.driver.frames(2);
    }
}

// In its best years: two games sell, the next one is on its way, and the laboratory is busy.
void drawHeadquarters(const Studio& studio, const std::filesystem::path& album) {
    engine::Host host(studio.options());
    BusyOffice office(host, 4);
    studio.speak();
    Company& company = office.company();
    company.cash = 8.4e7;
    company.fans = 1240000;
    company.flags.enterHwLab = company.flags.enterRndLab = true;  // no welcome letters
    engine::service<GameFlags>().CONFERENCE_DISABLED = true;
    office.manager->gameTime = 20.7 * 48 * GameManager::millisecondsPerWeek;
    for (const auto& member : company.staff)
        member->designFactor = member->technologyFactor = member->speedFactor = 1.4;
    const auto project = office.manager->currentRnDProject =
        std::make_shared<ResearchItem>(*engine::service<Research>().ownConvention);
    project->startPoints = 1200;
    project->remainingPoints = 700;
    project->progress = 0.42;
    office.developGame();
    engine::service<GameStatusBar>().startDevelopment();
    engine::service<GameStatusBar>().updateGameName();
    for (const double seconds : {5.5, 1.0, 0.5}) {
        office.driver.wait(seconds);
        clearMessages(office);
    }
    Game& latest = office.sell("Paper Plane Club", 4, {38, 50, 46});
    latest.unitsSold = 98112;
    Game& older = office.sell("Pixel Pond", 1, {20, 42, 50, 44, 37, 31, 24, 17, 14});
    for (const Game* game : {&latest, &older})
        engine::service<WidgetGameSalesContainer>().addLoadedSalesCard(SalesCard::of(*game));
    office.driver.wait(0.9);  // now many points are in the air
    clearMessages(office);
    office.driver.shoot(album, "headquarters");
}

void drawReviews(const Studio& studio, const std::filesystem::path& album) {
    constexpr int seed = 5;  // the magazines like the game, but not equally
    engine::HostOptions options = studio.options();
    engine::seedRandom(seed);
    Common::RandomTools::SetSeed(seed);
    engine::Host host(std::move(options));
    BusyOffice office(host, 3);
    studio.speak();
    const GrownCompany grown(office, 9.6);
    Company& company = office.company();
    company.seedRandom(seed);
    for (const auto& member : company.staff) member->designFactor = member->technologyFactor = 1.2;
    Player player(host);
    player.command("Develop New Game...", {900, 130});
    player.driver.wait(1.5);
    player.choose("buttonTopic", "Space");
    player.choose("buttonGenre", "Simulation");
    player.choose("buttonPlatform", company.licencedPlatforms.front()->name);
    player.choose("buttonPickEngine", company.engines.back()->name);
    player.driver.tap("PanelDevelopNewGame/inputName");
    player.driver.type("Moon Courier");
    player.driver.press(engine::Key::Enter);
    player.driver.wait(0.5);
    player.driver.tap("buttonNext");
    player.driver.wait(0.6);
    player.confirm("PanelDevelopNewGame", "graphics");
    player.makeStages();
    player.finishGame();
    player.confirm("PanelGameComplete", "release");
    player.waitFor("PanelReviews/buttonConfirm");
    player.driver.wait(2);  // the last score is still rolling
    player.driver.shoot(album, "reviews");
}

const Subject readmeSubject(Subject::Picture, "readme", "[FOLDER]", "what only the README shows",
                            [](const Studio& studio) {
                                const std::filesystem::path album = studio.album("readme");
                                drawHeadquarters(studio, album);
                                drawReviews(studio, album);
                            });

}  // namespace
}  // namespace Quorvane::KVT
