#include <gtest/gtest.h>

#include <boost/json.hpp>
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

// Members that were added since may come on top.
void expectKept(const boost::json::value& old, const boost::json::value& now, const std::string& path) {
    if (old.is_object() && now.is_object()) {
        for (const auto& member : old.get_object()) {
            const std::string inner = path + "/" + member.key_c_str();
            const boost::json::value* kept = now.get_object().if_contains(member.key());
            ASSERT_TRUE(kept) << inner << " is gone";
            expectKept(member.value(), *kept, inner);
        }
    } else if (old.is_array() && now.is_array()) {
        ASSERT_EQ(now.get_array().size(), old.get_array().size()) << path;
        for (std::size_t i = 0; i < old.get_array().size(); ++i)
            expectKept(old.at(i), now.at(i), path + "/" + std::to_string(i));
    } else {
        EXPECT_EQ(boost::json::serialize(now), boost::json::serialize(old)) << path;
    }
}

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
    expectKept(boost::json::parse(withNulls(stored)),
               boost::json::parse(withNulls(toSaveText(fromSaveText(stored)))), "");
}

}  // namespace
}  // namespace Quorvane::KVT
