#include "content/Topics.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/ports/IPanels.h"
#include "play/GrownCompany.h"
#include "support/HostTest.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {
namespace {

// Rules that only show when the office, the side messages and the clock all take part.
struct OfficeRulesTest : HostTest {
    BusyOffice office{host, 2};
};

TEST_F(OfficeRulesTest, AnUnreadOfferOfSeveralPagesIsDeclined) {
    office.finishStart();
    Company& company = office.company();
    const int good = company.flags.good;
    company.notifications.push_back(write({.header = "Offer",
                                           .text = "one{n}two{n}three",
                                           .options = {"Accept", "Decline"},
                                           .source = "industrialSabotage"}));
    driver.wait(35);
    EXPECT_EQ(company.flags.good, good + 1);
}

TEST_F(OfficeRulesTest, AnOfferOfSeveralPagesOpensByItselfIfEventsDo) {
    office.finishStart();
    engine::service<DataStore>().settings.SetIsAutoPopupNotification(NotificationCategory::Events, true);
    office.company().notifications.push_back(
        write({.header = "Offer", .text = "one{n}two", .options = {"Accept", "Decline"}}));
    driver.untilSeen("PanelNotifications/buttonOnly");
}

TEST_F(OfficeRulesTest, TheReviewsOpenAfterTheNewsOfThemAndBeforeThePressTellsMore) {
    office.finishStart();
    const GrownCompany grown(office, 8);
    auto& queue = office.company().notifications;
    for (int i = 0; i < 5; ++i) queue.push_back(write({.header = "News"}));  // which arrive one by one
    queue.push_back(
        write({.header = "Game review", .icon = NotificationIconType::GameReview, .isMandatory = true}));
    queue.push_back(write({.header = std::string(Notification::tagReviews)}));
    queue.push_back(write({.header = "Favorable reviews", .weeks = 0.1, .isMandatory = true}));
    driver.untilSeen("PanelNotifications/buttonOnly");
    driver.wait(0.6);
    driver.tap("PanelNotifications/buttonOnly");
    driver.untilSeen("PanelReviews");
    for (const auto& message : engine::service<IPanels>().messagesAtSide())
        EXPECT_NE(message->header, "Favorable reviews");
}

struct GarageRulesTest : HostTest {
    BusyOffice office{host, 1};
};

TEST_F(GarageRulesTest, AMissionKeepsItsProgressWhenItsOnlyWorkerLeaves) {
    const GrownCompany grown(office, 3);
    Company& company = office.company();
    office.developGame();
    const auto& running = office.manager->currentFeature;
    driver.until(
        "nearly done", [&] { return running && running->progress > 0.85; }, 60);
    const auto mission = running;
    const auto game = std::ranges::find_if(company.gameLog, &Game::canDoPostMortem);
    ASSERT_NE(game, company.gameLog.end());
    engine::service<UI>().StartGameReport((*game)->id, company.staff.front());
    driver.wait(1);
    EXPECT_GT(mission->progress, 0.85);
}

TEST_F(OfficeRulesTest, TheFirstGameReportBringsResearchPoints) {
    office.finishStart();
    Company& company = office.company();
    const auto game = std::make_shared<Game>(company);
    game->topic = engine::service<Topics>().topics.front();
    game->genre = engine::service<GameGenre>().Action;
    game->platforms = {company.licencedPlatforms.front()};
    game->soldOut = true;
    game->state = GameState::released;
    company.gameLog.push_back(game);
    driver.until("a week has passed", [&] { return game->canDoPostMortem(); });
    const auto points = company.researchPoints;
    engine::service<UI>().StartGameReport(game->id, company.staff.front());
    driver.until("the report is written", [&] { return game->flags.postMortemCompleted; });
    EXPECT_GE(company.researchPoints, points + 3);
}

}  // namespace
}  // namespace Quorvane::KVT
