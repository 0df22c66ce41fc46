#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetTargetAudienceToggle::SetTextShort(std::string_view value) {
    Common::SetTranslatedText(*textShortLabel, value);
}
void WidgetTargetAudienceToggle::SetColor(engine::Color color) {
    imageSelected->color = color;
    textShortLabel->color = inkOnAudienceColor(color);
}

engine::Color inkOnAudienceColor(engine::Color background) {
    const float brightness = 0.3f * background.r + 0.6f * background.g + 0.1f * background.b;
    return engine::Color::fromHex(brightness < 0.5f ? 0xFFFFFF : 0x2B1B45);
}

}  // namespace Quorvane::KVT
