#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "office/sprites/AbstractBitmapAnimation.h"
#include "office/sprites/SpriteSheetX.h"

namespace Quorvane::KVT {

class GameManager;
struct GameFlags;

// Plays the animations of one sprite sheet.
class BitmapAnimationX : public AbstractBitmapAnimation {
public:
    // A speed factor of 0 counts as 1.
    BitmapAnimationX(const BitmapAnimationData& data, int sortingOrderOffset, double speedFactor = 1);

    void gotoAndPlay(std::string_view animation) override;
    void gotoAndStop(std::string_view animation) override;
    void gotoAndStop(int frame);  // of the sheet
    void play() { paused_ = false; }
    void playStoryBoard(StoryBoard animations) override;
    void stop() override { paused_ = true; }
    void setPaused(bool value) override { paused_ = value; }
    double alpha() const override { return alpha_; }
    void setAlpha(double value) override;
    void setOnFire(bool value) override { onFire_ = value; }
    void setSpeedFactor(double value) override { speedFactor_ = value; }
    void SetParent(engine::Object& parent) override { sheet_.SetParent(parent); }
    void SetColor(engine::Color color);  // white changes nothing
    void SetOffset(engine::Vec2 offset) { sheet_.SetOffset(offset); }

    void Tick() override;
    void draw() override;
    void drawFrame(int frame);  // of another layer that leads this one

    BitmapAnimationSaveState saveState() const override;
    void loadState(const BitmapAnimationSaveState& state) override;
    // Like loadState, but names that the sheet lacks become "loop".
    void loadStateOfComposite(BitmapAnimationSaveState state);

    const std::string& currentAnimation() const;  // empty when stopped
    bool isPaused() const { return paused_; }
    bool isStoryBoardEmpty() const { return storyBoard_ && storyBoard_->empty(); }
    int currentFrame() const { return currentFrame_; }
    double speedFactor() const { return speedFactor_; }
    const SpriteSheetX& sheet() const { return sheet_; }
    bool hasBaseImage() const { return *baseImage_; }  // without one a composite draws nothing
    std::string ToString() const { return "BitmapAnimationX(spriteSheetX: " + sheet_.ToString() + ")"; }
    void advance();  // one frame

private:
    void Initialize();
    void go(std::string_view animation);
    void play(const std::string& entry);  // of a storyboard
    void stopOnLastFrame();
    void _normalizeFrame();
    void onAnimationEnd(const std::string& name);

    SpriteSheetX sheet_;
    double alpha_ = 0, speedFactor_;
    bool paused_ = false, onFire_ = false;
    const SpriteSheetAnimation* animation_ = nullptr;
    int animationFrame_ = 0;  // within the animation
    int currentFrame_ = -1;   // the sprite shown
    std::optional<StoryBoard> storyBoard_;
    std::optional<double> lastFrameTime_;
    std::shared_ptr<bool> baseImage_ =
        std::make_shared<bool>(false);  // a delayed call may outlive the figure
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
