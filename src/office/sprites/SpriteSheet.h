#pragma once

#include <any>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::KVT {

struct BitmapAnimationData;

// Stands for a loaded picture.
struct JSImage {
    bool complete = true;
    void SetSrc(std::string_view) {}
};

struct SpriteSheetAnimation {
    std::vector<int> frames;  // the sprites to show, one after the other
    std::optional<double> frequency;
    std::string name, next;  // what follows; empty: it stops on its last frame
    double rate = 0;         // frames a second

    std::string ToString() const;
};

struct SpriteSheetFrame {
    JSImage image;
    std::any rect;
    double regX = 0, regY = 0;
};

// The frame tables of a sprite sheet.
class SpriteSheet {
public:
    explicit SpriteSheet(const BitmapAnimationData& data) { initialize(data); }

    void initialize(const BitmapAnimationData& data);
    const SpriteSheetAnimation* getAnimation(std::string_view name) const;
    const std::vector<SpriteSheetAnimation>& animations() const { return animations_; }
    int getNumFrames() const { return frames_ ? int(frames_->size()) : numFrames_; }
    int getNumFrames(std::string_view animation) const;

    int framerate = 0;  // of the source; the animations have rates of their own
    bool complete = true, isHalfFrameRate = true;

private:
    void add(const BitmapAnimationData& data, std::string_view name, const std::vector<int>& range);

    std::vector<JSImage> images_;
    std::vector<SpriteSheetAnimation> animations_;
    int numFrames_ = 0;
    double frameWidth_ = 0, frameHeight_ = 0, regX_ = 0, regY_ = 0;
    std::optional<std::vector<SpriteSheetFrame>> frames_;  // frames of their own sizes; no sheet has any
};

}  // namespace Quorvane::KVT
