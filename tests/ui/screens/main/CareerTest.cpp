/*
 * Covers the end of a career and a start with broken data. The first test places the company just
 * before its last week ends, lets time run into the summary and compares the score on the screen,
 * in the stored list and from its own sum. The second starts the application with an unreadable
 * file put in front of the real one and expects the message to stay.
 */
#include <fstream>

#include "engine/services/Assets.h"
#include "engine/ui/Label.h"
#include "play/GrownCompany.h"
#include "simulation/CareerSummary.h"
#include "support/HostTest.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"

namespace Quorvane::KVT {
namespace {

using CareerTest = HostTest;

// Reads the counter digit by digit from left to right: 0, 4 and 2 give 0, then 4, then 42. Leading
// zeros vanish, so the result can be compared with a plain number.
int shownOn(engine::Object& counter) {
    int number = 0;
    for (const auto* digit : counter.all<OldNumberDigit>())
        number = number * 10 + std::stoi(digit->back->TextComponent()->text);
    return number;
}

TEST_F(CareerTest, TheLastWeekLeadsToTheScoreAndTheGameGoesOn) {
    BusyOffice office(host, 4);
    office.finishStart();
    // Runs up to and including the last category, so that every kind of message opens by itself.
    for (int category = 0; category <= int(NotificationCategory::Others); ++category)
        engine::service<DataStore>().settings.SetIsAutoPopupNotification(NotificationCategory(category),
                                                                         true);
    // Set before the company is aged, so the length of the career is fixed by then.
    office.manager->flags.gameLengthModifier = 1;
    // Half a week before thirty years are full, with 48 weeks to a year. The date still says year
    // 30, and the next week begins year 31.
    const GrownCompany grown(office, 30 - 0.5 / 48);
    Company& company = office.company();
    ASSERT_EQ(company.getCurrentDate().year, 30);
    office.readUntil(
        "the summary", [&] { return driver.seek("PanelGameEnd") != nullptr; }, 300);
    EXPECT_EQ(company.getCurrentDate().year, 31);
    auto& store = engine::service<DataStore>();
    // The summary is open, but the score is not stored until its presentation has run.
    EXPECT_TRUE(store.getHighScoreList().empty());

    const auto items = engine::service<CareerSummary>().generateAnimationItems(company);
    // Adds up the same items that the screen presents, so the expected score does not rest on a
    // fixed number.
    double score = 0;
    for (const auto& item : items) score += item.value;
    driver.wait(1);
    driver.tapAt({1000, 300});  // speeds it up
    driver.untilSeen("PanelGameEnd/buttonConfirm", 5);
    driver.wait(2);
    ASSERT_EQ(store.getHighScoreList().size(), 1u);
    EXPECT_EQ(store.getHighScoreList()[0].name, "Copper Kite");
    EXPECT_DOUBLE_EQ(store.getHighScoreList()[0].score, score);
    // The counter shows whole numbers, so the fraction is cut off for this comparison only.
    EXPECT_EQ(shownOn(driver.find("PanelGameEnd/oldNumberDisplay")), int(score));
    for (const auto& item : items) EXPECT_TRUE(driver.seekText(item.caption)) << item.label;

    driver.tap("PanelGameEnd/buttonConfirm");
    driver.wait(0.7);
    EXPECT_FALSE(driver.seek("PanelGameEnd"));
    const double week = company.currentWeek;
    // More than two further weeks must pass, enough for a second summary to show up if the end
    // were announced again.
    office.readUntil(
        "time goes on", [&] { return company.currentWeek > week + 2; }, 120);
    EXPECT_FALSE(driver.seek("PanelGameEnd")) << "a career ends once";

    // Another company's career may end before the game is closed.
    GameController::Instance()->ChangeStateNoFade("GameStateGameEnd", UIModalEnterParams{});
    driver.wait(1);
    // The screen is filled a second time here. Rows left over from the first summary would make a
    // column longer than 8, and a hidden column has to be empty.
    for (const auto& column : driver.find("PanelGameEnd/layoutStats").children())
        EXPECT_EQ(column->children().size(), column->isActiveSelf() ? 8u : 0u);
}

TEST_F(CareerTest, ADamagedDataFileIsNamedAndNothingStarts) {
    const auto changed = folder.path / "changed";
    std::filesystem::create_directories(changed / "data");
    std::ofstream(changed / "data/research.json") << "{ not json";
    auto& assets = engine::service<engine::Assets>();
    auto folders = assets.folders();
    // Put in front of the other folders, so that this research.json is found before the real one.
    folders.insert(folders.begin(), changed);
    // The assets are replaced before the application starts, because that is when the data is
    // read.
    assets = engine::Assets(folders);

    StartApplication();
    driver.untilSeen("textBrokenData");
    EXPECT_TRUE(driver.find("textBrokenData").get<engine::Label>()->text.starts_with("research.json"));
    // Neither a tap nor a long wait may get past the message.
    driver.tapAt({667, 100});
    driver.wait(20);
    EXPECT_TRUE(driver.seek("textBrokenData"));
    EXPECT_FALSE(driver.seek("PanelPromptYesNo/goNotification")) << "the cloud is not to blame";
}

}  // namespace
}  // namespace Quorvane::KVT
