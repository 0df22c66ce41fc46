#include <gtest/gtest.h>
#include <sys/resource.h>

#include "app/root/Closing.h"
#include "content/Knowledge.h"
#include "engine/data/Json.h"
#include "engine/services/Files.h"
#include "engine/ui/Label.h"
#include "model/Date.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SaveText.h"
#include "model/staff/Character.h"
#include "play/FullDisk.h"
#include "support/Installations.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/PanelLoading.h"

// Saving and loading through the real screens, when something goes wrong.
namespace Quorvane::KVT {
namespace {

struct SavingTest : Installations {
    void damageSlot(const std::string& slot) { store().saveToSlotAsync(slot, "{\"company", {}, {}); }
    bool isPromptShown() { return driver().seek("PanelPromptYesNo/goNotification"); }
    void answerPrompt(const std::string& button) {
        driver().untilSeen("PanelPromptYesNo/" + button);
        driver().wait(0.6);
        driver().tap("PanelPromptYesNo/" + button);
        wasSavingShown = driver().seek("goContainerSaving");
        driver().wait(0.6);
    }
    // The fixture's company is in the second stage of a game, with bubbles in flight.
    void continueStoredGame() {
        writeFile("local_slot_1.txt", storedSave());
        start();
        player().start();
        player().untilState("GameStateMain");
    }
    // As a version stored it that did not note the saves.
    void writeEarlierSave(const std::string& slot, const SaveData& data, const std::string& date) {
        writeFile("local_slot_" + slot + ".txt", toSaveText(data));
        writeFile("local_" + slot + ".txt",
                  R"({"companyName":"Copper Kite","saveTime":")" + date + R"(T00:00:00Z"})");
    }
    // "Moonlit" is founded where "Old" is, since all slots are used. The game asks whether it may go.
    void chooseUsedSlot(const std::string& machine = "desktop") {
        found("Moonlit", machine);
        manager().company->name = "Old";
        for (const char* slot : {"1", "1L3", "1L4"}) manager().save(slot, {}, {}, true, true);
        const std::string old = std::exchange(manager().company->uid, "");
        manager().company->name = "Other";
        for (const char* slot : {"2", "3", "4", "5"}) {
            manager().company->uid = slot;
            manager().save(slot, {}, {}, true, true);
        }
        manager().company->uid = old;
        manager().company->name = "Old";
        untilCloudIsDone();
        openMenu();
        driver().tap("PanelMainMenu/buttonNew");
        player().untilState("GameStateCreateNewCompany");
        player().readNotes();
        driver().tap("PanelCreateNewCompany/buttonContinue");
        driver().wait(1);
        driver().tap(*driver().seekText("Old"));
    }
    // What the desktop has shared of "Moonlit" comes from there as "Sunlit", and with another change.
    void playOnLaptop(const std::string& old, const std::string& changed) {
        const auto copies = folder.path / "cloud" / "machines";
        const auto ours = std::filesystem::directory_iterator(copies)->path();
        for (const auto& file : std::filesystem::directory_iterator(ours)) {
            std::string text = engine::readText(file).value();
            for (const auto& [from, to] :
                 {std::pair<std::string, std::string>{"Moonlit", "Sunlit"}, {old, changed}})
                for (std::size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size())
                    text.replace(at, from.size(), to);
            engine::Files(copies).write("laptop" / file.path().filename(), text);
        }
    }
    void playOnLaptop() {
        const SaveClock ours = manager().company->flags.lastSaves;
        SaveClock later = ours;
        later[newBout()] = Date::now();
        playOnLaptop(engine::toJson(ours), engine::toJson(later));
    }
    void deleteOnLaptop(const std::string& copy = "laptop") {
        const Company& company = *manager().company;
        engine::Files(folder.path / "cloud" / "machines")
            .write(copy + "/general", R"({"deletedSaves":{")" + company.uid + R"(":)" +
                                          engine::toJson(company.flags.lastSaves) + "}}");
    }
    void goBankrupt() {
        GameController::Instance()->ChangeStateNoFade("GameStateBankruptcy");
        player().untilState("GameStateBankruptcy");
        while (!driver().seek("PanelBankruptcy/buttonNewGame")) {
            driver().untilSeen("PanelBankruptcy/buttonConfirm");
            if (!driver().seek("PanelBankruptcy/buttonNewGame"))
                driver().tap("PanelBankruptcy/buttonConfirm");
        }
    }

