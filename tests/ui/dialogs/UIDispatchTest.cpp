#include "content/platforms/Platforms.h"
#include "engine/services/Configuration.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/PlatformType.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"
#include "support/Fakes.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {
namespace {

struct UIDispatchTest : ApplicationTest {
    UIDispatchTest() {
        untilScenesStand();
        bind<IPanels>(panels);
        bind<Media>(media);
        bind<DecisionNotifications>(decisions);
        manager.company = std::make_shared<Company>("Acme");
    }
    template <class Service, class Fake>
    void bind(std::shared_ptr<Fake>& fake) {
        fake = std::make_shared<Fake>();
        engine::services().instance<Service>("fake", fake);
    }
    Company& company() { return *manager.company; }
    std::string active() {
        std::string headers;
        for (const auto& message : company().activeNotifications) headers += message->header + " ";
        return headers;
    }
    std::string waiting() {
        std::string texts;
        for (const auto& message : panels->side.delayedNotifications) texts += message->text + " ";
        return texts;
    }
    void tell(std::string_view header, std::string_view text = "text", std::string_view source = {}) {
        const auto message = std::make_shared<Notification>(header, text);
        message->sourceId = source;
        for (const auto& page : Notification::split(message)) company().activeNotifications.push_back(page);
    }

    std::shared_ptr<FakePanels> panels;
    std::shared_ptr<FakeMedia> media;
    std::shared_ptr<FakeDecisionNotifications> decisions;
    GameManager& manager = engine::service<GameManager>();
    UI& ui = engine::service<UI>();
};

TEST_F(UIDispatchTest, ThePlayersCommandsComeFirst) {
    tell("A");
    tell("{Research}");
    tell("C");
    tell("{GameDefinition}");
    ui.showNotifications({});
    EXPECT_EQ(active(), "{GameDefinition} {Research} A C ");
    EXPECT_EQ(panels->screen, "GameStateDevelopNewGame");
    EXPECT_EQ(waiting(), "");
}

TEST_F(UIDispatchTest, MessagesGatherAtTheSideWhileTheGameGoesOn) {
    tell("News", "one{n}more");
    tell("{Riddle}", "of a newer version");
    tell("News", "two");
    tell("{BoothPicker}", "booths");
    ui.showNotifications({});
    EXPECT_EQ(waiting(), "booths ");
    while (!company().activeNotifications.empty()) ui.showNotifications({});
    EXPECT_EQ(waiting(), "booths one two ");
    EXPECT_FALSE(panels->shown);
}

TEST_F(UIDispatchTest, PagesFollowOneAnother) {
    tell("News", "one{n}two{n}three");
    ui.showNotifications({});
    ui.showGenericNotification(panels->side.delayedNotifications.at(0), {});
    EXPECT_EQ(panels->shown->text, "one");
    panels->answer(0);
    EXPECT_EQ(panels->shown->text, "two");
    panels->answer(0);
    EXPECT_EQ(panels->shown->text, "three");
    panels->answer(0);
    EXPECT_FALSE(panels->shown);
    EXPECT_EQ(active(), "");
}

TEST_F(UIDispatchTest, LaterPagesNeverOpenOnTheirOwn) {
    const auto other = std::make_shared<Notification>("News", "other");
    ui.showGenericNotification(other, {});
    tell("Letter", "one{n}two{n}three");
    ui.showNotifications({});
    panels->answer(0);
    EXPECT_FALSE(panels->shown);
    EXPECT_EQ(waiting(), "one ");
    EXPECT_EQ(active(), "");
}

TEST_F(UIDispatchTest, APlatformReleaseIsToldOnce) {
    const Platforms& platforms = engine::service<Platforms>();
    driver.until("the content is loaded", [&] { return !platforms.allPlatforms().empty(); });
    tell("{PlatformReleaseNews}", platforms.allPlatforms().front()->id);
    ui.showNotifications({});
    ASSERT_TRUE(panels->shown);
    EXPECT_TRUE(panels->shown->text.starts_with("Today the new game platform"));
    panels->answer(0);
    EXPECT_EQ(active(), "");
}

TEST_F(UIDispatchTest, TheCallForSupportHoldsNothingUp) {
    tell("{SupportCorvalenGames}");
    ui.showNotifications({});
    EXPECT_EQ(active(), "");
}

TEST_F(UIDispatchTest, JournalistsDontWait) {
    tell("Planet GG", "What matters most?", "gameInterviewQ2");
    ui.showNotifications({});
    EXPECT_EQ(panels->shown->text, "What matters most?");
    EXPECT_EQ(waiting(), "");
}

TEST_F(UIDispatchTest, AnyFinalAnswerEndsTheRatingPrompt) {
    engine::service<engine::Configuration>().storePage = "https://store.example/ludmora";
    const auto ask = [&](int option, bool isAutoDismiss) {
        engine::service<SettingsGameplay>().setAppRatingEnabled(true);
        decisions->followUps.clear();
        decisions->rateAppStep1->complete({option, isAutoDismiss});
        return controller().CanShowAppRatingDialogue();
    };
    EXPECT_TRUE(ask(1, true));
    EXPECT_TRUE(decisions->followUps.empty());
    EXPECT_FALSE(ask(1, false));
    EXPECT_TRUE(ask(0, false)) << "the second step decides";
    ASSERT_EQ(decisions->followUps.at(0)->sourceId, "rateAppStep2");
    decisions->rateAppStep2->complete({0, false});
    EXPECT_EQ(decisions->followUps.back()->id, DecisionNotifications::idRateAppStepFinal);
    EXPECT_FALSE(controller().CanShowAppRatingDialogue());
}

TEST_F(UIDispatchTest, WhatFollowsAFollowUpHappensOnItsFirstClick) {
    int actions = 0;
    DecisionNotifications events;
    events.ShowChoiceFollowUpNotification(std::make_shared<Notification>("Thanks", "one{n}two"),
                                          [&] { ++actions; });
    panels->answer(0);
    EXPECT_EQ(actions, 1);
    EXPECT_EQ(panels->shown->text, "two");
    panels->answer(0);
    EXPECT_EQ(actions, 1);
}

}  // namespace
}  // namespace Quorvane::KVT
