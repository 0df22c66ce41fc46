#include "engine/services/Files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <optional>
#include <system_error>
#include <thread>

#include "engine/core/Log.h"
#include "engine/services/Assets.h"
#include "engine/services/WriteBehind.h"
#include "play/FullDisk.h"
#include "play/TemporaryFolder.h"

namespace engine {
namespace {

using Names = std::vector<std::string>;

TEST(Files, KeepsTextsAndTellsMissingFromEmpty) {
    TemporaryFolder folder;
    Files files(folder.path / "new" / "folder");
    EXPECT_EQ(files.read("a.txt"), std::nullopt);
    files.write("a.txt", "");
    files.write("logs/b.txt", "\xEF\xBB\xBFone\n");
    files.append("logs/b.txt", "two\n");
    EXPECT_EQ(files.read("a.txt"), "");
    EXPECT_EQ(files.read("logs/b.txt"), "one\ntwo\n");
    EXPECT_EQ(files.read(files.folder() / "a.txt"), "");
    EXPECT_EQ(files.list("logs"), Names{"b.txt"});
    EXPECT_EQ(files.list("none"), Names{});
    files.remove("a.txt");
    EXPECT_FALSE(files.exists("a.txt"));
}

TEST(Files, PassesOverLinksThatLeadNowhere) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("a.txt", "text");
    std::filesystem::create_symlink("circle.txt", folder.path / "circle.txt");
    EXPECT_EQ(files.read("circle.txt"), std::nullopt);
    EXPECT_FALSE(files.exists("circle.txt"));
    EXPECT_EQ(files.list(), Names{"a.txt"});
}

TEST(FolderLock, KeepsASecondCopyOutUntilTheFirstHasEnded) {
    TemporaryFolder folder;
    {
        const FolderLock first(folder.path / "new");
        EXPECT_THROW(FolderLock(folder.path / "new"), std::runtime_error);
        EXPECT_NO_THROW(FolderLock(folder.path / "other"));
    }
    EXPECT_NO_THROW(FolderLock(folder.path / "new"));
}

TEST(FolderLock, WaitsOnlyForAProcessThatIsAboutToEnd) {
    TemporaryFolder folder;
    for (const bool isEnding : {false, true}) {
        std::optional<FolderLock> first(folder.path);
        if (isEnding) first->endsSoon();
        std::thread end([&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(150));
            first.reset();
        });
        const auto startNext = [&] { FolderLock next(folder.path, 60); };
        if (isEnding)
            EXPECT_NO_THROW(startNext());
        else
            EXPECT_THROW(startNext(), std::runtime_error);
        end.join();
    }
}

// The child replaces a file again and again until it is killed, wherever it happens to be.
TEST(Files, LeavesOldOrNewTextWhenKilled) {
    TemporaryFolder folder;
    Files files(folder.path);
    const std::string texts[] = {std::string(3'000'000, 'a'), std::string(2'000'000, 'b')};
    files.write("save", texts[0]);
    for (int round = 0; round < 15; ++round) {
        const pid_t child = fork();
        if (child == 0)
            for (int i = 1;; ++i) files.write("save", texts[i % 2]);
        usleep(3000 + 1700 * round);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        const std::optional<std::string> left = files.read("save");
        ASSERT_TRUE(left == texts[0] || left == texts[1]) << "round " << round;
    }
    EXPECT_EQ(files.list(), Names{"save"});
}

TEST(Files, KeepsTheOldTextWhenThereIsNoRoom) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("save", "old");
    std::string message;
    try {
        const FullDisk full;
        files.write("save", "new");
    } catch (const std::system_error& error) {
        message = error.what();
    }
    EXPECT_NE(message.find("save"), std::string::npos) << message;
    EXPECT_NE(message.find("File too large"), std::string::npos) << message;
    EXPECT_EQ(files.read("save"), "old");
    EXPECT_FALSE(std::filesystem::exists(folder.path / "save.unfinished"));
}

TEST(Files, SaveWhereALinkLeads) {
    TemporaryFolder folder;
    Files files(folder.path / "data");
    std::filesystem::create_directories(folder.path / "data");
    writeText(folder.path / "elsewhere", "old");
    std::filesystem::create_symlink("../elsewhere", folder.path / "data/save");
    files.write("save", "new");
    EXPECT_EQ(readText(folder.path / "elsewhere"), "new");
    WriteBehind(files.folder()).write("save", "newest");
    EXPECT_EQ(readText(folder.path / "elsewhere"), "newest");
    EXPECT_TRUE(std::filesystem::is_symlink(folder.path / "data/save"));
    EXPECT_EQ(files.list(), Names{"save"});
}

TEST(WriteBehind, TellsWhatTheDiskRefusedAndLetsNoOlderTextReplaceALaterOne) {
    TemporaryFolder folder;
    const ReportCapture silence([](auto, auto&) {});
    std::string answers;
    const auto note = [&](const std::string& problem) {
        answers += problem.empty() ? "stored " : "refused ";
    };
    {
        WriteBehind writes(folder.path);
        std::filesystem::create_directories(folder.path / "save/in the way");
        writes.write("save", "week 2", note);
        writes.finish();
        std::filesystem::remove_all(folder.path / "save");
        writes.write("save", "week 3", note);
        writes.finish();
        EXPECT_EQ(answers, "");
        writes.update();
        EXPECT_EQ(answers, "refused stored ");
    }
    WriteBehind(folder.path);
    EXPECT_EQ(readText(folder.path / "save"), "week 3");
}

// What a killed program leaves behind may be whole, or torn by a power cut.
TEST(WriteBehind, TakesUpWhatAFormerRunLeft) {
    TemporaryFolder folder;
    const Files files(folder.path);
    {
        WriteBehind writes(folder.path);
        for (int i = 0; i < 12; ++i) writes.write("save", std::to_string(i));
        writes.write("gone", "");
        writes.remove("gone");
    }
    EXPECT_EQ(files.read("save"), "11");
    EXPECT_EQ(files.list(), Names{"save"});

    writeText(folder.path / "save.00000001-04a2d3e3.unfinished", "");
    writeText(folder.path / "save.unfinished", "torn");
    ReportCapture silence([](auto, auto&) {});
    WriteBehind(folder.path);
    EXPECT_EQ(files.read("save"), "11");

    writeText(folder.path / "save.00000009-352441c2.unfinished", "abc");
    writeText(folder.path / "save.00000010-0cc4e161.unfinished", "def");
    WriteBehind(folder.path);
    EXPECT_EQ(files.read("save"), "def");
    EXPECT_TRUE(std::filesystem::directory_iterator(folder.path)->path().filename() == "save");
}

TEST(Assets, FindsWrittenFilesBeforeMadeOnes) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("assets/languages/german.json", "{}");
    files.write("assets/empty.txt", "");
    files.write("made/languages/german.json", "made");
    files.write("made/images/level1.png", "picture");
    const Assets assets({folder.path / "assets", folder.path / "made"});
    EXPECT_EQ(assets.text("languages/german"), "{}");
    EXPECT_EQ(assets.text("empty"), "");
    EXPECT_EQ(assets.text("languages"), std::nullopt);
    EXPECT_EQ(assets.find("images/level1"), folder.path / "made/images/level1.png");
}

}  // namespace
}  // namespace engine
