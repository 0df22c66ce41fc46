#include <gtest/gtest.h>

#include <fstream>

#include "engine/core/Log.h"
#include "model/Company.h"
#include "model/MersenneTwister.h"
#include "model/games/Game.h"
#include "play/TemporaryFolder.h"
#include "play/career/Career.h"
#include "simulation/manager/GameManager.h"

// A company at work without a window: the real office sets the pace, and a strategy takes the decisions.
namespace Quorvane::KVT {
namespace {

struct CompanyLifeTest : testing::Test {
    TemporaryFolder folder;
    std::vector<std::string> reports;
    engine::ReportCapture capture{[this](auto, const std::string& text) { reports.push_back(text); }};

    // What becomes of a saved company. Each time the program starts anew.
    std::string goOn(const std::string& save, std::uint32_t seed, int weeks) {
        const TemporaryFolder home;
        engine::Host host(engine::HostOptions::unattended(home.path));
        return Career(host, sensible, seed, save).ledger(weeks);
    }
    static double nextDraw(const Company& company) {
        MersenneTwister generator(*company.seed);
        generator.discard(std::uint64_t(company.randomCalled));
        return generator.random();
    }
};

TEST_F(CompanyLifeTest, AGameIsSavedAtWorkAndStillReachesItsPlayers) {
    std::string save;
    double draw = 0;
    {
        engine::Host host(engine::HostOptions::unattended(folder.path));
        Career career(host, sensible, 4);
        const GameManager& manager = host.engine.services.get<GameManager>();
        career.playUntil([&] {
            return manager.state == GameManagerState::ExecuteWorkItems &&
                   manager.getDevFeatureLogCount() == 5 && manager.spawnedPoints > 2;
        });
        save = career.save();
        draw = nextDraw(career.company());
    }
    {
        const TemporaryFolder home;
        engine::Host host(engine::HostOptions::unattended(home.path));
        Career career(host, sensible, 4, save);
        const GameManager& manager = host.engine.services.get<GameManager>();
        EXPECT_GT(manager.spawnedPoints, 2);
        EXPECT_EQ(nextDraw(career.company()), draw);  // loading has drawn nothing
        EXPECT_EQ(career.company().getRandom(), draw);

        career.playUntil([&] { return !career.company().gameLog.empty(); });
        ASSERT_EQ(career.company().gameLog.size(), 1u);
        const Game& game = *career.company().gameLog.front();
        EXPECT_GT(game.designPoints + game.technologyPoints, 10);
        EXPECT_EQ(game.reviews.size(), 4u);
        const double cash = career.company().cash;
        career.playUntil([&] { return game.soldOut; });
        EXPECT_EQ(game.currentSalesCash, game.totalSalesCash);
        EXPECT_GT(game.unitsSold, 0);
        EXPECT_GT(career.company().cash, cash);
    }
    const std::string ledger = goOn(save, 9, 30);
    EXPECT_EQ(goOn(save, 9, 30), ledger);
}

// Five years, week by week. After an intended change, regenerate the ledger and say why in the commit:
//     build/test/careers --ledger 3 sensible > tests/play/ledger.txt
TEST_F(CompanyLifeTest, KeepsTheBooksItAlwaysKept) {
    std::ifstream file("tests/play/ledger.txt");
    const std::string known{std::istreambuf_iterator(file), {}};
    engine::Host host(engine::HostOptions::unattended(folder.path));
    EXPECT_EQ(Career(host, sensible, 3).ledger(5 * 48), known);
}

}  // namespace
}  // namespace Quorvane::KVT
