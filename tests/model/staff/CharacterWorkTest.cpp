/*
 * Runs the work routines of staff members against small work items, trainings, engines and
 * contracts, and compares the points they spawn and the random draws they take. The usual course
 * is to set the amounts on the general values, create a work item, tick once so that the member
 * takes its share, and then advance the time. Amounts are divided by skill and quality beforehand,
 * so that the share comes out as a round number. The number and order of draws matter as much as
 * the points, since a changed count shifts every later draw from the same seed.
 */
#include "content/training/Training.h"
#include "engine/core/Log.h"
#include "model/ResearchItem.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

// What each routine spawns and, as a loaded game repeats them, how many draws it takes.
class CharacterWorkTest : public CompanyFixture {
protected:
    CharacterWorkTest() {
        // The game has to exist before any work item. Clearing the workload keeps extra bugs and
        // their draws out of the counts, and the time of 1000 is the start that later expectations
        // build on.
        company().createNewGame();
        player().flags.workload = {};
        manager->gameTime = 1000;
    }
    void type(Character& member) { member.currentAnimation = "typing"; }
    void tick(Character& member, double milliseconds) {
        manager->gameTime += milliseconds;
        member.tick();
    }
    int drawsOf(const std::function<void()>& action) {
        const int before = company().randomCalled;
        action();
        return company().randomCalled - before;
    }
    Game& game() { return *company().currentGame; }
    // Hands over the log and empties it, so each call shows only what was spawned since the
    // previous one.
    std::string points(Character& member) { return std::exchange(overlayOf(member).points, {}); }
};

TEST_F(CharacterWorkTest, ALatecomerOwesWhatIsStillOpen) {
    general->d = 10 / 0.48;  // 10 points for the player's skill and quality
    type(player());
    workItem("Engine", 1000)->progress = 0.5;
    player().tick();
    EXPECT_DOUBLE_EQ(player().currentFeature->d, 10);
    // The item was half done when the player joined, so five of the ten points count as delivered
    // and only the rest is owed.
    EXPECT_EQ(player().currentFeature->currentD, 5);
    EXPECT_DOUBLE_EQ(player().dLeft, 5);
    EXPECT_EQ(player().state, CharacterState::Working);

    // After 590 of 1000 milliseconds 5.9 points are due, which is still no more than the five
    // already counted. At 610 the sixth is complete.
    tick(player(), 590);
    EXPECT_EQ(points(player()), "");
    tick(player(), 20);
    EXPECT_NE(points(player()), "") << "the sixth point is the first of its own";
}

TEST_F(CharacterWorkTest, StaffRoundAlmostAPointUp) {
    Character& member = hireWorker();  // quality 0.8
    // The share is 0.7 for the worker's skill of 0.5 and quality of 0.8, and it is rounded up to a
    // whole point. The player's share of the same size below stays 0.7.
    general->d = 0.7 / (0.5 * 0.8);
    workItem("Engine", 1000);
    member.tick();
    EXPECT_EQ(member.currentFeature->d, 1);
    general->d = 0.7 / (0.6 * 0.8);
    player().tick();
    EXPECT_DOUBLE_EQ(player().currentFeature->d, 0.7);
}

TEST_F(CharacterWorkTest, PointsAreSpawnedInOrderWithTheirDraws) {
    // This gives shares of two design points, one technology point and one research point.
    // Research is divided by the skill alone, without the quality of 0.8.
    general->d = 2 / 0.48, general->t = 1 / 0.48, general->r = 1 / 0.6;
    type(player());
    workItem("Engine", 1000);
    player().tick();
    company().seedRandom(1234);  // 0.19 0.50 0.62 0.82 0.44 0.79 0.78…
    // Two draws for each design and technology point, one for each research point.
    EXPECT_EQ(drawsOf([&] { tick(player(), 1001); }), 7);
    EXPECT_EQ(points(player()), "d0 d200 t180 r0 ");

    // With a workload each point that is no bug may bring one along.
    player().flags.workload = 0;
    // Without a share and back in the idle state, the player takes a new share of the same work at
    // the next tick, so the same amounts are spawned again.
    player().currentFeature = nullptr;
    player().state = CharacterState::Idle;
    player().tick();
    EXPECT_EQ(drawsOf([&] { tick(player(), 1001); }), 10);
}

TEST_F(CharacterWorkTest, LastPointsComeEvenFromWhoThinks) {
    general->d = 3 / 0.48;
    type(player());
    type(hireWorker());
    // Puts the worker's holiday out of reach, because the work advances in this test only as long
    // as somebody types.
    company().staff[1]->flags.nextVacation = 1e9;
    workItem("Engine", 1000);
    for (const auto& member : company().staff) member->tick();
    player().currentAnimation = "thinking";
    // Only the player is ticked. The time still counts for the work because the worker is typing,
    // but a thinking player spawns nothing before the end. Once the duration is over, the
    // outstanding points come out regardless of the animation.
    tick(player(), 900);
    EXPECT_EQ(points(player()), "");
    tick(player(), 200);
    EXPECT_EQ(game().freeBugCount, 0);
    EXPECT_EQ(player().currentFeature->progress, 1);
    EXPECT_NE(points(player()), "");
}

