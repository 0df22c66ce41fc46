// How messages look: dialogs, the column at the side, an explanation and an achievement.
#include <cstdio>
#include <filesystem>

#include "Shots.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Achievements.h"
#include "content/research/Research.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Draft.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/AchievementType.h"
#include "model/ResearchItem.h"
#include "model/games/EngineType.h"
#include "play/BusyOffice.h"
#include "simulation/General.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"

namespace Quorvane::KVT {
namespace {

class Album {
public:
    Album(engine::Host& host, const Studio& studio) : office_(host, 3), folder_(studio.album("messages")) {
        office_.developGame();
        Company& company = office_.company();
        company.gameLog.push_back(company.currentGame);
        const auto engine = std::make_shared<EngineType>();
        engine->name = "Kite Engine";
        company.engines = {engine, engine, engine};
        company.flags.interviewSource = InterviewSource{"Gaming World", "Hattie Brambleworth", ""};
        studio.speak();
        office_.driver.wait(2);
        office_.manager->pause(false);
    }

    void drawDecisions() {
        for (const char* id : {"moveToLevel2", "patentTroll", "industrialSpyTopic", "airCon1", "oldEngine",
                               "rateAppStep1", "endOfGameNative"})
            drawDialog(id, engine::service<DecisionNotifications>().getEvent(id)->getNotification(company(),
                                                                                                  nullptr));
        const auto question = engine::service<DecisionNotifications>().getEvent("gameInterviewQ2");
        drawDialog("interview", question->getNotificationGame(company(), *company().currentGame));
    }

    void drawNews() {
        const auto review = write(
            {.header = KVTExtensions::localize("Game review"), .icon = NotificationIconType::GameReview});
        review->text = engine::service<Media>().createFirstGameStory(company());
        drawDialog("review", review);
        std::string unlocked = KVTExtensions::localize("New research available:");
        for (const auto& item : engine::service<Research>().getAllItems()) unlocked += "\n" + item->name;
        drawDialog("much-research", write({.header = "New Research!", .text = unlocked}));
        company().currentWeek = 1071;
        for (const auto& story : engine::service<Media>().getNewNotifications(company()))
            drawDialog("story", story);
    }

    void drawOverlays() {
        const auto explanation = engine::service<Tutorial>().getAll().front();
        const auto pages = Notification::split(write(
            {.header = KVTExtensions::localize(explanation.header, "heading"),
             .text = KVTExtensions::format(KVTExtensions::localize(explanation.text, explanation.comment),
                                           Tutorial::getClickVerb())}));
        engine::service<PanelTutorial>().ShowMessage(pages);
        look("explanation", 12);
        engine::service<PanelTutorial>().Dismiss();

        const auto& achievements = engine::service<Achievements>().AllAchievements();
        engine::service<PanelAchievements>().ShowAchievements({achievements[3].get()});
        look("achievement", 2);
    }

private:
    Company& company() const { return office_.company(); }

    void look(const std::string& name, double seconds) {
        office_.driver.wait(seconds);
        office_.driver.shoot(folder_, name);
    }

    void drawDialog(const std::string& name, const std::shared_ptr<Notification>& message) {
        auto& dialog = engine::service<PanelNotifications>();
        for (const auto& page : Notification::split(message)) {
            dialog.ShowGenericNotification(page, [](int) {});
            office_.driver.wait(0.2);
            office_.driver.tap("PanelNotifications/buttonSkipAnimation");
            look(name, 3);
        }
        dialog.Dismiss(nullptr);
        office_.driver.wait(0.5);
    }

    BusyOffice office_;
    const std::filesystem::path folder_;
};

const Subject messagesSubject(Subject::Way, "messages", "[FOLDER]", "news, questions, explanations",
                              [](const Studio& studio) {
                                  engine::Host host(studio.options());
                                  Album album(host, studio);
                                  album.drawDecisions();
                                  album.drawNews();
                                  album.drawOverlays();
                              });

}  // namespace
}  // namespace Quorvane::KVT
