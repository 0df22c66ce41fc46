/*
 * Writes an amount into a label and colors it, keeping the color that the label had before.
 */
#include "ui/screens/development/grid/WidgetCostDisplay.h"

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetCostDisplay::SetText(std::string_view amount) {
    const std::string value(amount);
    Common::SetTranslatedText(
        *text,
        textWrap.empty() ? value : KVTExtensions::format(KVTExtensions::localize("Costs: {0}"), value));
}

void WidgetCostDisplay::SetColor(engine::Color color) {
    // Has to precede the assignment below. Later calls get the stored color back, so only the
    // first one reads it from the label.
    defaultColor_ = DefaultColor();
    text->color = color;
}

engine::Color WidgetCostDisplay::DefaultColor() const { return defaultColor_.value_or(text->color); }

}  // namespace Quorvane::KVT
