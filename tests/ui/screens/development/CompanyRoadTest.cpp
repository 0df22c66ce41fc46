/*
 * Plays a running company through the simulated screen: hiring and firing, training, engine
 * building, contract and publishing work, marketing, the convention, laboratory projects and a
 * console. The fixture prepares a rich office, and its helpers turn menu captions and widget paths
 * into taps with the pauses they need. Many tests open a screen twice: first to leave it with the
 * back key and see that nothing was begun, then to go through with it. Money is read just before
 * the deciding tap and compared afterwards, while slower results are awaited with a time limit.
 */
#include <cmath>

#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "engine/world/WorldView.h"
#include "model/Notification.h"
#include "model/games/PlatformType.h"
#include "office/people/CharacterOverlay.h"
#include "office/people/SceneCharacterOverlay.h"
#include "play/BusyOffice.h"
#include "simulation/General.h"
#include "simulation/market/Sales.h"
#include "support/HostTest.h"

namespace Quorvane::KVT {
namespace {

// How a company is run, by taps alone: from a command in the office to what the company has of it.
struct CompanyRoadTest : HostTest {
    // The start has to be finished before the company is changed. With the default four people and
    // room for five, one desk is free, which is what the hiring test needs. Cash and research
    // points are plentiful, so that no command fails for want of them.
    explicit CompanyRoadTest(int level = 2, std::size_t staff = 4) : office(host, level, staff) {
        office.finishStart();
        company().cash = 1e8;
        company().researchPoints = 1000;
        company().maxStaff = 5;
    }

    Company& company() { return office.company(); }
    bool isIn(std::string_view state) {
        return GameController::Instance()->FsmSystem()->CurrentStateName() == state;
    }
    // Waits up to two seconds for the widget, so a caller may tap something that is still on its
    // way in. Anything slower needs its own untilSeen first.
    void tap(std::string_view path) {
        driver.untilSeen(path, 2);
        driver.tap(path);
        driver.wait(0.7);  // buttons rest after a choice
    }
    // Throws where an ASSERT would only leave this helper and let the test go on tapping at the
    // wrong screen.
    void tapText(const std::string& text) {
        engine::Object* label = driver.seekText(text);
        if (!label) throw engine::DriverError("nothing reads \"" + text + "\"");
        driver.tap(*label);
        driver.wait(0.7);
    }
    // Takes real screen pixels, while tapAt counts on a sheet of 1334 by 750. On a screen of 2668
    // by 1500, the pixel (1000, 60) becomes (500, 30).
    void tapPixel(engine::Vec2 pixel) {
        driver.tapAt(pixel * (engine::Vec2{1334, 750} / engine::interface().screen.size));
        driver.wait(1.5);
    }
    // Opens the office's own menu by tapping a fixed spot in the room and picks the entry by its
    // caption, so the entry must be on offer at that moment.
    void command(const std::string& caption) {
        driver.wait(0.6);
        tapPixel({1000, 60});
        tapText(caption);
        driver.wait(1);
    }
    // Does the same for one person's menu. The position is read after the pause and right before
    // the tap, because people may move about the office.
    void command(Character& member, const std::string& caption) {
        driver.wait(0.6);
        const auto* person = office.visuals->getCharacterOverlay(member, true)->sceneCharacterOverlay();
        tapPixel(engine::worldView().worldToPixel(person->object().worldPosition()));
        tapText(caption);
        driver.wait(1);
    }
    // The key must lead right back to the office with time running again. A screen that closed but
    // left the game paused would fail here.
    void leaveByBackKey() {
        driver.press(engine::Key::Back);
        driver.wait(0.7);
        EXPECT_TRUE(isIn("GameStateMain"));
        EXPECT_FALSE(office.manager->isGamePaused());
    }

