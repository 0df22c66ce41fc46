#include "content/Achievements.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "model/persistence/DataStore.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "support/HttpServer.h"
#include "ui/screens/main/menu/SubPanelHighscore.h"
#include "ui/screens/main/menu/WidgetAchievement.h"

namespace Quorvane::KVT {
namespace {

struct MainMenuTest : HostTest {
    MainMenuTest() {
        office.finishStart();
        GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        driver.untilSeen("PanelMainMenu");
        driver.wait(0.9);  // it came by itself, so it has to be seen first
    }
    bool isSeen(std::string_view path) const { return driver.seek(path) != nullptr; }
    void goBack() {
        driver.press(engine::Key::Back);
        driver.frames(3);
    }

    BusyOffice office{host, 2};
};

TEST_F(MainMenuTest, TheTenBestCareersAreListed) {
    driver.tap("buttonHighscore");
    EXPECT_TRUE(isSeen("noScoresYet"));
    goBack();
    auto& store = engine::service<DataStore>();
    for (int i = 1; i <= 11; ++i)
        store.setScore(std::to_string(i), "Company " + std::to_string(i), i * 1000 + 0.75);
    driver.tap("buttonHighscore");
    driver.frames(2);
    EXPECT_FALSE(isSeen("noScoresYet"));
    const auto entries = driver.find("pageHighscore").all<WidgetHighscoreEntry>();
    ASSERT_EQ(entries.size(), 10u);
    EXPECT_EQ(entries.front()->textName->text, "Company 11");
    EXPECT_EQ(entries.front()->textScore->text, "11,000");
    EXPECT_EQ(entries.back()->textName->text, "Company 2");
}

TEST_F(MainMenuTest, TheBackKeyLeadsFromPageToPage) {
    driver.tap("buttonSettings");
    driver.wait(0.4);  // the sheet rises
    driver.tap("buttonLanguage");
    driver.frames(2);
    EXPECT_TRUE(isSeen("pageSelectLanguage"));
    goBack();
    EXPECT_TRUE(isSeen("pageSettings"));
    goBack();
    EXPECT_TRUE(isSeen("pageMenu"));
    const std::string slot = std::exchange(office.company().slot, "");
    goBack();
    EXPECT_TRUE(isSeen("pageMenu")) << "no company is running";
    office.company().slot = slot;
    goBack();
    EXPECT_TRUE(isSeen("PanelMain"));
    EXPECT_FALSE(office.manager->isGamePaused());
}

TEST_F(MainMenuTest, WhatNeedsAServiceSaysAtOnceThatThereIsNone) {
    driver.tap("buttonNewsletter");
    EXPECT_FALSE(isSeen("widgetPopupNewsletter"));
    EXPECT_TRUE(driver.seekText("This version of the game has no online service."));
    driver.tap("buttonSocialAuth");
    EXPECT_TRUE(driver.seekText("No cloud folder is set up. Your games stay on this device."));
}

TEST_F(MainMenuTest, OptingOutWorksWithoutAService) {
    driver.tap("buttonSettings");
    driver.wait(0.4);  // the sheet rises
    driver.tap("buttonPrivacy");
    driver.wait(0.6);
    driver.tap("PanelPromptYesNo/buttonYes");
    driver.frames(5);
    EXPECT_TRUE(driver.seekText("You have opted out. Nothing is collected or sent."));
}

TEST_F(MainMenuTest, OnlyAnAcceptedSignUpCountsAsASubscription) {
    const HttpServer server([count = 0](const HttpServer::Connection& connection) mutable {
        const std::pair<const char*, const char*> answers[] = {{"200 OK", "Already subscribed."},
                                                               {"500 Oops", "1"},
                                                               {"204 No Content", ""},
                                                               {"200 OK", "\"1\""}};
        const auto& [status, body] = answers[std::min(count++, 3)];
        connection.answer(status, body);
    });
    engine::service<engine::Configuration>().serviceAddress = server.url;
    for (const char* state : {"GameStateMain", "GameStateMainMenu"}) {
        GameController::Instance()->ChangeStateNoFade(state);
        driver.wait(0.6);
    }
    driver.tap("buttonNewsletter");
    driver.wait(0.6);
    driver.tap("inputEmail");
    driver.type("robin.vale_2@copper-kite.example.org");
    driver.tap("widgetPopupNewsletter/buttonConfirm");
    EXPECT_FALSE(isSeen("goInputFieldLock")) << "nothing is sent without consent";
    driver.tap("toggleNewsletterLicense");
    for (int attempt = 0; attempt < 4; ++attempt) {
        driver.wait(0.6);
        driver.tap("widgetPopupNewsletter/buttonConfirm");
        driver.until(
            "the answer", [&] { return isSeen("textSuccess") || !isSeen("goInputFieldLock"); }, 6000);
        EXPECT_EQ(isSeen("textSuccess"), attempt == 3) << attempt;
        EXPECT_EQ(driver.seekText("Already subscribed.") != nullptr, attempt == 0) << attempt;
    }
}

TEST_F(MainMenuTest, TheArrowLeadsBackAfterAHelpTextWasLeftByTheBackKey) {
    driver.tap("buttonHelp");
    driver.wait(1);
    driver.tap(*driver.seekText("Stage 2"));
    goBack();
    driver.tap("buttonSettings");
    driver.wait(0.5);
    driver.tap("PanelMainMenu/back");
    EXPECT_TRUE(isSeen("pageMenu"));
}

TEST_F(MainMenuTest, EarnedAchievementsKeepTheirColoursOnEveryVisit) {
    auto& achievements = engine::service<Achievements>();
    achievements.activate(*achievements.getWidthId("supporter"));
    office.manager->checkAchievements();
    for (int visit = 0; visit < 3; ++visit) {
        driver.tap("buttonAchievements");
        driver.wait(2);
        const auto listed = driver.find("pageAchievements/scrollView").all<WidgetAchievement>();
        EXPECT_FALSE(listed.front()->icon->picture->key().ends_with("gray"));
        EXPECT_EQ(listed.front()->icon->color, engine::Color());
        EXPECT_NE(listed.back()->icon->color, engine::Color());
        goBack();
    }
}

TEST_F(MainMenuTest, HoldingTheVersionNumberCopiesTheGameForSupport) {
    const auto& device = engine::service<engine::Device>();
    engine::interface().input.press({1290, 20});
    driver.wait(4.5);
    EXPECT_EQ(device.clipboard(), "");
    driver.wait(1);
    EXPECT_NE(device.clipboard(), "");
}

}  // namespace
}  // namespace Quorvane::KVT
