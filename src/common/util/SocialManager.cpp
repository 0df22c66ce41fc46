/*
 * Reports a failed sign-in as soon as Start is called. The list of friends is empty, so
 * GetFriendIds gives the two debug ids or nothing. IsAuthenticated asks the games service and
 * doesn't depend on Start.
 */
#include "common/util/SocialManager.h"

#include "engine/core/Services.h"
#include "engine/services/GamesService.h"

namespace Quorvane::Common {

void SocialManager::Start() {
    log_.Info(Logger::Channel4, "SocialManager not used on this platform");
    OnAuthenticationFinished(false);
}

bool SocialManager::IsAuthenticated() { return engine::service<engine::GamesService>().isSignedIn(); }

std::vector<std::string> SocialManager::GetFriendIds(bool debug) const {
    std::vector<std::string> ids;
    for (const Profile& profile : Friends()) ids.push_back(profile.id);
    if (debug) ids.insert(ids.end(), {"debug-player-1", "debug-player-2"});
    return ids;
}

}  // namespace Quorvane::Common
