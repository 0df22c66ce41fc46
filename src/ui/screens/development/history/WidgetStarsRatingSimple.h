#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"
#include "views/WidgetStarsRatingSimple.h"

namespace Quorvane::KVT {

// A strip of empty stars, of which a strip of full ones covers as much as the score says.
class WidgetStarsRatingSimple final : public Common::CachedComponentsBehaviour,
                                      public views::WidgetStarsRatingSimple {
public:
    float widthPerScore = 22;
    REFLECT(WidgetStarsRatingSimple, widthPerScore);

    void SetRating(int score);  // 0 to 10
};

}  // namespace Quorvane::KVT
