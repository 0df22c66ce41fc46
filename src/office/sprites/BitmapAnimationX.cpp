#include "office/sprites/BitmapAnimationX.h"

#include <algorithm>
#include <cmath>

#include "app/GameController.h"
#include "office/sprites/BitmapAnimationData.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

static const std::string stopEntry = "#stop";

BitmapAnimationX::BitmapAnimationX(const BitmapAnimationData& data, int sortingOrderOffset,
                                   double speedFactor)
    : sheet_(data, sortingOrderOffset), speedFactor_(speedFactor == 0 ? 1 : speedFactor) {
    Initialize();
}

void BitmapAnimationX::Initialize() {
    if (sheet_.Data().baseImage.empty()) return;
    if (!gameFlags_->SLOWDOWN_BASEIMAGE)
        *baseImage_ = true;
    else
        GameController::InvokeDelayedBySecondsRealTime([image = baseImage_] { *image = true; }, 0.001f);
}

const std::string& BitmapAnimationX::currentAnimation() const {
    static const std::string none;
    return animation_ ? animation_->name : none;
}

// --- frames

// Elapsed time accumulates until a step is due; what is left after the steps is dropped.
void BitmapAnimationX::Tick() {
    const double now = gameManager_->gameTime;
    if (paused_ || !lastFrameTime_ || !animation_) {
        lastFrameTime_ = now;
        return;
    }
    const double elapsed = (now - *lastFrameTime_) * (onFire_ ? 2 : 1);
    const double steps = std::floor(elapsed * speedFactor_ / (1000 / animation_->rate));
    if (!(steps > 0)) return;
    for (int i = 0; i < steps && !paused_; ++i) advance();
    lastFrameTime_ = now;
}

void BitmapAnimationX::advance() {
    ++(animation_ ? animationFrame_ : currentFrame_);
    _normalizeFrame();
}

void BitmapAnimationX::_normalizeFrame() {
    if (!animation_) {
        if (currentFrame_ < sheet_.getNumFrames()) return;
        currentFrame_ = 0;
        return onAnimationEnd({});
    }
    const std::vector<int>& frames = animation_->frames;
    if (animationFrame_ < int(frames.size())) {
        currentFrame_ = frames[std::size_t(animationFrame_)];
        return;
    }
    const std::string& ended = animation_->name;
    if (animation_->next.empty()) {
        paused_ = true;
        animationFrame_ = int(frames.size()) - 1;
        currentFrame_ = frames.back();
    } else {
        go(animation_->next);
    }
    onAnimationEnd(ended);
}

void BitmapAnimationX::onAnimationEnd(const std::string& name) {
    if (storyBoard_ && !storyBoard_->empty()) {
        storyBoard_->erase(storyBoard_->begin());
        if (!storyBoard_->empty()) play(storyBoard_->front());
    }
    const bool isOver = storyBoard_ && (storyBoard_->empty() || *storyBoard_ == StoryBoard{stopEntry});
    if (isOver && onAnimationEnded) onAnimationEnded(*this, name);
}

void BitmapAnimationX::draw() {
    _normalizeFrame();
    if (alpha_ > 0) sheet_.SetAnimationFrame(currentFrame_);
}

void BitmapAnimationX::drawFrame(int frame) {
    currentFrame_ = frame;
    draw();
}

// --- commands

void BitmapAnimationX::go(std::string_view name) {
    animationFrame_ = 0;
    const SpriteSheetAnimation* animation = sheet_.getAnimation(name);
    if (!animation) return;
    animation_ = animation;
    _normalizeFrame();
}

void BitmapAnimationX::gotoAndPlay(std::string_view animation) {
    paused_ = false;
    go(animation);
}

void BitmapAnimationX::gotoAndStop(std::string_view animation) {
    paused_ = true;
    go(animation);
}

void BitmapAnimationX::gotoAndStop(int frame) {
    paused_ = true;
    animation_ = nullptr;
    animationFrame_ = 0;
    currentFrame_ = frame;
}

void BitmapAnimationX::playStoryBoard(StoryBoard animations) {
    storyBoard_ = std::move(animations);
    storyBoard_->empty() ? stop() : play(storyBoard_->front());
}

void BitmapAnimationX::play(const std::string& entry) {
    entry == stopEntry ? stopOnLastFrame() : gotoAndPlay(entry);
}

void BitmapAnimationX::stopOnLastFrame() {
    if (animation_) currentFrame_ = animation_->frames.back();
    animation_ = nullptr;
    animationFrame_ = 0;
    paused_ = true;
}

void BitmapAnimationX::setAlpha(double value) {
    alpha_ = value;
    sheet_.SetAlpha(float(value));
}

void BitmapAnimationX::SetColor(engine::Color color) {
    if (color != engine::Color{}) sheet_.SetColor(color);
}

// --- saves

BitmapAnimationSaveState BitmapAnimationX::saveState() const {
    return {alpha_, currentAnimation(), animationFrame_, paused_, storyBoard_};
}

void BitmapAnimationX::loadState(const BitmapAnimationSaveState& state) {
    storyBoard_ = state.storyBoard;
    animationFrame_ = std::max(0, state.currentFrame);  // a save may hold any number
    animation_ = sheet_.getAnimation(state.currentAnimation);
    _normalizeFrame();
    paused_ = state.paused;
    setAlpha(state.alpha);
}

void BitmapAnimationX::loadStateOfComposite(BitmapAnimationSaveState state) {
    const auto isKnown = [&](const std::string& name) { return sheet_.getAnimation(name) != nullptr; };
    if (state.storyBoard)
        for (std::string& entry : *state.storyBoard)
            if (!isKnown(entry)) entry = "loop";
    if (!state.currentAnimation.empty() && !isKnown(state.currentAnimation)) {
        state.currentAnimation = "loop";
        state.currentFrame = 0;
    }
    loadState(state);
}

}  // namespace Quorvane::KVT
