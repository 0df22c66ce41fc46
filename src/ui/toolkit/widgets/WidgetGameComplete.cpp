/*
 * Adds a picture to the level-up lines of the base class: a category icon for a mission or a
 * feature, or a staff icon for a character.
 */
#include "ui/toolkit/widgets/WidgetGameComplete.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "engine/ui/Graphics.h"
#include "model/ResearchItem.h"
#include "model/games/BaseMission.h"
#include "model/staff/LevelCalculator.h"
#include "ui/toolkit/staff/WidgetStaffIcon.h"

namespace Quorvane::KVT {

void WidgetGameCompleteFeature::ApplyLevelProgressItem(const LevelProgressItem& item) {
    AbstractLevelUpWidget::ApplyLevelProgressItem(item);
    const auto show = [this](ResearchCategory category) {
        imageIcon->picture = gameConfig->GetSVGForResearchCategory(category);
    };
    // The item's runtime type decides the lookup: a mission goes by its id, a research item by its
    // pointer. If the item is null or of another type, both casts fail and the picture stays as it
    // was.
    if (const auto* mission = dynamic_cast<const BaseMission*>(item.originalItem))
        show(research_->GetCategory(mission->id));
    else if (const auto* feature = dynamic_cast<const ResearchItem*>(item.originalItem))
        show(research_->GetCategory(feature));
}

void WidgetGameCompleteStaff::SetCharacter(const Character& member) { GetStaffIcon()->SetCharacter(member); }
WidgetStaffIcon* WidgetGameCompleteStaff::GetStaffIcon() const { return staffIcon.get(); }

}  // namespace Quorvane::KVT
