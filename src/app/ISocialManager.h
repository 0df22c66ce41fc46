#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {
struct Achievement;
}

namespace Quorvane::KVT {

// The games service that keeps the player's achievements and saved games beyond this machine.
class ISocialManager {
public:
    using Answer = std::function<void(bool success)>;

    virtual ~ISocialManager() = default;

    virtual bool IsAuthenticated() const = 0;
    virtual void Authenticate(std::function<void(bool success, const std::string& errors)> callback) = 0;
    virtual void SignOut() = 0;
    virtual void UnlockAchievement(const std::string& id, Answer callback) = 0;
    virtual void RevealAchievement(const std::string& id, Answer callback) = 0;
    virtual void LoadAchievements(std::function<void(std::vector<engine::Achievement>)> callback) = 0;
    virtual void ShowAchievementsUI() = 0;
    virtual void ResetAchievements(Answer callback) = 0;
};

}  // namespace Quorvane::KVT
