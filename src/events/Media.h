#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/Services.h"
#include "events/MediaNotification.h"

namespace Quorvane::KVT {

class Company;
class DataStore;
class DecisionNotifications;
class Game;
class GameController;
class GameManager;
class General;
class Tutorial;
struct Draft;
struct GameFlags;
struct PlatformType;

// A message that each company gets once, as soon as a condition holds.
struct TriggerNotification {
    std::string id;
    bool (*trigger)(const Company&);
    std::shared_ptr<Notification> (*getNotification)(const Company&);
    bool isFixed = false;  // the same text for every company
};

// The press: dated news of the industry, hints and invitations that follow from how the company does, and
// stories about the company, its games and its consoles. Virtual operations are seams for tests.
class Media : public engine::Tracked {
public:
    using Message = std::shared_ptr<Notification>;

    // Of the message that sums up the career; its last page leads to the final score.
    static constexpr std::string_view idMessageGameFinish = "game_finish_message";
    static constexpr std::string_view flagPlaySystemAAnnounced = "playSystemAAccounced";  // as saves spell it
    static const std::vector<TriggerNotification> TriggerNotifications;

    void Initialize();

    // The hints and dated stories that are due, for the company's queue.
    virtual std::vector<Message> getNewNotifications(Company& company);
    std::vector<Message> getScheduledNotifications(Company& company);  // only the dated stories
    const std::vector<MediaNotification>& allScheduledStories();       // not sorted by date
    Message tell(const MediaNotification& story, const Company& company);
    static std::string IndustryNewsHeadline();

    // A phrase such as "next month" for the target date, seen from the date of the message.
    std::string getETADescription(const Date& msgDate, const Date& targetDate) const;
    std::string getETADescription(std::string_view msgDate, std::string_view targetDate) const;

    // --- milestones of the running company
    virtual void createWelcomeNotifications();
    void createLevel2Notifications();
    void createLevel2OfficeStory();
    void createLevel4Notifications();
    void enterRndLab(Company& company);
    void enterHwLab(Company& company);
    virtual void createPlaySystemAFollowUp();
    void createFinishGameStories();
    void createEndOfGameStories();

    // --- its games and consoles
    virtual std::string createFirstGameStory(const Company& company);
    virtual void createSequelStory(Company& company, const Game& game);
    void createExtensionPackStory(Company& company, const Game& game);
    Message createSameGenreTopicStory(const Company& company, const Game& game);  // none for a good game
    virtual void generateAudienceMismatchStory(Company& company, Game& game);
    void createMMOEndStory(const Game& game);
    void createConsoleStartStory(const PlatformType& console);
    void createConsoleEndStory(const PlatformType& console);

private:
    using Writer = std::function<Message(const Company&)>;
    struct Fixed {
        Message message;
        Writer write;
    };

    // Returns the same object for an id each time, so that a language change also reaches a queued message.
    Message getFixed(std::string_view id, const Company& company, Writer write);
    void GameControllerOnInitializeLoca();

    std::vector<Message> getTriggered(Company& company);
    double weekOf(const MediaNotification& story) const;
    std::string getDetail(const MediaNotification& story, const Company& company) const;
    std::string getEnding(const MediaNotification& story, const Company& company) const;

    void suggestLab();
    void offerTeaching();

    Company& company() const;
    void publish(const Draft& draft) const;  // to the running company

    std::vector<MediaNotification> stories_;
    std::map<std::string, Fixed, std::less<>> fixed_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Tutorial> tutorial_;
};

}  // namespace Quorvane::KVT
