/*
 * Checks the catalogue of achievements and when they are granted. Tests put finished games
 * straight into the company's log or activate an achievement by hand, then ask earned() what the
 * next look finds. Granting is a step of its own after finding, so the order of looks decides what
 * is reported.
 */
#include "content/Achievements.h"

#include "content/Content.h"
#include "engine/services/Assets.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"

namespace Quorvane::KVT {
namespace {

struct AchievementsTest : ApplicationTest {
    // The company exists only once a new game is set up, and release() needs its topics, so the
    // content is loaded before that.
    AchievementsTest() {
        untilScenesStand();
        loadContent(engine::service<engine::Assets>());
        manager->_setupNewGame();
    }
    Company& company() { return *manager->company; }
    Game& release(std::shared_ptr<GameGenreType> genre, double score) {
        const auto game = std::make_shared<Game>(company());
        game->topic = company().topics.front();
        game->genre = std::move(genre);
        game->score = score;
        company().gameLog.push_back(game);
        return *game;
    }
    // What the next look at the company finds.
    std::string earned() {
        std::string ids;
        // Each find is completed at once, which keeps it out of the next look and lets
        // achievements that build on it appear there.
        for (const AchievementType* achievement : achievements->checkForNew(company())) {
            ids += achievement->id + " ";
            achievements->complete(*achievement);
        }
        return ids;
    }

    engine::Inject<GameManager> manager;
    engine::Inject<Achievements> achievements;
    engine::Inject<GameGenre> genres;
};

TEST_F(AchievementsTest, TheCatalogue) {
    int sum = 0;
    for (const auto& achievement : achievements->AllAchievements()) sum += achievement->value;
    EXPECT_EQ(achievements->AllAchievements().size(), 35u);
    // The values are pinned as a sum, so a change to a single one shows up here.
    EXPECT_EQ(sum, 716);
    EXPECT_EQ(achievements->getWidthId("unobtainium")->value, 53);
}

TEST_F(AchievementsTest, APerfectGameCountsOnceAndBreadthTakesFiveGenres) {
    // Completed beforehand so that it cannot turn up beside perfectGame.
    achievements->complete(*achievements->getWidthId("goodCombo"));
    Game& perfect = release(genres->Action, 10);
    perfect.nextSalesCash = 1;
    perfect.reviews = {{"", 10, ""}, {"", 10, ""}};
    EXPECT_EQ(earned(), "perfectGame ");
    perfect.reviews = {{"", 11, ""}, {"", 10, ""}};
    // With the Action game the log now holds five genres and still nothing new is found; the
    // Strategy game brings "versatile".
    for (const auto& genre : {genres->Adventure, genres->RPG, genres->Simulation, genres->Casual})
        release(genre, 7);
    EXPECT_EQ(earned(), "");
    release(genres->Strategy, 7);
    EXPECT_EQ(earned(), "versatile ");
}

TEST_F(AchievementsTest, WhatThePlayerDoesCountsAtTheNextLook) {
    const AchievementType& treasure = *achievements->getWidthId("lvl1EasterEgg");
    achievements->activate(treasure);
    // Activating only makes a note; the achievement is granted when earned() looks and completes
    // it.
    EXPECT_FALSE(achievements->hasAchieved(treasure));
    EXPECT_EQ(earned(), "lvl1EasterEgg ");
    // Rests on the egg completed by the look before, so it comes one look later.
    EXPECT_EQ(earned(), "easterEggs ");
    achievements->activate(treasure);
    EXPECT_EQ(earned(), "");

    manager->flags.achievementsDisabled = true;  // in somebody else's game
    achievements->activate(*achievements->getWidthId("cake"));
    // Switched back before the look, so the empty result shows that the activation was discarded
    // and not merely put off.
    manager->flags.achievementsDisabled = false;
    EXPECT_EQ(earned(), "");
}

}  // namespace
}  // namespace Quorvane::KVT
