#include "ui/screens/main/career/WidgetPopupGameLength.h"

#include <array>

#include "app/GameController.h"
#include "ui/screens/main/career/PanelCreateNewCompany.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

void WidgetPopupGameLength::awake() {
    gameController_->OnInitializeLoca.add<&WidgetPopupGameLength::OnInitializeLoca>(this);
    OnInitializeLoca();
    CloseBy(*buttonClose, *buttonCloseBackground);
}

void WidgetPopupGameLength::OnInitializeLoca() {
    buttonFast->SetText(PanelCreateNewCompany::GetGameLengthString(GameLengthType::Fast_30));
    buttonDefault->SetText(PanelCreateNewCompany::GetGameLengthString(GameLengthType::Default_35));
    buttonLong->SetText(PanelCreateNewCompany::GetGameLengthString(GameLengthType::Slow_42));
}

void WidgetPopupGameLength::Select(GameLengthType length) {
    const std::array cards{buttonFast, buttonDefault, buttonLong};
    cards[std::size_t(length)]->SetIsSelected(true);
}

}  // namespace Quorvane::KVT
