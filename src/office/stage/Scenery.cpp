#include "office/stage/Scenery.h"

#include "app/helpers/KVTExtensions.h"
#include "app/resources/AbstractImageResource.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/data/ParseText.h"
#include "engine/draw/Pictures.h"
#include "engine/services/Assets.h"
#include "office/stage/MovingSprite.h"
#include "office/stage/StageLevel.h"
#include "office/stage/WallText.h"
#include "office/stage/Wanderer.h"

namespace Quorvane::KVT {

Scenery::Scenery(const engine::Assets& assets) {
    engine::guarded("data/offices.json", [&] {
        data_ = engine::fromJson<OfficeData>(assets.text("data/offices.json").value_or(""));
    });
}

engine::Sprite& Scenery::place(engine::Object& parent, const OfficeData::Picture& picture) const {
    engine::Object& object = parent.addChild(picture.picture);
    object.transform.position = picture.at();
    auto& sprite = object.add<engine::Sprite>();
    // The large ones only come while their office is shown.
    if (KVTExtensions::contains(loadedKeys_, picture.picture))
        object.add<SpriteRendererResource>().resourceKey = picture.picture;
    else if (!picture.picture.empty())
        sprite.picture = &pictures_->get(picture.picture, "office");
    sprite.order = picture.order;
    return sprite;
}

void Scenery::placeAll(engine::Object& parent, const std::vector<OfficeData::Picture>& pictures) const {
    for (const auto& picture : pictures) place(parent, picture);
}

// --- levels

StageLevel& Scenery::makeLevel(engine::Object& parent, const OfficeData::Level& data) const {
    engine::Object& object = parent.addChild("level" + std::to_string(data.level));
    object.setActive(false);
    auto& level = object.add<StageLevel>();
    level.levelId = data.level;
    level.cameraOrthoSize = data.cameraSize;
    level.cameraOrthoSizeTablet = data.cameraSizeTablet;
    level.width = data.width;
    engine::parseText(data.beyond, level.beyond);
    level.screen = data.screen;
    for (const auto& [name, anchor] : data.anchors) level.anchors[name] = {anchor.at(), anchor.order};
    placeAll(object, data.layers);
    makeSeats(level, data);
    makeZones(level, data);
    for (const auto& life : data.life) makeLife(object, life);
    if (data.sign) makeSign(level, *data.sign);
    if (data.console) {
        level.consoleImg = place(object, *data.console);
        level.consoleWidth = data.console->width;
    }
    return level;
}

void Scenery::makeSeats(StageLevel& level, const OfficeData::Level& data) const {
    for (const auto& seat : data.seats) {
        engine::Object& computer = level.object().addChild("computer");
        computer.setActive(false);
        placeAll(computer, seat.computer);
        level.computers.push_back(computer);
        level.tablePositions.push_back(seat.at());
    }
}

void Scenery::makeZones(StageLevel& level, const OfficeData::Level& data) const {
    for (const auto& zone : data.zones) {
        engine::Object& object = level.object().addChild("zone");
        object.transform.position.x = zone.x;
        auto& place = object.add<StageLevelZone>();
        for (const auto& worker : zone.workers) place.workerPositions.push_back(worker.at());
        if (!zone.locked.empty()) {
            engine::Object& cover = level.object().addChild("locked");
            placeAll(cover, zone.locked);
            place.disabledGraphics = cover;
        }
        level.zones.push_back(place);
    }
}

void Scenery::makeSign(StageLevel& level, const OfficeData::Sign& sign) const {
    engine::Object& object = level.object().addChild("sign");
    object.transform.position = sign.at();
    auto& text = object.add<WallText>();
    text.size = {sign.width, sign.height};
    text.letterHeight = sign.letterHeight;
    text.slope = sign.slope;
    engine::parseText(sign.colour, text.color);
    level.textCompanyName = text;
}

// --- props

const OfficeData::Prop& Scenery::prop(std::string_view name) const {
    static const OfficeData::Prop nothing{{{}}, 0, {{}, {}}};
    const auto found = data_.props.find(std::string(name));
    return found == data_.props.end() ? nothing : found->second;
}

engine::Vec2 Scenery::pathOf(std::string_view name, std::size_t point) const {
    return prop(name).path.at(point).at();
}

const engine::Picture& Scenery::pictureOf(std::string_view name) const {
    return pictures_->get(prop(name).pictures.front().picture, "office");
}

engine::Object& Scenery::makeProp(engine::Object& parent, std::string_view name) const {
    engine::Object& object = parent.addChild(name);
    object.setActive(false);
    makeMoving(object, prop(name));
    return object;
}

MovingSprite& Scenery::makeMoving(engine::Object& parent, const OfficeData::Prop& prop) const {
    auto& sprite = parent.addChild("pictures").add<MovingSprite>();
    sprite.rate = prop.rate;
    for (const auto& picture : prop.pictures)
        sprite.frames.push_back({&pictures_->get(picture.picture, "office"), picture.at()});
    return sprite;
}

void Scenery::makeLife(engine::Object& parent, const OfficeData::Life& life) const {
    engine::Object& object = parent.addChild("life");
    object.transform.position = life.path.at(0).at();
    MovingSprite& sprite = makeMoving(object, life);
    sprite.order = life.order;
    if (life.seconds <= 0) return;
    auto& wanderer = object.add<Wanderer>();
    wanderer.sprite = sprite;
    for (const auto& point : life.path) wanderer.way.push_back(point.at());
    wanderer.seconds = life.seconds;
    wanderer.rest = life.rest;
    wanderer.fade = life.fade;
    wanderer.time = life.start;
}

}  // namespace Quorvane::KVT
