#include <algorithm>
#include <array>
#include <numeric>

#include "app/Sound.h"
#include "engine/audio/Audio.h"
#include "engine/core/RectTransform.h"
#include "engine/data/Json.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Layout.h"
#include "events/Media.h"
#include "model/Draft.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "ui/screens/main/messages/MessageSamples.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/WidgetSideNotification.h"
#include "ui/screens/main/office/PanelMain.h"

namespace Quorvane::KVT {
namespace {

struct MessagesTest : HostTest {
    MessagesTest() {
        office.finishStart();
        driver.wait(1);
        side->Clear();
    }

    // Its action shows whether it has counted as read.
    std::shared_ptr<Notification> spawnGift(const std::string& header) {
        const auto message = write({.header = header, .text = "For you."});
        message->adjustCash(1e9, "");
        side->Spawn(message);
        return message;
    }
    int giftsReceived() const { return int(office.company().cash / 1e9); }

    WidgetSideNotification* entryOf(const std::string& header) const {
        for (auto* entry : side->object().all<WidgetSideNotification>())
            if (entry->IsEnabled() && !entry->object().isDestroyed() && entry->notification->header == header)
                return entry;
        return nullptr;
    }
    bool isInSlot(const std::string& header, std::size_t slot) const {
        const engine::Vec2 place = side->layoutStack->object().children()[slot]->worldPosition();
        return entryOf(header) && (entryOf(header)->Position() - place).length() < 1;
    }
    SaveDataSideNotification restedFor(std::initializer_list<std::pair<const char*, double>> entries) const {
        SaveDataSideNotification saved;
        for (const auto& [header, seconds] : entries)
            saved.spawnedNotifications.push_back(
                {write({.header = header}), office.manager->gameTime - seconds * 1000});
        return saved;
    }

