#include "engine/services/Files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <system_error>

#include "engine/services/Assets.h"
#include "support/TemporaryFolder.h"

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

// A limit on file sizes stands in for a full disk.
TEST(Files, KeepsTheOldTextWhenThereIsNoRoom) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("save", "old");
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    const auto handler = signal(SIGXFSZ, SIG_IGN);
    const rlimit small{1000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    std::string message;
    try {
        files.write("save", std::string(5000, 'x'));
    } catch (const std::system_error& error) {
        message = error.what();
    }
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, handler);
    EXPECT_NE(message.find("save"), std::string::npos) << message;
    EXPECT_NE(message.find("File too large"), std::string::npos) << message;
    EXPECT_EQ(files.read("save"), "old");
    EXPECT_FALSE(std::filesystem::exists(folder.path / "save.unfinished"));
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
