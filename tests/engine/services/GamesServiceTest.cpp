#include "engine/services/GamesService.h"

#include <gtest/gtest.h>

#include "play/TemporaryFolder.h"

namespace engine {
namespace {

using Status = SavedGameStatus;

// One machine of the player. What it asks is answered in the next frame, never earlier.
struct Machine {
    Machine(const std::filesystem::path& folder, const std::string& id) : service(folder, id) {
        service.signIn([](SignInStatus) {});
        play(0);
    }

    void play(double seconds) {
        service.finish();
        service.update(now += seconds);
    }

    template <class Answer, class Ask>
    Answer answered(Ask ask) {
        std::optional<Answer> answer;
        ask([&](auto... values) { answer = Answer{values...}; });
        EXPECT_FALSE(answer);
        play(0);
        return answer.value();
    }

    struct Opened {
        Status status;
        SavedGames states;
    };
    struct Read {
        Status status;
        std::string data;
    };
    Opened open(const std::string& name) {
        return answered<Opened>([&](auto answer) { service.savedGames()->openAll(name, answer); });
    }
    std::string load(const std::string& name) {
        const SavedGames states = open(name).states;
        if (states.empty()) return "";
        return answered<Read>([&](auto answer) { service.savedGames()->read(states.front(), answer); }).data;
    }
    Status commit(const std::string& name, const SavedGames& states, const std::string& data) {
        return answered<Status>(
            [&](auto answer) { service.savedGames()->commit(name, states, data, answer); });
    }
    Status save(const std::string& name, const std::string& data) {
        return commit(name, open(name).states, data);
    }

    GamesService service;
    double now = 0;
};

void synchronise(const std::filesystem::path& from, const std::filesystem::path& to) {
    std::filesystem::copy(
        from, to,
        std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
}

TEST(SavedGames, FollowThePlayer) {
    TemporaryFolder folder;
    Machine phone(folder.path, "phone"), tablet(folder.path, "tablet");
    EXPECT_EQ(phone.load("slot_1"), "");
    phone.play(5000);
    EXPECT_EQ(phone.save("slot_1", "week 1\n"), Status::Success);
    EXPECT_EQ(tablet.load("slot_1"), "week 1\n");
    // Played for less time, but it goes on from the phone's state.
    tablet.play(10);
    tablet.save("slot_1", "week 2");
    EXPECT_EQ(phone.load("slot_1"), "week 2");
    phone.save("slot_1", "week 3");
    EXPECT_EQ(tablet.load("slot_1"), "week 3");
    EXPECT_EQ(tablet.load("slot_2"), "");
}

// Both machines are offline while they save; afterwards the sync brings all files together.
TEST(SavedGames, GiveBothStatesThatWereMadeSideBySide) {
    TemporaryFolder home, away;
    Machine phone(home.path, "phone"), tablet(away.path, "tablet");
    phone.save("slot_1", "start");
    synchronise(home.path, away.path);
    phone.load("slot_1"), tablet.load("slot_1");
    tablet.play(900);
    tablet.save("slot_1", "played long");
    phone.play(60);
    phone.save("slot_1", "played shortly, saved later");
    synchronise(home.path, away.path);
    synchronise(away.path, home.path);
    for (Machine* machine : {&phone, &tablet}) {
        const SavedGames both = machine->open("slot_1").states;
        ASSERT_EQ(both.size(), 2u);
        EXPECT_EQ(both[0].data, "played long");
        EXPECT_EQ(both[1].data, "played shortly, saved later");
    }
    // Each goes on from its own, which leaves the other's alone.
    tablet.commit("slot_1", {tablet.open("slot_1").states[0]}, "played longer");
    EXPECT_EQ(tablet.open("slot_1").states.size(), 2u);
    // The next save settles it for both, whatever it says about play time.
    phone.save("slot_1", "settled");
    synchronise(home.path, away.path);
    EXPECT_EQ(tablet.load("slot_1"), "settled");
}

TEST(SavedGames, IgnoreUnfinishedFilesAndRefuseOddNames) {
    TemporaryFolder folder;
    Machine phone(folder.path, "phone");
    phone.play(10);
    phone.save("slot_1", "whole text");
    Files files(folder.path / "saves/slot_1");
    const std::string whole = *files.read("phone");
    files.write("tablet", whole.substr(0, whole.size() - 3));
    files.write("notes.txt", "something else");
    files.write("damaged", R"({"playTime":1,"seen":{"damaged":1},"size":18446744073709551615})");
    EXPECT_EQ(phone.load("slot_1"), "whole text");
    for (const char* name : {"", "../slot_1", "a/b", "."}) {
        EXPECT_EQ(phone.open(name).status, Status::InvalidName) << name;
        EXPECT_EQ(phone.commit(name, {}, "x"), Status::InvalidName) << name;
    }
    EXPECT_EQ(nameOf(Status::InvalidName), "InvalidName");
}

TEST(GamesService, SharesAchievementsBetweenMachines) {
    TemporaryFolder folder;
    Machine phone(folder.path, "phone"), tablet(folder.path, "tablet");
    const auto report = [](Machine& machine, const char* id, int percent) {
        return machine.answered<bool>(
            [&](auto answer) { machine.service.reportProgress(id, percent, answer); });
    };
    EXPECT_TRUE(report(phone, "gold", 100));
    EXPECT_TRUE(report(tablet, "gold", 0));
    EXPECT_TRUE(report(tablet, "silver", 0));
    const auto list = phone.answered<std::vector<Achievement>>(
        [&](auto answer) { phone.service.loadAchievements(answer); });
    ASSERT_EQ(list.size(), 2u);
    EXPECT_TRUE(list[0].id == "gold" && list[0].completed);
    EXPECT_TRUE(list[1].id == "silver" && !list[1].completed);
}

TEST(GamesService, AnswersEverythingWithoutAFolder) {
    Machine machine("", "phone");
    const auto signIn = [&](auto answer) { machine.service.signIn(answer); };
    EXPECT_EQ(machine.answered<SignInStatus>(signIn), SignInStatus::Unavailable);
    EXPECT_FALSE(machine.service.isSignedIn());
    EXPECT_EQ(machine.service.savedGames(), nullptr);
    const auto unlock = [&](auto answer) { machine.service.reportProgress("gold", 100, answer); };
    EXPECT_FALSE(machine.answered<bool>(unlock));
    const auto load = [&](auto answer) { machine.service.loadAchievements(answer); };
    EXPECT_TRUE(machine.answered<std::vector<Achievement>>(load).empty());
}

}  // namespace
}  // namespace engine