    bool wasSavingShown = false;  // right after the last answer
};

// --- a load that doesn't happen

TEST_F(SavingTest, TheRunningGameGoesOnAfterADamagedSlot) {
    continueStoredGame();
    driver().until("bubbles", [&] { return manager().spawnedPoints > 0; });
    damageSlot("2");
    openMenu();
    const std::string before = toSaveText(manager().getCurrentGamePersistableData());
    const double timePlayed = manager().company->timePlayed;
    const auto lastSaves = manager().company->flags.lastSaves;
    loadFromMenu("Damaged game");
    driver().untilSeen("PanelPromptYesNo/labelText");
    EXPECT_FALSE(driver().seekText("column")) << "the exact words are for the log";
    answerPrompt("buttonYes");
    manager().company->timePlayed = timePlayed;
    manager().company->flags.lastSaves = lastSaves;
    EXPECT_EQ(toSaveText(manager().getCurrentGamePersistableData()), before);

    driver().tap("PanelSaveGamesView/buttonClose");
    driver().tap("PanelMainMenu/buttonContinue");
    player().waitFor("PanelDevelopmentStage/buttonConfirm");
}

TEST_F(SavingTest, ANewGameAfterAFailedLoadSavesTheRunningOneFirst) {
    found("Moonlit");
    damageSlot("2");
    manager().company->cash = 4321;
    openMenu();
    loadFromMenu("Damaged game");
    answerPrompt("buttonNo");
    player().untilState("GameStateCreateNewCompany");
    EXPECT_EQ(slots().summaryOf(SaveSlots::latestOf("1"))->cash, 4321);
}

TEST_F(SavingTest, ACompanyIsSavedBeforeAnotherOneTakesItsPlace) {
    found("Moonlit");
    manager().company->cash = 4321;
    openMenu();
    driver().tap("PanelMainMenu/buttonNew");
    player().foundCompany("Sunlit");
    EXPECT_EQ(manager().company->name, "Sunlit") << "not written into the other name";
    manager().company->cash = 777;
    openMenu();
    loadFromMenu("Moonlit");
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->cash, 4321);
    driver().wait(1);
    manager().leaveAndLoad("2");
    driver().until("the other company", [&] { return manager().company->cash == 777; });
}

TEST_F(SavingTest, TheListShowsTheRunningCompanyAsItStands) {
    found("Moonlit");
    driver().wait(10);
    manager().saveActualGame();
    driver().wait(3);
    manager().company->cash = 777;
    openMenu();
    driver().tap("PanelMainMenu/buttonLoad");
    driver().wait(0.6);
    EXPECT_TRUE(driver().seekText("777"));
    EXPECT_TRUE(driver().seekText("Played on")) << "since something else was saved by hand";
}

TEST_F(SavingTest, TheGreetingOfANewCompanyIsNotReadInAnotherOne) {
    found("Moonlit");
    openMenu();
    driver().tap("PanelMainMenu/buttonNew");
    const auto& lessons = engine::service<PanelTutorial>();
    driver().until("the greeting", [&] { return lessons.IsMessagePending(); });
    driver().press(engine::Key::Back);
    loadFromMenu("Auto");
    answerPrompt("buttonYes");
    player().untilState("GameStateMain");
    driver().wait(5);
    EXPECT_FALSE(lessons.IsVisible());
}

TEST_F(SavingTest, WhatThePlayerSavedStaysOneTapAway) {
    found("Moonlit");
    const auto load = [&](const char* tile) {
        const auto company = manager().company;
        manager().leaveAndLoad("1");
        driver().untilSeen("textsStates");
        driver().wait(0.6);
        driver().tap(tile);
        if (std::string_view(tile).starts_with("widgetSlotMismatchLocal")) answerPrompt("buttonYes");
        driver().until("the load", [&] { return manager().company != company; });
        driver().wait(1);
    };
    manager().company->cash = 4321;
    manager().saveActualGame();
    driver().wait(3);
    manager().company->cash = 1;
    load("widgetSlotMismatchCloud/button");
    EXPECT_LT(manager().company->cash, 10) << "last played";
    load("widgetSlotMismatchLocal/button");
    EXPECT_EQ(manager().company->cash, 4321) << "saved by hand";

    manager().company->cash = 2;
    driver().wait(10);
    manager().leaveAndLoad("1");
    driver().untilSeen("textsStates");
    driver().wait(0.6);
    driver().press(engine::Key::Back);
    driver().untilSeen("layoutContent/buttonSettings");
    EXPECT_FALSE(driver().seek("textsStates")) << "back to the list, as by the arrow";
}

TEST_F(SavingTest, WhoChoosesTheAutomaticSaveIsOnlyAskedAboutTheLoss) {
    found("Moonlit");
    manager().company->cash = 4321;
    manager().autoSave();
    driver().wait(10);
    manager().company->cash = 1;
    openMenu();
    loadFromMenu("Auto");
    answerPrompt("buttonNo");
    driver().tap(*driver().seekText("Auto"));
    answerPrompt("buttonYes");
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->cash, 4321);
}

