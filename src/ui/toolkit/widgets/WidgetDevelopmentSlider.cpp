/*
 * Fills one row of the development screen from a mission: slider position, level, category icon,
 * name and hint. Populate sets them all in one pass, through SetLevel and ShowHint. SetSliderColor
 * works apart from it and tints the slider's parts, the plate and the track.
 */
#include "ui/toolkit/widgets/WidgetDevelopmentSlider.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "content/Knowledge.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/games/BaseMission.h"
#include "model/staff/LevelCalculator.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void WidgetDevelopmentSlider::Populate(const StageMission& mission, float percentage) {
    // The percentage runs from 0 to 100 and is scaled down for the slider, so 25 becomes 0.25.
    slider->setValue(percentage / 100);
    SetLevel(levelCalculator_->getMissionLevel(mission));
    imageIcon->picture = gameConfig_->GetSVGForResearchCategory(research_->GetCategory(mission.name));
    Common::SetTranslatedText(*textFeature, mission.NameLocalized());
    ShowHint(mission);
}

void WidgetDevelopmentSlider::SetLevel(double level) {
    // A level is rounded down, so 3.9 still reads as 3.
    Common::SetTranslatedText(
        *textLevel, KVTExtensions::localize("Lvl. ") + std::to_string(KVTExtensions::FloorToInt(level)));
}

void WidgetDevelopmentSlider::ShowHint(const StageMission& mission) {
    std::optional<MissionWeightingHintType> hint;
    // With hints off the lookup is skipped and hint stays empty. With hints on, the company must
    // have a current game, as it is dereferenced here.
    if (gameManager_->areHintsEnabled())
        hint = knowledge_->getMissionWeightingHint(*missions_->getMissionWithId(mission.id),
                                                   *gameManager_->company->currentGame);
    // This comes before the early return, so that a row filled again for a mission without a hint
    // hides the old one.
    containerHint->object().setActive(hint && !hint->hint.empty());
    if (!hint) return;
    textHint->text = hint->exactMatch
                         ? hint->hint
                         : KVTExtensions::format(
                               KVTExtensions::localize("{0} ?", "a hint that is only a guess"), hint->hint);
    textHint->color.a = hint->exactMatch ? 1 : 0.5f;
}

void WidgetDevelopmentSlider::SetSliderColor(engine::Color color) {
    slider->fill->get<engine::Image>()->color = color;
    slider->handle->get<engine::Image>()->color = color;
    imagePlate->color = imageTrack->color = color;
}

}  // namespace Quorvane::KVT
