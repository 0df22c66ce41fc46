/*
 * Checks how a staff member's state changes with time, animations and training, using the player
 * and a hired worker from the company fixture. Nothing moves by itself: a test advances the
 * manager's game time and then ticks a member, which acts on the time since its last tick. A first
 * tick without a check behind it therefore only sets the starting point. Animation tests call
 * loopEnded and animationEnded themselves, in place of the overlay, and read what the member asked
 * for from the fake overlay's log.
 */
#include "model/staff/Character.h"

#include "common/extensions/RandomTools.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class CharacterTest : public CompanyFixture {
protected:
    // The clock moves first, so that the member finds the milliseconds elapsed when it ticks.
    // Other members get their turn at the same game time only if they are ticked separately.
    void tick(Character& member, double milliseconds) {
        manager->gameTime += milliseconds;
        member.tick();
    }
};

TEST(Character, ShortensItsName) {
    // The cut is made at the first space only: a second space stays in the rest, and a leading
    // space leaves an empty initial before the dot. The initial is a whole character and not a
    // byte, as the accented letter shows, and it is raised to upper case. An empty name gets a
    // default, while a single word and the Arabic name come back unchanged.
    const std::pair<const char*, const char*> cases[] = {{"", "J. Doe"},
                                                         {"Marisol", "Marisol"},
                                                         {"ada Wren Fenwick", "A. Wren Fenwick"},
                                                         {"Ada  Fenwick", "A.  Fenwick"},
                                                         {"\u00e9mile Zola", "\u00c9. Zola"},
                                                         {" Zola", ". Zola"},
                                                         {"عبد الله", "عبد الله"}};
    for (const auto& [name, shortened] : cases) EXPECT_EQ(Character::GetShortenedName(name), shortened);
}

TEST_F(CharacterTest, FacesItsDesk) {
    // Slot and level decide together. On level 3 the change from NW to SE falls between slots 5
    // and 6.
    const std::tuple<int, int, CharacterOrientation> cases[] = {{1, 2, CharacterOrientation::NW},
                                                                {3, 5, CharacterOrientation::NW},
                                                                {3, 6, CharacterOrientation::SE},
                                                                {2, 4, CharacterOrientation::SE}};
    for (const auto& [level, slot, orientation] : cases) {
        company().currentLevel = level;
        player().slot = slot;
        EXPECT_EQ(player().getOrientation(), orientation) << level << " " << slot;
    }
}

TEST_F(CharacterTest, OnlyStaffTireAndNeverWhollySo) {
    Character& member = hireWorker();
    manager->gameTime = 1;
    // Both get their starting time here, so the 9000 milliseconds below count in full for each of
    // them.
    for (Character* person : {&player(), &member}) person->tick();
    tick(player(), 9000);
    member.tick();
    EXPECT_EQ(player().efficiency, 1);
    EXPECT_DOUBLE_EQ(member.efficiency, 0.9);
    EXPECT_TRUE(member.flags.needsVacation);
    EXPECT_EQ(tutorial->shown.size(), 2u);
    // At a loss of 0.1 in 9 seconds this would take away more than 11, so the exact 0.001 is the
    // lower limit. Efficiency never reaches zero this way.
    tick(member, 1e6);
    EXPECT_EQ(member.efficiency, 0.001);
}

TEST_F(CharacterTest, ItsIconFollowsItsEfficiency) {
    using enum CharacterIconState;
    struct Case {
        CharacterIconState icon;
        double efficiency;
        CharacterIconState becomes;
    };
    // The limits differ by icon. Exhausted goes at 0.6 and comes at 0.45, whereas Vacation
    // outlasts 0.98 and is cleared just above 0.99. Research stays whatever the efficiency does
    // here.
    const Case cases[] = {{Exhausted, 0.6, None},     {Exhausted, 0.45, Exhausted}, {None, 0.45, Exhausted},
                          {Vacation, 0.45, Vacation}, {Vacation, 0.98, Vacation},   {Vacation, 0.9901, None},
                          {NewlyHired, 0.9901, None}, {Research, 0.9, Research}};
    for (const auto& [icon, efficiency, becomes] : cases) {
        overlayOf(player()).signs.icon = icon;
        // Starting from zero makes the adjustment equal to the efficiency that the case asks for.
        player().efficiency = 0;
        player().adjustEfficiency(efficiency);
        EXPECT_EQ(overlayOf(player()).signs.icon, becomes) << int(icon) << " " << efficiency;
    }
}

