#include "app/GameController.h"
#include "app/ISocialManager.h"
#include "app/helpers/KVTPrefs.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "content/Achievements.h"

namespace Quorvane::KVT {

using enum SocialManagerAuthenticationState;

static constexpr std::string_view errorNotAuthorized = "ERROR_NOT_AUTHORIZED";

void GameController::StartSignIn() {
    if (KVTPrefs::GetPrefBool(std::string(userDeclinedSocialLogin)))
        OnAuthenticateSocialFinished(false, "User has previously declined social login");
    else
        AuthenticateSocialManager({}, false);
}

void GameController::AuthenticateSocialManager(std::function<void(bool)> callback,
                                               bool resetUserDeclinedFlag) {
    const auto finish = [this, callback](bool success, const std::string& errors) {
        OnAuthenticateSocialFinished(success, errors);
        Common::CommonExtensions::InvokeSafeNoWarning(callback, success);
    };
    authenticationState_ = NotInitialized;
    const bool isAuthenticated = socialManager_->IsAuthenticated();
    log_.Info("AuthenticateSocialManager. IsAuthenticated: " +
              Common::StringExtensions::trueOrFalse(isAuthenticated));
    if (isAuthenticated)
        finish(true, "");
    else
        socialManager_->Authenticate(finish);
    if (resetUserDeclinedFlag) KVTPrefs::SetPref(std::string(userDeclinedSocialLogin), false);
}

void GameController::OnAuthenticateSocialFinished(bool success, const std::string& errors) {
    authenticationState_ = success ? AuthenticationSuccess : AuthenticationFailure;
    LogInMemoryConsole("OnAuthenticateSocialFinished(success: " +
                       Common::StringExtensions::trueOrFalse(success) + ", errors: " + errors + ")");
    if (success)
        achievements_->LoadNativeAchievements();
    else if (errors.find(errorNotAuthorized) != errors.npos)
        KVTPrefs::SetPref(std::string(userDeclinedSocialLogin), true);
}

void GameController::SignOutSocialManager() {
    if (socialManager_->IsAuthenticated()) socialManager_->SignOut();
    OnAuthenticateSocialFinished(false, std::string(errorNotAuthorized));
}

}  // namespace Quorvane::KVT
