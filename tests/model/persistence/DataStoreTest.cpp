#include "model/persistence/DataStore.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <fstream>

#include "engine/data/Json.h"
#include "engine/services/Files.h"
#include "engine/services/Settings.h"
#include "model/Date.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SettingsGameplay.h"
#include "play/FullDisk.h"
#include "play/TemporaryFolder.h"
#include "simulation/GameFlags.h"
#include "support/StoreMachine.h"

namespace Quorvane::KVT {
namespace {

using enum MismatchResolution;

class DataStoreTest : public testing::Test {
protected:
    std::unique_ptr<StoreMachine> start(const std::string& name = "desktop", bool hasCloud = true) {
        return std::make_unique<StoreMachine>(folder.path / name,
                                              hasCloud ? folder.path / "cloud" : std::filesystem::path());
    }
    std::unique_ptr<StoreMachine> startSignedIn(const std::string& name = "desktop") {
        std::filesystem::create_directories(folder.path / "cloud");
        auto machine = start(name);
        machine->signIn();
        return machine;
    }
    std::filesystem::path file(const std::string& name) const { return folder.path / "desktop" / name; }
    void damage(const std::string& name, const std::string& text) {
        std::ofstream(file(name), std::ios::trunc) << text;
    }

    // The company of a slot, as the machine goes on from what it last loaded or saved.
    std::string stateOf(StoreMachine& machine, const std::string& slot, const std::string& name, int day) {
        const std::string id = machine.host.engine.services.get<engine::Settings>().machineId();
        lastSaves[id][id] = day;
        return R"({"company":{"uid":"of slot )" + slot + R"(","slot":")" + slot + R"(","name":")" + name +
               R"(","flags":{"lastSaves":)" + engine::toJson(lastSaves[id]) + "}}}";
    }
    // Tells how it went.
    std::string save(StoreMachine& machine, const std::string& slot, const std::string& name, int day) {
        std::string result;
        machine.store().saveToSlotAsync(
            slot, stateOf(machine, slot, name, day), [&] { result += "everywhere"; },
            [&](auto&) { result += "here"; }, [&](auto&) { result += "nowhere"; });
        machine.play(40);
        return result;
    }
    static std::string list(StoreMachine& machine) {
        std::string all;
        for (const SaveGameData& tile : machine.host.engine.services.get<SaveSlots>().list())
            all += tile.slot + ": " + tile.companyName + " ";
        return all;
    }
    static void erase(StoreMachine& machine, const std::string& slot) {
        const auto& slots = machine.host.engine.services.get<SaveSlots>();
        const auto tiles = slots.list();
        machine.host.engine.services.get<SaveSlots>().DeleteSaveSlot(
            *std::ranges::find(tiles, slot, &SaveGameData::slot), [] {});
        machine.play(40);
    }
    std::string load(StoreMachine& machine, const std::string& slot, MismatchResolution choice = None) {
        static constexpr const char* sources[] = {"", "local: ", "cloud: "};
        const std::string id = machine.host.engine.services.get<engine::Settings>().machineId();
        std::string result;
        machine.store().loadSlotAsync(
            slot,
            [&](const auto& text, MismatchResolution used) {
                const auto origin = SaveOrigin::read(text.value_or("nothing"));
                if (origin) lastSaves[id] = origin->lastSaves;
                result +=
                    sources[int(used)] + (origin ? origin->summary.companyName : text.value_or("nothing"));
            },
            [&](const std::string& message) { result += "error: " + message; }, choice);
        machine.play();
        return result;
    }

    TemporaryFolder folder;
    std::map<std::string, engine::OrderedMap<double>> lastSaves;  // by machine
    std::vector<std::string> reports;
    engine::ReportCapture capture{[this](auto, const std::string& text) { reports.push_back(text); }};
};

TEST_F(DataStoreTest, AFreshStoreWritesItsTable) {
    start();
    EXPECT_EQ(engine::readText(file("local_general.txt")), "{\"version\":1,\"data\":{}}");
    const auto machine = start();
    EXPECT_EQ(engine::toJson(machine->store().settings),
              "{\"animationMode\":null,\"tutorialSettings\":null,\"tutorialMode\":null,\"achievements\":null,"
              "\"highScore\":{},\"isAppRatingEnabled\":true,\"notificationPopupSettings\":{}}");
}

