#include "ui/screens/development/concept/WidgetPegiRating.h"

#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

void WidgetPegiRating::ApplyRating(const std::optional<Texts>& texts) {
    SetIsEnabled(texts.has_value());
    if (!texts) return;
    const std::array marks = {ageY, ageE, ageM};
    for (std::size_t i = 0; i < marks.size(); ++i) {
        const std::string text = (*texts)[i].value_or("");
        marks[i]->SetIsEnabled(!text.empty());
        marks[i]->SetText(text);
    }
}

}  // namespace Quorvane::KVT
