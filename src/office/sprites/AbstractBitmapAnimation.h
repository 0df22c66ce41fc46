#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "model/staff/CharacterOverlaySaveState.h"

namespace engine {
class Object;
}

namespace Quorvane::KVT {

class BitmapAnimationX;

// An office animation. It advances with game time at its sheet's rate, which paces the staff's work.
class AbstractBitmapAnimation {
public:
    // Animations to play one after the other. "#stop" holds the last picture.
    using StoryBoard = std::vector<std::string>;

    virtual ~AbstractBitmapAnimation() = default;

    // Called whenever an animation ends and the storyboard has nothing more, so at every turn of a loop.
    std::function<void(const BitmapAnimationX& layer, const std::string& animation)> onAnimationEnded;

    virtual void gotoAndPlay(std::string_view animation) = 0;
    virtual void gotoAndStop(std::string_view animation) = 0;
    virtual void playStoryBoard(StoryBoard animations) = 0;
    virtual void stop() = 0;
    virtual void setPaused(bool value) = 0;
    virtual double alpha() const = 0;
    virtual void setAlpha(double value) = 0;
    virtual void setOnFire(bool value) = 0;  // twice as fast
    virtual void setSpeedFactor(double value) = 0;
    virtual void SetParent(engine::Object& parent) = 0;

    virtual void Tick() = 0;  // once a frame
    virtual void draw() = 0;  // puts the current frame on the screen

    virtual BitmapAnimationSaveState saveState() const = 0;
    virtual void loadState(const BitmapAnimationSaveState& state) = 0;
};

}  // namespace Quorvane::KVT