TEST_F(DataStoreTest, ValuesAndSettingsLastWithoutACommit) {
    {
        const auto machine = start();
        DataStore& store = machine->store();
        store.setValue("muted", false);
        store.commit({}, true);
        store.setValue("muted", true);
        store.setValue("masterVolume", 35);
        store.setValue("zoom", 33.3f);
        store.setScore("a", "Moonlit", 20);
        store.setScore("a", "Moonlit", 10);
        EXPECT_FALSE(store.settings.GetIsAutoPopupNotification(NotificationCategory::SalesReports));
        store.saveSettings();
    }
    const auto machine = start();
    DataStore& store = machine->store();
    EXPECT_TRUE(store.getValueAsBool("muted"));
    EXPECT_EQ(store.getValueAsFloat("masterVolume", 100), 35);
    EXPECT_EQ(store.getValue("zoom"), "33.3");
    EXPECT_EQ(store.getValue("language"), std::nullopt);
    EXPECT_EQ(store.getHighScoreList().at(0).score, 20);
    EXPECT_FALSE(store.settings.notificationPopupSettings.at(NotificationCategory::SalesReports));
}

TEST_F(DataStoreTest, ADamagedTableIsMadeAnewFromWhatIsThere) {
    start()->store().setValue("muted", true);
    save(*start(), "1", "company", 1);
    for (const char* text : {"{\"version\":3,\"da", "", "[]", "{\"version\":3,\"data\":{\"1\":5}}"}) {
        damage("local_general.txt", text);
        const auto machine = start();
        EXPECT_TRUE(machine->store().getValueAsBool("muted")) << text;
        EXPECT_EQ(load(*machine, "1"), "company");
    }
    EXPECT_TRUE(std::filesystem::exists(file("damaged_local_general.txt")));

    damage("local_settings.txt", "{\"highScore\":");
    EXPECT_TRUE(start()->store().settings.isAppRatingEnabled);
    EXPECT_EQ(engine::readText(file("damaged_local_settings.txt")), "{\"highScore\":");
}

TEST_F(DataStoreTest, AnswersWithoutACloud) {
    const auto machine = start("desktop", false);
    bool isComplete = false;
    machine->store().init([&] { isComplete = true; });
    EXPECT_TRUE(isComplete);
    EXPECT_EQ(load(*machine, "1"), "nothing");
    EXPECT_EQ(save(*machine, "1", "company", 1), "here");
    EXPECT_EQ(load(*machine, "1"), "company");
    EXPECT_EQ(save(*machine, "../1", "company", 1), "nowhere");
    EXPECT_EQ(load(*machine, "../1"), "nothing");
}

TEST_F(DataStoreTest, AFullDiskKeepsTheOldSaveAndSaysSo) {
    auto machine = start();
    save(*machine, "1", "old", 1);
    {
        const FullDisk full;
        EXPECT_EQ(save(*machine, "1", "new", 2), "nowhere");
        EXPECT_EQ(load(*machine, "1"), "old");
    }
    machine.reset();
    machine = start();
    EXPECT_EQ(load(*machine, "1"), "old");

    {
        const FullDisk full;
        machine->store().setValue("language", "de");
        machine->store().commit({}, false);
    }
    EXPECT_EQ(machine->store().getValue("language"), "de");
    machine->store().commit({}, false);
    machine.reset();
    EXPECT_EQ(start()->store().getValue("language"), "de");
}

TEST_F(DataStoreTest, CarriesSavesToTheNextMachine) {
    EXPECT_EQ(save(*startSignedIn(), "1", "company", 1), "everywhere");
    const auto laptop = startSignedIn("laptop");
    EXPECT_EQ(list(*laptop), "1: company ");
    EXPECT_EQ(load(*laptop, "1"), "company");
    save(*laptop, "1", "later", 2);

    const auto phone = startSignedIn("phone");
    save(*laptop, "1", "latest", 3);
    EXPECT_EQ(load(*phone, "1"), "latest");
    EXPECT_EQ(load(*startSignedIn("phone"), "1"), "latest");
}