TEST_F(CharacterTest, ABoostBurnsLevelByLevel) {
    player().boostLevel = 3;
    player().boostRechargeProgress = 1;
    player().activateBoost();
    player().tick();
    std::string factors;
    // The factor is read before each tick, so the first entry belongs to the untouched boost. A
    // level lasts about 5 seconds, and the extra 10 milliseconds carry each tick over the edge.
    for (int i = 0; i < 4; ++i) {
        factors += std::to_string(player().getBoostFactor()).substr(0, 4) + " ";
        tick(player(), 5010);
    }
    EXPECT_EQ(factors, "2.00 1.75 1.50 1.25 ");
    EXPECT_FALSE(player().onFire);

    player().boostLevel = 2;
    // In 100 milliseconds a boost burns 100 / 5000 = 0.02 of a level. With only 0.018 left, the
    // missing 0.002 comes out of the next level: 2 becomes 1 and the progress 0.998.
    player().boostRechargeProgress = 0.018;
    player().activateBoost();
    tick(player(), 100);
    EXPECT_EQ(player().boostLevel, 1);
    EXPECT_DOUBLE_EQ(player().boostRechargeProgress, 0.998);
}

TEST_F(CharacterTest, RechargesSlowerWithoutWork) {
    player().maxBoostLevel = 2;
    player().tick();
    tick(player(), 50000);
    EXPECT_FALSE(player().boostLevel) << "without a boost training there is nothing to recharge";
    // A level of 0 differs from one that was never set: only from here on does time recharge
    // anything. Half a level in 45 seconds means 90 seconds for a whole one while idle.
    player().boostLevel = 0;
    tick(player(), 45000);
    EXPECT_EQ(player().boostRechargeProgress, 0.5);
    player().state = CharacterState::Working;
    for (int i = 0; i < 5; ++i) tick(player(), 45000);
    EXPECT_EQ(player().boostLevel, 2);
}

TEST_F(CharacterTest, AHolidayEndsRested) {
    Character& member = hireWorker();
    member.efficiency = 0.7;
    member.goOnVacation();
    member.currentAnimation = "sitBack";
    member.tick();
    tick(member, 20);
    EXPECT_EQ(member.flags.relaxGained, 0) << "at half the speed a step takes more than 20 milliseconds";
    int steps = 0;
    double alpha = 1;
    // Alpha is read before the tick, so after the loop it holds the last value from the holiday
    // itself and not the one after the return. The limit of 1000 steps ends the loop if the member
    // never comes back. Regaining 0.3 in about 300 steps makes 0.001 a step.
    for (; member.state == CharacterState::Vacation && steps < 1000; ++steps) {
        alpha = overlayOf(member).alpha;
        tick(member, 21);
    }
    EXPECT_EQ(member.efficiency, 1);
    EXPECT_NEAR(steps, 300, 2);
    EXPECT_EQ(alpha, 0.5) << "the chair is half empty";
}

TEST_F(CharacterTest, WorksWhileItsAnimationSaysSo) {
    FakeOverlay& overlay = overlayOf(player());
    player().startAnimations();
    player().loopEnded();
    EXPECT_EQ(manager->workEnds, 1);
    player().startWorking();
    // A request to work is not work yet. The member counts as working only once the sitBack
    // animation has reported its end.
    EXPECT_FALSE(player().isWorking());
    player().loopEnded();
    player().animationEnded("typing");  // another layer's end changes nothing
    player().animationEnded("sitBack");
    EXPECT_TRUE(player().isWorking());
    manager->mayChangeAnimation = false;
    player().loopEnded();
    player().endWorking();
    player().loopEnded();
    player().animationEnded("typing");
    EXPECT_EQ(overlay.calls, "sitBackLoop+ sitBack= sitBack= sitBack- typing+ typing= typing- sitBack+ ");
    EXPECT_EQ(manager->workEnds, 3);
}

TEST_F(CharacterTest, DrawsWhetherToThinkOrToSketch) {
    Common::RandomTools::SetSeed(1);
    manager->mayChangeAnimation = true;
    player().startWorking();
    overlayOf(player());
    std::map<std::string, int> next;
    for (int i = 0; i < 600; ++i) {
        player().currentAnimation = "typing";
        player().loopEnded();
        // Taking the wish out leaves the field empty for the next round, so a loop end that keeps
        // typing is counted under the empty name instead of repeating the previous wish.
        ++next[std::exchange(player().nextAnimation, {})];
    }
    // Of three equal wishes typing always comes true, thinking with 0.15 and the notepad with 0.5.
    EXPECT_NEAR(next[""], 600 / 1.65, 40);
    EXPECT_NEAR(next["thinking"], 600 * 0.15 / 1.65, 25);
    EXPECT_NEAR(next["drawNotepad"], 600 * 0.5 / 1.65, 40);
    EXPECT_GT(company().randomCalled, next["thinking"] + next["drawNotepad"]);
}

TEST_F(CharacterTest, LeavesForGood) {
    // A pointer, because the object is gone after fire and must not be touched again. What is
    // checked afterwards lives in the company: the player remains on the staff and the name stays
    // in use.
    Character* member = &hireWorker();
    member->fire();  // the list held the last reference
    EXPECT_EQ(company().staff.size(), 1u);
    EXPECT_EQ(company().flags.usedNames, std::vector<std::string>{"Worker"});
}

}  // namespace
}  // namespace Quorvane::KVT
