#include "ui/screens/development/concept/WidgetHintCombo.h"

#include <algorithm>

#include "engine/core/RectTransform.h"
#include "engine/ui/Layout.h"
#include "ui/screens/development/concept/ConceptPick.h"
#include "ui/toolkit/widgets/HintBar.h"

namespace Quorvane::KVT {

void WidgetHintCombo::SetIs1Genre(bool is1Genre) {
    const engine::Object& row = *object().parent()->find<ConceptPick>()->object().parent();
    const auto picks = std::ranges::count_if(
        row.all<ConceptPick>(), [](const ConceptPick* pick) { return pick->object().isActiveSelf(); });
    const float share = (is1Genre ? width1Genre : width2Genres) / float(picks);
    const float gap = row.get<engine::Row>()->spacing;
    engine::RectTransform& rect = *bar->object().rect();
    rect.anchorMax.x = share;
    rect.sizeDelta.x = gap * (share - 1);
}

}  // namespace Quorvane::KVT
