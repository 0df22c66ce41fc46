// Draws how messages look, as numbered pictures: dialogs, the column at the side, an explanation and an
// achievement.
//
//     show_messages build/shots de
#include <cstdio>
#include <filesystem>

#include "app/helpers/KVTExtensions.h"
#include "content/Achievements.h"
#include "content/Research.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Draft.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/AchievementType.h"
#include "model/EngineType.h"
#include "model/ResearchItem.h"
#include "simulation/General.h"
#include "support/BusyOffice.h"
#include "support/TemporaryFolder.h"
#include "ui/screens/main/PanelAchievements.h"
#include "ui/screens/main/PanelNotifications.h"
#include "ui/screens/main/PanelSideNotifications.h"
#include "ui/screens/main/PanelTutorial.h"

namespace Quorvane::KVT {
namespace {

template <class T>
T& service() {
    return engine::services().get<T>();
}

class Album {
public:
    Album(engine::Host& host, std::string folder, const std::string& language)
        : office_(host, 3), folder_(std::move(folder)) {
        office_.developGame();
        Company& company = office_.company();
        company.gameLog.push_back(company.currentGame);
        const auto engine = std::make_shared<EngineType>();
        engine->name = "Kite Engine";
        company.engines = {engine, engine, engine};
        company.flags.interviewSource = InterviewSource{"Gaming World", "Hattie Brambleworth", ""};
        if (!language.empty()) GameController::Instance()->SetLanguageKVT(language);
        office_.driver.wait(2);
        office_.manager->pause(false);
    }

    void drawDecisions() {
        for (const char* id : {"moveToLevel2", "patentTroll", "industrialSpyTopic", "airCon1", "oldEngine",
                               "rateAppStep1", "endOfGameNative"})
            drawDialog(id,
                       service<DecisionNotifications>().getEvent(id)->getNotification(company(), nullptr));
        const auto question = service<DecisionNotifications>().getEvent("gameInterviewQ2");
        drawDialog("interview", question->getNotificationGame(company(), *company().currentGame));
    }

    void drawNews() {
        const auto review = write(
            {.header = KVTExtensions::localize("Game review"), .icon = NotificationIconType::GameReview});
        review->text = service<Media>().createFirstGameStory(company());
        drawDialog("review", review);
        std::string unlocked = KVTExtensions::localize("New research available:");
        for (const auto& item : service<Research>().getAllItems()) unlocked += "\n" + item->name;
        drawDialog("much-research", write({.header = "New Research!", .text = unlocked}));
        company().currentWeek = 1071;
        for (const auto& story : service<Media>().getNewNotifications(company())) drawDialog("story", story);
    }

    void drawSide() {
        const auto spawn = [&](const char* preview, NotificationIconType icon, const char* image = "") {
            service<PanelSideNotifications>().Spawn(
                write({.header = "", .text = "", .icon = icon, .image = image, .preview = preview}));
        };
        using enum NotificationIconType;
        service<PanelSideNotifications>().Clear();
        office_.manager->resume(false);
        spawn("Special Offer", IllegalActivities);
        spawn("Game Review", GameReview);
        spawn("", PlatformRelease, "./images/platforms/superb/Playsystem.png");
        spawn("Developer Meetup", GamersEnquiry);
        spawn("Sponsorship Request", Training);
        spawn("New Opportunities", NewOffice);
        look("side", 4);
        office_.manager->pause(false);
    }

    void drawOverlays() {
        const auto explanation = service<Tutorial>().getAll().front();
        const auto pages = Notification::split(write(
            {.header = KVTExtensions::localize(explanation.heading, "heading"),
             .text = KVTExtensions::format(KVTExtensions::localize(explanation.msg, explanation.comment),
                                           Tutorial::getClickVerb())}));
        service<PanelTutorial>().ShowMessage(pages);
        look("explanation", 12);
        service<PanelTutorial>().Dismiss();

        const auto& achievements = service<Achievements>().AllAchievements();
        service<PanelAchievements>().ShowAchievements({achievements[3].get()});
        look("achievement", 2);
    }

private:
    Company& company() const { return office_.company(); }

    void look(const std::string& name, double seconds) {
        office_.driver.wait(seconds);
        office_.driver.shoot(folder_, name);
    }

    void drawDialog(const std::string& name, const std::shared_ptr<Notification>& message) {
        auto& dialog = service<PanelNotifications>();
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
    const std::string folder_;
};

void draw(std::vector<std::string> arguments) {
    engine::HostOptions options;
    options.picture = engine::HostOptions::Picture::Memory;
    options.sound = false;
    options.time = std::make_unique<engine::SteppedTime>();
    options.configuration = engine::Configuration::load(arguments);
    if (arguments.empty()) throw std::runtime_error("usage: show_messages FOLDER [LANGUAGE]");
    const TemporaryFolder data;
    options.configuration.dataFolder = data.path;
    std::filesystem::remove_all(arguments[0]);

    engine::Host host(std::move(options));
    Album album(host, arguments[0], arguments.size() > 1 ? arguments[1] : "");
    album.drawDecisions();
    album.drawNews();
    album.drawSide();
    album.drawOverlays();
}

}  // namespace
}  // namespace Quorvane::KVT

int main(int count, char** arguments) {
    try {
        Quorvane::KVT::draw({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
