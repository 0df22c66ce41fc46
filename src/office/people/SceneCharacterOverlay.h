#pragma once

#include <optional>

#include "engine/draw/Text.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

class Character;
enum class CharacterOrientation;

// A person's place in the office: the parent of its sprites. It draws the name tag.
class SceneCharacterOverlay : public engine::WorldGraphic {
public:
    void refreshName(const Character* character);     // null hides the tag
    float DistanceTo(engine::Vec2 worldPoint) const;  // from the line between seat and head

    void paint(engine::Painter& painter) override;

private:
    engine::Text name_;
    std::optional<float> nameWidth_;
    engine::Vec2 namePosition_;
    const engine::Picture* tag_ = nullptr;
    const engine::Picture* iconExpert_ = nullptr;
};

}  // namespace Quorvane::KVT
