#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Nudge.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTFilledImage.h"

namespace Quorvane::KVT {
namespace {

struct WidgetCharacterOverlayTest : HostTest {
    std::vector<std::string> risingSkills() const {
        std::vector<std::string> texts;
        for (const auto* stat : widget.object().all<WidgetTrainingStat>())
            if (stat->IsEnabled())
                texts.push_back(stat->textTrainingValue->text + " " + stat->textTrainingBonus->text);
        return texts;
    }

    BusyOffice office{host, 2};
    Character& member = *office.company().staff[1];
    WidgetCharacterOverlay& widget =
        *office.visuals->getCharacterOverlay(member, true)->widgetCharacterOverlay();
};

using Texts = std::vector<std::string>;

TEST_F(WidgetCharacterOverlayTest, SkillsRiseOneByOne) {
    widget.SpawnTrainingStat({"icon_design", 0.5, 0.506, 0.006});
    widget.SpawnTrainingStat({"icon_speed", 0.601, 0.611, 0.01});
    office.driver.frames(2);
    EXPECT_EQ(risingSkills(), (Texts{"250 +3"}));
    office.driver.wait(0.35);
    EXPECT_EQ(risingSkills(), (Texts{"250 +3", "300 +5"}));
    office.driver.wait(1);
    EXPECT_EQ(risingSkills(), (Texts{"253 +3", "306 +5"}));
    office.driver.wait(1);
    EXPECT_EQ(risingSkills(), Texts{});
    widget.SpawnTrainingStat({"icon_speed", 0.4, 0.5, 0.1});
    office.driver.frames(2);
    EXPECT_EQ(risingSkills(), (Texts{"200 +50"}));
    EXPECT_EQ(widget.object().all<WidgetTrainingStat>().size(), 2u);
}

TEST_F(WidgetCharacterOverlayTest, ASpeechBubbleGoesEvenIfTheStateChangesMeanwhile) {
    widget.saySomething("Completed", 2000);
    GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
    office.driver.wait(0.5);
    GameController::Instance()->ChangeStateNoFade("GameStateMain");
    office.driver.wait(0.5);
    EXPECT_TRUE(widget.speech->isActive());
    office.driver.wait(1.5);
    EXPECT_FALSE(widget.speech->isActive());
}

TEST_F(WidgetCharacterOverlayTest, SignsMoveOffCardsOrUnderThem) {
    member.maxBoostLevel = 1;
    widget.repositionBoostOverlay();
    const engine::Object& signs = widget.signs->object();
    office.driver.frames(2);
    const float width = signs.rect()->size.x;
    const auto movedBy = [&](float covered) {
        const engine::Vec2 place = widget.object().transform.position + signs.transform.position;
        widget.MakeWayFor({{place.x + width / 2 - covered, place.y - 250, 500, 500}}, 0);
        const float moved = signs.get<engine::Nudge>()->offset.x;
        widget.MakeWayFor({}, 0);
        return moved;
    };
    EXPECT_EQ(movedBy(-1), 0);
    EXPECT_FLOAT_EQ(movedBy(10), -16);
    EXPECT_FLOAT_EQ(movedBy(width - 10), 10) << "with its person, under the card";
    EXPECT_EQ(movedBy(width + 10), 0);
    const engine::Vec2 left =
        widget.object().transform.position + signs.transform.position - engine::Vec2{width / 2, 0};
    widget.MakeWayFor({{left.x - 490, left.y - 250, 500, 500}}, left.x);
    EXPECT_FLOAT_EQ(signs.get<engine::Nudge>()->offset.x, 16);
    widget.MakeWayFor({}, 0);
    widget.saySomething("Words", 1000);
    office.driver.frames(2);
    EXPECT_LT(movedBy(width), -width) << "words are to be read";
    EXPECT_EQ(movedBy(1000), 0) << "beyond the card, in another room";
}

TEST_F(WidgetCharacterOverlayTest, SignsMadeWhileTheOfficeIsHiddenStay) {
    engine::Object& hidden = widget.object().parent()->addChild("hidden");
    hidden.setActive(false);
    engine::scenes().make<WidgetCharacterOverlay>("WidgetCharacterOverlay", hidden).MakeWayFor({}, 0);
}

TEST_F(WidgetCharacterOverlayTest, BoostsWhoIsReady) {
    member.maxBoostLevel = 2;
    widget.repositionBoostOverlay();
    const struct {
        CharacterState state;
        int level;
        double recharged;
        bool isBoosted;
    } cases[] = {{CharacterState::Vacation, 1, 1, false},
                 {CharacterState::Idle, 0, 0.9, false},
                 {CharacterState::Idle, 1, 0, true}};
    for (const auto& c : cases) {
        member.state = c.state;
        member.boostLevel = c.level;
        member.boostRechargeProgress = c.recharged;
        office.driver.frames(1);
        widget.buttonBoost->DebugInvokeCallbacksManual();
        EXPECT_EQ(member.onFire, c.isBoosted) << c.level;
    }
}

TEST_F(WidgetCharacterOverlayTest, NewcomersSettleIn) {
    widget.SetIconState(CharacterIconState::NewlyHired);
    for (const auto& [efficiency, alpha] : {std::pair(0.4, 1.f), std::pair(0.75, 0.5f)}) {
        member.efficiency = efficiency;
        office.driver.frames(2);
        EXPECT_NEAR(widget.imageState->color.a, alpha, 0.01f);
    }
}

}  // namespace
}  // namespace Quorvane::KVT
