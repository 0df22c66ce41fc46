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

    static std::string summary(int day) {
        SaveGameData data;
        data.companyName = "Moonlit";
        data.saveTime += std::chrono::days(day);
        return engine::toJson(data);
    }
    // A company of that name, as the machine goes on from what it last loaded or saved.
    std::string stateOf(StoreMachine& machine, const std::string& name, int day) {
        const std::string id = machine.host.engine.services.get<engine::Settings>().machineId();
        lastSaves[id][id] = day;
        return R"({"company":{"uid":"a","name":")" + name + R"(","flags":{"lastSaves":)" +
               engine::toJson(lastSaves[id]) + "}}}";
    }
    // As the game does it: the text, then its summary, then the table. Tells how it went.
    std::string save(StoreMachine& machine, const std::string& slot, const std::string& name, int day) {
        DataStore& store = machine.store();
        const std::string text = stateOf(machine, name, day);
        std::string result;
        const auto finish = [&](const char* outcome, bool isInCloud) {
            store.setValue(slot, summary(day), isInCloud);
            store.commit([&, outcome] { result += outcome; }, isInCloud);
        };
        store.saveToSlotAsync(
            slot, text, [&] { finish("everywhere", true); }, [&](auto&) { finish("here", false); },
            [&](auto&) { result += "nowhere"; });
        machine.play(20);
        return result;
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
    save(*start(), "1", "company", 1);
    for (const char* text : {"{\"version\":3,\"da", "", "[]", "{\"version\":3,\"data\":{\"1\":5}}"}) {
        damage("local_general.txt", text);
        const auto machine = start();
        EXPECT_EQ(machine->store().getValue("1"), summary(1)) << text;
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
    EXPECT_EQ(load(*machine, "../1"), "error: \"slot_../1\" is no name for a file");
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
    EXPECT_EQ(machine->store().getValue("1"), summary(1));

    {
        const FullDisk full;
        machine->store().setValue("language", "de");
    }
    EXPECT_EQ(machine->store().getValue("language"), "de");
    machine->store().commit({}, false);
    machine.reset();
    EXPECT_EQ(start()->store().getValue("language"), "de");
}

TEST_F(DataStoreTest, CarriesSavesToTheNextMachine) {
    EXPECT_EQ(save(*startSignedIn(), "1", "company", 1), "everywhere");
    const auto laptop = startSignedIn("laptop");
    EXPECT_EQ(laptop->store().getValue("1"), summary(1));
    EXPECT_EQ(load(*laptop, "1"), "company");
    save(*laptop, "1", "later", 2);

    // Nothing to choose: this machine only knows the summary.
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
    EXPECT_EQ(load(*machine, "1", UseCloud), "local: from here") << "the cloud's copy cannot be had";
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
        machine->store().saveToSlotAsync("1", stateOf(*machine, "new", 3),
                                         [&] { machine->store().setValue("1", summary(3)); }, {});
        machine->play();
    }
    EXPECT_EQ(load(*startSignedIn(), "1"), "new");
}

TEST_F(DataStoreTest, AGameThatWasDeletedOnOneMachineGoesFromAll) {
    save(*startSignedIn("phone"), "1", "company", 1);
    save(*startSignedIn("laptop"), "2", "other", 2);  // its table now has a copy of the first summary
    {
        const auto desktop = startSignedIn();
        engine::service<SaveSlots>().DeleteSaveSlot("1", [] {}, {});
        desktop->play(60);
    }
    EXPECT_EQ(startSignedIn("laptop")->store().getValue("1"), "");
    EXPECT_EQ(startSignedIn("phone")->store().getValue("1"), "");
}

TEST_F(DataStoreTest, ASaveThatMissedTheCloudGoesThereWithTheNextStart) {
    save(*startSignedIn(), "1", "old", 1);
    {
        const auto machine = startSignedIn();
        save(*machine, "knowledge", "little", 1);
        machine->games().signOut();
        EXPECT_EQ(save(*machine, "1", "new", 2), "here");
        EXPECT_EQ(save(*machine, "knowledge", "much", 2), "here");
        machine->games().signIn([](auto) {});
        machine->play();
        EXPECT_EQ(save(*machine, "auto", "other", 3), "everywhere");
    }
    EXPECT_EQ(startSignedIn("laptop")->store().getValue("1"), summary(1)) << "it has only the older text";
    EXPECT_EQ(load(*startSignedIn("laptop"), "1"), "old");

    EXPECT_EQ(load(*startSignedIn(), "knowledge"), "much");
    EXPECT_EQ(load(*startSignedIn("laptop"), "1"), "new");
}

