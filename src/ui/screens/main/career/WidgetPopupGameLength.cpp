#include "ui/screens/main/career/WidgetPopupGameLength.h"

#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

using enum GameLengthType;

std::string WidgetPopupGameLength::GetGameLengthString(GameLengthType length) {
    switch (length) {
        case Fast_30:
            return KVTExtensions::localize("30 years (fast-paced)");
        case Default_35:
            return KVTExtensions::localize("35 years (recommended)");
        case Slow_42:
            return KVTExtensions::localize("42 years");
    }
    return {};
}

void WidgetPopupGameLength::awake() {
    gameController_->OnInitializeLoca.add<&WidgetPopupGameLength::OnInitializeLoca>(this);
    OnInitializeLoca();
    buttonClose->Button()->SetCallback([this] { Close(); });
    buttonCloseBackground->SetCallback([this] { Close(); });
}

void WidgetPopupGameLength::OnInitializeLoca() {
    buttonFast->SetText(GetGameLengthString(Fast_30));
    buttonDefault->SetText(GetGameLengthString(Default_35));
    buttonLong->SetText(GetGameLengthString(Slow_42));
}

void WidgetPopupGameLength::Close() {
    sound_->click();
    SetIsEnabled(false);
}

}  // namespace Quorvane::KVT
