#pragma once

#include <functional>
#include <memory>
#include <string>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Curve.h"
#include "views/WidgetSideNotification.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class Sound;
struct Notification;

// One message at the side of the office. It moves up into its place, tells what it is about for a moment and
// blinks before it leaves. All moves follow the time of the game.
class WidgetSideNotification : public Common::CachedComponentsBehaviour,
                               public views::WidgetSideNotification {
public:
    float spawnDuration = 1.2f, despawnDuration = 0.3f, reorderDelay = 0.3f, warningFadeDuration = 5;
    float durationPreviewTextFadeIn = 0.2f, durationPreviewTextFadeOut = 0.2f;
    engine::Curve spawnCurve, despawnCurve, warningFadeCurve;
    REFLECT(WidgetSideNotification, spawnDuration, despawnDuration, reorderDelay, warningFadeDuration,
            durationPreviewTextFadeIn, durationPreviewTextFadeOut, spawnCurve, despawnCurve,
            warningFadeCurve);

    using Place = engine::Ref<engine::Object>;

    void Initialize();  // for the next notification
    void Show(const std::shared_ptr<Notification>& notification, bool opensByItself);
    const std::shared_ptr<Notification>& GetNotification() const { return notification_; }

    void FadeIn(Place from, Place to, bool skip);
    void Reorder(Place to);
    void FadeOut(Place to);
    bool FadeInFinished() const { return fadeInFinished_; }
    double TimeGameAtFadeInFinish = 0;  // milliseconds

    bool IsBlinking() const { return isBlinking_; }
    void SetIsBlinking(bool isBlinking);
    void TextPreviewFadeOut(std::function<void()> callback);
    bool IsTextPreviewFadeOutTriggered() const { return isTextPreviewFadeOutTriggered_; }
    void SetIsStoryAlert(bool isAlert);

    bool IsMandatoryNotification() const { return isMandatory_; }
    bool IsMandatoryInvokationTriggered = false;  // it has opened by itself

    std::function<void(WidgetSideNotification&)> OnUserClick, OnFinish;  // the latter when it has left

    void awake() override;
    void destroyed() override;

private:
    using Step = std::function<void(float)>;
    engine::RoutineId Run(float duration, float delay, Step step, std::function<void()> finish);
    void FadeVertical(engine::Vec2 from, Place to, float duration, float delay);
    void MoveTo(float progress);
    void OnFadeInFinish();
    void TextPreviewFadeIn();
    void OnButton();
    void OnGameResumed();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetSideNotification"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;

    std::shared_ptr<Notification> notification_;
    std::string preview_;
    Place spawnPlace_, slot_;
    engine::Vec2 moveStart_;
    engine::RoutineId move_, blink_;
    bool fadeInFinished_ = false, isFadingOut_ = false, isBlinking_ = false, isMandatory_ = false;
    bool isTextPreviewFadeOutTriggered_ = false;
};

}  // namespace Quorvane::KVT
