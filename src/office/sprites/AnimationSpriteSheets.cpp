#include "office/sprites/AnimationSpriteSheets.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/services/Assets.h"

namespace Quorvane::KVT {
namespace {

struct File {
    std::vector<BitmapAnimationData> animationData;
    REFLECT(File, animationData);
};

}  // namespace

AnimationSpriteSheets::AnimationSpriteSheets(const engine::Assets& assets) {
    engine::guarded("data/spritesheets.json", [&] {
        animationData_ =
            engine::fromJson<File>(assets.text("data/spritesheets.json").value_or("")).animationData;
    });
}

const BitmapAnimationData* AnimationSpriteSheets::operator[](std::string_view fieldName) const {
    const auto found = std::ranges::find(animationData_, fieldName, &BitmapAnimationData::fieldName);
    return found == animationData_.end() ? nullptr : &*found;
}

}  // namespace Quorvane::KVT
