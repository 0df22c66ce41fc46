/*
 * Checks the text of log lines, with class and channel names, and the numbered log files. Lines
 * reach the tests through the report capture or are read back from a temporary folder.
 */
#include "common/logging/Logger.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/services/Files.h"
#include "play/TemporaryFolder.h"

namespace Quorvane::Common {
namespace {

struct LoggerTest : testing::Test {
    // The switch is static, so later tests would write files if it stayed on.
    ~LoggerTest() override { Logger::enableLogFile = false; }

    std::vector<std::string> lines;
    engine::ReportCapture capture{
        [this](engine::Severity, const std::string& text) { lines.push_back(text); }};
    Logger log{"Quorvane.KVT.GameManager"};
};

TEST_F(LoggerTest, NamesClassAndChannels) {
    log.Info("started");
    // Channels are bits: 3 is 1 + 2, channels 1 and 2, and 4104 is 8 + 4096, channels 4 and 13. A
    // bit without a name is printed as its number.
    log.Warn(Logger::Channel(3), "two");
    log.Error(Logger::Channel(4104), "far apart");
    log.Error(Logger::All, "all");
    log.Error(Logger::Channel(1 << 20), "unnamed");
    // Neither this call nor the next leaves a line.
    log.Fatal(Logger::None, "nowhere");
    log.Debug(Logger::Channel2, "masked");
    EXPECT_EQ(lines, (std::vector<std::string>{
                         "[Quorvane.KVT.GameManager](Channel2): started",
                         "[Quorvane.KVT.GameManager](Channel1, Channel2): two",
                         "[Quorvane.KVT.GameManager](Channel4, Channel13): far apart",
                         "[Quorvane.KVT.GameManager](All): all",
                         "[Quorvane.KVT.GameManager](1048576): unnamed",
                     }));
}

TEST_F(LoggerTest, KeepsFilesOfEarlierRunsAndGivesUpWhenItCannotWrite) {
    TemporaryFolder folder;
    engine::Engine engine;
    const auto files = std::make_shared<engine::Files>(folder.path);
    engine.services.instance("Files", files);
    files->write("log0.txt", "last run");
    files->write("log4.txt", "after a gap");
    // This silences the report but not the file, so lines stays empty below.
    log.IsErrorEnabled = false;
    Logger::enableLogFile = true;
    log.Error("first");
    log.Error("second");
    EXPECT_EQ(files->read("log0.txt"),
              "[Quorvane.KVT.GameManager](Channel2): first\n[Quorvane.KVT.GameManager](Channel2): second\n");
    // The first write moves older files up by one, log0 to log1 and log4 to log5, and the second
    // only appends.
    EXPECT_EQ(files->read("log1.txt"), "last run");
    EXPECT_EQ(files->read("log4.txt"), "after a gap");
    EXPECT_EQ(files->read("log5.txt"), "after a gap");
    EXPECT_TRUE(lines.empty());

    files->remove("log0.txt");
    // A folder of that name makes opening the file fail.
    std::filesystem::create_directory(folder.path / "log0.txt");
    log.Info("third");
    log.Info("fourth");
    // Two messages and a single notice between them: after the first failure the file is not tried
    // again.
    ASSERT_EQ(lines.size(), 3u);
    EXPECT_NE(lines[1].find("No more log file"), std::string::npos);
}

}  // namespace
}  // namespace Quorvane::Common
