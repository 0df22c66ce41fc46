/*
 * Lets the player close the popup by its header button or by the background, both of which lead to
 * Close with its click sound. The popup is only disabled, so it can be enabled again.
 */
#include "ui/screens/main/WidgetPopupSaveSettings.h"

#include "app/Sound.h"
#include "common/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/KVTButtonContainer.h"
#include "ui/toolkit/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void WidgetPopupSaveSettings::awake() {
    buttonClose->Button()->SetCallback([this] { Close(); });
    buttonCloseBackground->SetCallback([this] { Close(); });
}
void WidgetPopupSaveSettings::SetTitle(const std::string& title) {
    Common::SetTranslatedText(*textTitle, title);
}
void WidgetPopupSaveSettings::Close() {
    sound_->click();
    SetIsEnabled(false);
}

}  // namespace Quorvane::KVT