TEST_F(DataStoreTest, ThePlayerChoosesBetweenDifferentCopies) {
    save(*startSignedIn(), "1", "from here", 1);
    save(*startSignedIn("laptop"), "1", "from the laptop", 2);
    const auto machine = startSignedIn();
    EXPECT_EQ(load(*machine, "1", UseLocal), "local: from here");
    EXPECT_EQ(load(*machine, "1", UseCloud), "cloud: from the laptop");

    std::string chosen;
    const auto take = [&](const auto& text, MismatchResolution) {
        chosen += SaveOrigin::read(*text)->summary.companyName;
    };
    machine->store().loadSlotAsync("1", take, {});
    machine->play();
    EXPECT_EQ(machine->view->cloud.slot, "1");
    EXPECT_GT(machine->view->cloud.saveTime, machine->view->local.saveTime);
    EXPECT_EQ(chosen, "");
    machine->view->useCloud();
    machine->play();
    EXPECT_EQ(chosen, "from the laptop");
    EXPECT_EQ(machine->sound->clicks, 1);

    machine->games().signOut();
    EXPECT_EQ(load(*machine, "1", UseCloud), std::string("error: ") + DataStore::cloudMissing);
    EXPECT_EQ(load(*machine, "1"), "from here") << "what this machine has can still be played";
}

TEST_F(DataStoreTest, OfSeveralOtherCopiesTheLatestIsOffered) {
    save(*startSignedIn(), "1", "from here", 1);
    const std::pair<const char*, int> others[] = {{"phone", 2}, {"laptop", 4}, {"tablet", 3}};
    for (const auto& [machine, day] : others) save(*startSignedIn(machine), "1", machine, day);
    EXPECT_EQ(load(*startSignedIn(), "1", UseCloud), "cloud: laptop");
}

TEST_F(DataStoreTest, NobodyIsAskedWhenBothAnswersLoadTheSame) {
    save(*startSignedIn(), "1", "old", 1);
    {
        const auto machine = startSignedIn();
        machine->games().signOut();
        save(*machine, "1", "offline", 2);
        EXPECT_EQ(load(*machine, "1"), "offline") << "the cloud's copy cannot be had";

        // The program ends between the text and the table.
        machine->signIn();
        machine->store().saveToSlotAsync("1", stateOf(*machine, "1", "new", 3), {}, {});
        machine->play();
    }
    EXPECT_EQ(load(*startSignedIn(), "1"), "new");
}

TEST_F(DataStoreTest, WhatWasDeletedGoesFromAllMachinesUnlessItWasPlayedOn) {
    save(*startSignedIn("phone"), "1", "company", 1);
    load(*startSignedIn("laptop"), "1");
    save(*startSignedIn("laptop"), "1", "company", 2);
    erase(*start("phone"), "1");  // without the cloud: it has not seen the second day
    EXPECT_EQ(list(*start("phone")), "");
    for (const char* name : {"phone", "laptop", "tablet"}) {
        const auto machine = startSignedIn(name);
        EXPECT_EQ(list(*machine), "1: company ") << name;
        EXPECT_EQ(load(*machine, "1"), "company") << name;
    }
    erase(*startSignedIn("phone"), "1");
    for (const char* name : {"laptop", "tablet", "phone"}) EXPECT_EQ(list(*startSignedIn(name)), "") << name;

    save(*startSignedIn("laptop"), "1", "played on", 3);
    EXPECT_EQ(list(*startSignedIn("phone")), "1: played on ");
}

TEST_F(DataStoreTest, ASaveThatMissedTheCloudGoesThereWithTheNextStart) {
    save(*startSignedIn(), "1", "old", 1);
    {
        const auto machine = startSignedIn();
        machine->games().signOut();
        EXPECT_EQ(save(*machine, "1", "new", 2), "here");
        EXPECT_EQ(save(*machine, "knowledge", "much", 2), "here");
    }
    EXPECT_EQ(load(*startSignedIn("laptop"), "1"), "old");
    startSignedIn();
    EXPECT_EQ(load(*startSignedIn("laptop"), "1"), "new");
    std::vector<std::string> knowledge;
    const auto laptop = startSignedIn("laptop");
    laptop->store().readEverywhere("knowledge", [&](const auto& texts) { knowledge = texts; });
    laptop->play();
    EXPECT_EQ(knowledge.size(), 1u);
}

