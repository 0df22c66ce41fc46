#pragma once

#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "office/sprites/SpriteSheet.h"

namespace engine {
class Object;
}

namespace Quorvane::KVT {

class SpriteAnimation;

// A sprite sheet in the scene: all its layers show the same frame.
class SpriteSheetX : public SpriteSheet {
public:
    SpriteSheetX(const BitmapAnimationData& data, int sortingOrderOffset);

    const BitmapAnimationData& Data() const { return data_; }
    std::string ToString() const;

    void SetAnimationFrame(int frame);
    void SetAlpha(float value);
    void SetColor(engine::Color color);
    void SetParent(engine::Object& parent);  // layers are drawn in the order of all siblings there
    void SetOffset(engine::Vec2 offset);

private:
    std::string describeLayers() const;
    void reportOnce(bool& isNew, std::string_view problem);

    static inline const Common::Logger log_{"Quorvane.KVT.SpriteSheetX"};
    const BitmapAnimationData& data_;
    std::vector<engine::Ref<SpriteAnimation>> layers_;
    bool isEmptinessNew_ = true, isWrongFrameNew_ = true;
};

}  // namespace Quorvane::KVT