TEST_F(SavingTest, AnAutomaticSaveOfAnEarlierVersionIsTakenUp) {
    start();
    player().untilLoaded();
    SaveData data = fromSaveText(storedSave());
    writeEarlierSave("1", data, "2020-01-01");
    data.company->cash = 4321;
    data.company->currentWeek += 1;
    writeEarlierSave("auto", data, "2020-01-02");
    start();
    player().untilLoaded();
    manager().leaveAndLoad("1", {}, true);
    driver().untilSeen("textsStates");
    driver().wait(0.6);
    driver().tap("widgetSlotMismatchCloud/button");
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->cash, 4321);
}

TEST_F(SavingTest, AnOlderAutomaticSaveOfAnEarlierVersionCausesNoQuestion) {
    start();
    player().untilLoaded();
    SaveData data = fromSaveText(storedSave());
    writeEarlierSave("auto", data, "2020-01-01");
    data.company->currentWeek += 1;
    writeEarlierSave("1", data, "2020-01-02");
    start();
    player().continueGame();
    manager().autoSave();
    EXPECT_EQ(store().choicesIn(SaveSlots::latestOf("1")).size(), 1u);
}

TEST_F(SavingTest, TheAutomaticSaveOfADeletedCompanyDoesNotComeBack) {
    found("Moonlit");
    manager().autoSave();
    stop();
    writeFile("local_slot_2.txt", storedSave());
    start();
    player().untilLoaded();
    deleteSlot("1");
    EXPECT_EQ(slots().list().size(), 1u) << "nor does its automatic save stay";
    manager().leaveAndLoad("2");
    player().untilState("GameStateMain");
    manager().autoSave();
    EXPECT_FALSE(slots().summaryOf("1"));
}

TEST_F(SavingTest, TheMenuContinuesNoCompanyThatWasDeletedThere) {
    found("Moonlit");
    stop();
    writeFile("local_slot_2.txt", storedSave());
    start();
    player().untilLoaded();
    manager().leaveAndLoad("1");
    player().untilState("GameStateMain");
    openMenu();
    deleteSlot("1");
    driver().tap("PanelMainMenu/buttonContinue");
    player().untilState("GameStateMain");
    driver().wait(1);
    EXPECT_EQ(manager().company->name, "Copper Kite");

    openMenu();
    deleteSlot("2");
    openMenu();
    driver().press(engine::Key::Back);
    driver().wait(1);
    EXPECT_TRUE(Player::isIn("GameStateMainMenu"));
    EXPECT_TRUE(slots().list().empty());
}

TEST_F(SavingTest, DeletingATileNeverTakesTheCompanyThatHasReplacedItsOwn) {
    found("Moonlit");
    start();
    player().untilLoaded();
    openMenu();
    driver().tap("PanelMainMenu/buttonLoad");
    driver().untilSeen("layoutContent/buttonSettings");
    const std::string latest = SaveSlots::latestOf("1");
    store().saveHere(latest, storedSave(), [](const std::string&) {});
    driver().wait(0.5);
    for (WidgetSaveSlot* tile : driver().find("layoutContent").all<WidgetSaveSlot>())
        if (tile->Shown().slot == "1") driver().tap(tile->buttonSettings->object());
    driver().wait(0.5);
    driver().tap("widgetSaveSettings/buttonDelete");
    answerPrompt("buttonYes");
    ASSERT_TRUE(slots().summaryOf(latest));
    EXPECT_EQ(slots().summaryOf(latest)->companyName, "Copper Kite");
}