    // Being a member of the derived fixture, it is built after HostTest and destroyed before it,
    // so the host outlives the office.
    BusyOffice office;
};

// The same road in an office of level 4 with seven people, for the tests that visit its other
// rooms.
struct LaboratoryTest : CompanyRoadTest {
    LaboratoryTest() : CompanyRoadTest(4, 7) {}
};

// Leaving the search screen must not leave a search behind. The second round pays for one, waits
// for the candidates and hires the first that is tapped.
TEST_F(CompanyRoadTest, SomebodyIsFoundHiredAndWorks) {
    tap("buttonFillPosition");
    leaveByBackKey();
    EXPECT_FALSE(office.manager->uiSettings.findStaffData);

    tap("buttonFillPosition");
    tapText("Game Demo");
    const double cash = company().cash;
    tap("PanelFindStaff/buttonConfirm");
    // The fee is taken at the confirmation, before any candidate has appeared: 100,000,000 becomes
    // 99,980,000.
    EXPECT_EQ(company().cash, cash - 20000);
    driver.untilSeen("PanelHireStaff", 20);
    tap("PanelHireStaff/item_001");
    tap("PanelHireStaff/buttonHire");
    // Stops the test if nobody was added, since back() would then be one of the old staff.
    ASSERT_EQ(company().staff.size(), 5u);
    Character& member = *company().staff.back();
    // Slots count from 0, so the four people from the start hold 0 to 3 and the newcomer gets 4.
    EXPECT_EQ(member.slot, 4);
    EXPECT_FALSE(office.manager->uiSettings.findStaffData);

    // Gives the office a game to work on, without which the new member would have nothing to do.
    office.developGame();
    driver.until(
        "the new member works", [&] { return member.state == CharacterState::Working; }, 60);
}

// Covers both ways to fire somebody: from the list, where the question is declined, and from the
// person's own menu, where it is answered with yes.
TEST_F(CompanyRoadTest, SomebodyIsFiredFromTheStaffList) {
    // A copy, because the same index belongs to somebody else after the firing: of the people 0,
    // 1, 2 and 3, the last moves up to 2.
    const std::string name = company().staff[2]->name;
    command("Staff List...");
    EXPECT_FALSE(driver.seek("PanelStaffList/item_000/buttonFire")) << "nobody fires the founder";
    tap("PanelStaffList/item_002/buttonFire");
    EXPECT_TRUE(driver.seekText("Are you sure you want to fire " + name + "?"));
    leaveByBackKey();
    EXPECT_EQ(company().staff.size(), 4u);

    command(*company().staff[2], "Fire...");
    tap("PanelFireEmployee/buttonYes");
    ASSERT_EQ(company().staff.size(), 3u);
    EXPECT_NE(company().staff[2]->name, name);
    EXPECT_TRUE(driver.seek("buttonFillPosition")) << "the desk is free again";
}

TEST_F(CompanyRoadTest, AMemberIsTrained) {
    Character& member = *company().staff[1];
    // Starts low, so that the gain from the training shows as a plain rise above 0.1.
    member.researchFactor = 0.1;
    command(member, "Train...");
    leaveByBackKey();
    EXPECT_FALSE(member.currentResearch);

    command(member, "Train...");
    tapText("Ask Better Questions");
    tap("PanelTraining/buttonConfirm");
    ASSERT_TRUE(member.currentResearch);
    driver.until(
        "the training is over", [&] { return !member.currentResearch; }, 120);
    // Has its own short wait, as the end of the training and the rise of the factor need not fall
    // into the same frame.
    driver.until(
        "it has helped", [&] { return member.researchFactor > 0.1; }, 5);
}

// Both items have to be researched beforehand: the first for the command itself, the second as the
// part to build in.
TEST_F(CompanyRoadTest, AnEngineIsBuiltForTheNextGame) {
    const Research& research = engine::service<Research>();
    company().researchCompleted = {research.CustomEngine, research.stereo};
    command("Create Custom Engine...");
    leaveByBackKey();

    command("Create Custom Engine...");
    tapText(research.stereo->name);
    tap("PanelCreateCustomEngine/inputName");
    driver.type("Kite");
    // Ends the typing before the confirmation is tapped.
    driver.press(engine::Key::Enter);
    const double cash = company().cash;
    tap("PanelCreateCustomEngine/buttonConfirm");
    EXPECT_EQ(company().cash, cash - research.stereo->getEngineCost());
    driver.until(
        "the engine is built", [&] { return !company().engines.empty(); }, 300);
    // The typed name and the single chosen part must both have come through to the finished
    // engine.
    EXPECT_EQ(company().engines.front()->name, "Kite");
    EXPECT_EQ(company().engines.front()->convertedParts, (std::vector{research.stereo}));
}

TEST_F(CompanyRoadTest, AJobIsDoneAndPaid) {
    company().flags.contractsEnabled = true;
    command("Find Contract Work...");
    leaveByBackKey();

    command("Find Contract Work...");
    tap("PanelContractWork/item_000");
    tap("PanelContractWork/buttonAccept");
    ASSERT_TRUE(office.manager->currentContract);
    // The payment is noted while the contract is still current, because the wait below ends after
    // it has been paid out.
    const double cash = company().cash, payment = office.manager->currentContract->payment;
    office.readUntil(
        "the job is paid", [&] { return company().cash != cash; }, 120);
    // The wait ends at the first change of the cash, whatever its cause. The exact sum shows that
    // this change was the payment and nothing else.
    EXPECT_EQ(company().cash, cash + payment);
}

TEST_F(CompanyRoadTest, APublisherOrdersAGame) {
    company().flags.publishersEnabled = true;
    // Topics and platform licences are handed out before the deal is opened, so that the ordered
    // game does not depend on what the company happened to own.
    company().topics = engine::service<Topics>().topics;
    company().licencedPlatforms = company().availablePlatforms;
    command("Find Publishing Deal...");
    tap("PanelContractWork/item_000");
    const double cash = company().cash;
    tap("PanelContractWork/buttonAccept");
    // Accepting leads straight on to the concept of the ordered game, without a stop in the
    // office.
    driver.untilSeen("PanelDevelopNewGame");
    EXPECT_GT(company().cash, cash) << "the up-front payment";
}

TEST_F(CompanyRoadTest, ACampaignMakesPeopleWaitForTheGame) {
    company().researchCompleted = {engine::service<Research>().Marketing};
    // A campaign needs a game in development, and the reference lets the test watch that game's
    // hype from here on.
    const Game& game = office.developGame();
    command("Marketing...");
    leaveByBackKey();
    EXPECT_EQ(game.hypePoints, 0);

    command("Marketing...");
    tap("PanelMarketing/item_002");
    const double cash = company().cash;
    tap("PanelMarketing/buttonTake");
    EXPECT_LT(company().cash, cash);
    // The money goes at once, but the hype only comes with time, so it is awaited instead of
    // checked.
    driver.until(
        "people wait for it", [&] { return game.hypePoints > 0; }, 10);
}

TEST_F(CompanyRoadTest, AStandAtTheConventionWinsFans) {
    // Makes a condition for readUntil. The path is captured by value because the returned function
    // outlives this call.
    const auto seen = [this](const char* path) {
        return [this, path] { return driver.seek(path) != nullptr; };
    };
    // A year has 48 weeks, so this is week 7 * 48 + 15 = 351, fifteen weeks after seven full
    // years.
    company().currentWeek = 7 * 48 + 15;  // the eighth year's convention is announced next week
    // Clock and week have to agree, so the time is derived from the week that was just set.
    office.manager->gameTime = company().currentWeek * GameManager::millisecondsPerWeek;
    company().fans = 100000;
    office.readUntil("the booths are on offer", seen("PanelGameConventionBooth"), 120);
    driver.wait(1);
    tap("PanelGameConventionBooth/item_001");
    const double cash = company().cash;
    tap("PanelGameConventionBooth/buttonTake");
    // Cards and booths both count from 0, so item_001 is booths[1].
    EXPECT_EQ(company().conferenceStandFactor, company().booths[1].standFactor);
    EXPECT_EQ(company().cash, cash - company().booths[1].cost);

    office.readUntil("the convention opens", seen("PanelGameConvention"), 200);
    EXPECT_TRUE(office.manager->isGamePaused());
    // The panel may be there well before its button, and tap alone would give up after two
    // seconds.
    driver.untilSeen("PanelGameConvention/buttonConfirm");
    tap("PanelGameConvention/buttonConfirm");
    EXPECT_FALSE(office.manager->isGamePaused());
    office.readUntil(
        "the fans have come", [this] { return company().fans > 100000; }, 20);
}

TEST_F(LaboratoryTest, AProjectIsFinished) {
    // The laboratory command is only asked for after the view has moved to that room.
    office.visit(2);
    const Research& research = engine::service<Research>();
    command("Start Project...");
    leaveByBackKey();
    EXPECT_FALSE(office.manager->currentRnDProject);

    command("Start Project...");
    tapText(research.hardware->name);
    tap("PanelProject/buttonTake");
    const auto project = office.manager->currentRnDProject;
    ASSERT_TRUE(project);
    EXPECT_EQ(project->id, research.hardware->id);
    // The points must first go down through the crew's own work. Only then is the rest cut short.
    office.readUntil(
        "the crew works on it", [&] { return project->remainingPoints < project->startPoints; }, 60);
    // Leaves a single point, so the long middle is skipped while the last step and the finish
    // still run as usual.
    project->remainingPoints = 1;
    office.readUntil(
        "the project is finished", [&] { return !office.manager->currentRnDProject; }, 60);
    EXPECT_TRUE(company().flags.customHardwareResearched);
}

TEST_F(LaboratoryTest, TheCompanysOwnConsoleIsBuiltAndSold) {
    const Research& research = engine::service<Research>();
    // The two graphics versions let the test swap one for the other, and the sound adds a feature
    // beside them.
    company().researchCompleted = {research.CustomEngine, research.ThreeDGraphicsV2,
                                   research.ThreeDGraphicsV3, research.surround};
    office.visit(0);
    command("Develop Console...");
    leaveByBackKey();
    EXPECT_FALSE(office.manager->currentHwProject);

    command("Develop Console...");
    tap("PanelConsole/inputConsoleName");
    driver.type("Kitebox");
    driver.press(engine::Key::Enter);
    tap("PanelConsole/pageMain/item_001");
    tap("PanelConsole/buttonNext");
    // On the second page the back key only turns back a page. Had it closed the screen, the next
    // button would be gone.
    driver.press(engine::Key::Back);
    EXPECT_TRUE(driver.seek("PanelConsole/buttonNext")) << "back to the body";
    tap("PanelConsole/buttonNext");
    tapText(research.surround->name);
    tapText(research.ThreeDGraphicsV3->name);  // in place of the first, which is chosen already
    const double cash = company().cash;
    tap("PanelConsole/buttonConfirm");
    const auto project = office.manager->currentHwProject;
    ASSERT_TRUE(project);
    // The exact price depends on the choices, so only the least that must be gone is checked: 11
    // million.
    EXPECT_LE(company().cash, cash - 11e6);
    // The features stand in the order of the taps, and the graphics that were chosen beforehand
    // are no longer among them.
    EXPECT_EQ(project->features, (std::vector{research.surround->id, research.ThreeDGraphicsV3->id}));
    office.readUntil(
        "the crew works on it", [&] { return project->remainingPoints < project->startPoints; }, 60);
    project->remainingPoints = 1;
    office.readUntil(
        "the console is finished", [&] { return !office.manager->currentHwProject; }, 20);
    // The finished console joins the licensed platforms at the end. The check of isCustom makes
    // sure that the last entry really is the new one.
    const auto console = company().licencedPlatforms.back();
    ASSERT_TRUE(console->isCustom);
    EXPECT_EQ(console->name, "Kitebox");
    office.readUntil(
        "people buy it", [&] { return console->unitsSold > 0; }, 60);
}

}  // namespace
}  // namespace Quorvane::KVT
