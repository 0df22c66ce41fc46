#pragma once

#include <memory>
#include <vector>

#include "common/logging/Logger.h"
#include "office/sprites/BitmapAnimationX.h"

namespace Quorvane::KVT {

// Several layers that move as one figure. Their sheets have equal frames, so the first layer plays and the
// others show what it shows.
class CompositeBitmapAnimation : public AbstractBitmapAnimation {
public:
    BitmapAnimationX& addAnimation(std::unique_ptr<BitmapAnimationX> layer);
    const std::vector<std::unique_ptr<BitmapAnimationX>>& layers() const { return layers_; }

    void gotoAndPlay(std::string_view animation) override { leader().gotoAndPlay(animation); }
    void gotoAndStop(std::string_view animation) override { leader().gotoAndStop(animation); }
    void playStoryBoard(StoryBoard animations) override { leader().playStoryBoard(std::move(animations)); }
    void stop() override { leader().stop(); }
    void setPaused(bool value) override { leader().setPaused(value); }
    double alpha() const override { return leader().alpha(); }
    void setAlpha(double value) override;
    void setOnFire(bool value) override { leader().setOnFire(value); }
    void setSpeedFactor(double value) override { leader().setSpeedFactor(value); }
    void SetParent(engine::Object& parent) override;

    void Tick() override { leader().Tick(); }
    void draw() override;

    BitmapAnimationSaveState saveState() const override { return leader().saveState(); }
    void loadState(const BitmapAnimationSaveState& state) override;

private:
    BitmapAnimationX& leader() const { return *layers_.front(); }

    static inline const Common::Logger log_{"Quorvane.KVT.CompositeBitmapAnimation"};
    std::vector<std::unique_ptr<BitmapAnimationX>> layers_;
};

}  // namespace Quorvane::KVT