TEST_F(SavingTest, TheBackKeyLeavesAWaitWhoseEndNoLongerCounts) {
    found("Moonlit");
    openMenu();
    auto& loading = engine::service<PanelLoading>();
    std::vector<PanelLoading::Callback> ends;
    std::string calls;
    const auto wait = [&](const std::string& name) {
        loading.WaitFor([&](const auto& end) { ends.push_back(end); },
                        [&calls, name] { calls += name + " done "; },
                        [&calls, name] { calls += name + " left "; });
        driver().wait(1);
    };
    wait("first");
    driver().press(engine::Key::Back);
    driver().wait(0.2);
    EXPECT_FALSE(loading.IsVisible());
    EXPECT_TRUE(Player::isIn("GameStateMainMenu"));
    wait("second");
    ends[0]();
    EXPECT_EQ(calls, "first left ");
    ends[1]();
    driver().press(engine::Key::Back);
    EXPECT_EQ(calls, "first left second done ");
    EXPECT_TRUE(loading.IsVisible()) << "for what comes next";
}

TEST_F(SavingTest, ABankruptCompanyWithoutASnapshotIsToldAndStaysBankrupt) {
    continueStoredGame();
    goBankrupt();
    driver().tap("PanelBankruptcy/buttonConfirm");
    driver().untilSeen("PanelPromptYesNo/buttonYes");
    driver().frames(3);
    EXPECT_TRUE(Player::isIn("GameStateBankruptcy"));
    EXPECT_TRUE(GameController::Instance()->IsBankrupt);
    EXPECT_EQ(manager().company->name, "Copper Kite");
}

TEST_F(SavingTest, ContinueInTheMenuTellsOfADamagedGame) {
    writeFile("local_slot_1.txt", "{\"company");
    start();
    player().untilLoaded();
    openMenu();
    driver().tap("PanelMainMenu/buttonContinue");
    driver().untilSeen("PanelPromptYesNo/buttonYes");
    EXPECT_TRUE(Player::isIn("GameStateMainMenu"));
    EXPECT_FALSE(manager().company);
}

TEST_F(SavingTest, TheStartContinuesWhatCanBePlayed) {
    found("Moonlit");
    stop();
    writeFile("local_slot_2.txt", "{\"company");  // later
    start();
    player().continueGame();
    EXPECT_EQ(manager().company->name, "Moonlit");
}

TEST_F(SavingTest, ADamagedTextHidesNoOtherOfTheSameState) {
    found("Moonlit");
    manager().company->cash = 4321;
    manager().autoSave();
    stop();
    std::string text = engine::readText(file("local_slot_1L0.txt")).value();
    text[text.size() / 2] = '\0';  // its end still tells whose it is
    writeFile("local_slot_1L0.txt", text);
    start();
    player().untilLoaded();
    manager().leaveAndLoad("1L0");
    answerPrompt("buttonYes");
    manager().leaveAndLoad("1L0");
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->cash, 4321);
}

TEST_F(SavingTest, AnOlderSaveAfterADamagedOneReplacesNoWholeCopyOfThat) {
    useCloud();
    found("Moonlit");
    driver().wait(5);
    manager().autoSave();
    stop();
    std::string text = engine::readText(file("local_slot_1L0.txt")).value();
    text[text.size() / 2] = '\0';
    for (const char* name : {"local_slot_1L0.txt", "local_slot_auto.txt"}) writeFile(name, text);
    const auto cloud = std::exchange(configuration.cloudFolder, "");
    start();
    player().untilLoaded();
    manager().leaveAndLoad("1L0");
    answerPrompt("buttonYes");
    manager().leaveAndLoad("1L0");  // what was saved by hand
    player().untilState("GameStateMain");
    driver().wait(5);
    manager().autoSave();
    stop();
    configuration.cloudFolder = cloud;
    start();
    player().untilLoaded();
    EXPECT_EQ(store().choicesIn("1L0").size(), 2u);
}

TEST_F(SavingTest, LeavingTheChoiceBetweenTwoCopiesKeepsTheMenusPause) {
    makeCopiesDiffer();
    openMenu();
    loadFromMenu("Sunlit");
    driver().untilSeen("widgetSlotMismatchLocal");
    driver().wait(0.2);
    const double time = manager().gameTime;
    driver().press(engine::Key::Back);
    driver().wait(1);
    EXPECT_EQ(manager().gameTime, time);
    EXPECT_FALSE(isPromptShown());
    driver().tap("PanelMainMenu/buttonContinue");
    driver().untilSeen("widgetSlotMismatchLocal");
    driver().wait(0.6);
    driver().tap("widgetSlotMismatchLocal/button");
    player().untilState("GameStateMain");
    driver().wait(1);
    EXPECT_GT(manager().gameTime, time);
}

