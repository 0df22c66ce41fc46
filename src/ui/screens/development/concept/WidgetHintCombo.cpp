#include "ui/screens/development/concept/WidgetHintCombo.h"

#include <algorithm>

#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "ui/screens/development/concept/ConceptPick.h"

namespace Quorvane::KVT {

void WidgetHintCombo::SetIs1Genre(bool is1Genre) {
    const auto picks =
        std::ranges::count_if(object().parent()->all<ConceptPick>(),
                              [](const ConceptPick* pick) { return pick->object().isActiveSelf(); });
    engine::RectTransform& rect = *object().rect();
    rect.anchorMin.x = rect.anchorMax.x = (is1Genre ? pos1Genre : pos2Genres) / float(picks);
    rect.sizeDelta.x = is1Genre ? width1Genre : width2Genres;
}

void WidgetHintCombo::SetColor(engine::Color color) {
    SetTextColor(color);
    icon->color = color;
}

}  // namespace Quorvane::KVT
