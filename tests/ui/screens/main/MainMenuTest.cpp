#include "engine/ui/Label.h"
#include "model/persistence/DataStore.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "ui/screens/main/menu/SubPanelHighscore.h"

namespace Quorvane::KVT {
namespace {

struct MainMenuTest : HostTest {
    MainMenuTest() {
        office.finishStart();
        GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        driver.untilSeen("PanelMainMenu");
        driver.wait(0.6);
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
    EXPECT_TRUE(isSeen("textNoScoresYet"));
    goBack();
    auto& store = engine::service<DataStore>();
    for (int i = 1; i <= 11; ++i) store.setScore(std::to_string(i), "Company " + std::to_string(i), i * 1000);
    driver.tap("buttonHighscore");
    driver.frames(2);
    EXPECT_FALSE(isSeen("textNoScoresYet"));
    const auto entries = driver.find("pageHighscore").all<WidgetHighscoreEntry>();
    ASSERT_EQ(entries.size(), 10u);
    EXPECT_EQ(entries.front()->textName->text, "Company 11");
    EXPECT_EQ(entries.front()->textScore->text, "11,000");
    EXPECT_EQ(entries.back()->textName->text, "Company 2");
}

TEST_F(MainMenuTest, TheBackKeyLeadsFromPageToPage) {
    driver.tap("buttonSettings");
    driver.tap("buttonLanguage");
    driver.frames(2);
    EXPECT_TRUE(isSeen("pageSelectLanguage"));
    goBack();
    EXPECT_TRUE(isSeen("pageSettings"));
    goBack();
    EXPECT_TRUE(isSeen("pageMenu"));
}

TEST_F(MainMenuTest, WhatNeedsAServiceSaysThatThereIsNone) {
    driver.tap("buttonNewsletter");
    driver.tap("inputEmail");
    driver.type("robin@example.com");
    driver.press(engine::Key::Enter);
    driver.tap("toggleNewsletterLicense");
    driver.wait(0.6);
    driver.tap("buttonConfirm");
    driver.untilSeen("widgetPopupNewsletter/textError");
    EXPECT_TRUE(driver.seekText("This version of the game has no online service."));
}

}  // namespace
}  // namespace Quorvane::KVT
