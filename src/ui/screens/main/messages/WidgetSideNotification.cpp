#include "ui/screens/main/messages/WidgetSideNotification.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/messages/WidgetNotificationStyle.h"
#include "ui/toolkit/controls/CoroutineRunner.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

using engine::Vec2;

void WidgetSideNotification::awake() {
    // Past the click lock: the button that closed the last message has just set it.
    button->Button()->clicked.add<&WidgetSideNotification::OnButton>(this);
    gameManager_->OnResume.add<&WidgetSideNotification::OnGameResumed>(this);
}

void WidgetSideNotification::Initialize() {
    StopRoutines();
    HideStyleWidgets(notificationStyles->all<WidgetSideNotificationStyle>(), log_);
    notification = nullptr;
    TimeGameAtFadeInFinish = 0;
    fadeInFinished_ = isFadingOut_ = isBlinking_ = false;
    isTextPreviewFadeOutTriggered_ = IsMandatoryInvokationTriggered = false;
    canvasGroup->alpha = opacity_ = 1;
    canvasGroup->blocksHits = true;
    trail->object().rect()->sizeDelta = {};
    SetIsTextPreviewEnabled(false);
    SetIsStoryAlert(false);
}

void WidgetSideNotification::StopRoutines() {
    for (const engine::RoutineId routine : {move_, blink_, preview_}) engine::routines().stop(routine);
}

// --- looks

void WidgetSideNotification::SetIsChoiceNotification(bool isChoice) {
    goChoiceBackground->object().setActive(isChoice);
}
void WidgetSideNotification::SetIsMandatoryNotification(bool isMandatory) {
    isMandatory_ = isMandatory;
    animationMandatory->object().setActive(isMandatory);
}
void WidgetSideNotification::SetIsTutorialNotification(bool isTutorial) {
    goTutorialBackground->object().setActive(isTutorial);
}
void WidgetSideNotification::SetIsPlatformNotification(bool isPlatform) {
    goPlatformContainer->object().setActive(isPlatform);
}
void WidgetSideNotification::SetPlatformImage(const engine::Picture* picture) {
    if (picture) imagePlatformIcon->picture = picture;
}
void WidgetSideNotification::SetIsIconTypeEnabled(bool isEnabled) {
    imageIcon->object().setActive(isEnabled);
}
void WidgetSideNotification::SetIconType(NotificationIconType iconType) {
    imageIcon->picture = gameConfig_->GetSpriteForNotificationItem(iconType);
}
void WidgetSideNotification::SetNotificationStyle(NotificationStyle style) {
    for (auto* decoration : notificationStyles->all<WidgetSideNotificationStyle>())
        decoration->SetIsEnabled(decoration->notificationStyle == style);
}
void WidgetSideNotification::SetIsStoryAlert(bool isAlert) { goStoryAlert->object().setActive(isAlert); }

// --- moves

// Not on game time: a message would stand still half way while a menu or a lesson is open, and then leave
// the place where the player has learnt to press it.
engine::RoutineId WidgetSideNotification::Move(float duration, float delay, Step step,
                                               std::function<void()> finish) {
    return coroutineRunner->startRoutine(KVTExtensions::FromToLerpCoroutineCustomTime(
        [this] { return secondsOfMoving_; }, 0, 1, duration, delay, std::move(step), std::move(finish)));
}

void WidgetSideNotification::FadeVertical(Vec2 posStart, Place posEnd, float duration, float delay) {
    engine::routines().stop(move_);
    fadeInPosStart_ = posStart;
    fadeInPosEnd_ = posEnd;
    MoveTo(0);
    move_ = Move(
        duration, delay, [this](float progress) { MoveTo(progress); }, [this] { OnFadeInFinish(); });
}

void WidgetSideNotification::MoveTo(float progress) {
    moveProgress_ = progress;
    if (!fadeInPosEnd_)
        return log_.Error("fadeInPosEnd == null. Notification: " +
                          (notification ? notification->ToString() : ""));
    const Vec2 target = fadeInPosEnd_->worldPosition();
    SetPosition(
        {target.x, std::lerp(fadeInPosStart_.y, target.y, std::clamp(spawnCurve(progress), 0.f, 1.f))});
}

// The slot can move at any time: a loaded stack is filled before its first layout, and windows are resized.
void WidgetSideNotification::update() {
    const bool isHidden = CoverOf(gameController_->FsmSystem()->CurrentState()) != Cover::None;
    if (!isHidden || isFadingOut_) secondsOfMoving_ += engine::clock().deltaTime;
    if (fadeInPosEnd_ && !isFadingOut_) MoveTo(moveProgress_);
}

void WidgetSideNotification::FadeIn(Place posStart, Place posEnd, bool skip) {
    spawnPositionAnchor_ = posStart;
    if (!skip) return FadeVertical(posStart->worldPosition(), posEnd, spawnDuration, 0);
    fadeInPosStart_ = posStart->worldPosition();
    fadeInPosEnd_ = posEnd;
    MoveTo(1);
    fadeInFinished_ = true;
    TimeGameAtFadeInFinish = gameManager_->gameTime;
}

