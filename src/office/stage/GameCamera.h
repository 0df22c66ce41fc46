#pragma once

#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Curve.h"

namespace Quorvane::KVT {

class GameManager;
class IPanels;
class PanelMain;
class Stage;

// The view of the office, and the player's way through it: a drag moves along the laboratories and comes to
// rest at the closest zone, a fast swipe goes on to the next one.
class GameCamera : public Common::CachedComponentsBehaviour {
public:
    enum class State { Regular, CreateNewCompany };

    engine::Vec2 positionRegular, positionCreateNewCompany{1.64f, 2.14f};
    float camLerpFactor = 20;           // smoothing of the follow, per second
    float zoneChangeThresholdVel = 10;  // of a swipe, in screen widths a second
    float posTargetYRegular = 0, posTargetYGameFinished = 5;
    engine::Curve animationCurveCamYAnimation{{{0, 0}, {1, 1}}};
    float durationCamYAnimation = 0.5f, delayCamYAnimationFadeIn = 0.5f;
    REFLECT(GameCamera, positionRegular, positionCreateNewCompany, camLerpFactor, zoneChangeThresholdVel,
            posTargetYRegular, posTargetYGameFinished, animationCurveCamYAnimation, durationCamYAnimation,
            delayCamYAnimationFadeIn);

    engine::Vec2 CamPositionXY() const;
    void SetCamPositionXY(engine::Vec2 position);
    float CamPositionX() const { return CamPositionXY().x; }
    float CamPositionY() const { return CamPositionXY().y; }
    void SetCamPositionX(float x) { SetCamPositionXY({x, CamPositionY()}); }
    void SetCamPositionY(float y) { SetCamPositionXY({CamPositionX(), y}); }
    void SetState(State state);
    void MoveToPoint(engine::Vec2 point, bool animate);
    int GetClosestZone(float ahead = 0) const;  // to a point that far to the right of the view
    float CamPosXScreenDelta() const { return camPosXScreenDelta_; }  // of the finger, in this frame's pixels

    // In units of a canvas from its lower left corner.
    engine::Vec2 WorldToScreenPoint(engine::Vec2 world, float canvasScale) const;

    bool IsBlurEnabled() const;  // something lies over the office
    static constexpr bool HasBlurCapability = true;

    // On phones the view rises above the finished game.
    bool IsGameFinishPosition() const { return isGameFinishPosition_; }
    void SetIsGameFinishPosition(bool value);

    void start() override;
    void lateUpdate() override;

private:
    struct TouchSample {
        float x, time;  // in screen widths and seconds
    };

    void Follow(float min, float max);
    void BeginTouch();
    void Drag();
    void Release();
    float SwipeVelocity() const;
    void OnAnimateCamYTarget(float progress);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<IPanels> panels_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<Stage> stage_;

    engine::Vec2 posTouchLastFrame_;
    bool wasTouchingLastFrame_ = false, isTouchValid_ = false, isGameFinishPosition_ = false;
    int zoneAtTouch_ = 0;
    float posCameraTargetX_ = 0, camPosXScreenDelta_ = 0;
    float xAtTouch_ = 0;
    std::vector<TouchSample> touchPosHistoryRelative_;
};

}  // namespace Quorvane::KVT
