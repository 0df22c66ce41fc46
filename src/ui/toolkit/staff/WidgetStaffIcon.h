#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetStaffIcon.h"

namespace Quorvane::KVT {

class Character;
class GameConfig;
class Research;

// A staff member's face, with a badge for specialists.
class WidgetStaffIcon : public Common::CachedComponentsBehaviour, public views::WidgetStaffIcon {
public:
    void SetCharacter(const Character& member);

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
