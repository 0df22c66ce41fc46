#include "ui/toolkit/widgets/WidgetStarsRating.h"

#include <algorithm>

#include "engine/motion/Animator.h"

namespace Quorvane::KVT {

void WidgetRatingStar::SetState(State state) {
    goHalf->setActive(state == State::Half);
    goFull->setActive(state == State::Full);
}

void WidgetRatingStar::StopAnimations() {
    for (engine::Animator* animator : object().all<engine::Animator>()) animator->stop();
}

void WidgetStarsRating::StopAnimations() {
    for (WidgetRatingStar* star : Stars()) star->StopAnimations();
}

void WidgetStarsRating::ResetStars() { SetRating(0); }
void WidgetStarsRating::SetRating(int score) {
    for (WidgetRatingStar* star : Stars()) {
        star->SetState(WidgetRatingStar::State(std::clamp(score, 0, 2)));
        score -= 2;
    }
}

}  // namespace Quorvane::KVT
