#include "engine/audio/Audio.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "play/Player.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"

using namespace Quorvane::KVT;

struct PlayTest : ApplicationTest {
    // What went wrong unexpectedly; what the game itself tells begins with its place in brackets.
    std::vector<std::string> errors;
    engine::ReportCapture onlyErrors{[this](engine::Severity severity, const std::string& text) {
        if (severity == engine::Severity::Error && !text.starts_with('[')) errors.push_back(text);
    }};
    Player player{host};
    GameManager& game() { return engine::service<GameManager>(); }
};

TEST_F(PlayTest, FoundsACompanyAndGoesToWork) {
    player.start();
    player.foundCompany("Moonlit Games");

    EXPECT_EQ(game().company->name, "Moonlit Games");
    EXPECT_EQ(game().company->slot, "1");
    const Character& founder = *game().company->PlayerCharacter();
    EXPECT_EQ(founder.sex, Sex::female);
    EXPECT_EQ(founder.flags.head, 10);
    EXPECT_EQ(founder.flags.body, 10);
    EXPECT_FALSE(game().isGamePaused());
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(PlayTest, TriesTheOfficeOnceMoreAfterItsBankruptcy) {
    player.start();
    player.foundCompany("Moonlit Games");
    game().company->cash = -1e6;
    player.restartLevel();
    EXPECT_EQ(game().company->name, "Moonlit Games");
    EXPECT_EQ(game().company->cash, 70000);
    EXPECT_FALSE(controller().IsBankrupt);
    EXPECT_FALSE(game().isGamePaused());
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(PlayTest, MakesAGameAndSellsIt) {
    player.start();
    player.foundCompany("Moonlit Games");
    player.makeGame();
    ASSERT_EQ(game().company->gameLog.size(), 1u);
    const Game& first = *game().company->gameLog.front();
    EXPECT_EQ(first.reviews.size(), 4u);
    EXPECT_GT(first.unitsSold, 0);
    EXPECT_EQ(engine::service<engine::Audio>().loops(), std::vector<std::string>()) << "the office is quiet";
    EXPECT_EQ(errors, std::vector<std::string>());
}
