#include "ui/screens/main/saves/WidgetPopupSaveSettings.h"

#include "app/Sound.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void WidgetPopupSaveSettings::awake() {
    buttonClose->Button()->SetCallback([this] { Close(); });
    buttonCloseBackground->SetCallback([this] { Close(); });
}
void WidgetPopupSaveSettings::SetTitle(const std::string& title) {
    Common::SetTranslatedText(*textTitle, title);
}
void WidgetPopupSaveSettings::SetIsSharingAvailable(bool isAvailable) {
    buttonShare->SetIsInteractable(isAvailable);
    buttonGetSharedGame->SetIsInteractable(isAvailable);
    textNoService->object().setActive(!isAvailable);
}
void WidgetPopupSaveSettings::Close() {
    sound_->click();
    SetIsEnabled(false);
}

}  // namespace Quorvane::KVT
