#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::KVT {

struct BitmapAnimationData;

struct SpriteSheetAnimation {
    std::string name;
    std::vector<int> frames;  // the sprites to show, one after the other
    bool loops = false;       // otherwise it stops on its last frame
    double rate = 0;          // frames a second
};

// The frame tables of a sprite sheet.
class SpriteSheet {
public:
    explicit SpriteSheet(const BitmapAnimationData& data);

    const SpriteSheetAnimation* getAnimation(std::string_view name) const;
    const std::vector<SpriteSheetAnimation>& animations() const { return animations_; }
    int getNumFrames() const { return numFrames_; }
    bool isHalfFrameRate() const { return isHalfFrameRate_; }

private:
    void add(const BitmapAnimationData& data, std::string_view name, const std::vector<int>& range);

    std::vector<SpriteSheetAnimation> animations_;
    int numFrames_ = 0;
    bool isHalfFrameRate_ = true;
};

}  // namespace Quorvane::KVT
