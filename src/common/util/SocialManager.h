#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Event.h"

namespace Quorvane::Common {

// The player's account where there is no service for scores: signing in always fails, and scores go nowhere.
class SocialManager {
public:
    struct Profile {
        std::string id, userName;
    };

    engine::Event<bool> OnAuthenticationFinished;

    void Start();
    void ReportScore(int /*meters*/, float /*time*/, int /*coins*/) {}
    void ShowLeaderboards() {}

    static std::string UserId() { return {}; }
    std::string UserName() const { return {}; }
    static bool IsAuthenticated();  // with the games service of this machine
    std::vector<Profile> Friends() const { return {}; }
    std::vector<std::string> FriendIds() const { return GetFriendIds(false); }
    std::vector<std::string> GetFriendIds(bool debug) const;  // debug adds two made-up ids

private:
    static inline const Logger log_{"Quorvane.Common.SocialManager"};
};

}  // namespace Quorvane::Common
