#include "ui/screens/main/messages/PanelTutorial.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "events/Tutorial.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/menu/PanelMainMenu.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"

namespace Quorvane::KVT {

void PanelTutorial::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonContinue->SetCallback([this] { OnButtonContinue(); });
    SetIsVisible(false);
}

void PanelTutorial::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    SetIsVisible(false);  // the state has switched it on; showing the sample must count as a fresh start
    ShowSample();
}

void PanelTutorial::ShowSample() {
    const TutorialMessage& sample = engine::service<Tutorial>().m.additionalFeatures;
    ShowMessage(Notification::split(
        std::make_shared<Notification>(sample.heading, sample.msg, KVTExtensions::localize("OK"))));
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
    notifications_ = pages;
    ShowPage(0);
}

void PanelTutorial::ShowPage(std::size_t page) {
    currentPage_ = page;
    Common::SetTranslatedText(*textTitle, notifications_[page]->header);
    imageOptional->picture = UI::GetOptionalNotificationImage(notifications_[page]->image);
    imageOptional->object().setActive(imageOptional->picture);
    SetTextFinished(false);
    textPage->object().setActive(notifications_.size() > 1);
    textPage->text = std::to_string(page + 1) + "/" + std::to_string(notifications_.size());
    textAnimator->WriteText(notifications_[page]->text, [this] { SetTextFinished(true); });
    textAnimator->SetRTL(Common::AbstractTextLocalizer::IsRightToLeft);
}

void PanelTutorial::SetTextFinished(bool isFinished) {
    textFinished_ = isFinished;
    textTapToContinue->object().setActive(isFinished);
}

void PanelTutorial::OnButtonContinue() {
    if (!textFinished_) return textAnimator->SkipText();
    if (currentPage_ + 1 < notifications_.size()) return ShowPage(currentPage_ + 1);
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
