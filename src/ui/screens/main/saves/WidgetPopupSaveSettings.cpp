#include "ui/screens/main/saves/WidgetPopupSaveSettings.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void WidgetPopupSaveSettings::awake() { CloseBy(*buttonClose, *buttonCloseBackground); }
void WidgetPopupSaveSettings::SetTitle(const std::string& title) {
    Common::SetTranslatedText(*textTitle, title);
}
void WidgetPopupSaveSettings::SetIsSharingAvailable(bool isAvailable) {
    buttonShare->SetIsInteractable(isAvailable);
    buttonGetSharedGame->SetIsInteractable(isAvailable);
    textNoService->object().setActive(!isAvailable);
}

}  // namespace Quorvane::KVT
