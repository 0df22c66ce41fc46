#include "ui/toolkit/widgets/WidgetStarsRating.h"

#include <algorithm>

namespace Quorvane::KVT {

void WidgetRatingStar::SetState(State state) {
    goHalf->setActive(state == State::Half);
    goFull->setActive(state == State::Full);
}

void WidgetStarsRating::ResetStars() { SetRating(0); }
void WidgetStarsRating::SetRating(int score) {
    for (WidgetRatingStar* star : Stars()) {
        star->SetState(WidgetRatingStar::State(std::clamp(score, 0, 2)));
        score -= 2;
    }
}

}  // namespace Quorvane::KVT
