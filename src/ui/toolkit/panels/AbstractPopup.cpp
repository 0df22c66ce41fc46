#include "ui/toolkit/panels/AbstractPopup.h"

#include "app/Sound.h"
#include "engine/ui/Afterimage.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void AbstractPopup::SetIsEnabled(bool isEnabled) {
    if (IsEnabled() && !isEnabled) engine::service<engine::Afterimage>().keep();
    CachedComponentsBehaviour::SetIsEnabled(isEnabled);
}

void AbstractPopup::Close() {
    sound_->click();
    SetIsEnabled(false);
}

void AbstractPopup::CloseBy(WidgetButtonClosePopup& cross, KVTButtonContainer& background) {
    for (KVTButtonContainer* button : {cross.Button(), &background}) button->SetCallback([this] { Close(); });
}

}  // namespace Quorvane::KVT
