#include "app/root/DebugPanel.h"

#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "support/ApplicationTest.h"

using namespace Quorvane::KVT;

struct DebugPanelTest : ApplicationTest {
    DebugPanelTest() { untilScenesStand(); }
};

TEST_F(DebugPanelTest, MakesACompanyThatKnowsItAll) {
    controller().LoadBalancingData();
    auto& panel = root.addChild("debug").add<DebugPanel>();
    const auto company = panel.CreateDebugCompany();
    EXPECT_EQ(company->engines.front()->name + company->engines.back()->name, "Euphoria 3.0Euphoria 0.6");
    EXPECT_TRUE(company->canDevelopMMOGames() && company->canUseMultiGenre());
    EXPECT_EQ(company->tutorialMessagesShown.size(), engine::service<Tutorial>().m.getAll().size());

    panel.DebugCreateGameLibrary(*company, 13);
    EXPECT_EQ(company->gameLog[11]->score, 11);
    EXPECT_EQ(company->gameLog[12]->score, 0);
    EXPECT_EQ(company->gameLog[12]->featureLog.size(), 9u);
}
