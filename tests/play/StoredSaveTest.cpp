#include <gtest/gtest.h>

#include <algorithm>
#include <regex>

#include "engine/core/Log.h"
#include "engine/services/Files.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "play/TemporaryFolder.h"
#include "play/career/Career.h"

// Players keep their saves for years. garage-save.json was written by an early version of the game and must
// never be written again: when a test here fails, every existing save has lost something.
namespace Quorvane::KVT {
namespace {

struct StoredSaveTest : testing::Test {
    // Both forms of "nothing" read the same.
    static std::string withNulls(const std::string& text) {
        return std::regex_replace(text, std::regex(R"(:(""|\[\])(?=[,}]))"), ":null");
    }

    const std::string stored = engine::readText("tests/play/garage-save.json").value();
    TemporaryFolder folder;
    engine::ReportCapture silence{[](auto, auto&) {}};
    engine::Host host{engine::HostOptions::unattended(folder.path)};
    Career career{host, sensible, 1, stored};
};

TEST_F(StoredSaveTest, LoadsAndPlaysOn) {
    Company& company = career.company();
    EXPECT_EQ(company.name, "Copper Kite");
    EXPECT_EQ(company.cash, 202148);
    EXPECT_EQ(company.engines.at(0)->convertedParts.size(), 2u);
    EXPECT_EQ(company.getRandom(), 0.4820314128883183) << "the draw that came next when it was saved";

    const std::shared_ptr<Game> game = company.currentGame;
    career.playUntil([&] { return game->unitsSold > 0; });
    EXPECT_FALSE(career.isBankrupt());
}

// A renamed member would be skipped when reading and come back under its new name.
TEST_F(StoredSaveTest, KeepsEveryMemberWithItsNameAndValue) {
    const std::string expected = withNulls(stored), written = withNulls(toSaveText(fromSaveText(stored)));
    const auto same = std::size_t(std::ranges::mismatch(written, expected).in1 - written.begin());
    const std::size_t from = same - std::min<std::size_t>(same, 60);
    EXPECT_EQ(written.substr(from, 120), expected.substr(from, 120));
}

}  // namespace
}  // namespace Quorvane::KVT
