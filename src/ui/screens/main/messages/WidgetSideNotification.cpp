#include "ui/screens/main/messages/WidgetSideNotification.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

using engine::Vec2;

void WidgetSideNotification::awake() {
    button->SetCallback([this] { OnButton(); });
    gameManager_->OnResume.add<&WidgetSideNotification::OnGameResumed>(this);
}

void WidgetSideNotification::Initialize() {
    engine::routines().stop(move_);
    SetIsBlinking(false);
    notification_ = nullptr;
    TimeGameAtFadeInFinish = 0;
    fadeInFinished_ = isFadingOut_ = isTextPreviewFadeOutTriggered_ = IsMandatoryInvokationTriggered = false;
    canvasGroup->alpha = 1;
    canvasGroup->blocksHits = true;
    textPreview->object().setActive(false);
    SetIsStoryAlert(false);
}

void WidgetSideNotification::Show(const std::shared_ptr<Notification>& notification, bool opensByItself) {
    notification_ = notification;
    preview_ = KVTExtensions::localize(notification->previewTextLocaKey, "heading");
    isMandatory_ = opensByItself;
    const auto icon = notification->iconType;
    goChoiceBackground->object().setActive(notification->IsDecisionNotification() ||
                                           icon == NotificationIconType::IllegalActivities);
    goMandatoryBackground->object().setActive(isMandatory_);
    const auto* platform = gameConfig_->GetPlatformIcon(notification->image);
    goPlatformContainer->setActive(platform);
    imagePlatformIcon->picture = platform;
    imageIcon->picture = gameConfig_->GetSpriteForNotificationItem(icon);
    imageIcon->object().setActive(!platform);
}

void WidgetSideNotification::SetIsStoryAlert(bool isAlert) { goStoryAlert->object().setActive(isAlert); }

void WidgetSideNotification::destroyed() {
    engine::routines().stop(move_);
    engine::routines().stop(blink_);
}

// Moves
// -------------------------------------------------------------------------------------------------------------------

// They go on while another screen hides the office.
engine::RoutineId WidgetSideNotification::Run(float duration, float delay, Step step,
                                              std::function<void()> finish) {
    const auto gameSeconds = [&manager = *gameManager_] { return float(manager.gameTime / 1000); };
    const auto guarded = [self = engine::Ref(this), step = std::move(step)](float progress) {
        if (self) step(progress);
    };
    const auto end = [self = engine::Ref(this), finish = std::move(finish)] {
        if (self) finish();
    };
    return engine::routines().start(
        KVTExtensions::FromToLerpCoroutineCustomTime(gameSeconds, 0, 1, duration, delay, guarded, end));
}

void WidgetSideNotification::FadeVertical(Vec2 from, Place to, float duration, float delay) {
    engine::routines().stop(move_);
    moveStart_ = from;
    slot_ = to;
    SetPosition(from);
    move_ = Run(
        duration, delay, [this](float progress) { MoveTo(progress); }, [this] { OnFadeInFinish(); });
}

// Only up and down, and after the slot if that moves.
void WidgetSideNotification::MoveTo(float progress) {
    if (!slot_) return;
    const Vec2 target = slot_->worldPosition(), start{target.x, moveStart_.y};
    SetPosition(start + (target - start) * std::clamp(spawnCurve(progress), 0.f, 1.f));
}

void WidgetSideNotification::FadeIn(Place from, Place to, bool skip) {
    spawnPlace_ = from;
    if (!skip) return FadeVertical(from->worldPosition(), to, spawnDuration, 0);
    moveStart_ = from->worldPosition();
    slot_ = to;
    MoveTo(1);
    fadeInFinished_ = true;
    TimeGameAtFadeInFinish = gameManager_->gameTime;
}

void WidgetSideNotification::OnFadeInFinish() {
    if (fadeInFinished_) return;
    fadeInFinished_ = true;
    sound_->playNewNotification();
    TimeGameAtFadeInFinish = gameManager_->gameTime;
    Common::SetTranslatedText(*textPreviewLabel, preview_);
    if (!preview_.empty()) TextPreviewFadeIn();
}

// The time fits the way that is left.
void WidgetSideNotification::Reorder(Place to) {
    const Vec2 position = Position(), target = to->worldPosition();
    const float way = spawnPlace_ ? spawnPlace_->worldPosition().y - target.y : 0;
    const float share = way == 0 ? 1 : std::min(std::abs((position.y - target.y) / way), 1.f);
    FadeVertical(position, to, spawnDuration * share, fadeInFinished_ ? reorderDelay : 0);
}

void WidgetSideNotification::FadeOut(Place to) {
    if (isFadingOut_) return;
    isFadingOut_ = true;
    engine::routines().stop(move_);
    canvasGroup->blocksHits = false;
    const auto leave = [this, to](float progress) {
        if (!slot_ || !to) return;
        const float share = std::clamp(despawnCurve(progress), 0.f, 1.f);
        SetPosition({std::lerp(slot_->worldPosition().x, to->worldPosition().x, share), Position().y});
        canvasGroup->alpha = 1 - progress;
    };
    move_ = Run(despawnDuration, 0, leave, [this] {
        SetIsBlinking(false);
        if (OnFinish) OnFinish(*this);
    });
}

void WidgetSideNotification::SetIsBlinking(bool isBlinking) {
    isBlinking_ = isBlinking;
    engine::routines().stop(blink_);
    if (!isBlinking) return;
    blink_ = Run(
        warningFadeDuration, 0, [this](float progress) { canvasGroup->alpha = warningFadeCurve(progress); },
        [this] { canvasGroup->alpha = 1; });
}

// The preview
// -------------------------------------------------------------------------------------------------------------

// It slides out from under the square.
void WidgetSideNotification::TextPreviewFadeIn() {
    textPreview->object().setActive(true);
    const auto slide = [self = engine::Ref(this)](float shown) {
        if (!self) return;
        engine::RectTransform& rect = *self->textPreview->object().rect();
        rect.isPlaced[0] = false;
        rect.anchoredPosition.x = (shown - 1) * rect.size.x;
    };
    engine::routines().start(
        KVTExtensions::FromToLerpCoroutineGameTime(0, 1, durationPreviewTextFadeIn, 0, slide));
}

void WidgetSideNotification::TextPreviewFadeOut(std::function<void()> callback) {
    isTextPreviewFadeOutTriggered_ = true;
    const auto slide = [self = engine::Ref(this)](float hidden) {
        if (!self) return;
        engine::RectTransform& rect = *self->textPreview->object().rect();
        rect.isPlaced[0] = false;
        rect.anchoredPosition.x = -hidden * rect.size.x;
    };
    const auto finish = [self = engine::Ref(this), callback = std::move(callback)] {
        if (!self) return;
        self->textPreview->object().setActive(false);
        if (callback) callback();
    };
    engine::routines().start(
        KVTExtensions::FromToLerpCoroutineGameTime(0, 1, durationPreviewTextFadeOut, 0, slide, finish));
}

// Taps
// --------------------------------------------------------------------------------------------------------------------

void WidgetSideNotification::OnButton() {
    if (!isMandatory_ && OnUserClick) OnUserClick(*this);
}

void WidgetSideNotification::OnGameResumed() {
    if (isMandatory_ && !fadeInFinished_)
        goMandatoryBackground->object().get<engine::Animator>()->trigger("enabled");
}

}  // namespace Quorvane::KVT
