#include <gtest/gtest.h>

#include "app/helpers/Tween.h"
#include "support/Installations.h"

// From one company to the next, through the real screens.
namespace Quorvane::KVT {
namespace {

struct NewStartTest : Installations {
    void goBankrupt() {
        GameController::Instance()->ChangeStateNoFade("GameStateBankruptcy");
        player().untilState("GameStateBankruptcy");
    }
    void turnPage() {
        driver().untilSeen("PanelBankruptcy/buttonConfirm");
        driver().wait(0.2);
        driver().tap("PanelBankruptcy/buttonConfirm");
    }
};

TEST_F(NewStartTest, StartingOverLeavesTheBankruptcyBehind) {
    found("Moonlit");
    goBankrupt();
    driver().press(engine::Key::Enter);  // hurries the text
    driver().untilSeen("PanelBankruptcy/buttonConfirm", 2);
    driver().wait(0.9);  // the screen came by itself, so it has to be seen first
    driver().press(engine::Key::Enter);
    turnPage();
    driver().untilSeen("PanelBankruptcy/buttonNewGame");
    Tween::start(std::make_shared<EmptyDisplayObject>()).wait(1e6);  // as a point on its way
    driver().tap("PanelBankruptcy/buttonNewGame");
    driver().frames(3);
    EXPECT_FALSE(driver().seek("PanelBankruptcy"));
    EXPECT_FALSE(GameController::Instance()->IsBankrupt);
    EXPECT_FALSE(Tween::hasActiveTweens());
    player().foundCompany("");  // the field still holds the last name
    EXPECT_EQ(manager().company->slot, "2");
    EXPECT_TRUE(slots().summaryOf("2"));
}

TEST_F(NewStartTest, TheBankruptcyKeepsItsPageOverAChangeOfLanguageInTheMenu) {
    found("Moonlit");
    goBankrupt();
    turnPage();
    driver().tap("PanelBankruptcy/buttonMenu");
    driver().wait(0.6);
    GameController::Instance()->SetLanguageKVT("ar");
    driver().frames(1);  // the menu is mirrored
    driver().tap("PanelMainMenu/buttonContinue");
    driver().frames(8);
    EXPECT_TRUE(driver().seekText(KVTExtensions::localize("Breaking News", "heading")));
    EXPECT_TRUE(driver().seekText(KVTExtensions::localize("OK")));
    GameController::Instance()->SetLanguageKVT("en");
}

TEST_F(NewStartTest, TheNextFoundingAnswersAtOnce) {
    found("Moonlit");
    openMenu();
    driver().tap("PanelMainMenu/buttonNew");
    player().untilState("GameStateCreateNewCompany");
    driver().wait(0.3);  // the sheet rises
    driver().tap("PanelCreateNewCompany/buttonContinue");
    driver().wait(0.1);
    EXPECT_EQ(manager().company->slot, "2");
}

TEST_F(NewStartTest, ContinueLeadsBackFromACompanyThatWasNeverFounded) {
    found("Moonlit");
    manager().company->cash = 4321;
    openMenu();
    driver().tap("PanelMainMenu/buttonNew");
    player().untilState("GameStateCreateNewCompany");
    player().readNotes();
    driver().press(engine::Key::Back);
    player().untilState("GameStateMainMenu");
    driver().wait(0.6);
    driver().tap("PanelMainMenu/buttonContinue");
    player().untilState("GameStateMain");
    driver().wait(1);
    EXPECT_EQ(manager().company->name, "Moonlit");
    EXPECT_EQ(manager().company->cash, 4321);
    EXPECT_FALSE(manager().isGamePaused());

    openMenu();
    driver().tap("PanelMainMenu/buttonNew");
    player().foundCompany("");
    EXPECT_EQ(manager().company->slot, "2");
    EXPECT_TRUE(slots().summaryOf("2"));
}

}  // namespace
}  // namespace Quorvane::KVT