TEST_F(SavingTest, ADoubleTapOnTheTitleOpensNoCompanyThatHasJustComeFromAnotherMachine) {
    useCloud();
    found("Moonlit");
    stop();
    const auto cloud = std::exchange(configuration.cloudFolder, "");
    found("Sunlit", "laptop");
    stop();
    const auto elsewhere = folder.path / "elsewhere";
    std::filesystem::create_directory(elsewhere);
    configuration.cloudFolder = elsewhere;
    start("laptop");
    player().untilLoaded();
    stop();
    configuration.cloudFolder = cloud;
    start();
    player().untilLoaded();
    const auto& name = driver().find("PanelSplashScreen/textCompanyName").get<engine::Label>()->text;
    EXPECT_EQ(name, "Moonlit");

    std::filesystem::copy(elsewhere, cloud, std::filesystem::copy_options::recursive);
    for (int tap = 0; tap < 5; ++tap) {
        driver().tapAt({667, 400});
        driver().wait(0.1);
    }
    driver().wait(1);
    EXPECT_TRUE(Player::isIn("GameStateSplashScreen"));
    EXPECT_EQ(name, "Sunlit");
    player().continueGame();
    EXPECT_EQ(manager().company->name, "Sunlit");
}

TEST_F(SavingTest, AFileThatCannotBeReadIsKeptBeforeItIsReplaced) {
    const std::string text = storedSave();
    writeFile("local_slot_2.txt", text);
    start();
    player().untilLoaded();
    {
        rlimit before{};
        getrlimit(RLIMIT_NOFILE, &before);
        const rlimit none{0, before.rlim_max};
        setrlimit(RLIMIT_NOFILE, &none);
        manager().leaveAndLoad("2", {}, true);
        setrlimit(RLIMIT_NOFILE, &before);
    }
    store().saveToSlotAsync("2", "new", {}, {});
    EXPECT_EQ(engine::readText(file("damaged_local_slot_2.txt")), text);
}

// Uneven weights would crash the hints, and make the saves of a company that takes them unreadable.
TEST_F(SavingTest, DamagedKnowledgeIsSetAsideAndNotOffered) {
    for (const char* text :
         {R"({"combos":[{)",
          R"({"platformKnowledge":[{"id":"PC","genreWeightings":{"weights":[1],"isInit":[]}}]})"}) {
        writeFile("local_slot_knowledge.txt", text);
        start();
        player().start();
        EXPECT_FALSE(engine::service<Knowledge>().isPlayerKnowledgeAvailable());
        stop();
        EXPECT_EQ(engine::readText(file("damaged_local_slot_knowledge.txt")), text);
    }
}

// --- what a load brings back

TEST_F(SavingTest, AFinishedGameCannotBeOverwrittenAfterALoad) {
    continueStoredGame();
    player().confirm("PanelDevelopmentStage", "stage");
    player().waitFor("PanelMain/buttonFinishGame");
    manager().finishDevelopment();
    player().waitFor("the end", [&] { return manager().state == GameManagerState::ReleaseGame; });
    for (const auto& member : manager().company->staff) member->working = false;
    manager().saveActualGame();

    const auto company = manager().company;
    manager().leaveAndLoad("1");
    driver().until("the load", [&] { return manager().company != company && !manager().isGamePaused(); });
    EXPECT_FALSE(manager().isIdle()) << "the office would offer to develop a new game";
    player().confirm("PanelGameComplete", "release");
    player().waitFor("the office", [&] { return manager().isIdle(); });
    EXPECT_EQ(manager().company->gameLog.back()->id, company->currentGame->id);
}

TEST_F(SavingTest, AWaitingMessageIsInItsSlotAfterARestart) {
    found("Moonlit");
    engine::service<PanelSideNotifications>().Spawn(std::make_shared<Notification>("News", "Unread."));
    player().driver.wait(2);
    manager().autoSave();
    player().driver.wait(0.5);
    stop();
    start();
    player().continueGame();
    const engine::Object& slot = *player().driver.find("layoutStack").children().front();
    const engine::Object& entry = player().driver.find("WidgetSideNotification");
    EXPECT_LT((entry.worldPosition() - slot.worldPosition()).length(), 1);
}

TEST_F(SavingTest, AKilledGameLosesAMinuteAtMost) {
    constexpr double minute = 60'000;
    found("Moonlit");
    player().waitFor("a minute and a half", [] { return manager().gameTime > 1.5 * minute; });
    const double time = manager().gameTime;
    stop();
    start();
    player().continueGame();
    EXPECT_GT(manager().gameTime, time - minute);
    EXPECT_GT(slots().summaryOf(SaveSlots::latestOf("1"))->currentWeek, slots().summaryOf("1")->currentWeek);
}