TEST_F(DataStoreTest, EverySaveIsAnsweredOnce) {
    const auto machine = startSignedIn();
    std::string answers;
    const auto save = [&](
                          const std::string& name, int day, std::function<void()> then = [] {}) {
        machine->store().saveToSlotAsync(
            "1", stateOf(*machine, "1", name, day),
            [&answers, name, then] { answers += name + "+ ", then(); },
            [&answers, name](const std::string&) { answers += name + "- "; });
    };
    save("a", 1, [&] { save("c", 3); });
    save("b", 2);
    machine->play(40);
    EXPECT_EQ(answers, "a+ b+ c+ ");
    EXPECT_EQ(load(*startSignedIn("laptop"), "1"), "c");
}

TEST_F(DataStoreTest, MachinesUniteWhatThePlayerHasAchieved) {
    const auto progress = [](StoreMachine& machine, const std::string& id, double score) {
        machine.store().getAchievements().achieved.push_back({id, "", ""});
        machine.store().getTutorialSettings().tutorialsShown.push_back(id);
        machine.store().settings.tutorialMode = id;
        machine.store().setScore("shared", id, score);
    };
    {
        const auto desktop = startSignedIn();
        progress(*desktop, "a", 10);
        save(*desktop, "1", "first", 1);
        const auto laptop = startSignedIn("laptop");
        progress(*laptop, "b", 30);
        save(*laptop, "2", "other", 3);
        save(*desktop, "1", "first", 4);
    }
    for (const char* name : {"desktop", "laptop", "phone"}) {
        SCOPED_TRACE(name);
        const auto machine = startSignedIn(name);
        DataStore& store = machine->store();
        EXPECT_EQ(list(*machine), "1: first 2: other ");
        EXPECT_EQ(store.getHighScoreList().at(0).score, 30);
        EXPECT_EQ(store.getAchievements().achieved.size(), 2u);
        EXPECT_EQ(store.getTutorialSettings().tutorialsShown.size(), 2u);
        if (name != std::string("phone"))
            EXPECT_EQ(store.settings.tutorialMode, name == std::string("laptop") ? "b" : "a")
                << "a choice stays";
        else
            EXPECT_TRUE(store.settings.tutorialMode) << "a new machine begins with one";
    }
}

// Whatever became of the shared folder, nothing that a machine has is lost there or here.
TEST_F(DataStoreTest, ACopyIsNeverReplacedByOneThatLacksSomething) {
    save(*startSignedIn(), "1", "company", 1);
    const auto home = folder.path / "desktop", old = folder.path / "old";
    std::filesystem::copy(home, old, std::filesystem::copy_options::recursive);
    save(*startSignedIn(), "1", "company, later", 2);
    std::filesystem::remove_all(home);  // the disk breaks; an older backup is used
    std::filesystem::rename(old, home);
    EXPECT_EQ(load(*startSignedIn(), "1"), "company, later");

    std::filesystem::remove_all(folder.path / "cloud");
    EXPECT_EQ(list(*startSignedIn()), "1: company ") << "it was not played here since";
    EXPECT_EQ(list(*startSignedIn("laptop")), "1: company ");
}

// They had a folder for each slot, and a header before each text.
TEST_F(DataStoreTest, FindsWhatOnlyAnEarlierVersionHasShared) {
    std::string text;
    {
        const auto machine = start("other", false);
        text = stateOf(*machine, "3", "earlier", 1);
    }
    const engine::Files files(folder.path / "cloud" / "saves");
    files.write("slot_3L0/other", R"({"playTime":1,"seen":{"x":1},"size":1})"
                                  "\n" +
                                      text);
    files.write(
        "general/other",
        R"({"playTime":1,"seen":{"x":1},"size":1})"
        "\n"
        R"({"version":3,"data":{"settings":"{\"highScore\":{\"a\":{\"name\":\"x\",\"score\":5}}}"}})");
    EXPECT_EQ(load(*startSignedIn(), "3"), "earlier");
    std::filesystem::remove_all(folder.path / "cloud" / "saves");
    const auto machine = startSignedIn();
    EXPECT_EQ(list(*machine), "3: earlier ");
    EXPECT_EQ(machine->store().getHighScoreList().size(), 1u);
}