TEST_F(CharacterWorkTest, WhoThinksAloneHoldsTheWorkUp) {
    general->d = 3;
    workItem("Engine", 1000);
    player().tick();
    player().currentAnimation = "thinking";
    tick(player(), 400);
    // With nobody typing, the start moves along with the clock, from 1000 to 1400. The 400
    // milliseconds are thus not lost but postponed.
    EXPECT_EQ(player().currentFeature->startTime, 1400);
    EXPECT_EQ(player().currentFeature->progress, 0);
}

TEST_F(CharacterWorkTest, TooManyPeopleStandInTheWay) {
    const std::tuple<const char*, int, double> cases[] = {
        {"small", 2, 0.5}, {"medium", 6, 0.75}, {"large", 2, 1}};
    for (const auto& [size, people, factor] : cases) {
        // Keeps the player alone, so that each case fills the staff up to its own number.
        company().staff.resize(1);
        while (int(company().staff.size()) < people) hireWorker();
        game().gameSize = size;
        general->d = 100;
        workItem("Engine", 1000);
        for (const auto& member : company().staff) {
            member->state = CharacterState::Idle;
            member->currentFeature = nullptr;
            // Everyone is put back to the state before a first tick. Otherwise the share and the
            // time of the previous case would carry over into this one.
            member->lastUpdate = {};
            member->tick();
        }
        type(player());
        tick(player(), 100);
        const ResearchItem& share = *player().currentFeature;
        // A tenth of the duration has passed. Two people on a small game halve the result, so 0.1
        // * 0.5 leaves a twentieth of the share.
        EXPECT_DOUBLE_EQ(share.currentDf, share.d * 0.1 * factor) << size;
    }
}

TEST_F(CharacterWorkTest, BugsAreFixedAsFarAsTheyAreNotInFlight) {
    workItem("BugFixing", 1000);
    type(player());
    player().tick();
    game().bugs = 2;
    // Both bugs already have a point on its way, so nothing is left to fix. With one point in
    // flight further down, 2 - 1 leaves one bug to work on.
    manager->spawnedPoints = 2;
    tick(player(), 1000);
    EXPECT_EQ(points(player()).find("br"), std::string::npos);
    manager->spawnedPoints = 1;
    player().efficiency = 0.5;
    company().seedRandom(1234);
    tick(player(), 1000);
    EXPECT_EQ(points(player()).substr(0, 3), "br0");
}

TEST_F(CharacterWorkTest, BugFixingEndsWithoutBubbles) {
    workItem("BugFixing", 1000);
    type(player());
    player().tick();
    game().flags.finished = true;
    // The finished flag alone doesn't end the mission. A point still in flight holds it open until
    // the count is back at zero.
    manager->spawnedPoints = 1;
    tick(player(), 10);
    EXPECT_EQ(manager->missionsFinished, 0);
    manager->spawnedPoints = 0;
    tick(player(), 10);
    EXPECT_EQ(manager->missionsFinished, 1);
}

TEST_F(CharacterWorkTest, ResearchDependsOnEfficiencyByHalf) {
    player().currentResearch = std::make_shared<ResearchItem>();
    player().currentResearch->duration = 1000;
    player().state = CharacterState::Researching;
    type(player());
    player().tick();
    player().efficiency = 0.5;
    player().flags.nextVacation = 1e9;
    manager->gameTime += 100;
    player().tick();
    // A tenth of the duration has passed at efficiency 0.5. Half of the speed is fixed and half
    // follows efficiency, so 0.1 * (0.5 + 0.5 * 0.5) = 0.075.
    EXPECT_NEAR(manager->researchProgress, 0.075, 0.0001);
}

class TrainingRunTest : public CharacterWorkTest {
protected:
    TrainingRunTest() {
        // Takes the last training that has base points and a design share but no tick function of
        // its own. The object is the one the training content holds, so the changes to it also
        // apply when the member looks it up.
        for (const auto& item : get<Training>().getAllTrainings())
            if (!item->tick && item->basePoints > 0 && item->dF > 0) training = item;
        training->maxP = 1e6;
        run = std::make_shared<ResearchItem>();
        run->id = training->id;
        run->isTraining = true;
        run->duration = 100000;
        run->lastSpawnTick = 0;
        run->progress = 0.5;
        player().currentResearch = run;
        player().state = CharacterState::Researching;
        type(player());
        player().tick();
    }
    // Reseeding before each call gives every measurement the same random values, and resetting the
    // last spawn makes a new one due within the 10 milliseconds. Two results therefore differ only
    // by the deductions for repetition. Returns 0 if no gain for design was reported.
    double designGain() {
        company().seedRandom(1234);
        run->lastSpawnTick = 0;
        EXPECT_EQ(drawsOf([&] { tick(player(), 10); }), 5);
        for (const UpdateFactorType& gain : overlayOf(player()).gains)
            if (gain.t == "d") return gain.p;
        return 0;
    }
    std::shared_ptr<ResearchItem> training, run;
};

