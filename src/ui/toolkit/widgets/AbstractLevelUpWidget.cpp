/*
 * Shows progress within a level on a bar, either at once through SetProgress() or as a movement
 * through AnimateProgress(). ApplyLevelProgressItem() sets the starting state and stores the new
 * level, which the badge shows once the bar reaches a whole level. It should therefore run before
 * the animation.
 */
#include "ui/toolkit/widgets/AbstractLevelUpWidget.h"

#include <algorithm>
#include <cmath>

#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/staff/LevelCalculator.h"
#include "ui/toolkit/controls/KVTFilledImage.h"

namespace Quorvane::KVT {

constexpr double volumeLevelUp = 0.25;

void AbstractLevelUpWidget::awake() { SetIsLevelUp(false); }

void AbstractLevelUpWidget::ApplyLevelProgressItem(const LevelProgressItem& item) {
    SetTextName(item.name);
    SetProgress(float(item.progress / 100));
    // Written after SetProgress(), which puts the older LevelUpNewLevel in the same text when the
    // progress is full.
    SetLevelUpLevel(item.level);
    LevelUpNewLevel = item.newLevel;
}

void AbstractLevelUpWidget::SetProgress(float value) {
    imageProgressBar->SetFill(std::clamp(value, 0.f, 1.f));
    SetIsLevelUp(value >= 1);
}
void AbstractLevelUpWidget::SetTextName(std::string_view value) {
    Common::SetTranslatedText(*textName, value);
}
void AbstractLevelUpWidget::SetLevelUpLevel(double level) {
    Common::SetTranslatedText(
        *textLevelUp, KVTExtensions::localize("Lvl. ") + std::to_string(KVTExtensions::FloorToInt(level)));
}
void AbstractLevelUpWidget::SetIsLevelUp(bool isLevelUp) {
    if (isLevelUp) SetLevelUpLevel(LevelUpNewLevel);
    goLevelUpContainer->setActive(isLevelUp);
}

void AbstractLevelUpWidget::AnimateProgress(float targetValue, TimeScale timeScale) {
    SetIsLevelUp(false);
    // A bar can't run backwards: from 0.8 to a target of 0.3 it starts again at 0.
    if (targetValue < imageProgressBar->Fill()) imageProgressBar->SetFill(0);
    const float start = imageProgressBar->Fill();
    imageProgressBarDifference->SetIsEnabled(true);
    imageProgressBarDifference->SetFill(start);
    const auto step = [=, this](float progress) {
        const float way = std::clamp(animationCurveProgress(progress), 0.f, 1.f);
        ShowProgress(engine::lerp(start, targetValue, way));
    };
    startRoutine(
        IEnumeratorExtensions::LerpScaleable(0, 1, animateProgressDuration, step, std::move(timeScale)));
}

void AbstractLevelUpWidget::ShowProgress(float value) {
    // Going from 0.6 to 1.3, the bar fills up, starts over and stops at 0.3.
    imageProgressBar->SetFill(std::fmod(value, 1.f));
    // The visible badge marks a level-up already reported, so the sound plays once although later
    // steps are also above 1. AnimateProgress() hides it again for the next run.
    if (value < 1 || goLevelUpContainer->isActiveSelf()) return;
    SetIsLevelUp(true);
    imageProgressBarDifference->SetIsEnabled(false);
    sound_->playSoundOnce("levelUp", volumeLevelUp);
}

}  // namespace Quorvane::KVT
