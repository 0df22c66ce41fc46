#pragma once

#include <functional>
#include <memory>
#include <string>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Picture.h"
#include "engine/motion/Curve.h"
#include "model/Notification.h"
#include "views/WidgetSideNotification.h"

namespace Quorvane::KVT {

class CoroutineRunner;
class GameConfig;
class GameController;
class GameManager;
class Sound;

// One message at the side of the office. It moves up into its slot, shows a preview text for a moment and
// blinks before it leaves. It arrives while the office shows and blinks on game time.
class WidgetSideNotification final : public Common::CachedComponentsBehaviour,
                                     public views::WidgetSideNotification {
public:
    float spawnDuration = 1.2f, despawnDuration = 0.3f, reorderDelay = 0.3f, warningFadeDuration = 5;
    float durationPreviewTextFadeIn = 0.2f, durationPreviewTextFadeOut = 0.2f;
    engine::Curve spawnCurve, despawnCurve, warningFadeCurve;
    REFLECT(WidgetSideNotification, spawnDuration, despawnDuration, reorderDelay, warningFadeDuration,
            durationPreviewTextFadeIn, durationPreviewTextFadeOut, spawnCurve, despawnCurve,
            warningFadeCurve);

    using Place = engine::Ref<engine::Object>;

    void Initialize();  // resets a pooled entry for the next notification
    std::shared_ptr<Notification> notification;
    engine::Ref<CoroutineRunner> coroutineRunner;  // keeps the moves going while the entry is inactive

    // --- looks
    void SetIsChoiceNotification(bool isChoice);
    void SetIsMandatoryNotification(bool isMandatory);
    bool IsMandatoryNotification() const { return isMandatory_; }
    void SetIsTutorialNotification(bool isTutorial);
    void SetIsPlatformNotification(bool isPlatform);
    void SetPlatformImage(const engine::Picture* picture);
    void SetIsIconTypeEnabled(bool isEnabled);
    void SetIconType(NotificationIconType iconType);
    void SetNotificationStyle(NotificationStyle style);
    void SetIsStoryAlert(bool isAlert);

    // --- moves
    void FadeIn(Place posStart, Place posEnd, bool skip);
    void Reorder(engine::Vec2 posStart, Place posEnd);
    void FadeOut(Place posEnd);
    bool FadeInFinished() const { return fadeInFinished_; }
    double TimeGameAtFadeInFinish = 0;  // milliseconds
    bool IsBlinking() const { return isBlinking_; }
    bool IsFadingOut() const { return isFadingOut_; }
    void SetIsBlinking(bool isBlinking);
    std::function<void(WidgetSideNotification&)> OnFinish;  // after the move out

    // --- the preview
    std::string TextPreviewString;
    void TextPreviewFadeOut(std::function<void()> callback);
    bool IsTextPreviewFadeOutTriggered() const { return isTextPreviewFadeOutTriggered_; }

    // --- opening
    std::function<void(WidgetSideNotification&)> OnUserClick;
    void ClearUserClickCallback() { OnUserClick = {}; }
    bool IsMandatoryInvokationTriggered = false;  // it has opened by itself
    void Vanish();  // it is growing into the dialog; moves stand still as long as that is open

    void awake() override;
    void update() override;
    void destroyed() override { StopRoutines(); }

private:
    using Step = std::function<void(float)>;
    engine::RoutineId Move(float duration, float delay, Step step, std::function<void()> finish);
    void StopRoutines();
    void FadeVertical(engine::Vec2 posStart, Place posEnd, float duration, float delay);
    void MoveTo(float progress);
    void OnFadeInFinish();
    void PlayOwnSound();
    void SetIsTextPreviewEnabled(bool isEnabled);
    void TextPreviewFadeIn();
    void SlidePreview(float hiddenShare);
    void OnButton();
    void OnGameResumed();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetSideNotification"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;

    Place spawnPositionAnchor_, fadeInPosEnd_;
    engine::Vec2 fadeInPosStart_;
    float secondsOfMoving_ = 0;  // behind a screen, a message leaves, but none arrives
    float moveProgress_ = 0;
    float opacity_ = 1;
    engine::RoutineId move_, blink_, preview_;
    bool fadeInFinished_ = false, isFadingOut_ = false, isBlinking_ = false, isMandatory_ = false;
    bool isTextPreviewFadeOutTriggered_ = false;
};

}  // namespace Quorvane::KVT
