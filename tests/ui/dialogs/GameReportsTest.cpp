#include <algorithm>
#include <set>

#include "app/helpers/KVTExtensions.h"
#include "content/Knowledge.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "simulation/KVT.h"
#include "support/CompanyFixture.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {
namespace {

struct GameReportsTest : CompanyFixture {
    GameReportsTest() {
        engine.services.single<class KVT>("KVT");
        company().researchCompleted = {get<Research>().TargetAudience};
        game->id = game->title = "Moon Courier";
        game->topic = get<Topics>().topics.front();
        game->genre = get<GameGenre>().Action;
        game->platforms = {get<Platforms>().allPlatforms()[0], get<Platforms>().allPlatforms()[1]};
        for (const auto& mission : get<Missions>().DevMissions()) {
            const auto entry = workItem(mission->id, 1);
            entry->missionType = "mission";
            game->featureLog.push_back(entry);
        }
        company().gameLog = {game};
    }
    std::vector<std::string> report() {
        return KVTExtensions::map(ui->getPostMortemResult(*game), &Insight::msg);
    }
    void learnEverything() {
        for (int i = 0; i < 100; ++i) report();
    }

    const std::shared_ptr<UI> ui = std::make_shared<UI>();
    std::shared_ptr<Game> game = std::make_shared<Game>(company());
};

TEST_F(GameReportsTest, TeachNothingTwiceUntilAllIsKnown) {
    std::multiset<std::string> insights;
    std::size_t most = 0;
    for (int i = 0; i < 100; ++i) {
        const auto report = this->report();
        insights.insert(report.begin(), report.end());
        most = std::max(most, report.size());
    }
    for (const std::string& insight : insights) EXPECT_EQ(insights.count(insight), 1u) << insight;
    // The combination, each mission, and the matches with both platforms and of the topic.
    EXPECT_EQ(insights.size(), 1 + game->featureLog.size() + 2 + 2 + 1);
    EXPECT_LE(most, 6u);
    EXPECT_TRUE(report().empty());
}

TEST_F(GameReportsTest, AdviseWhereTheCompanyCanDoBetter) {
    learnEverything();
    hire()->name = "Ann";
    hire()->name = "Ben";
    game->flags.teamContribution = 1;
    game->flags.newStaffIds = {"1", "7"};
    EXPECT_EQ(report(),
              std::vector<std::string>{"Ann is still new to the team. A few more games and the team "
                                       "will have higher potential"});
    game->flags.newStaffIds = {"1", "2"};
    EXPECT_TRUE(report().at(0).starts_with("Ann and Ben are still new"));
    game->flags.newStaffIds.clear();
    game->flags.teamContribution = 0.8;
    game->flags.sameGenreTopic = true;
    EXPECT_EQ(report().size(), 2u);

    company().flags.pirateMode = true;
    game->flags.piracyRate = 41.9;
    game->flags.drmStrength = -1;
    EXPECT_EQ(report().at(2), "Approximately 41% of players pirated Moon Courier.");
    EXPECT_EQ(report().at(3), "The effectiveness of our copy protection technology was inadequate.");
}

TEST_F(GameReportsTest, ComeAsOnePageForEachKind) {
    game->flags.sameGenreTopic = true;
    const auto order = std::make_shared<Notification>(Notification::tagPostMortemComplete, game->id);
    company().activeNotifications = {order};
    ui->showNotifications({});
    EXPECT_TRUE(company().activeNotifications.empty());
    ASSERT_EQ(company().notifications.size(), 1u);
    const auto pages = Notification::split(company().notifications[0]);
    ASSERT_EQ(pages.size(), 2u);
    EXPECT_NE(pages[0]->text.find("\n2. "), std::string::npos);
    EXPECT_TRUE(pages[1]->text.starts_with("We have some additional insights:\n\n1. The market really"));
}

}  // namespace
}  // namespace Quorvane::KVT
