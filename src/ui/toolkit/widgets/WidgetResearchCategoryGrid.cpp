/*
 * Handles the blocks of a categorised list: a title with a picture and a fading highlight, and the
 * grid that holds the title and its items. Clear empties a block for reuse but spares the header,
 * which is a child like the items.
 */
#include "ui/toolkit/widgets/WidgetResearchCategoryGrid.h"

#include "common/localisation/TextLocalizer.h"
#include "common/panels/GUITools.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"

namespace Quorvane::KVT {

void WidgetCategoryBackground::enabled() { imageCategoryFocus->color.a = 0; }
void WidgetCategoryBackground::SetTextCategory(std::string_view text) {
    Common::SetTranslatedText(*textCategory, text);
}
void WidgetCategoryBackground::SetImageCategory(const engine::Picture* picture) {
    imageCategory->picture = picture;
    // Without a picture the image object is switched off, so no empty image is drawn.
    imageCategory->object().setActive(picture);
}

void WidgetCategoryBackground::AnimateSelection(float delay) {
    // An earlier fade is stopped first, or two routines would write the same alpha.
    stopAllRoutines();
    // The highlight fades from full to nothing in one second, after the delay.
    startRoutine(Common::GUITools::FromToLerpCoroutineRealTime(
        1, 0, 1, delay, [this](float alpha) { imageCategoryFocus->color.a = alpha; }, {}));
}

engine::Grid& WidgetResearchCategoryGrid::LayoutGroup() const { return *object().get<engine::Grid>(); }
void WidgetResearchCategoryGrid::ResetLayout() { engine::layOut(object()); }

void WidgetResearchCategoryGrid::Clear() {
    for (const auto& child : object().children())
        if (child.get() != &header->object()) child->destroy();
    category = ResearchCategory::General;
}
void WidgetResearchCategoryGrid::SetIsSelected(bool isSelected) {
    // A block may have no tab button.
    if (TabButton) TabButton->SetIsSelected(isSelected);
}

}  // namespace Quorvane::KVT