TEST_F(DataStoreTest, SavesToTheCloudWaitTheirTurn) {
    const auto machine = startSignedIn();
    DataStore& store = machine->store();
    std::string answers;
    const auto save = [&](
                          const std::string& text, std::function<void()> then = [] {}) {
        store.saveToSlotAsync(
            "1", text, [&answers, text, then] { answers += text + "+ ", then(); },
            [&answers, text](const std::string&) { answers += text + "- "; });
    };
    save("a", [&] { save("c"); });
    save("b");
    machine->play();
    EXPECT_EQ(answers, "a+ b+ c+ ");
    EXPECT_EQ(load(*startSignedIn("laptop"), "1"), "c");
}

TEST_F(DataStoreTest, TwoMachinesKeepEachOthersSlotsAndProgress) {
    const auto progress = [](StoreMachine& machine, const std::string& id, double score) {
        machine.store().getAchievements().achieved.push_back({id, "", ""});
        machine.store().getTutorialSettings().tutorialsShown.push_back(id);
        machine.store().settings.tutorialMode = id;
        machine.store().setScore("shared", id, score);
    };
    {
        const auto desktop = startSignedIn();
        for (int i = 0; i < 20; ++i) desktop->store().setValue("muted", true);  // its version stays ahead
        progress(*desktop, "a", 10);
        save(*desktop, "1", "first", 1);
        {
            const auto laptop = startSignedIn("laptop");
            progress(*laptop, "b", 30);
            save(*laptop, "1", "later", 2);
            save(*laptop, "2", "other", 3);
        }
        save(*desktop, "auto", "first", 4);
    }
    for (const char* name : {"desktop", "laptop", "phone"}) {
        SCOPED_TRACE(name);
        const auto machine = startSignedIn(name);
        DataStore& store = machine->store();
        EXPECT_EQ(store.getValue("1"), summary(2));
        EXPECT_EQ(store.getValue("2"), summary(3));
        EXPECT_EQ(store.getValue("auto"), summary(4));
        EXPECT_EQ(store.getHighScoreList().at(0).score, 30);
        EXPECT_EQ(store.getAchievements().achieved.size(), 2u);
        EXPECT_EQ(store.getTutorialSettings().tutorialsShown.size(), 2u);
        EXPECT_EQ(store.settings.tutorialMode, name == std::string("laptop") ? "b" : "a") << "a choice stays";
    }
}

TEST_F(DataStoreTest, ADeletedSlotStaysDeletedUntilAnotherMachineUsesIt) {
    const auto erase = [](StoreMachine& machine) {
        engine::service<SaveSlots>().DeleteSaveSlot("1", [] {}, {});
        machine.play(40);
    };
    save(*startSignedIn(), "1", "company", 1);
    erase(*start());
    EXPECT_EQ(startSignedIn()->store().getValue("1"), "") << "deleted without the cloud";
    EXPECT_EQ(load(*startSignedIn(), "1"), "");

    erase(*startSignedIn());
    EXPECT_EQ(startSignedIn("laptop")->store().getValue("1").value_or(""), "");
    save(*startSignedIn("laptop"), "1", "new", 2);
    save(*startSignedIn(), "auto", "other", 3);
    EXPECT_EQ(startSignedIn()->store().getValue("1"), summary(2));
    EXPECT_EQ(load(*startSignedIn(), "1"), "new");

    for (const int day : {4, 6}) {
        SCOPED_TRACE("deleted without the cloud, while the slot was " +
                     std::string(day == 4 ? "free here" : "used"));
        erase(*start());
        {
            const auto laptop = startSignedIn("laptop");
            load(*laptop, "1");
            save(*laptop, "1", "later", day);
        }
        EXPECT_EQ(startSignedIn()->store().getValue("1"), summary(day));
        EXPECT_EQ(load(*startSignedIn(), "1"), "later");
        save(*startSignedIn(), "1", "here", day + 1);
    }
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
}

TEST_F(DataStoreTest, TheNewerTableHolds) {
    {
        const auto laptop = startSignedIn("laptop");
        for (const char* language : {"en", "ar", "de"}) laptop->store().setValue("language", language);
        laptop->store().settings.tutorialMode = "never";
        laptop->store().saveSettings();
        laptop->store().setValue("1", summary(1));
        laptop->store().setValue("2L1", summary(1));
        laptop->store().commit({}, true);
        laptop->play();
    }
    const auto machine = start();
    DataStore& store = machine->store();
    store.setValue("language", "fr");
    store.setValue("1", "");
    machine->signIn();
    EXPECT_EQ(store.getValue("language"), "de");
    EXPECT_EQ(store.settings.tutorialMode, "never");
    store.setValue("language", "en", false);
    EXPECT_EQ(store.getValue("language"), "de");
    store.setValue("language", "en");
    EXPECT_EQ(store.getValue("language"), "en");

    for (int i = 0; i < 10; ++i) store.setValue("muted", "True", false);
    EXPECT_EQ(store.getValue("1"), "") << "deleted here";
    EXPECT_EQ(store.getValue("2L1"), summary(1));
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
