#include "engine/services/GamesService.h"

#include <gtest/gtest.h>

#include "engine/host/Host.h"
#include "engine/services/WriteBehind.h"
#include "play/TemporaryFolder.h"

namespace engine {
namespace {

using Status = SavedGameStatus;

// One machine of the player. What it asks is answered in the next frame, never earlier.
struct Machine {
    Machine(const std::filesystem::path& folder, const std::string& id) : service(folder, id) {
        service.signIn([](SignInStatus) {});
        play();
    }

    void play() {
        service.finish();
        service.update();
    }

    template <class Answer, class Ask>
    Answer answered(Ask ask) {
        std::optional<Answer> answer;
        ask([&](auto... values) { answer = Answer{values...}; });
        EXPECT_FALSE(answer);
        play();
        return answer.value();
    }

    struct Read {
        Status status;
        std::string data;
    };
    struct ReadAll {
        Status status;
        SavedGamesClient::Texts texts;
    };
    std::string load(const std::string& name) {
        return answered<Read>([&](auto answer) { service.savedGames()->read(name, answer); }).data;
    }
    ReadAll loadAll(const std::string& pattern) {
        return answered<ReadAll>([&](auto answer) { service.savedGames()->readAll(pattern, answer); });
    }
    Status open(const std::string& name) {
        return answered<Status>([&](auto answer) { service.savedGames()->open(name, answer); });
    }
    Status save(const std::string& name, const std::string& data) {
        return answered<Status>([&](auto answer) { service.savedGames()->commit(name, data, answer); });
    }

    GamesService service;
};

TEST(SavedGames, FollowThePlayer) {
    TemporaryFolder folder;
    const auto shared = folder.path / "a [shared] folder";
    std::filesystem::create_directories(shared);
    Machine phone(std::filesystem::relative(shared), "phone"), tablet(shared, "tablet");
    EXPECT_EQ(tablet.load("phone/slot_1"), "");
    EXPECT_EQ(phone.save("phone/slot_1", "week 1\n"), Status::Success);
    EXPECT_EQ(tablet.save("tablet/slot_1", "week 2"), Status::Success);
    EXPECT_EQ(tablet.load("phone/slot_1"), "week 1\n");
    // What cannot be read, here a folder, hides nothing else.
    std::filesystem::create_directories(shared / "machines/old copy (1)/slot_1");
    const SavedGamesClient::Texts all{
        {"old copy (1)/slot_1", ""}, {"phone/slot_1", "week 1\n"}, {"tablet/slot_1", "week 2"}};
    EXPECT_EQ(phone.loadAll("*/slot_1").texts, all);
    EXPECT_EQ(phone.open("old copy (1)/slot_1"), Status::Success);
    for (const char* name : {"", "../slot_1", "a/../../b", "/a/b"})
        EXPECT_EQ(phone.open(name), Status::InvalidName) << name;
    EXPECT_EQ(nameOf(Status::InvalidName), "InvalidName");
}

// Otherwise no run would repeat exactly.
TEST(SavedGames, TakeNoChanceWithTheFrameOfAnAnswerInSteppedTime) {
    TemporaryFolder folder;
    auto options = HostOptions::unattended(folder.path / "machine");
    options.configuration.cloudFolder = folder.path;
    Host host(std::move(options));
    bool isAnswered = false;
    const auto askCloud = [&](const std::string&) {
        engine::service<GamesService>().signIn([&](SignInStatus) { isAnswered = true; });
    };
    engine::service<WriteBehind>().write("slot_1", "week 1", askCloud);
    host.frame();
    EXPECT_TRUE(isAnswered);
}

// A drive may leave an empty folder behind, and hides what is put into it when it comes back.
TEST(SavedGames, WriteNothingWhereTheDriveWas) {
    TemporaryFolder folder;
    Machine phone(folder.path / "drive", "phone");
    EXPECT_FALSE(phone.service.isSignedIn());
    std::filesystem::create_directories(folder.path / "drive");
    Machine tablet(folder.path / "drive", "tablet");
    std::filesystem::rename(folder.path / "drive", folder.path / "unplugged");
    std::filesystem::create_directories(folder.path / "drive");
    EXPECT_EQ(tablet.save("tablet/slot_1", "week 1"), Status::StorageFailure);
    EXPECT_EQ(tablet.loadAll("*/slot_1").status, Status::StorageFailure);
    EXPECT_TRUE(std::filesystem::is_empty(folder.path / "drive"));
    EXPECT_FALSE(tablet.service.isSignedIn());

    std::filesystem::rename(folder.path / "unplugged", folder.path / "drive");
    EXPECT_EQ(tablet.loadAll("*/slot_1").status, Status::Success);
    EXPECT_EQ(tablet.save("tablet/slot_1", "week 1"), Status::Success);
    EXPECT_TRUE(tablet.service.isSignedIn());
    EXPECT_EQ(phone.loadAll("*/slot_1").texts.size(), 1u) << "the drive was away at the sign-in";
    EXPECT_TRUE(phone.service.isSignedIn());
}

TEST(SavedGames, BeginAnewInAFolderThatWasEmptied) {
    TemporaryFolder folder;
    Machine phone(folder.path, "phone");
    std::filesystem::remove_all(folder.path / "machines");
    EXPECT_TRUE(phone.loadAll("*/slot_1").texts.empty());
    EXPECT_EQ(phone.save("phone/slot_1", "week 1"), Status::Success);
    EXPECT_EQ(phone.load("phone/slot_1"), "week 1");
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
