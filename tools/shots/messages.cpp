// The main screen and its messages: bars, command menus, the side stack, letters, the tutorial and
// achievements.
#include <algorithm>
#include <filesystem>

#include "Shots.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Achievements.h"
#include "content/research/Research.h"
#include "engine/ui/Interface.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/AchievementType.h"
#include "model/Draft.h"
#include "model/ResearchItem.h"
#include "model/games/EngineType.h"
#include "office/people/CharacterOverlay.h"
#include "office/stage/GameCamera.h"
#include "play/BusyOffice.h"
#include "ui/screens/main/messages/MessageSamples.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/screens/main/office/PanelStats.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

class Album {
public:
    Album(engine::Host& host, const Studio& studio) : office_(host, 3), folder_(studio.album("messages")) {
        const auto engine = std::make_shared<EngineType>();
        engine->name = "Kite Engine";
        company().engines = {engine, engine, engine};
        company().fans = 318'000;
        company().researchEnabled = company().flags.contractsEnabled = company().flags.publishersEnabled =
            true;
        company().flags.interviewSource = InterviewSource{"Gaming World", "Hattie Brambleworth", ""};
        studio.speak();
        office_.driver.wait(1);
        skipAchievements();
    }

    void drawMenus() {
        const engine::Vec2 screen = engine::interface().screen.size;
        drawMenu("company-commands", {screen.x * 0.82f, screen.y * 0.24f});
        const engine::Vec2 desk = engine::service<Stage>().GetTablePositionWorld(3, 2);
        for (float above = 0; above < 3; above += 0.25f) {
            const engine::Vec2 pixel =
                engine::service<GameCamera>().WorldToScreenPoint(desk + engine::Vec2{0, above}, 1);
            if (engine::service<Stage>().GetCharacterAtScreenPosition(pixel))
                return drawMenu("staff-commands", pixel);
        }
    }

