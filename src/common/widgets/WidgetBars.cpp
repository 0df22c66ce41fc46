/*
 * Drives small indicators: an on/off image, a life bar and a value bar. The bar setters fill an
 * image and, where a label is set, write its text. Visibility works on two levels: show() enables
 * the component, activate() switches its whole object, and isVisible_ follows the first alone.
 */
#include "common/widgets/WidgetBars.h"

#include <algorithm>
#include <cmath>

#include "common/extensions/CommonExtensions.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::Common {

static void show(const engine::Ref<engine::Component>& part, bool isVisible) {
    if (part) part->setEnabled(isVisible);
}

static void activate(const engine::Ref<engine::Component>& part, bool isActive) {
    if (part) part->object().setActive(isActive);
}

void WidgetImageToggle::SetIsOn(bool isOn) {
    isOn_ = isOn;
    imageOn->setEnabled(isOn);
}
float WidgetImageToggle::Alpha() const { return imageOn->color.a; }
void WidgetImageToggle::SetAlpha(float alpha) { imageOn->color.a = alpha; }

void WidgetLifeBar::SetLife(float value, std::string_view textPostfix) {
    imageLifeBar->amount = value;
    // Rounds down, so 0.999 gives 99. By that rule 0.004 would read 0 with life left, so a
    // positive value up to 0.01 gives 1.
    const int percent = value > 0 && value <= 0.01f ? 1 : int(std::floor(value * 100));
    if (textLife) textLife->text = std::to_string(percent) + std::string(textPostfix);
}
void WidgetLifeBar::SetIsLifeBarGOActivated(bool isActive) {
    activate(imageLifeBar, isActive);
    activate(imageLifeBarBackground, isActive);
}
void WidgetLifeBar::SetIsTextLifeGOActivated(bool isActive) { activate(textLife, isActive); }
void WidgetLifeBar::SetIsVisible(bool isVisible) {
    // Independent of the GOActivated calls: IsVisible() can be true while the objects are
    // inactive.
    isVisible_ = isVisible;
    show(textLife, isVisible);
    show(imageLifeBar, isVisible);
    show(imageLifeBarBackground, isVisible);
}

void WidgetValueBar::SetValue(float value, float valueMax, std::string_view textPostfix) {
    // Caps both bar and text: 120 of 100 shows a full bar and 100.
    value = std::min(value, valueMax);
    imageValueBar->amount = value / valueMax;
    if (textValue) textValue->text = CommonExtensions::TextOf(value) + std::string(textPostfix);
}
void WidgetValueBar::SetIsValueBarGOActivated(bool isActive) { activate(imageValueBar, isActive); }
void WidgetValueBar::SetIsValueAndBgBarGOActivated(bool isActive) {
    activate(imageValueBar, isActive);
    activate(imageValueBarBackground, isActive);
}
void WidgetValueBar::SetIsVisible(bool isVisible) {
    isVisible_ = isVisible;
    show(textValue, isVisible);
    show(imageValueBar, isVisible);
}

}  // namespace Quorvane::Common
