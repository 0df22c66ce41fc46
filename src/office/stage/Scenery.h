#pragma once

#include <string_view>

#include "app/resources/ResourceKeys.h"
#include "engine/core/Math.h"
#include "engine/core/Services.h"
#include "office/OfficeData.h"

namespace engine {
class Assets;
class Object;
class Picture;
class Pictures;
class Sprite;
}  // namespace engine

namespace Quorvane::KVT {

class MovingSprite;
class StageLevel;

// Builds the four offices and their props as data/offices.json describes them.
class Scenery {
public:
    explicit Scenery(const engine::Assets& assets);

    const OfficeData& data() const { return data_; }
    StageLevel& makeLevel(engine::Object& parent, const OfficeData::Level& level) const;  // not active yet
    engine::Object& makeProp(engine::Object& parent, std::string_view name) const;
    engine::Vec2 pathOf(std::string_view prop, std::size_t point) const;
    const engine::Picture& pictureOf(std::string_view prop) const;

private:
    MovingSprite& makeMoving(engine::Object& parent, const OfficeData::Prop& prop) const;
    void makeLife(engine::Object& parent, const OfficeData::Life& life) const;
    const OfficeData::Prop& prop(std::string_view name) const;
    engine::Sprite& place(engine::Object& parent, const OfficeData::Picture& picture) const;
    void placeAll(engine::Object& parent, const std::vector<OfficeData::Picture>& pictures) const;
    void makeSeats(StageLevel& level, const OfficeData::Level& data) const;
    void makeZones(StageLevel& level, const OfficeData::Level& data) const;
    void makeSign(StageLevel& level, const OfficeData::Sign& sign) const;

    OfficeData data_;
    engine::Inject<engine::Pictures> pictures_;
    const ResourceKeys::Keys loadedKeys_ = ResourceKeys().getLevelResources({1, 2, 3, 4});
};

}  // namespace Quorvane::KVT