TEST_F(SavingTest, ADamagedSummaryOrSettingsFileCostsNothing) {
    found("Moonlit");
    store().setScore("a", "Moonlit", 20);
    store().setValue("deletedSaves", "{}");
    store().commit([] {}, true);
    stop();
    writeFile("local_1.txt", "");
    writeFile("local_auto.txt", "{\"slot\":\"au");
    writeFile("local_settings.txt", "{\"highScore\":");
    writeFile("local_deletedSaves.txt", "{\"");
    start();
    player().continueGame();
    EXPECT_EQ(manager().company->name, "Moonlit");
    EXPECT_EQ(manager().getSaveGames().size(), 2u);
    EXPECT_EQ(store().getHighScoreList().size(), 1u);
    EXPECT_EQ(store().getValue("deletedSaves"), "{}");

    stop();
    for (const char* name : {"local_1.txt", "local_general.txt"}) writeFile(name, "");
    start();
    player().untilLoaded();
    EXPECT_EQ(slots().summaryOf("1")->companyName, "Moonlit") << "rebuilt from the save";
    EXPECT_EQ(SaveSlots::FindEmptySlot(slots().list()), "2");
}

// --- a save that fails

TEST_F(SavingTest, TheSaveButtonTellsOfAFullDiskAndCanTryAgain) {
    found("Moonlit");
    manager().company->fans = 77;
    openMenu();
    {
        const FullDisk full;
        driver().tap("PanelMainMenu/buttonSave");
    }
    EXPECT_FALSE(driver().seek("goContainerSaving"));
    answerPrompt("buttonYes");
    EXPECT_TRUE(wasSavingShown);
    EXPECT_EQ(slots().summaryOf("1")->fans, 77);
}

TEST_F(SavingTest, OnlyTheFirstOfManyFailedAutosavesIsTold) {
    found("Moonlit");
    const auto failToSave = [&] {
        const FullDisk full;
        manager().autoSave();
    };
    failToSave();
    answerPrompt("buttonNo");
    failToSave();
    EXPECT_FALSE(isPromptShown());
    manager().autoSave();
    driver().frames(3);
    failToSave();
    EXPECT_TRUE(isPromptShown());
}

TEST_F(SavingTest, OneOfTwoCompaniesHasTheSlotWhereverTheDiskGetsFull) {
    for (const std::string full : {"1st", "2nd", "3rd"}) {
        SCOPED_TRACE(full);
        chooseUsedSlot(full);
        {
            std::optional<FullDisk> disk;
            int saves = 0;
            const engine::ReportCapture capture([&](auto, const std::string& text) {
                if (text.find("Saving to slot") != text.npos && ++saves == full[0] - '0') disk.emplace();
            });
            answerPrompt("buttonYes");
            answerPrompt("buttonNo");
        }
        const bool isFounded = !Player::isIn("GameStateCreateNewCompany");
        start(full);
        player().untilLoaded();
        EXPECT_EQ(slots().summaryOf(SaveSlots::latestOf("1"))->companyName, isFounded ? "Moonlit" : "Old");
    }
}

TEST_F(SavingTest, ACompanyThatWasNeverFoundedIsNotSaved) {
    found("Moonlit");
    openMenu();
    driver().tap("PanelMainMenu/buttonNew");
    player().untilState("GameStateCreateNewCompany");
    GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
    driver().frames(1);
    driver().find("PanelMainMenu/buttonSave").get<KVTButtonContainer>()->DebugInvokeCallbacksManual();
    driver().frames(3);
    EXPECT_TRUE(Player::isIn("GameStateMainMenu"));
    EXPECT_FALSE(isPromptShown());
}

// --- with a cloud

TEST_F(SavingTest, FoundingOverAUsedSlotReachesTheCloudAndLeavesNoOldSnapshot) {
    useCloud();
    chooseUsedSlot();
    EXPECT_TRUE(driver().seekText("It will be gone from all your devices."));
    answerPrompt("buttonYes");
    player().untilState("GameStateMain");
    const std::string uid = manager().company->uid;

    start("laptop");
    player().untilLoaded();
    SavegameBundle bundle;
    slots().CreateSavegameBundle(
        "1", [&](const SavegameBundle& collected) { bundle = collected; }, [](auto&) {});
    untilCloudIsDone();
    EXPECT_EQ(slots().summaryOf("1")->companyName, "Moonlit") << "the field has kept the name";
    EXPECT_EQ(fromSaveText(bundle.saveFile).company->uid, uid);
    EXPECT_EQ(fromSaveText(bundle.levels[0]).company->uid, uid);
    EXPECT_EQ(bundle.levels[2] + bundle.levels[3], "");
}

