#pragma once

#include <any>
#include <functional>
#include <string>
#include <string_view>

#include "engine/motion/Curve.h"
#include "ui/toolkit/AbstractKVTWidget.h"

namespace engine {
class Label;
}

namespace Quorvane::KVT {

class KVTFilledImage;
class Sound;

// What a finished game has taught: to a staff member, a feature or a mission.
struct LevelProgressItem {
    std::any originalItem;
    std::string name, subCategory;
    double level = 0, progress = 0;  // percent of the way to the next level
    double xpGain = 0, newLevel = 0, progressGain = 0;
    std::function<void()> apply;
};

// A row whose bar runs to a new value. When it passes its end it starts over and a badge shows the new level.
class AbstractLevelUpWidget : public AbstractKVTWidget {
public:
    engine::Ref<KVTFilledImage> imageProgressBar;
    engine::Ref<KVTFilledImage> imageProgressBarDifference;  // keeps the old value meanwhile
    engine::Ref<engine::Label> textName, textLevelUp;
    engine::Ref<engine::Object> goLevelUpContainer;
    float animateProgressDuration = 0.1f;
    engine::Curve animationCurveProgress{{{0, 0, 1}, {1, 1, 1}}};

    REFLECT_DERIVED(AbstractLevelUpWidget, AbstractKVTWidget, imageProgressBar, imageProgressBarDifference,
                    textName, textLevelUp, goLevelUpContainer, animateProgressDuration,
                    animationCurveProgress);

    double LevelUpNewLevel = 0;

    virtual void ApplyLevelProgressItem(const LevelProgressItem&) {}
    void SetProgress(float value);
    void SetTextName(std::string_view value);
    void SetLevelUpLevel(double level);
    void AnimateProgress(float targetValue, TimeScale timeScale);  // 1 is a whole level

    void awake() override;

private:
    void SetIsLevelUp(bool isLevelUp);
    void ShowProgress(float value);

    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
