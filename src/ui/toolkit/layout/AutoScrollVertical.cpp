#include "ui/toolkit/layout/AutoScrollVertical.h"

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "ui/toolkit/controls/TouchWrapper.h"

namespace Quorvane::KVT {

void AutoScrollVertical::awake() {
    isAwake_ = true;
    positionOnAwake_ = object().rect()->anchoredPosition;
}
void AutoScrollVertical::ResetPositionToStart() {
    if (isAwake_) object().rect()->anchoredPosition = positionOnAwake_;
}

void AutoScrollVertical::update() {
    const bool isTouching = TouchWrapper::IsTouching();
    const engine::Vec2 touch = TouchWrapper::TouchPosition();
    float& y = object().rect()->anchoredPosition.y;
    if (isTouching && wasTouchingLastFrame_) {
        y += (touch.y - touchLastFrame_.y) * scrollSpeedFactorTouch;
    } else {
        if (y < 0) ResetPositionToStart();
        y += scrollSpeedFactor * engine::clock().deltaTime;
        if (y > object().rect()->size.y) ResetPositionToStart();
    }
    wasTouchingLastFrame_ = isTouching;
    touchLastFrame_ = touch;
}

}  // namespace Quorvane::KVT
