#include "common/util/SocialManager.h"

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/services/GamesService.h"

namespace Quorvane::Common {

static const Logger log("Quorvane.Common.SocialManager");

void SocialManager::Start() {
    log.Info(Logger::Channel4, "SocialManager not used on this platform");
    OnAuthenticationFinished(false);
}

bool SocialManager::IsAuthenticated() { return engine::services().get<engine::GamesService>().isSignedIn(); }

std::vector<std::string> SocialManager::GetFriendIds(bool debug) const {
    std::vector<std::string> ids;
    for (const Profile& profile : Friends()) ids.push_back(profile.id);
    if (debug) ids.insert(ids.end(), {"debug-player-1", "debug-player-2"});
    return ids;
}

}  // namespace Quorvane::Common
