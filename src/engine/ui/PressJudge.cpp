#include "engine/ui/PressJudge.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Input.h"

namespace engine {
namespace {

constexpr float doubleClickRadius = 30;   // in reference pixels, that a finger may miss its first click
constexpr double doubleClickPause = 0.5;  // seconds in which a click may still belong to the last one
constexpr double screenPause = 0.1;       // seconds until the screen comes that a click has asked for
constexpr double reaction = 0.5;          // seconds until a player can answer what has come unexpectedly

}  // namespace

void PressJudge::countPress() { clickedUntil_ = expectedUntil_ = clock().realTime; }

void PressJudge::beginFrame(const Input& input, const Pointer& last) {
    if (wasTouched_ && !last.isStray) countPress();
    wasTouched_ = input.isDown() || input.wentUp();
}

void PressJudge::expect() { expectedUntil_ = clock().realTime; }

void PressJudge::remember(Vec2 pixel, Object* met) {
    countPress();
    clickedAt_ = pixel;
    clicked_ = met;
}

bool PressJudge::isRepeated(Vec2 pixel) const {
    const float scale = screen_.size.y / 750;
    return clickedAt_ && (pixel - *clickedAt_).length() < doubleClickRadius * scale &&
           clock().realTime < clickedUntil_ + doubleClickPause;
}

bool PressJudge::isStray(Vec2 pixel, const Object* met) const {
    if (isRepeated(pixel)) return met != clicked_.get();
    const auto* const control = met ? met->get<Control>() : nullptr;
    return control && clock().realTime < std::max(screenSeenAt_, control->readiness().forPresses);
}

bool PressJudge::isStray(const Control& control) const {
    return clock().realTime < std::max(screenSeenAt_, control.readiness().forKeys);
}

// What follows a click is expected: whoever knows the game may be quick. But of two quick keys, the second is
// not for what the first one brought: no place tells them apart.
Readiness PressJudge::ofNewcomer() const {
    const double now = clock().realTime;
    const auto after = [now](double asked) { return now > asked + doubleClickPause ? now + reaction : now; };
    return {.forPresses = after(expectedUntil_), .forKeys = after(clickedUntil_)};
}

// One that doesn't follow at once has come by itself, over what the player was about to press.
void PressJudge::screenComes(double secondsToStand) {
    const double now = clock().realTime;
    screenSeenAt_ = now > expectedUntil_ + screenPause ? now + secondsToStand + reaction : now;
}

}  // namespace engine
