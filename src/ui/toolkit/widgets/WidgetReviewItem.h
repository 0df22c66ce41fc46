#pragma once

#include <functional>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "views/WidgetReviewItem.h"

namespace engine {
class Animator;
}

namespace Quorvane::KVT {

class Sound;
struct ReviewType;

// The card of one magazine. Its score rolls to a halt before the stars and the verdict appear.
class WidgetReviewItem : public Common::CachedComponentsBehaviour, public views::WidgetReviewItem {
public:
    float starStepInterval = 0.1f, starsStartDelay = 0.2f;  // seconds
    REFLECT(WidgetReviewItem, starStepInterval, starsStartDelay);

    using TimeScale = std::function<float()>;  // how fast the screen wants it; infinite: without rolling

    void DoAnimate(const ReviewType& review, TimeScale timeScale);
    void ResetAnimation();
    std::vector<engine::Animator*> Animators() const;  // of the stars, which follow the screen's pace too

    void awake() override { ResetAnimation(); }

private:
    engine::Routine Animate(int score, TimeScale timeScale);
    engine::Routine AnimateScore(int score, TimeScale timeScale);
    engine::Routine AnimateStars(int score, TimeScale timeScale);
    void ShowRolling(int score);
    void SetStarsVisible(bool isVisible);

    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
