#include "ui/screens/main/messages/PanelTutorial.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTDisplay.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/menu/PanelMainMenu.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"

namespace Quorvane::KVT {

void PanelTutorial::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonContinue->SetCallback([this] { OnButtonContinue(); });
    SetIsVisible(false);
}

void PanelTutorial::ShowMessageDelayed(const Messages& pages) {
    isMessagePending_ = true;
    const auto isScreenFree = [this] {
        return !panelNotifications_->IsNotificationVisible() && !panelMainMenu_->IsVisible();
    };
    const auto show = [this, pages] {
        isMessagePending_ = false;
        ShowMessage(pages);
    };
    GameController::InvokeDelayedBySecondsRealTime(
        [=] { GameController::InvokeDelayedByCondition(show, isScreenFree, 0.1f); },
        gameConfig_->tutorialOverlayDelay);
}

void PanelTutorial::ShowMessage(const Messages& pages) {
    if (pages.empty()) return;
    // A message may replace another one, which has paused the game already.
    if (!IsVisible()) {
        wasPaused_ = gameManager_->isPaused(true);
        frameRateOnShow_ = gameController->CurrentFrameRate();
        if (!wasPaused_) gameManager_->pause(true);
    }
    SetIsVisible(true);
    gameController->SetFrameRate(FrameRate::Default);
    pages_ = pages;
    ShowPage(0);
}

void PanelTutorial::ShowPage(std::size_t page) {
    currentPage_ = page;
    Common::SetTranslatedText(*textTitle, pages_[page]->header);
    textTapToContinue->object().setActive(false);
    textPage->object().setActive(pages_.size() > 1);
    textPage->text = std::to_string(page + 1) + "/" + std::to_string(pages_.size());
    textAnimator->WriteText(pages_[page]->text, [this] { textTapToContinue->object().setActive(true); });
    textAnimator->SetRTL(Common::AbstractTextLocalizer::IsRightToLeft);
}

void PanelTutorial::OnButtonContinue() {
    if (textAnimator->IsAnimating()) return textAnimator->SkipText();
    if (!textTapToContinue->object().isActiveSelf()) return;  // the page has not begun yet
    if (currentPage_ + 1 < pages_.size()) return ShowPage(currentPage_ + 1);
    Dismiss();
}

void PanelTutorial::Dismiss() {
    textAnimator->Stop();
    SetIsVisible(false);
    if (!wasPaused_) gameManager_->resume(true);
    gameController->SetFrameRate(frameRateOnShow_);
    OnDismiss();
}

void PanelTutorial::update() {
    if (InputTools::IsBackDown()) Dismiss();
}

}  // namespace Quorvane::KVT
