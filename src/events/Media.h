#pragma once

#include <memory>
#include <vector>

namespace Quorvane::KVT {

class Company;
class Game;
struct Notification;

// The press.
class Media {
public:
    virtual ~Media() = default;

    virtual std::vector<std::shared_ptr<Notification>> getNewNotifications(Company& company) = 0;
    virtual void createPlaySystemAFollowUp() = 0;
    virtual void generateAudienceMismatchStory(Company& company, Game& game) = 0;
};

}  // namespace Quorvane::KVT
