#include "ui/screens/main/messages/PanelTutorial.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Label.h"
#include "events/Tutorial.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/menu/PanelMainMenu.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"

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
    pendingNotifications_ = pages;
    const auto isScreenFree = [this] {
        return !panelNotifications_->IsNotificationVisible() && !panelMainMenu_->IsVisible();
    };
    const auto show = [this, pages] {
        pendingNotifications_.clear();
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

PanelTutorial::Messages PanelTutorial::UnreadPages() const {
    Messages unread;
    if (IsVisible())
        unread.assign(notifications_.begin() + std::ptrdiff_t(currentPage_), notifications_.end());
    unread.insert(unread.end(), pendingNotifications_.begin(), pendingNotifications_.end());
    return unread;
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

const engine::Object* PanelTutorial::Subject() const {
    if (notifications_.empty() || !panelMain_->IsVisible()) return nullptr;
    const std::string& header = notifications_[currentPage_]->header;
    const TutorialMessages& messages = tutorial_->m;
    if (header == messages.gamePoints.heading && currentPage_ > 0) return panelGameStats_->projectBar.get();
    if (header == messages.hypePoints.heading) return &panelGameEvents_->hypePoints->object();
    if (header != messages.firstSales.heading) return nullptr;
    const auto* card = panelGameEvents_->object().find<WidgetSaleStatistics>();
    return card ? &card->object() : nullptr;
}

// Followed in every frame, since cards may still be on their way.
void PanelTutorial::LightUpSubject() {
    const engine::Object* subject = Subject();
    spotlight->object().setActive(subject && subject->isActive());
    if (!subject) return;
    const engine::Rect box = subject->rect()->box();
    const engine::Vec2 low = object().toLocal(subject->toWorld(box.position())),
                       high = object().toLocal(subject->toWorld({box.right(), box.top()}));
    spotlight->object().rect()->moveTo((low + high) / 2);
    spotlight->object().rect()->sizeDelta = high - low;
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
    LightUpSubject();
    if (InputTools::IsBackDown()) Dismiss();
}

}  // namespace Quorvane::KVT
