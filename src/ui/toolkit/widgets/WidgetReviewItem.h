#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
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
    std::string faces;  // path of the reviewer's pictures, up to the name of the mood
    REFLECT(WidgetReviewItem, starStepInterval, starsStartDelay, faces);

    using TimeScale = std::function<float()>;  // the screen's speed; infinite skips the rolling

    void DoAnimate(const ReviewType& review, TimeScale timeScale);
    void ResetAnimation();
    std::vector<engine::Animator*> Animators() const;  // of the stars, which follow the screen's pace too

    bool IsFinished() const { return goTextContainer->isActiveSelf(); }

    void awake() override;

private:
    static constexpr std::size_t starsCount = 5;

    void ShowFace(std::string_view mood);
    engine::Routine Animate(int score, TimeScale timeScale);
    engine::Routine AnimateScore(int score, TimeScale timeScale);
    engine::Routine AnimateStars(int score, TimeScale timeScale);
    void ShowRolling(int score);
    void SetStarsVisible(bool isVisible);

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetReviewItem"};
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
