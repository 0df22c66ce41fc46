#pragma once

#include <string_view>
#include <vector>

#include "office/sprites/BitmapAnimationData.h"
#include "office/sprites/SpriteSheetNames.h"

namespace engine {
class Assets;
}

namespace Quorvane::KVT {

// Everything that moves in the office, as data/spritesheets.json lists it.
class AnimationSpriteSheets {
public:
    explicit AnimationSpriteSheets(const engine::Assets& assets);  // reports a file that it cannot read
    explicit AnimationSpriteSheets(std::vector<BitmapAnimationData> data) : animationData_(std::move(data)) {}

    const BitmapAnimationData* operator[](std::string_view fieldName) const;  // the first of that name
    int Count() const { return int(animationData_.size()); }
    const std::vector<BitmapAnimationData>& GetAll() const { return animationData_; }

    // Each sheet by its own name: typingScreenL1() and so on.
#define ACCESSOR(name) \
    const BitmapAnimationData& name() const { return animationData_.at(std::size_t(Place::name)); }
    OFFICE_SHEETS(ACCESSOR)
#undef ACCESSOR

private:
#define PLACE(name) name,
    enum class Place { OFFICE_SHEETS(PLACE) };
#undef PLACE

    std::vector<BitmapAnimationData> animationData_;
};

}  // namespace Quorvane::KVT