void WidgetSideNotification::OnFadeInFinish() {
    if (fadeInFinished_) return;
    fadeInFinished_ = true;
    sound_->playNewNotification();
    PlayOwnSound();
    TimeGameAtFadeInFinish = gameManager_->gameTime;
    textPreview->SetText(TextPreviewString);
    if (!TextPreviewString.empty()) TextPreviewFadeIn();
}

// After the bell that all messages have.
void WidgetSideNotification::PlayOwnSound() {
    constexpr double usualVolume = 0.3, delay = 0.25;
    if (!notification || notification->sound.empty()) return;
    sound_->playSoundOnce(notification->sound, notification->volume > 0 ? notification->volume : usualVolume,
                          delay);
}

// The duration is in proportion to the distance that is left.
void WidgetSideNotification::Reorder(Vec2 posStart, Place posEnd) {
    if (isFadingOut_) return;  // restarting a move would cancel the move out, and it would never be pooled
    const float target = posEnd->worldPosition().y;
    const float wholeWay = spawnPositionAnchor_ ? spawnPositionAnchor_->worldPosition().y - target : 0;
    const float share = wholeWay == 0 ? 1 : std::min(std::abs((posStart.y - target) / wholeWay), 1.f);
    FadeVertical(posStart, posEnd, spawnDuration * share, fadeInFinished_ ? reorderDelay : 0);
}

void WidgetSideNotification::FadeOut(Place posEnd) {
    constexpr float lingers = 0.5f;  // invisible, to catch presses that were meant for it
    if (isFadingOut_) return;
    isFadingOut_ = true;
    engine::routines().stop(move_);
    SetIsBlinking(false);
    canvasGroup->blocksHits = opacity_ > 0;  // a press meant for it must not reach the office
    object().setSiblingIndex(0);             // but may reach the next one in its place
    const float duration = despawnDuration + lingers;
    const auto leave = [this, posEnd, duration](float passed) {
        if (!fadeInPosEnd_ || !posEnd) return;
        const float progress = std::min(passed * duration / despawnDuration, 1.f);
        const float share = std::clamp(despawnCurve(progress), 0.f, 1.f);
        SetPosition(
            {std::lerp(fadeInPosEnd_->worldPosition().x, posEnd->worldPosition().x, share), Position().y});
        canvasGroup->alpha = opacity_ * (1 - progress);
        trail->object().rect()->sizeDelta.x =
            2 * std::abs(object().toLocal(fadeInPosEnd_->worldPosition()).x);  // back to where it stood
    };
    move_ = Move(duration, 0, leave, [this] {
        if (OnFinish) OnFinish(*this);
    });
}

void WidgetSideNotification::SetIsBlinking(bool isBlinking) {
    isBlinking_ = isBlinking;
    engine::routines().stop(blink_);
    if (!isBlinking) return;
    const auto gameSeconds = [&manager = *gameManager_] { return float(manager.gameTime / 1000); };
    blink_ = coroutineRunner->startRoutine(KVTExtensions::FromToLerpCoroutineCustomTime(
        gameSeconds, 0, 1, warningFadeDuration, 0,
        [this](float progress) { canvasGroup->alpha = warningFadeCurve(progress); },
        [this] { canvasGroup->alpha = 1; }));
}

// --- the preview

void WidgetSideNotification::SetIsTextPreviewEnabled(bool isEnabled) { textPreview->SetIsEnabled(isEnabled); }

// The paper tongue slides under the square.
void WidgetSideNotification::SlidePreview(float hiddenShare) {
    engine::RectTransform& rect = *textPreview->object().rect();
    rect.isPlaced[0] = false;
    rect.anchoredPosition.x = -hiddenShare * rect.size.x;
}

void WidgetSideNotification::TextPreviewFadeIn() {
    SetIsTextPreviewEnabled(true);
    preview_ = coroutineRunner->startRoutine(
        KVTExtensions::FromToLerpCoroutineGameTime(0, 1, durationPreviewTextFadeIn, 0, [this](float shown) {
            SlidePreview(1 - shown);
            textPreview->object().get<engine::CanvasGroup>()->alpha = shown;
        }));
}

void WidgetSideNotification::TextPreviewFadeOut(std::function<void()> callback) {
    isTextPreviewFadeOutTriggered_ = true;
    engine::routines().stop(preview_);
    const auto finish = [this, callback = std::move(callback)] {
        SetIsTextPreviewEnabled(false);
        if (callback) callback();
    };
    preview_ = coroutineRunner->startRoutine(KVTExtensions::FromToLerpCoroutineGameTime(
        0, 1, durationPreviewTextFadeOut, 0, [this](float hidden) { SlidePreview(hidden); }, finish));
}

// --- opening

void WidgetSideNotification::Vanish() {
    SetIsBlinking(false);
    canvasGroup->alpha = opacity_ = 0;
}

void WidgetSideNotification::OnButton() {
    // A copy, because the handler clears itself.
    if (const auto onUserClick = OnUserClick) onUserClick(*this);
}

void WidgetSideNotification::OnGameResumed() {
    if (isMandatory_ && !fadeInFinished_) animationMandatory->trigger("enabled");
}

}  // namespace Quorvane::KVT
