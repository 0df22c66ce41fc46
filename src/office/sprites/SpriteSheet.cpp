#include "office/sprites/SpriteSheet.h"

#include <algorithm>
#include <cstdlib>

#include "app/helpers/KVTExtensions.h"
#include "common/logging/Logger.h"
#include "office/sprites/BitmapAnimationData.h"

namespace Quorvane::KVT {
namespace {

// Folders whose animations have a picture for every frame; others have one for every second frame.
constexpr std::string_view smartInputFilters[] = {
    "5-scratching-head-front", "6-scratching-head-back",          "7-notepad-back",
    "8-notepad-back-female",   "10-scratching-head-back-female",  "12-tea-front-male",
    "13-tea-front-female",     "16-female-scratching-head-front",
};

bool hasAllFrames(const BitmapAnimationData& data) {
    return !data.tokenPairs.empty() &&
           std::ranges::count(smartInputFilters, data.tokenPairs.front().tokenRawFolderName) > 0;
}

std::vector<int> framesOf(const std::vector<int>& range, bool isHalved) {
    if (range.size() == 1) return range;
    std::vector<int> frames;
    const int step = range[1] < range[0] ? -1 : 1;
    for (int frame = range[0]; frame != range[1] + step; frame += step)
        frames.push_back(isHalved ? frame / 2 : frame);
    return frames;
}

}  // namespace

std::string SpriteSheetAnimation::ToString() const {
    return "SpriteSheetAnimation(frames.Count: " + std::to_string(frames.size()) +
           ", frequency: " + KVTExtensions::textOf(frequency.value_or(0)) + ", name: " + name +
           ", next: " + next + ")";
}

void SpriteSheet::initialize(const BitmapAnimationData& data) {
    static const Common::Logger log("Quorvane.KVT.SpriteSheet");
    framerate = data.framerate.value_or(0);
    images_.resize(data.images.size());
    frameWidth_ = data.frames.width;
    frameHeight_ = data.frames.height;
    regX_ = data.frames.regX;
    regY_ = data.frames.regY;
    numFrames_ = data.frames.count;
    isHalfFrameRate = !hasAllFrames(data);
    animations_.clear();
    if (data.spriteAnimationData.empty())
        log.Error("data.SpriteAnimationsData.Count == 0. data.fieldName: " + data.fieldName);
    else
        numFrames_ = int(data.spriteAnimationData.front().sprites.size());
    add(data, "all", data.animations.all);
    add(data, "start", data.animations.start);
    add(data, "loop", data.animations.loop);
    add(data, "end", data.animations.end);
}

void SpriteSheet::add(const BitmapAnimationData& data, std::string_view name, const std::vector<int>& range) {
    if (range.empty()) return;
    std::vector<int> frames = framesOf(range, isHalfFrameRate);
    const std::string_view next = frames.size() > 1 ? name : "";
    animations_.push_back(
        {std::move(frames), 1, std::string(name), std::string(next), double(data.targetFPS[name])});
}

const SpriteSheetAnimation* SpriteSheet::getAnimation(std::string_view name) const {
    const auto found = std::ranges::find(animations_, name, &SpriteSheetAnimation::name);
    return found == animations_.end() ? nullptr : &*found;
}

int SpriteSheet::getNumFrames(std::string_view animation) const {
    return int(getAnimation(animation)->frames.size());
}

}  // namespace Quorvane::KVT
