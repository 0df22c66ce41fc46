#include "ui/toolkit/panels/AbstractKVTPanel.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "simulation/KVT.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TouchWrapper.h"
#include "ui/toolkit/layout/AutoCanvasScaler.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {
namespace {

constexpr float thresholdClickDetection = 0.1f;  // seconds after entering in which taps do not count
constexpr float tutorialCalm = 0.5f;             // seconds after the tutorial in which taps belong to it

}  // namespace

void AbstractKVTPanel::OnInitOnce() {
    panelGameEvents_ = gameController->GetUIPanel<PanelGameEvents>();
    panelGameStats_ = gameController->GetUIPanel<PanelGameStats>();
    gameController->OnInitializeLoca.add<&AbstractKVTPanel::OnInitializeLoca>(this);
    timeRealLastVisibleFalse_ = engine::clock().realTime;
    widgetPanelHeader_ = object().find<WidgetPanelHeader>();
    if (widgetPanelHeader_) widgetPanelHeader_->SetIsButtonBackEnabled(false);
    if (!widgetButtonClose) widgetButtonClose = object().find<WidgetButtonClose>();
    if (widgetButtonClose) widgetButtonClose->Button()->clicked.add<&AbstractKVTPanel::OnButtonClose>(this);
    if (Canvas()) AutoCanvasScaler::CheckUIScale(*Canvas());
    OnInitializeLoca();
    if (widgetButtonMainMenu) widgetButtonMainMenu->SetCallback([this] { OnButtonMainMenu(); });
}

void AbstractKVTPanel::OnInitializeLoca() {
    if (!headerLocaKey.empty()) WidgetPanelHeader::SetText(object(), headerLocaKey);
}

void AbstractKVTPanel::OnEnter(const std::any&) {
    clickCount_ = 0;
    isTouchingSinceEnter_ = TouchWrapper::IsTouching();
    kvt_->fire(*this, KVT::eventKeys::ui::dialogOpen);
}
void AbstractKVTPanel::OnLeave() { kvt_->fire(*this, KVT::eventKeys::ui::dialogClose); }

void AbstractKVTPanel::SetIsVisible(bool isVisible) {
    if (object().isActive() && !isVisible) timeRealLastVisibleFalse_ = engine::clock().realTime;
    object().setActive(isVisible);
}
float AbstractKVTPanel::TimeSinceVisibleFalse() const {
    return float(engine::clock().realTime - timeRealLastVisibleFalse_);
}

void AbstractKVTPanel::OnButtonMainMenu() {
    if (gameController->GetIsMainMenuButtonLocked()) return;
    sound->click();
    ChangeStateNoFade(GameStateMainMenu::staticStateName);
}

WidgetPanelHeader* AbstractKVTPanel::PanelHeader() const { return widgetPanelHeader_.get(); }

void AbstractKVTPanel::EnableBackgroundPanels(bool value) {
    panelGameEvents_->SetIsVisible(value);
    panelGameStats_->SetIsVisible(value);
}

// --- input

void AbstractKVTPanel::OnBack() {
    if (widgetButtonClose)
        engine::interface().clickByKey(*widgetButtonClose->Button());
    else if (widgetButtonMainMenu)
        engine::interface().clickByKey(*widgetButtonMainMenu->Button());
}

void AbstractKVTPanel::OnUpdate() {
    const bool isTouching = TouchWrapper::IsTouching();
    const bool isReleased = wasTouchingLastFrame_ && !isTouching && !isTouchingSinceEnter_;
    wasTouchingLastFrame_ = isTouching;
    if (!isTouching) isTouchingSinceEnter_ = false;
    if (isReleased && !IsLeaving() && IsTutorialAway() && IsTapOnEmptySpace()) OnUserClick(++clickCount_);
}

bool AbstractKVTPanel::IsTutorialAway() const {
    const auto* tutorial = gameController->GetUIPanel<PanelTutorial>();
    return !tutorial || (!tutorial->IsVisible() && tutorial->TimeSinceVisibleFalse() > tutorialCalm);
}

bool AbstractKVTPanel::IsTapOnEmptySpace() const {
    const engine::Pointer& pointer = CustomInputModule::GetPointerData();
    const bool isOnButton = pointer.hit && pointer.hit->get<engine::Button>();
    return !isOnButton && !pointer.isStray && TimeInStateRealTime() > thresholdClickDetection;
}

}  // namespace Quorvane::KVT
