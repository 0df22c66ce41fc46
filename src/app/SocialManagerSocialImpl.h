/*
 * Declares the ISocialManager that works through engine::GamesService, with achievementMapping_
 * translating between the game's achievement ids and those of the service.
 */
#pragma once

#include "app/ISocialManager.h"
#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace engine {
class GamesService;
// Declared without its values, the enum has int as its underlying type, so its definition must not
// choose another.
enum class SignInStatus;
}  // namespace engine

namespace Quorvane::KVT {

class AchievementMapping;

class SocialManagerSocialImpl final : public ISocialManager {
public:
    bool IsAuthenticated() const override;
    void Authenticate(std::function<void(bool success, const std::string& errors)> callback) override;
    void SignOut() override;
    void UnlockAchievement(const std::string& id, Answer callback) override;
    void RevealAchievement(const std::string& id, Answer callback) override;
    void LoadAchievements(std::function<void(std::vector<engine::Achievement>)> callback) override;
    void ShowAchievementsUI() override;
    void ResetAchievements(Answer callback) override;

private:
    void InitGamesService(std::function<void(engine::SignInStatus)> onStatus);
    void ProcessAuthentication(engine::SignInStatus status);
    // Common path of unlocking and revealing; action is merely the verb for the error message,
    // while percent decides what happens.
    void ReportProgress(const std::string& id, int percent, std::string_view action, Answer callback);

    // Being static, it can be used in a callback that does not capture the manager.
    static inline const Common::Logger log_{"Quorvane.KVT.SocialManagerSocialImpl"};
    engine::Inject<AchievementMapping> achievementMapping_;
    engine::Inject<engine::GamesService> service_;
};

}  // namespace Quorvane::KVT
