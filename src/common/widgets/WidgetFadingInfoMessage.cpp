/*
 * Moves a text and fades it by the real time since awake(), then destroys its object.
 */
#include "common/widgets/WidgetFadingInfoMessage.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/ui/Label.h"

namespace Quorvane::Common {

void WidgetFadingInfoMessage::Text(std::string_view text) {
    TextLocalizerEngineUI::AssignText(*textInfo, text);
}

void WidgetFadingInfoMessage::SetText(std::string_view text, engine::Color color) {
    textInfo->text = text;
    textInfo->color = color;
}

void WidgetFadingInfoMessage::awake() { timeRealAtStart_ = engine::clock().realTime; }

void WidgetFadingInfoMessage::update() {
    // With the default duration of 2 and distance of 50, one second gives t = 0.5 and a shift of
    // 25.
    const float t = float(engine::clock().realTime - timeRealAtStart_) / fadeDuration;
    object().transform.position = posLocalAtStart_ + engine::Vec2{0, t * fadeDistance};
    // Replaces the alpha given to SetText() on the next update.
    if (textInfo) textInfo->color.a = curveAlpha(t);
    if (t >= 1) object().destroy();
}

}  // namespace Quorvane::Common
