#include "engine/services/Settings.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/core/Log.h"
#include "engine/services/Configuration.h"
#include "play/TemporaryFolder.h"

namespace engine {
namespace {

TEST(Settings, RememberTextsAndNumbers) {
    TemporaryFolder folder;
    Files files(folder.path);
    std::string machine;
    {
        Settings settings(files);
        EXPECT_EQ(settings.number("declined"), std::nullopt);
        settings.setNumber("declined", 1);
        settings.setText("language", "de");
        settings.setNumber("gone", 2);
        settings.remove("gone");
        machine = settings.machineId();
    }
    const Settings again(files);
    EXPECT_EQ(again.number("declined"), 1);
    EXPECT_EQ(again.text("declined"), std::nullopt);
    EXPECT_EQ(again.text("language"), "de");
    EXPECT_EQ(again.number("gone"), std::nullopt);
    EXPECT_EQ(Settings(files).machineId(), machine);
}

TEST(Settings, SaveAWhileAfterAChange) {
    TemporaryFolder folder;
    Files files(folder.path);
    Settings settings(files);
    settings.update(100);
    settings.setNumber("a", 1);
    settings.update(101);
    EXPECT_FALSE(files.exists("settings.json"));
    settings.update(106);
    EXPECT_EQ(Settings(files).number("a"), 1);
}

TEST(Settings, StartAnewWhenTheirFileIsDamaged) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("settings.json", "{\"texts\":");
    std::string reported;
    const ReportCapture capture([&](Severity, const std::string& text) { reported += text; });
    Settings(files).setNumber("a", 1);
    EXPECT_NE(reported, "");
    EXPECT_EQ(Settings(files).number("a"), 1);
    EXPECT_EQ(files.read("damaged_settings.json"), "{\"texts\":") << "for whoever can repair it";
}

TEST(Configuration, TakesTheFileThenTheArguments) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write(
        "my.json",
        R"({"dpi": 160, "windowWidth": 800, "supportEmail": "help@example.org", "dataFolder": "~/games"})");
    std::vector<std::string> arguments{"--configuration=" + (folder.path / "my.json").string(), "--frames=3",
                                       "--windowWidth=900", "--cloudFolder=/tmp/a b"};
    const Configuration configuration = Configuration::load(arguments);
    EXPECT_EQ(configuration.dpi, 160);
    EXPECT_EQ(configuration.windowSizeOrDefault(), Vec2(900, 750));
    EXPECT_EQ(configuration.supportEmail, "help@example.org");
    EXPECT_EQ(configuration.cloudFolder, "/tmp/a b");
    EXPECT_EQ(configuration.dataFolder, std::string(std::getenv("HOME")) + "/games");
    EXPECT_EQ(arguments, std::vector<std::string>{"--frames=3"});
}

TEST(Configuration, NamesThePlaceOfAFault) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("bad.json", R"({"dpi": "many"})");
    const std::string bad = "--configuration=" + (folder.path / "bad.json").string();
    files.write("typo.json", R"({"dpi": 160, "cloudFodler": "sync"})");
    const std::string typo = "--configuration=" + (folder.path / "typo.json").string();
    const std::pair<std::string, const char*> cases[] = {{bad, "bad.json"},
                                                         {typo, "cloudFodler"},
                                                         {"--configuration=/no/file", "/no/file"},
                                                         {"--dpi=big", "--dpi"},
                                                         {"--windowWidth=-5", "windowWidth"},
                                                         {"--windowHeight=40000", "windowHeight"}};
    for (const auto& [argument, place] : cases) {
        std::vector<std::string> arguments{argument};
        try {
            Configuration::load(arguments);
            ADD_FAILURE() << argument;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find(place), std::string::npos) << error.what();
        }
    }
}

}  // namespace
}  // namespace engine
