#include "content/Topics.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "play/BusyOffice.h"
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
    engine::service<UI>().StartGameReport(game->id, company.staff.front(), true);
    driver.until("the report is written", [&] { return game->flags.postMortemCompleted; });
    EXPECT_GE(company.researchPoints, points + 3);
}

}  // namespace
}  // namespace Quorvane::KVT
