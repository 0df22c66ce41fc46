#pragma once

#include <memory>
#include <string>
#include <vector>

namespace Quorvane::KVT {

class Company;
class Game;
struct Notification;
struct PlatformType;

// The press.
class Media {
public:
    virtual ~Media() = default;

    virtual std::vector<std::shared_ptr<Notification>> getNewNotifications(Company& company) = 0;
    virtual void createPlaySystemAFollowUp() = 0;
    virtual void generateAudienceMismatchStory(Company& company, Game& game) = 0;

    virtual std::string createFirstGameStory(const Company&) { return {}; }
    virtual std::shared_ptr<Notification> createSameGenreTopicStory(const Company&, const Game&) {
        return {};
    }
    virtual void createSequelStory(Company&, const Game&) {}
    virtual void createExtensionPackStory(Company&, const Game&) {}
    virtual void createConsoleStartStory(const PlatformType&) {}
    // The first visits to the laboratories.
    virtual void enterRndLab(Company&) {}
    virtual void enterHwLab(Company&) {}
    virtual void createWelcomeNotifications() {}
    virtual void createFinishGameStories() {}
};

}  // namespace Quorvane::KVT
