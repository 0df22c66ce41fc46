#include "app/root/Closing.h"

#include <gtest/gtest.h>

#include <optional>

#include "engine/core/Log.h"
#include "events/Tutorial.h"
#include "model/Notification.h"
#include "play/FullDisk.h"
#include "play/GrownCompany.h"
#include "play/Player.h"
#include "play/TemporaryFolder.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/history/PanelGameHistory.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"

namespace Quorvane::KVT {
namespace {

// The window is closed, the game is started again and continued.
struct ClosingTest : testing::Test {
    void TearDown() override { EXPECT_EQ(errors, std::vector<std::string>()); }

    void boot() {
        player.reset();
        host.reset();
        auto options = engine::HostOptions::unattended(folder.path);
        options.time = std::make_unique<engine::SteppedTime>(1.0 / 60, 1.6e12 + ++starts * 1e7);
        player.emplace(host.emplace(std::move(options)));
    }
    void foundInGarage() {
        boot();
        StartApplication();
        engine::service<SettingsGameplay>().setTutorialMode(2);
        player->start();
        player->foundCompany("Moonlit Games");
    }
    void startGrownCompany() {
        boot();
        BusyOffice office(*host, 4, 5);
        const GrownCompany grown(office, 20);
        company().slot = "1";
        company().maxStaff = 7;
        company().cash = 5e8;
        company().flags.contractsEnabled = true;
        manager().autoSave({});
        restart();
        runUntilNothingIsOpen();
    }
    void restart() {
        boot();
        StartApplication();
        player->start();
        driver().until("the company is back",
                       [] { return manager().IsValidCompany() && !Player::isIn("GameStateSplashScreen"); });
    }
    void close() {
        SaveBeforeClosing([this] { host->frame(); });
    }
    void closeAndContinue() {
        close();
        const auto before = figures();
        const double week = company().currentWeek;
        restart();
        EXPECT_EQ(figures(), before);
        EXPECT_NEAR(company().currentWeek, week, 0.05);
    }

    // For half a week without a stop.
    void runUntilNothingIsOpen() {
        double since = manager().gameTime;
        player->waitFor("time runs", [&] {
            if (manager().isGamePaused()) since = manager().gameTime;
            return manager().gameTime > since + GameManager::millisecondsPerWeek / 2;
        });
    }
    static void order(std::string_view command) {
        company().notifications.push_back(std::make_shared<Notification>(command));
        manager().showPendingNotifications();
    }
    void untilState(const std::string& state) {
        player->waitFor(state, [&] { return Player::isIn("GameState" + state); });
    }

    static std::vector<double> figures() {
        const Company& now = company();
        return {now.cash,
                double(now.fans),
                double(now.researchPoints),
                double(now.staff.size()),
                double(now.gameLog.size()),
                double(manager().getDevFeatureLogCount())};
    }
    static GameManager& manager() { return engine::service<GameManager>(); }
    static Company& company() { return *manager().company; }
    engine::Driver& driver() { return player->driver; }

