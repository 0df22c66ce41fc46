#pragma once

#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class WidgetRatingStar : public Common::CachedComponentsBehaviour {
public:
    enum class State { Empty, Half, Full };

    engine::Ref<engine::Object> goHalf, goFull;
    REFLECT(WidgetRatingStar, goHalf, goFull);

    void SetState(State state);
    void StopAnimations();
};

// A row of stars. A full one stands for two points, so that five show scores up to 10.
class WidgetStarsRating : public Common::CachedComponentsBehaviour {
public:
    std::vector<WidgetRatingStar*> Stars() const { return object().all<WidgetRatingStar>(); }
    void ResetStars();
    void SetRating(int score);
    void StopAnimations();
};

}  // namespace Quorvane::KVT