    // Everything that the office can show at once.
    void drawBars() {
        Game& game = office_.developGame();
        company().gameLog.push_back(company().currentGame);
        projectBar_->startDevelopment();
        sideStack_->Clear();
        spawnSideMessages();
        office_.driver.wait(3);
        skipAchievements();
        company().flags.trends = TrendSettings{1e9, TrendType{"audience", "", "M", "mature"}};
        company().adjustCash(-5'120'000, localize("monthly costs", "heading"));
        company().adjustCash(84'300, game.title);
        company().adjustFans(1240);
        engine::service<PanelGameEvents>().updateHypePoints(38);
        look("bars", 0.9);
        company().cash = 5e6;
        office_.driver.wait(5);
        office_.driver.tap("widgetTrendTopic/buttonDescription");
        engine::service<PanelMain>().SetIsButtonFinishEnabled(true);
        look("finish", 1.5);
        engine::service<PanelMain>().SetIsButtonFinishEnabled(false);
        engine::service<GameCamera>().SetIsGameFinishPosition(false);
        sideStack_->Clear();
        office_.manager->pause(false);
    }

    void drawDecisions() {
        auto& events = engine::service<DecisionNotifications>();
        for (const char* id :
             {"moveToLevel2", "patentTroll", "industrialSpyTopic", "rateAppStep1", "endOfGameNative"})
            drawLetter(id, events.getEvent(id)->getNotification(company(), nullptr));
        drawLetter(
            "interview",
            events.getEvent("gameInterviewQ2")->getNotificationGame(company(), *company().currentGame));
    }

    void drawNews() {
        drawLetter("review", write({.header = localize("Game review"),
                                    .text = engine::service<Media>().createFirstGameStory(company()),
                                    .icon = NotificationIconType::GameReview}));
        std::string unlocked = localize("New research available:");
        for (const auto& item : engine::service<Research>().getAllItems())
            unlocked += "\n" + localize(item->name);
        drawLetter("much-research", write({.header = localize("New Research!"),
                                           .text = unlocked,
                                           .icon = NotificationIconType::Unlock}));
        const auto pages = MessageSamples::CollectPages();
        drawPage("platform",
                 *std::ranges::find_if(pages, [](const auto& page) { return !page->image.empty(); }));
        drawPage("longest", std::ranges::max(pages, {}, [](const auto& page) { return page->text.size(); }));
    }

    void drawOverlays() {
        auto& tutorial = engine::service<PanelTutorial>();
        const TutorialMessages& messages = engine::service<Tutorial>().m;
        drawNote("note-with-picture", messages.boosts, "./images/misc/boost.png");
        engine::service<PanelMain>().SetIsButtonFinishEnabled(true);
        drawNote("note-on-a-button", messages.finishingPhase, "");
        engine::service<PanelMain>().SetIsButtonFinishEnabled(false);
        tutorial.ShowSample();
        office_.driver.wait(0.3);
        office_.driver.tapAt({667, 375});
        const auto& all = engine::service<Achievements>().AllAchievements();
        const auto& wordiest = *std::ranges::max_element(all, {}, [](const auto& achievement) {
            return localize(achievement->description, "achievement").size();
        });
        engine::service<PanelAchievements>().ShowAchievements({wordiest.get()});
        look("note-and-achievement", 2);
        GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
        look("note-on-a-screen", 1.5);
        tutorial.Dismiss();
    }

    void drawSettings() {
        skipAchievements();
        GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        for (const char* button :
             {"PanelMainMenu/buttonSettings", "PanelMainMenu/buttonNotificationSettings"}) {
            office_.driver.wait(0.6);
            office_.driver.tap(button);
        }
        look("settings", 0.6);
    }

private:
    Company& company() const { return office_.company(); }

    void look(const std::string& name, double seconds) {
        office_.driver.wait(seconds);
        office_.driver.shoot(folder_, name);
    }

    // Those that the company earns on the way would hide the project bar.
    void skipAchievements() {
        while (office_.driver.seek("PanelAchievements/content")) {
            engine::service<PanelAchievements>().OnShowAchievementFinished();
            office_.driver.frames(2);
        }
    }

    void drawNote(const std::string& name, const TutorialMessage& message, const char* image) {
        engine::service<PanelTutorial>().ShowMessage(
            Notification::split(write({.header = message.heading, .text = message.msg, .image = image})));
        office_.driver.wait(0.3);
        office_.driver.tapAt({667, 375});
        look(name, 2);
    }

    void drawMenu(const std::string& name, engine::Vec2 pixel) {
        engine::service<PanelMain>().OnClick(pixel);
        look(name, 1);
        engine::service<PanelMain>().CloseContextMenuIfOpen();
        office_.driver.wait(0.6);
    }

    void spawnSideMessages() {
        using Icon = NotificationIconType;
        const Draft drafts[] = {
            {.options = {"Yes", "No"}, .icon = Icon::IllegalActivities, .preview = "Proposition"},
            {.icon = Icon::GameReview, .alert = "Sales Record"},
            {.icon = Icon::PlatformRelease,
             .image = "./images/platforms/superb/TES.png",
             .preview = "Platform News"},
            {.icon = Icon::TopicResearch}};
        for (const Draft& draft : drafts) sideStack_->Spawn(write(draft));
    }

    void drawLetter(const std::string& name, const std::shared_ptr<Notification>& message) {
        for (const auto& page : Notification::split(message)) drawPage(name, page);
    }

    void drawPage(const std::string& name, const std::shared_ptr<Notification>& page) {
        dialog_->ShowGenericNotification(page, [](int) {});
        office_.driver.wait(0.2);
        dialog_->OnButtonSkipAnimation(true);
        look(name, 0.5);
        dialog_->Dismiss(nullptr);
    }

    BusyOffice office_;
    const std::filesystem::path folder_;
    engine::Inject<PanelGameStats> projectBar_;
    engine::Inject<PanelNotifications> dialog_;
    engine::Inject<PanelSideNotifications> sideStack_;
};

const Subject messagesSubject(Subject::Way, "messages", "[FOLDER]", "bars, command menus, letters, notes",
                              [](const Studio& studio) {
                                  engine::Host host(studio.options());
                                  Album album(host, studio);
                                  album.drawMenus();
                                  album.drawBars();
                                  album.drawDecisions();
                                  album.drawNews();
                                  album.drawOverlays();
                                  album.drawSettings();
                              });

}  // namespace
}  // namespace Quorvane::KVT
