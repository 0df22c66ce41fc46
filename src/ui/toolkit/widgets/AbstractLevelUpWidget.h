#pragma once

#include <functional>
#include <string_view>

#include "engine/motion/Curve.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"

namespace engine {
class Label;
}

namespace Quorvane::KVT {

class KVTFilledImage;
class Sound;
struct LevelProgressItem;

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

    virtual void ApplyLevelProgressItem(const LevelProgressItem& item);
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
