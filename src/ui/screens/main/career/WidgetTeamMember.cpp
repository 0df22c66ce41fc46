#include "ui/screens/main/career/WidgetTeamMember.h"

#include "app/GameConfig.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Graphics.h"
#include "model/staff/Character.h"

namespace Quorvane::KVT {

void WidgetTeamMember::Join(const Character& member) {
    body_ = member.flags.body;
    head_ = member.flags.head;
    Show("wait");
    object().setActive(true);
}

void WidgetTeamMember::Cheer() {
    Show(besideCup ? "cheer" : "punch");
    object().get<engine::Animator>()->play("Cheer");
}

void WidgetTeamMember::Show(const std::string& mood) {
    imageShirt->picture = gameConfig_->GetSpriteByName(mood + "_shirt" + std::to_string(body_));
    imageHead->picture = gameConfig_->GetSpriteByName(mood + "_head" + std::to_string(head_));
}

}  // namespace Quorvane::KVT