TEST_F(TrainingRunTest, RepetitionTeachesLess) {
    training->basePoints = 100000;
    const double full = designGain();  // with an empty game log there is nothing to hold against anyone
    player().finishTraining(training.get(), manager->gameTime);
    // One earlier run costs 0.2 and its being recent another 0.3, so half of the gain is left. The
    // second run adds only 0.1 more, which leaves 0.4.
    EXPECT_NEAR(designGain() / full, 1 - 0.2 - 0.3, 0.001);
    player().finishTraining(training.get(), manager->gameTime);
    EXPECT_NEAR(designGain() / full, 1 - 0.2 - 0.1 - 0.3, 0.001);
    manager->gameTime += 50000;
    // Without this the player's next tick would cover the whole 50 seconds instead of the 10
    // milliseconds that designGain intends.
    player().lastUpdate = manager->gameTime;
    EXPECT_NEAR(designGain() / full, 1, 0.001) << "after a while nobody remembers";

    company().gameLog.push_back(std::make_shared<Game>(company()));
    company().currentWeek = 23;
    EXPECT_NEAR(designGain() / full, 0.8, 0.001);
}

TEST_F(TrainingRunTest, GainsRaiseTheSkill) {
    overlayOf(player());
    player().applyTrainingUpdate({5, "d", 0});
    player().applyTrainingUpdate({5, "x", 0});
    // Five points raise the factor from 0.6 to 0.61. The unknown type after them changes nothing
    // and shows no sign, so a single stat is listed.
    EXPECT_DOUBLE_EQ(player().designFactor, 0.61);
    ASSERT_EQ(overlayOf(player()).signs.stats.size(), 1u);
    EXPECT_EQ(overlayOf(player()).signs.stats[0].icon, "icon_design");
}

TEST_F(CharacterWorkTest, EngineBubblesCountAtOnce) {
    manager->currentEngineDev = std::make_shared<EngineDevType>();
    manager->currentEngineDev->remainingPoints = 2;
    type(player());
    player().tick();
    // The time would yield four points but only two remain, so two are spawned. They are deducted
    // as they are spawned, without waiting for removeSpawnedPoint.
    tick(player(), 1500);  // worth four points
    EXPECT_EQ(points(player()), "e0 e0 ");
    EXPECT_EQ(manager->currentEngineDev->remainingPoints, 0);
    tick(player(), 1500);
    EXPECT_FALSE(player().working);
}

// Each side takes one draw per tick for as long as it has points to spawn. Design is used up after
// the long tick, which leaves one draw for technology. When that side is fully spawned too, the
// player stops working.
TEST_F(CharacterWorkTest, ContractsDrawForEachSideThatIsLeft) {
    const auto contract = manager->currentContract = std::make_shared<ProjectContract>();
    contract->isGenericContract = true;
    contract->requiredD = contract->remainingD = 1;
    contract->requiredT = contract->remainingT = 100;
    type(player());
    EXPECT_EQ(drawsOf([&] { player().tick(); }), 2) << "even before any time has passed";
    EXPECT_EQ(drawsOf([&] { tick(player(), 3000); }), 2);
    EXPECT_EQ(contract->spawnedD, 1);
    EXPECT_GT(contract->spawnedT, 1);
    EXPECT_EQ(drawsOf([&] { tick(player(), 10); }), 1);
    contract->spawnedT = 100;
    tick(player(), 10);
    EXPECT_FALSE(player().working);
}

TEST_F(CharacterWorkTest, BubblesAreKnownUntilTheyLand) {
    player().spawnPoints(2, "d", 50);
    // With both ids equal, removing by id must still take away just one of the two bubbles.
    player().spawnedPoints[1].id = player().spawnedPoints[0].id;
    player().removeSpawnedPoint(player().spawnedPoints[0].id);
    EXPECT_EQ(player().spawnedPoints.size(), 1u);
    points(player());
    // The remaining bubble is announced again to the overlay, now with a delay of 0.
    player().refreshPoints();
    EXPECT_EQ(points(player()), "d0 ");
    manager->gameTime += 5000;  // it may start late
    // Spawning doesn't sweep out the older bubble, although 5 seconds have passed since it was
    // created.
    player().spawnPoints(1, "r");
    ASSERT_EQ(player().spawnedPoints.size(), 2u);

    std::string report;
    engine::ReportCapture capture([&](engine::Severity, const std::string& text) { report = text; });
    // An id that isn't in the list removes nothing and is reported together with the bubbles still
    // known. The capture has to be alive before this call.
    player().removeSpawnedPoint(-1);
    EXPECT_NE(report.find("spawnedPoints.Count: 2\nspawnedPoints: SpawnedPoint(id: "), std::string::npos);
}

}  // namespace
}  // namespace Quorvane::KVT
