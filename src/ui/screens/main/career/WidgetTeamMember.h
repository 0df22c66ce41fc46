#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetTeamMember.h"

namespace Quorvane::KVT {

class Character;
class GameConfig;

// One of the staff beside the trophy, who waits for the score and then cheers.
class WidgetTeamMember final : public Common::CachedComponentsBehaviour, public views::WidgetTeamMember {
public:
    bool besideCup = false;
    REFLECT(WidgetTeamMember, besideCup);

    void Join(const Character& member);
    void Cheer();

private:
    void Show(const std::string& mood);

    engine::Inject<GameConfig> gameConfig_;
    int body_ = 0, head_ = 0;
};

}  // namespace Quorvane::KVT
