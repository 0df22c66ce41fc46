#include "ui/toolkit/ButtonSelectPlatform.h"

#include "common/TextLocalizer.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void ButtonSelectPlatform::SetIsPlatformSelected(bool isSelected) {
    TextComponent()->setEnabled(!isSelected);
    goPlatformText->setActive(isSelected);
}

void ButtonSelectPlatform::OnSetText(std::string_view value) {
    Common::SetTranslatedText(*textPlatformName, value);
}

}  // namespace Quorvane::KVT