TEST_F(SavingTest, AnImportOpensWhereTwoStatesWere) {
    makeCopiesDiffer();
    start();
    player().untilLoaded();
    SavegameBundle bundle{R"({"companyName":"Copper Kite"})", storedSave()};
    slots().overwriteSaveSlot(
        "1", slots().summaryOf(SaveSlots::latestOf("1")), bundle, false, [] { manager().leaveAndLoad("1"); },
        [](auto&) {});
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->name, "Copper Kite");
}

// Else it would compete with what was played on another machine meanwhile.
TEST_F(SavingTest, AGameThatMerelyStandsOpenIsNoLaterState) {
    const auto saves = [] { return slots().summaryOf(SaveSlots::latestOf("1"))->lastSaves; };
    found("Moonlit");
    openMenu();
    manager().saveHere();
    const SaveClock before = saves();
    driver().wait(400);  // the music changes its track
    SaveBeforeClosing([&] { driver().frames(1); });
    EXPECT_EQ(saves(), before);
    start();
    player().untilLoaded();
    manager().leaveAndLoad("1");
    driver().until("the load", [] { return manager().company != nullptr; });
    EXPECT_EQ(saves(), before);
    player().untilState("GameStateMain");
    driver().wait(1);
    manager().saveHere();
    EXPECT_EQ(saves().size(), before.size() + 1);
}

// Or a file sync could carry an old table over a newer one, for instance after a backup was copied back.
TEST_F(SavingTest, AStartAloneChangesNothingInTheSharedFolder) {
    useCloud();
    found("Moonlit");
    driver().wait(1);
    store().commit([] {}, true);
    untilCloudIsDone();
    stop();
    const auto times = [this] {
        std::map<std::string, std::filesystem::file_time_type> all;
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder.path / "cloud"))
            all[file.path()] = file.last_write_time();
        return all;
    };
    const auto before = times();
    start();
    player().untilLoaded();
    untilCloudIsDone();
    EXPECT_EQ(times(), before);
}

TEST_F(SavingTest, TheMenuContinuesNoCompanyThatAnotherMachineHasDeleted) {
    useCloud();
    found("Moonlit");
    openMenu();
    untilCloudIsDone();
    deleteOnLaptop();
    driver().tap("PanelMainMenu/buttonContinue");
    driver().wait(1);
    EXPECT_TRUE(Player::isIn("GameStateMainMenu"));
    EXPECT_FALSE(driver().seek("PanelMainMenu/buttonContinue"));
    openMenu();
    EXPECT_TRUE(slots().list().empty());
}

TEST_F(SavingTest, TheMenuContinuesWhatAnotherMachineHasLeftOfTheCompany) {
    useCloud();
    found("Moonlit");
    openMenu();
    untilCloudIsDone();
    Company& running = *manager().company;
    const std::string uid = running.uid;
    const SaveClock ours = running.flags.lastSaves;
    playOnLaptop(engine::toJson(ours), R"({"laptop":1})");
    deleteOnLaptop("laptop, later");
    running.uid = "another one, saved last";
    manager().save("2", {}, {}, true, true);
    running.uid = uid;
    running.flags.lastSaves = ours;
    driver().tap("PanelMainMenu/buttonContinue");
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->name, "Sunlit");
}

TEST_F(SavingTest, TheSaveButtonKeepsACompanyThatAnotherMachineHasDeleted) {
    useCloud();
    found("Moonlit");
    openMenu();
    untilCloudIsDone();
    deleteOnLaptop();
    store().init({});
    untilCloudIsDone();
    EXPECT_FALSE(slots().summaryOf("1"));
    driver().tap("PanelMainMenu/buttonSave");
    EXPECT_TRUE(slots().summaryOf("1"));
}

