#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetTargetAudienceToggle::SetTextShort(std::string_view value) {
    Common::SetTranslatedText(*textShortLabel, value);
}
void WidgetTargetAudienceToggle::SetColor(engine::Color color) { imageSelected->color = color; }

}  // namespace Quorvane::KVT
