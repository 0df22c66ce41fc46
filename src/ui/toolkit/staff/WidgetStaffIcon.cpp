/*
 * Draws a staff member's face and, for an expert, a badge with the picture of the research
 * category.
 */
#include "ui/toolkit/staff/WidgetStaffIcon.h"

#include "app/GameConfig.h"
#include "content/research/Research.h"
#include "engine/ui/Graphics.h"
#include "model/staff/Character.h"

namespace Quorvane::KVT {

void WidgetStaffIcon::SetCharacter(const Character& member) {
    imageFace->picture = gameConfig_->GetFace(member);
    const std::string& expert = member.flags.expert;
    containerExpert->object().setActive(!expert.empty());
    // Without an expert entry there is no category to look up, and the badge is hidden.
    if (!expert.empty())
        imageSpeciality->picture = gameConfig_->GetSVGForResearchCategory(research_->GetCategory(expert));
}

}  // namespace Quorvane::KVT
