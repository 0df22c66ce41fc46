/*
 * Carries sign-in and achievements from the game to the games service. Each achievement id passes
 * through the mapping: to the service's own id on the way out, and back again when achievements
 * are loaded. Unlocking and revealing share one path and differ in the progress they report.
 * Answers arrive through callbacks handed to the service, so a call may return before its result
 * is known.
 */
#include "app/SocialManagerSocialImpl.h"

#include "app/AchievementMapping.h"
#include "common/extensions/TypeName.h"
#include "engine/services/GamesService.h"

namespace Quorvane::KVT {

// Progress is a percentage; reporting 0 is how an achievement is revealed without being unlocked.
static constexpr int progressCompleted = 100, progressRevealed = 0;

bool SocialManagerSocialImpl::IsAuthenticated() const { return service_->isSignedIn(); }

// The callback must hold a function, as it is called unchecked. On success it gets an empty error
// text, otherwise the name of the status.
void SocialManagerSocialImpl::Authenticate(std::function<void(bool, const std::string&)> callback) {
    InitGamesService([callback = std::move(callback)](engine::SignInStatus status) {
        const bool success = status == engine::SignInStatus::Success;
        callback(success, success ? "" : std::string(engine::nameOf(status)));
    });
}

void SocialManagerSocialImpl::InitGamesService(std::function<void(engine::SignInStatus)> onStatus) {
    service_->signIn([this, onStatus = std::move(onStatus)](engine::SignInStatus status) {
        // The caller hears the result of the automatic attempt first; only then may
        // ProcessAuthentication start the interactive one, so the callback does not wait for the
        // player.
        onStatus(status);
        ProcessAuthentication(status);
    });
}

// A failed automatic sign-in gets one interactive attempt. Its result shows only in IsAuthenticated, since
// the caller has had its callback by then.
void SocialManagerSocialImpl::ProcessAuthentication(engine::SignInStatus status) {
    if (status != engine::SignInStatus::Success) service_->signInInteractively([](engine::SignInStatus) {});
}

void SocialManagerSocialImpl::SignOut() { service_->signOut(); }

void SocialManagerSocialImpl::UnlockAchievement(const std::string& id, Answer callback) {
    ReportProgress(id, progressCompleted, "unlock", std::move(callback));
}
void SocialManagerSocialImpl::RevealAchievement(const std::string& id, Answer callback) {
    ReportProgress(id, progressRevealed, "reveal", std::move(callback));
}

void SocialManagerSocialImpl::ReportProgress(const std::string& id, int percent, std::string_view action,
                                             Answer callback) {
    // The text is built now because the answer may come after id, a reference, and action, a view,
    // have ceased to be valid.
    const std::string error = "Unable to " + std::string(action) + " achievement " + id;
    service_->reportProgress(achievementMapping_->GetNativeId(id), percent,
                             [error, callback = std::move(callback)](bool success) {
                                 if (!success) log_.Error(error);
                                 // Callers may pass an empty callback here; calling one would
                                 // throw std::bad_function_call.
                                 if (callback) callback(success);
                             });
}

void SocialManagerSocialImpl::LoadAchievements(
    std::function<void(std::vector<engine::Achievement>)> callback) {
    service_->loadAchievements([this, callback](std::vector<engine::Achievement> achievements) {
        // The ids are replaced in place, so the caller sees the game's ids, the same ones that
        // UnlockAchievement and RevealAchievement take.
        for (auto& achievement : achievements)
            achievement.id = achievementMapping_->GetIdFromNativeId(achievement.id);
        callback(std::move(achievements));
    });
}

// The service keeps what it was given; the caller gets no answer.
void SocialManagerSocialImpl::ResetAchievements(Answer) {
    log_.Error("ResetAchievements not implemented for " + Common::FullNameOf(typeid(engine::GamesService)));
}

void SocialManagerSocialImpl::ShowAchievementsUI() { service_->showAchievements(); }

}  // namespace Quorvane::KVT
