/*
 * Shows a figure with an icon, and can count it up from 0 with a sound and reveal a crown for a
 * new record at the end.
 */
#include "ui/toolkit/widgets/WidgetBadgeNewBest.h"

#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetBadgeNewBest::SetValue(int value) { textValue->text = std::to_string(value); }
void WidgetBadgeNewBest::SetIsNewBest(bool isNewBest) { containerNewBest->object().setActive(isNewBest); }
void WidgetBadgeNewBest::SetImageIcon(const engine::Picture* picture) { image->picture = picture; }

void WidgetBadgeNewBest::AnimateCountUp(int finalValue, float duration, bool isNewRecord,
                                        TimeScale timeScale) {
    // Hidden even for a record, so that the crown doesn't give away the result before the count
    // ends.
    SetIsNewBest(false);
    const auto count = [this, finalValue, timeScale](float value) {
        SetValue(KVTExtensions::RoundToInt(value));
        // The counting sound isn't renewed while time stands still or once the final value is
        // reached. Without a timeScale, time counts as running.
        const bool isStanding = timeScale && timeScale() == 0;
        if (!isStanding && value < float(finalValue)) sound_->keepLooping("pointCount", 0.7);
    };
    const auto finish = [this, isNewRecord] {
        if (!isNewRecord) return;
        SetIsNewBest(true);
        sound_->playSoundOnce("newRecord", 0.7);
    };
    // The count step has its own copy of timeScale, so this one can be moved.
    startRoutine(IEnumeratorExtensions::LerpScaleable(0, float(finalValue), duration, count,
                                                      std::move(timeScale), finish));
}

}  // namespace Quorvane::KVT