    TemporaryFolder folder;
    std::vector<std::string> errors;  // the game's own log lines begin with their place in brackets
    engine::ReportCapture capture{[this](engine::Severity severity, const std::string& text) {
        if (severity == engine::Severity::Error && !text.starts_with('[')) errors.push_back(text);
    }};
    int starts = 0;
    std::optional<engine::Host> host;
    std::optional<Player> player;
};

TEST_F(ClosingTest, AGameIsMadeThoughTheWindowClosesAtEveryStep) {
    foundInGarage();
    const auto closeAt = [&](const std::string& state) {
        SCOPED_TRACE(state);
        untilState(state);
        const double time = manager().gameTime;
        closeAndContinue();
        untilState(state);
        EXPECT_NEAR(manager().gameTime, time, 50);
        driver().wait(0.6);
    };
    player->openConcept();
    closeAt("DevelopNewGame");
    player->chooseConcept("Simulation");
    closeAt("DevelopNewGame");
    driver().tap("buttonNext");
    driver().wait(0.6);
    player->confirm("PanelDevelopNewGame", "graphics");
    for (int stage = 0; stage < 3; ++stage) {
        closeAt("DevelopmentStage");
        player->confirm("PanelDevelopmentStage", "stage");
        driver().wait(2);
        closeAndContinue();
    }
    player->waitFor("PanelMain/buttonFinishGame");
    closeAndContinue();
    player->finishGame();
    ASSERT_TRUE(company().currentGame->flags.finished) << "one tap is enough";
    // The last bubbles land and the founder stops typing.
    for (int i = 0; i < 6 && !Player::isIn("GameStateGameComplete"); ++i) {
        closeAndContinue();
        driver().frames(8);
    }
    closeAt("GameComplete");
    player->confirm("PanelGameComplete", "release");
    closeAt("Reviews");
    player->confirm("PanelReviews", "reviews");
    closeAndContinue();
    player->waitFor("the first sales", [] { return company().gameLog.back()->unitsSold > 0; });

    ASSERT_EQ(company().gameLog.size(), 1u);
    EXPECT_EQ(company().gameLog.front()->featureLog.size(), 11u);
    EXPECT_EQ(company().gameLog.front()->platforms.size(), 1u) << "the concept's empty slots stayed empty";
    EXPECT_TRUE(manager().isIdle());
}

TEST_F(ClosingTest, EveryScreenOfTheCompanyComesBackOrLeavesTheOfficeRunning) {
    using N = Notification;
    const auto open = [](std::string_view state) { GameController::Instance()->ChangeStateNoFade(state); };
    const auto ui = []() -> UI& { return engine::service<UI>(); };
    const struct {
        std::string state;
        bool comesBack;
        std::function<void()> open;
    } screens[] = {
        {"Research", true, [] { order(N::tagResearch); }},
        {"Training", true, [] { order(N::tagTraining); }},
        {"CreateCustomEngine", true, [] { order(N::tagCreateEngine); }},
        {"ContractWork", true, [] { order(N::tagFindContractWork); }},
        {"Console", true, [] { order(N::tagDevelopConsole); }},
        {"GameConventionBooth", true,
         [&] { ui().showGenericNotification(std::make_shared<N>(N::tagBoothPicker), {}); }},
        {"Marketing", false, [] { order(N::tagMarketingList); }},  // there is no game to advertise
        {"GameHistory", false,
         [] {
             GameController::Instance()->ChangeStateNoFade("GameStateGameHistory",
                                                           PanelGameHistory::EnterParams{});
         }},
        {"FindStaff", false, [] { GameController::Instance()->ChangeStateNoFade("GameStateFindStaff", 5); }},
        {"StaffList", false, [&] { ui().showStaffList({}); }},
        {"FireEmployee", false, [&] { ui().showFireStaffPrompt(company().staff.back()); }},
        {"Project", false, [&] { ui().showGenericProjectWindow(2); }},
        {"MainMenu", false, [&] { open("GameStateMainMenu"); }},
    };
    startGrownCompany();
    for (const auto& screen : screens) {
        SCOPED_TRACE(screen.state);
        manager().uiSettings.selectedChar = company().staff.front()->id;
        manager().uiSettings.selectedContractType = "generic";
        screen.open();
        untilState(screen.state);
        closeAndContinue();
        if (screen.comesBack) {
            untilState(screen.state);
            player->readNotes();
            driver().press(engine::Key::Back);
        }
        runUntilNothingIsOpen();
    }
}

TEST_F(ClosingTest, PaidApplicantsWaitAndAreHiredOnce) {
    startGrownCompany();
    GameController::Instance()->ChangeStateNoFade("GameStateFindStaff", 5);
    player->confirm("PanelFindStaff", "search");
    player->waitFor("the applicants", [&] {
        if (Player::isIn("GameStateGameConventionBooth")) driver().press(engine::Key::Back);
        return Player::isIn("GameStateHireStaff");
    });
    driver().press(engine::Key::Back);  // for whatever was there before
    driver().wait(0.6);
    ASSERT_TRUE(Player::isIn("GameStateHireStaff"));
    closeAndContinue();
    untilState("HireStaff");
    player->readNotes();
    driver().tap("PanelHireStaff/item_000");
    driver().tap("PanelHireStaff/buttonHire");
    closeAndContinue();
    runUntilNothingIsOpen();
    EXPECT_EQ(company().staff.size(), 6u);
}

TEST_F(ClosingTest, AConventionCountsOnceAndTheEndOfTheCareerIsShownAgain) {
    startGrownCompany();
    company().conferenceStandFactor = 1;
    const auto fair = std::make_shared<Notification>(Notification::tagGameConferenceAnimation, "", "50000");
    engine::service<UI>().showGenericNotification(fair, {});
    untilState("GameConvention");
    closeAndContinue();
    driver().wait(3);
    EXPECT_FALSE(Player::isIn("GameStateGameConvention")) << "its effect was applied when it opened";

    runUntilNothingIsOpen();
    order(Notification::tagGameEnd);
    untilState("GameEnd");
    closeAndContinue();
    player->confirm("PanelGameEnd", "end");
    runUntilNothingIsOpen();
}

TEST_F(ClosingTest, AnOpenLetterIsAskedAgainAndCountsOnce) {
    foundInGarage();
    runUntilNothingIsOpen();
    const auto letter = std::make_shared<Notification>("An aunt", "Here is something for your games.");
    letter->adjustCash(1e5, "A present");
    engine::service<UI>().showGenericNotification(letter, {});
    SaveAtOnce();  // the desktop ends first
    restart();
    player->waitFor("the letter", [&] { return driver().seekText("An aunt"); });
    closeAndContinue();
    EXPECT_LT(company().cash, 1e5);
    player->waitFor("the present", [] { return company().cash > 1e5; });
    closeAndContinue();
    for (int i = 0; i < 4; ++i) runUntilNothingIsOpen();
    EXPECT_LT(company().cash, 2e5);
}

TEST_F(ClosingTest, WhatWasBeingReadOrTypedComesBack) {
    foundInGarage();
    engine::service<SettingsGameplay>().setTutorialMode(1);
    runUntilNothingIsOpen();
    engine::service<Tutorial>().hypePoints();
    manager().showPendingNotifications();
    player->untilSeen("PanelTutorial");
    closeAndContinue();
    player->untilSeen("PanelTutorial");
    player->readNotes();
    player->openConcept();
    driver().tap("PanelDevelopNewGame/inputName");
    driver().type("Harbour Nights");
    closeAndContinue();
    untilState("DevelopNewGame");
    EXPECT_EQ(company().currentGame->title, "Harbour Nights");
    driver().wait(2);
    EXPECT_FALSE(driver().seek("PanelTutorial")) << "that was read to its end";
}

TEST_F(ClosingTest, WhatWasSetOnAScreenStaysSet) {
    foundInGarage();
    player->startDevelopment("Simulation");
    untilState("DevelopmentStage");
    player->readNotes();
    const auto shares = [&] {
        return driver().find("PanelDevelopmentStage").find<WidgetDevelopmentStep>()->GetSliderValues();
    };
    driver().dragBy("PanelDevelopmentStage/slider1/knob", {90, 0});
    driver().dragBy("PanelDevelopmentStage/slider3/knob", {-60, 0});
    const std::vector<float> set = shares();
    ASSERT_TRUE(set[0] > 0.6f && set[2] < 0.45f);
    const double time = manager().gameTime;
    closeAndContinue();
    untilState("DevelopmentStage");
    EXPECT_NEAR(manager().gameTime, time, 50);
    for (std::size_t i = 0; i < set.size(); ++i) EXPECT_NEAR(shares()[i], set[i], 1e-6);
}

TEST_F(ClosingTest, TimeStandsStillOnTheWayFromTheMenuToAStage) {
    foundInGarage();
    player->startDevelopment("Simulation");
    untilState("DevelopmentStage");
    player->readNotes();
    const double time = manager().gameTime;
    for (const char* way : {"buttonContinue", "buttonSave"}) {
        driver().tap("PanelDevelopmentStage/buttonMenu");
        untilState("MainMenu");
        driver().wait(0.6);
        driver().tap(std::string("PanelMainMenu/") + way);
        untilState("DevelopmentStage");
        EXPECT_EQ(manager().gameTime, time) << way;
        driver().wait(0.6);
    }
}

TEST_F(ClosingTest, TheChosenPartsOfAConsoleAreRemembered) {
    startGrownCompany();
    order(Notification::tagDevelopConsole);
    untilState("Console");
    player->readNotes();
    driver().tap("PanelConsole/pageMain/item_001");
    driver().wait(0.6);
    driver().tap("PanelConsole/buttonNext");
    driver().wait(0.6);
    const auto chosen = [] {
        return KVTExtensions::map(GameController::Instance()->selectedConsoleFeatures,
                                  [](const auto& part) { return part->id; });
    };
    const auto before = chosen();
    driver().tap("PanelConsole/grid/item_001");
    const auto after = chosen();
    ASSERT_NE(after, before);
    closeAndContinue();
    untilState("Console");
    EXPECT_EQ(chosen(), after);
}

TEST_F(ClosingTest, AContractThatWasConfirmedInTheLastFrameIsRunning) {
    startGrownCompany();
    manager().uiSettings.selectedContractType = "generic";
    order(Notification::tagFindContractWork);
    untilState("ContractWork");
    player->readNotes();
    driver().tap("PanelContractWork/item_000");
    driver().tap("PanelContractWork/buttonAccept");
    ASSERT_FALSE(manager().currentContract) << "it starts two frames after the tap";
    closeAndContinue();
    EXPECT_TRUE(manager().currentContract);
}

TEST_F(ClosingTest, ABankruptOrUnfoundedCompanyLeavesTheLastSaveAlone) {
    foundInGarage();
    const double cash = company().cash;
    company().cash = -1e6;
    GameController::Instance()->ChangeStateNoFade("GameStateBankruptcy");
    close();
    restart();
    EXPECT_EQ(company().cash, cash);

    GameController::Instance()->ChangeStateNoFade("GameStateWelcomeNewGame");
    untilState("CreateNewCompany");
    close();
    restart();
    EXPECT_EQ(company().name, "Moonlit Games");
}

TEST_F(ClosingTest, AFullDiskIsToldAndTheNextTrySaves) {
    foundInGarage();
    company().fans = 77;
    std::optional<FullDisk> full(std::in_place);
    const auto frame = [&] {
        host->frame();
        if (!full || !driver().seek("PanelPromptYesNo/buttonYes")) return;
        full.reset();
        driver().wait(0.6);
        driver().tap("PanelPromptYesNo/buttonYes");
    };
    SaveBeforeClosing(frame, true);
    EXPECT_FALSE(full);
    errors.clear();
    restart();
    EXPECT_EQ(company().fans, 77);
}

}  // namespace
}  // namespace Quorvane::KVT