    BusyOffice office{host, 1};
    engine::Inject<PanelNotifications> dialog;
    engine::Inject<PanelSideNotifications> side;
};

TEST_F(MessagesTest, AnUnreadMessageBlinksThenExpiresAndCountsAsRead) {
    spawnGift("gift");
    driver.wait(25);
    EXPECT_FALSE(entryOf("gift")->IsBlinking());
    driver.wait(5);
    EXPECT_TRUE(entryOf("gift")->IsBlinking());
    EXPECT_EQ(giftsReceived(), 0);
    driver.wait(2);
    EXPECT_EQ(entryOf("gift"), nullptr);
    EXPECT_EQ(giftsReceived(), 1);
}

TEST_F(MessagesTest, APressOnALeavingMessageDoesNotReachTheOffice) {
    side->Load(restedFor({{"late", 29.8}}));
    driver.wait(0.25);
    ASSERT_LT(entryOf("late")->canvasGroup->alpha, 1) << "on its way out";
    auto& office = engine::service<PanelMain>();
    driver.tap("WidgetSideNotification/button");
    EXPECT_FALSE(office.isMenuOpen());
    office.OnClick({667, 375});
    ASSERT_TRUE(office.isMenuOpen());
    driver.wait(1);
    EXPECT_FALSE(driver.seek("WidgetSideNotification")) << "under the menu, too";
    office.CloseContextMenuIfOpen();

    side->Load(restedFor({{"late", 29.8}}));
    const auto tapItsPlaceAfter = [&](double seconds) {
        driver.wait(seconds);
        driver.tapAt(side->layoutStack->object().children()[0]->worldPosition() + engine::Vec2{25, 0});
        return office.isMenuOpen();
    };
    EXPECT_FALSE(tapItsPlaceAfter(0.35));
    EXPECT_FALSE(tapItsPlaceAfter(0.3)) << "just after it has left";
    EXPECT_TRUE(tapItsPlaceAfter(0.6));
}

TEST_F(MessagesTest, AMessageReachesItsPlaceWhileAMenuIsOpen) {
    spawnGift("gift");
    driver.wait(0.6);
    EXPECT_FALSE(isInSlot("gift", 0));
    engine::service<PanelMain>().OnClick({667, 375});
    driver.wait(1);
    EXPECT_TRUE(isInSlot("gift", 0));
}

TEST_F(MessagesTest, AMessageOnItsWayWaitsWhileAScreenHidesIt) {
    spawnGift("gift");
    driver.wait(0.6);
    GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
    driver.wait(2);
    EXPECT_FALSE(entryOf("gift")->FadeInFinished());
    GameController::Instance()->ChangeStateNoFade("GameStateMain");
    driver.wait(1);
    EXPECT_TRUE(isInSlot("gift", 0));
}

TEST_F(MessagesTest, AMessageLeavesAlsoWhileAScreenHidesIt) {
    side->Load(restedFor({{"late", 29.8}}));
    driver.wait(0.25);
    GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
    driver.wait(1);
    EXPECT_EQ(entryOf("late"), nullptr);
}

TEST_F(MessagesTest, AMessageThatHasJustGrownDoesNotOpenOverAnotherCompany) {
    const auto grow = [&] {
        side->Spawn(write({.header = "Hello"}));
        driver.wait(3);
        driver.tap("WidgetSideNotification/button");
    };
    grow();
    int frames = 0;
    for (; !dialog->IsNotificationVisible(); ++frames) driver.frames(1);
    dialog->SetIsNotificationVisible(false);
    driver.wait(1);
    grow();
    driver.frames(frames - 1);
    side->Clear();
    driver.frames(3);
    EXPECT_FALSE(dialog->IsNotificationVisible());
}

TEST_F(MessagesTest, ThePreviewOpensItsMessageToo) {
    const auto message = write({.header = "news"});
    message->previewTextLocaKey = "News";
    side->Spawn(message);
    driver.wait(2);
    driver.tap("WidgetSideNotification/textPreview");
    driver.wait(1);
    EXPECT_TRUE(dialog->IsNotificationVisible());
}

TEST_F(MessagesTest, AMessageBringsItsOwnSound) {
    auto& audio = engine::service<engine::Audio>();
    engine::service<Sound>().SetIsBackgroundMusicMuted(true);
    const auto energyOf = [&](const char* sound) {
        const auto message = write({.header = "news"});
        message->sound = sound;
        std::vector<float> samples;
        audio.record(&samples);
        side->Spawn(message);
        driver.wait(4);
        audio.record(nullptr);
        return std::inner_product(samples.begin(), samples.end(), samples.begin(), 0.);
    };
    const double bell = energyOf("");
    EXPECT_GT(bell, 0);
    EXPECT_GT(energyOf("research"), 1.3 * bell);
}

TEST_F(MessagesTest, TheSeventhMessagePushesOutTheOldest) {
    for (int i = 0; i < 7; ++i) spawnGift(std::to_string(i));
    driver.wait(4);
    EXPECT_EQ(giftsReceived(), 1);
    EXPECT_EQ(entryOf("0"), nullptr);
    for (std::size_t i = 1; i < 7; ++i) EXPECT_TRUE(isInSlot(std::to_string(i), i - 1)) << i;
}

TEST_F(MessagesTest, MessagesThatExpireInOneFrameLeaveNoGap) {
    side->Load(restedFor({{"first", 29}, {"second", 29}, {"third", 20}}));
    driver.wait(4);
    EXPECT_TRUE(isInSlot("third", 0));
    driver.wait(7);
    EXPECT_EQ(entryOf("third"), nullptr) << "its time went on where the save left it";
}

TEST_F(MessagesTest, ALoadedMessageFollowsItsSlotWhenTheLayoutChanges) {
    side->Load(restedFor({{"waiting", 0}}));
    side->layoutStack->object().rect()->anchoredPosition.y -= 200;
    driver.frames(3);
    EXPECT_TRUE(isInSlot("waiting", 0));
}

TEST_F(MessagesTest, APictureThatIsNoPlatformIsNotReportedAsMissing) {
    reports.clear();
    side->Spawn(write({.header = "thanks", .image = "./images/corvalen.png"}));
    driver.wait(1);
    EXPECT_TRUE(entryOf("thanks")->imageIcon->object().isActive());
    for (const std::string& report : reports)
        EXPECT_EQ(report.find("Failed to find"), std::string::npos) << report;
}

TEST_F(MessagesTest, AMessageGrowsIntoTheCardOfItsDialog) {
    const auto boxOf = [](const engine::Object& card) {
        const engine::Rect box = card.rect()->box();
        return std::array{card.toWorld(box.position()), card.toWorld({box.right(), box.top()})};
    };
    side->Spawn(write({.header = "Hello", .text = "This one\nhas\nseveral\nlines."}));
    driver.wait(3);
    driver.tap("WidgetSideNotification/button");
    std::array<engine::Vec2, 2> grown;
    while (!dialog->IsNotificationVisible()) {
        grown = boxOf(side->notificationBackground->object());
        driver.frames(1);
    }
    const auto card = boxOf(dialog->card->object());
    for (int corner : {0, 1}) EXPECT_LT((grown[corner] - card[corner]).length(), 12) << corner;
}

TEST_F(MessagesTest, AMessageThatOpensAPageShowsNoCard) {
    side->Spawn(write({.header = std::string(Notification::tagGameConferenceAnimation), .buttons = {"100"}}));
    driver.wait(3);
    driver.tap("WidgetSideNotification/button");
    while (!driver.seek("PanelGameConvention")) {
        ASSERT_FALSE(side->notificationBackground->object().isActive());
        driver.frames(1);
    }
}

TEST_F(MessagesTest, ALongLetterStaysBelowTheStatusBarAndScrollsWithItsTyping) {
    std::string text = "This is no list of names, since its first paragraph takes more than one line: ";
    for (int i = 0; i < 8; ++i) text += "blah blah ";
    for (int i = 0; i < 40; ++i) text += "\nA line";
    dialog->ShowGenericNotification(write({.header = "List", .text = text}), [](int) {});
    EXPECT_FLOAT_EQ(dialog->textView->normalizedPosition().y, 1);
    driver.untilSeen("PanelNotifications/buttonOnly");
    EXPECT_LT(dialog->textView->normalizedPosition().y, 0.05);
    const engine::Object& card = dialog->card->object();
    const engine::Object& pill = driver.find("PanelStats/pillCash");
    EXPECT_LT(card.toWorld({0, card.rect()->box().top()}).y, pill.toWorld({0, pill.rect()->box().y}).y);
    EXPECT_GT(card.toWorld({0, card.rect()->box().y}).y, 0);
}

TEST_F(MessagesTest, APageBeginsWithItsFirstWord) {
    const auto pages = Notification::split(write({.header = "News", .text = "First.{n} Then.\n"}));
    dialog->ShowGenericNotification(pages.back(), [](int) {});
    driver.untilSeen("PanelNotifications/buttonOnly");
    EXPECT_TRUE(driver.seekText("Then."));
}

TEST_F(MessagesTest, TheButtonOfALetterStaysInPlaceUntilThereIsAChoice) {
    const auto pages = Notification::split(
        write({.header = "Letter",
               .text = "Hello!{n}This page is long.\nIt has lines.\nAnd more.\nAnd more.\nAnd more.{n}Bye."
                       "{n}Do you like it?",
               .options = {"Yes", "No"}}));
    std::vector<engine::Vec2> places;
    std::vector<float> middles;  // of the texts
    for (const auto& page : pages) {
        dialog->ShowGenericNotification(page, [](int) {});
        driver.wait(4);
        if (!dialog->buttonOnly->IsEnabled()) continue;
        places.push_back(dialog->buttonOnly->object().worldPosition());
        const engine::Object& text = dialog->textView->object();
        middles.push_back(std::round(text.toWorld(text.rect()->box().center()).y));
    }
    EXPECT_EQ(places, std::vector(3, places.at(0)));
    EXPECT_EQ(middles, std::vector(3, middles.at(0)));
}

// Which page is the longest depends on the width: the first beside the button, the second above it.
TEST_F(MessagesTest, EveryPageOfALetterFitsItsCard) {
    engine::service<Media>().createLevel4Notifications();
    const auto& queue = office.company().notifications;
    const auto proposal = std::ranges::find_if(
        queue, [](const auto& message) { return message->text.starts_with("Wow, this new office"); });
    ASSERT_NE(proposal, queue.end());
    for (const auto& page : Notification::split(*proposal)) {
        dialog->ShowGenericNotification(page, [](int) {});
        driver.frames(3);
        EXPECT_LT(dialog->textView->contentSize().y, dialog->textView->viewSize().y + 1) << page->text;
    }
}

TEST_F(MessagesTest, EnterAnswersALetterButNoQuestion) {
    std::vector<int> answers;
    const auto show = [&](std::vector<std::string> options) {
        dialog->ShowGenericNotification(
            write({.header = "Letter", .text = "A short text.", .options = std::move(options)}),
            [&](int option) { answers.push_back(option); });
        driver.frames(3);
        driver.press(engine::Key::Enter);
        driver.wait(2);
    };
    show({});
    EXPECT_TRUE(dialog->IsNotificationVisible() && answers.empty()) << "the first one ends the typing";
    driver.press(engine::Key::Enter);
    EXPECT_EQ(answers, std::vector{0});
    show({"Yes", "No"});
    driver.press(engine::Key::Enter);
    EXPECT_EQ(answers.size(), 1u);
}

// One of them lies where the button that hurries the typing was until now.
TEST_F(MessagesTest, APressJustAsTheAnswersComeChoosesNone) {
    std::vector<int> answers;
    dialog->ShowGenericNotification(write({.header = "Letter", .text = "A text.", .options = {"Yes", "No"}}),
                                    [&](int option) { answers.push_back(option); });
    driver.untilSeen("layoutButtons/KVTButtonContainer");
    const engine::Object& answer = driver.find("layoutButtons/KVTButtonContainer");
    driver.tapAt(answer.worldPosition() / (engine::interface().screen.size / engine::Vec2{1334, 750}));
    driver.wait(0.5);
    EXPECT_TRUE(answers.empty());
    driver.tap("layoutButtons/KVTButtonContainer");
    EXPECT_EQ(answers.size(), 1u);
    driver.wait(1);

    for (const auto key : {engine::Key::Enter, engine::Key::Back}) {
        dialog->ShowGenericNotification(write({.header = "Letter", .text = "A text."}), [](int) {});
        driver.untilSeen("PanelNotifications/buttonOnly");
        for (int press = 0; press < 2; ++press) {  // for the typing, too
            driver.press(key);
            driver.wait(0.1);
        }
        EXPECT_TRUE(dialog->IsNotificationVisible());
        driver.wait(0.4);
        driver.press(key);
        driver.wait(0.5);
        EXPECT_FALSE(dialog->IsNotificationVisible());
    }
}

TEST_F(MessagesTest, DevelopersBrowseAllStoriesAndEventsWithoutChangingTheCompany) {
    const std::string before = engine::toJson(office.company().save());
    const auto pages = MessageSamples::CollectPages();
    EXPECT_EQ(engine::toJson(office.company().save()), before);
    EXPECT_TRUE(std::ranges::any_of(pages, [](const auto& page) { return page->sourceId == "patentTroll"; }));

    GameController::Instance()->isDebugUIEnabled = true;
    for (const char* button : {"Message Samples", "last (-1)"}) {
        driver.frames(3);
        driver.tap(*driver.seekText(button));
    }
    driver.frames(3);
    EXPECT_NE(driver.seekText(pages.back()->header), nullptr) << "it wraps around";
}

}  // namespace
}  // namespace Quorvane::KVT