TEST_F(SavingTest, AMachineThatPlayedOfflineErasesNothingOfAnother) {
    found("Offline", "laptop");
    store().setScore("b", "Offline", 10);
    useCloud();
    found("Moonlit");
    store().setScore("a", "Moonlit", 20);
    manager().save("2", {}, {}, true, true);

    start("laptop");
    player().untilLoaded();
    store().setValue("language", "en");
    store().commit([] {}, true);

    for (const char* machine : {"desktop", "phone"}) {
        start(machine);
        player().untilLoaded();
        EXPECT_EQ(store().getHighScoreList().size(), 2u) << machine;
        EXPECT_EQ(slots().summaryOf("1")->companyName, "Moonlit") << machine;
        EXPECT_TRUE(slots().summaryOf(slots().lastPlayed("2"))) << machine;
    }
}

TEST_F(SavingTest, TheListShowsWhatAnotherMachineHasPlayedMeanwhile) {
    useCloud();
    found("Moonlit");
    untilCloudIsDone();
    openMenu();
    playOnLaptop(manager().company->uid, "another");
    driver().tap("PanelMainMenu/buttonLoad");
    driver().wait(0.6);
    EXPECT_TRUE(driver().seekText("Sunlit"));
    EXPECT_TRUE(driver().seekText("Moonlit"));
}

TEST_F(SavingTest, ATileOpensItsCompanyThoughASixthOneHasComeSince) {
    const auto copies = folder.path / "cloud" / "machines";
    const auto hideCopy = [&](const std::string& machine) {
        untilCloudIsDone();
        stop();
        std::filesystem::rename(copies, folder.path / ("of " + machine));
    };
    const auto bringCopy = [&](const std::string& machine) {
        const auto copy = std::filesystem::directory_iterator(folder.path / ("of " + machine))->path();
        std::filesystem::rename(copy, copies / copy.filename());
    };
    useCloud();
    found("Amber", "laptop");
    for (const char* slot : {"2", "3", "4"}) {
        manager().company->uid = manager().company->name = slot;
        manager().save(slot, {}, {}, true, true);
    }
    hideCopy("laptop");
    found("Fern", "tablet");
    hideCopy("tablet");
    found("Moonlit");
    bringCopy("laptop");
    store().commit([] {}, true);
    untilCloudIsDone();
    const auto tiles = slots().list();
    const auto amber = std::ranges::find(tiles, "Amber", &SaveGameData::companyName);
    ASSERT_NE(amber, tiles.end());
    bringCopy("tablet");
    openMenu();  // with a slow folder, its visit may end while the list is open
    untilCloudIsDone();
    manager().leaveAndLoad(amber->slot);
    player().untilState("GameStateMain");
    driver().wait(1);
    EXPECT_EQ(manager().company->name, "Amber");
    EXPECT_EQ(std::ranges::count(slots().list(), "Fern", &SaveGameData::companyName), 1);
}

TEST_F(SavingTest, AMachineWithoutAnyGameLoadsWhatAnotherOneHasSavedMeanwhile) {
    useCloud();
    found("Moonlit", "laptop");
    stop();
    const auto saved = std::filesystem::directory_iterator(folder.path / "cloud" / "machines")->path();
    std::filesystem::rename(saved, folder.path / "not yet");
    start();
    player().untilLoaded();
    openMenu();
    for (const bool isThere : {false, true}) {
        if (isThere) std::filesystem::rename(folder.path / "not yet", saved);
        driver().tap("PanelMainMenu/buttonLoad");
        driver().wait(0.6);
        EXPECT_EQ(driver().seek("PanelSaveGamesView/layoutContent") != nullptr, isThere);
    }
    EXPECT_TRUE(driver().seekText("Moonlit"));
}

TEST_F(SavingTest, ContinueOpensWhatAnotherMachineHasMadeOfTheCompanyMeanwhile) {
    useCloud();
    found("Moonlit");
    driver().wait(3);
    openMenu();
    untilCloudIsDone();
    playOnLaptop();
    driver().tap("PanelMainMenu/buttonContinue");
    player().untilState("GameStateMain");
    EXPECT_EQ(manager().company->name, "Sunlit");
}

TEST_F(SavingTest, WhatAnotherMachineHasPlayedWhileTheListWasOpenIsShownBeforeItIsLost) {
    useCloud();
    found("Moonlit");
    manager().autoSave();
    driver().wait(10);
    openMenu();
    untilCloudIsDone();
    driver().tap("PanelMainMenu/buttonLoad");
    driver().wait(1);
    playOnLaptop();
    driver().tap(*driver().seekText("Auto"));
    driver().untilSeen("textsStates");
    EXPECT_TRUE(driver().seekText("Sunlit"));
}

}  // namespace
}  // namespace Quorvane::KVT
