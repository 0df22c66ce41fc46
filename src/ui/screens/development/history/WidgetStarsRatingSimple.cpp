#include "ui/screens/development/history/WidgetStarsRatingSimple.h"

#include <algorithm>

#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

void WidgetStarsRatingSimple::SetRating(int score) {
    // Never quite 0, which a layout takes for "as wide as the content".
    imageForeground->object().rect()->sizeDelta.x = widthPerScore * float(std::clamp(score, 0, 10)) + 0.01f;
}

}  // namespace Quorvane::KVT
