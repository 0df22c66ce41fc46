/*
 * Plays the reveal of a review. DoAnimate sets the texts and starts Animate, which waits for the
 * rolling score, shows the result and the reviewer's mood, fills the stars and finally switches on
 * the text container. IsFinished reads that container's state, so it has to come last.
 * ResetAnimation restores the starting look.
 */
#include "ui/toolkit/widgets/WidgetReviewItem.h"

#include <algorithm>
#include <cmath>

#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Random.h"
#include "engine/draw/Pictures.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "model/games/Game.h"
#include "ui/toolkit/widgets/WidgetStarsRating.h"

namespace Quorvane::KVT {
namespace {

// At normal speed the roll takes 45 times 0.05, or 2.25 seconds.
constexpr int rollSteps = 45;
constexpr float rollInterval = 0.05f;  // seconds
constexpr float widestRoll = 9;        // points
constexpr double volume = 0.15;

// Swings around the score, less and less.
int rolledScore(int score, float progress) {
    const float random = engine::randomValue();
    const float sign = engine::randomValue() < 0.5f ? 1 : -1;
    // The swing shrinks as progress nears 1. For a score of 8 at a third of the way it is at most
    // 6, so the value lies between 2 and 14 and is clamped to 10 at the top. The cast drops the
    // fraction: 7.9 shows as 7.
    return int(std::clamp(float(score) + sign * (1 - progress) * widestRoll * random, 1.f, 10.f));
}

std::string_view moodAbout(int score) {
    // These words end the path of a picture in ShowFace, so they must match the names of the
    // pictures.
    return score >= 9 ? "thrilled" : score >= 7 ? "pleased" : score >= 4 ? "flat" : "sour";
}

std::string orElse(const std::string& text, const char* standIn) { return text.empty() ? standIn : text; }

}  // namespace

void WidgetReviewItem::awake() {
    // A wrong number of stars is only logged, and the card carries on.
    if (stars->Stars().size() != starsCount)
        log_.Error("widgetsStars.Count != " + std::to_string(starsCount));
    ResetAnimation();
}

void WidgetReviewItem::ShowFace(std::string_view mood) {
    reviewer->picture =
        &engine::service<engine::Pictures>().get(faces + std::string(mood), "WidgetReviewItem");
}

void WidgetReviewItem::ResetAnimation() {
    ShowFace("thinking");
    textScore->text.clear();
    stars->StopAnimations();
    stars->ResetStars();
    SetStarsVisible(false);
    goTextContainer->setActive(false);
    goHighscoreIcon->object().setActive(false);
}

std::vector<engine::Animator*> WidgetReviewItem::Animators() const {
    return object().all<engine::Animator>();
}

void WidgetReviewItem::SetStarsVisible(bool isVisible) {
    for (WidgetRatingStar* star : stars->Stars()) star->SetIsEnabled(isVisible);
}

void WidgetReviewItem::DoAnimate(const ReviewType& review, TimeScale timeScale) {
    Common::SetTranslatedText(*textMagazine, orElse(review.reviewerName, "Game Square"));
    Common::SetTranslatedText(*textReview,
                              orElse(review.message, "Fun! But Very Long Text can cause Problems with this"));
    startRoutine(Animate(review.score, std::move(timeScale)));
}

engine::Routine WidgetReviewItem::Animate(int score, TimeScale timeScale) {
    engine::Routine rolling = AnimateScore(score, timeScale);
    co_await rolling;
    // The score is written again here because AnimateScore may return early, with a rolled number
    // or nothing on show.
    textScore->text = std::to_string(score);
    goHighscoreIcon->object().setActive(score > 9);
    ShowFace(moodAbout(score));
    engine::Routine pause = IEnumeratorExtensions::WaitScaleable(starsStartDelay, timeScale);
    co_await pause;
    engine::Routine filling = AnimateStars(score, timeScale);
    co_await filling;
    goTextContainer->setActive(true);
}

engine::Routine WidgetReviewItem::AnimateScore(int score, TimeScale timeScale) {
    for (int step = 1; step <= rollSteps; ++step) {
        // The speed is asked for at each step, so the player can skip the roll halfway through.
        if (std::isinf(timeScale())) co_return;
        engine::Routine pause = IEnumeratorExtensions::WaitScaleable(rollInterval, timeScale);
        co_await pause;
        // The last step passes the true score, so the roll ends on it.
        ShowRolling(step == rollSteps ? score : rolledScore(score, float(step) / rollSteps));
    }
}

void WidgetReviewItem::ShowRolling(int score) {
    const std::string text = std::to_string(score);
    // Neighbouring steps often roll the same number; the sound is played only when the text
    // changes.
    if (textScore->text != text) sound_->playSoundOnce("reviewTack", volume);
    textScore->text = text;
}

engine::Routine WidgetReviewItem::AnimateStars(int score, TimeScale timeScale) {
    SetStarsVisible(true);
    // A star is worth two points. A score of 7 passes through 2, 4 and 6, with a sound after each,
    // and the line after the loop adds the last half star silently.
    for (int shown = 2; shown <= score; shown += 2) {
        stars->SetRating(shown);
        engine::Routine pause = IEnumeratorExtensions::WaitScaleable(starStepInterval, timeScale);
        co_await pause;
        sound_->playSoundOnce("reviewStar", volume);
    }
    // A score of 1 never enters the loop, so its half star gets its sound here.
    if (score == 1) sound_->playSoundOnce("reviewStar", volume);
    stars->SetRating(score);
}

}  // namespace Quorvane::KVT