// Somebody may go back to one.
TEST_F(DataStoreTest, AnEarlierVersionFindsTheSavesInTheTable) {
    const auto listed = [&] {
        const auto table =
            engine::fromJson<SaveDataGeneral>(engine::readText(file("local_general.txt")).value());
        const auto summary = SaveGameData::parse(*table.find("1"));
        return summary ? summary->slot + ": " + summary->companyName : "nothing";
    };
    save(*start(), "1", "company", 5000);
    const auto machine = start();
    machine->store().commit({}, false);
    machine->play();
    EXPECT_EQ(listed(), "1: company");
    const auto time = SaveGameData::parse(*machine->store().getValue("1"))->saveTime;
    machine->store().DebugModifyGeneral("1", std::chrono::hours(2));
    EXPECT_EQ(SaveGameData::parse(*machine->store().getValue("1"))->saveTime, time + std::chrono::hours(2));
    erase(*machine, "1");
    EXPECT_EQ(listed(), "nothing");
}

TEST_F(DataStoreTest, ACopiedFileIsACompanyOfItsOwn) {
    save(*start(), "1", "company", 1);
    std::filesystem::copy(file("local_slot_1.txt"), file("local_slot_3.txt"));
    {
        const auto machine = start();
        save(*machine, "1", "company, later", 2);
        EXPECT_EQ(list(*machine), "1: company, later 3: company ");
        std::filesystem::copy(file("local_slot_1.txt"), file("local_slot_4.txt"));
    }
    const auto machine = start();
    EXPECT_EQ(load(*machine, "3"), "company");
    EXPECT_EQ(load(*machine, "4"), "company, later");
    erase(*machine, "3");
    erase(*machine, "4");
    EXPECT_EQ(list(*machine), "1: company, later ");
}

TEST_F(DataStoreTest, ASummaryTellsTheLocalTimeWithItsOffset) {
    const char* const zone = std::getenv("TZ");
    const std::string before = zone ? zone : "";
    setenv("TZ", "AHEAD-2", 1);
    tzset();
    const auto machine = start();
    SaveGameData data;
    data.setSaveTime(Date::instant());
    EXPECT_NE(engine::toJson(data).find(
                  R"("saveTime":"2020-09-13T14:26:40+02:00","saveTimeIso":"2020-09-13T14:26:40")"),
              std::string::npos);
    EXPECT_NEAR(engine::machineTime()->wallMilliseconds() / 1000, double(std::time(nullptr)), 60);
    zone ? setenv("TZ", before.c_str(), 1) : unsetenv("TZ");
    tzset();
}

TEST_F(DataStoreTest, EndsWhatIsPendingWhenTheCloudIsLeft) {
    const auto machine = startSignedIn();
    save(*machine, "1", "company", 1);
    DataStore& store = machine->store();
    std::string answers;
    const auto ask = [&] {
        store.loadSlotAsync(
            "1",
            [&](const auto& text, auto) { answers += SaveOrigin::read(*text)->summary.companyName + " "; },
            {});
        store.saveToSlotAsync(
            "2", "b", [&] { answers += "saved "; }, [&](auto&) { answers += "missed "; });
    };
    ask();
    machine->games().signOut();
    machine->play();
    EXPECT_EQ(answers, "company missed ");

    machine->signIn();
    answers.clear();
    ask();
    store.DisableCloudStore();
    EXPECT_EQ(answers, "company ");
    machine->play();
    EXPECT_EQ(answers, "company missed ");
    ask();
    machine->play();
    EXPECT_EQ(answers, "company missed company missed ") << "late answers are dropped";

    answers.clear();
    store.init({});
    ask();
    machine->play();
    EXPECT_EQ(answers, "company saved ") << "the player has signed in again";
}

TEST_F(DataStoreTest, RemembersHowThePlayerLikesTutorials) {
    const auto machine = start();
    machine->host.engine.services.single<GameFlags>("GameFlags");
    SettingsGameplay settings;
    EXPECT_FALSE(settings.isTutorialOff() || settings.alwaysShowTutorials());
    settings.setTutorialMode(2);
    EXPECT_TRUE(settings.isTutorialOff());
    settings.setTutorialMode(3);
    EXPECT_NE(reports.back().find("Unknown tutorial mode 3"), std::string::npos);
    EXPECT_EQ(machine->store().settings.tutorialMode, "never");
}

}  // namespace
}  // namespace Quorvane::KVT
