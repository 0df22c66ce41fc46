#include "office/sprites/BitmapAnimationData.h"

#include <algorithm>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/draw/Pictures.h"

namespace Quorvane::KVT {
namespace {

using SpriteAnimationData = BitmapAnimationData::SpriteAnimationData;

template <class Field>
SpriteAnimationData& findOrAdd(std::vector<SpriteAnimationData>& all, Field SpriteAnimationData::*field,
                               const Field& value) {
    const auto found = std::ranges::find(all, value, field);
    if (found != all.end()) return *found;
    all.emplace_back().*field = value;
    return all.back();
}

}  // namespace

SpriteAnimationData& BitmapAnimationData::GetSpriteAnimationData(const TokenPair& tokenPair) {
    return findOrAdd(spriteAnimationData, &SpriteAnimationData::tokenPair, tokenPair);
}

SpriteAnimationData& BitmapAnimationData::GetSpriteAnimationData(const std::string& atlasPath) {
    return findOrAdd(spriteAnimationData, &SpriteAnimationData::atlasPath, atlasPath);
}

void BitmapAnimationData::ClearEngineReferences() {
    ClearAtlasData();
    spriteAnimationData.clear();
}

int BitmapAnimationData::TargetFPS::operator[](std::string_view animation) const {
    static const Common::Logger log("Quorvane.KVT.BitmapAnimationData.TargetFPS");
    if (animation == "start") return start;
    if (animation == "loop") return loop;
    if (animation == "end") return end;
    if (animation == "all") return all;
    log.Error("Invalid key: " + std::string(animation) + ". Returning 0.");
    return 0;
}

// All cells are made at once, since a sheet is decoded for those that it knows by then.
const engine::Picture& BitmapAnimationData::SpriteAnimationData::picture(int sprite) const {
    if (pictures_.empty()) {
        engine::Pictures& store = engine::service<engine::Pictures>();
        const engine::Picture& sheet = store.get(atlasPath, "sprite sheet");
        for (const int cell : sprites) {
            const std::vector<int>& c = cells.at(std::size_t(cell));
            pictures_.push_back(&store.cell(sheet, {c.at(0), c.at(1), c.at(2), c.at(3), c.at(4), c.at(5)}));
        }
    }
    return *pictures_.at(std::size_t(sprite));
}

void BitmapAnimationData::SpriteAnimationData::prepare(float pixelsPerUnit) const {
    if (!pictures_.empty() || sprites.empty()) return;
    picture(0);
    engine::Pictures& store = engine::service<engine::Pictures>();
    store.prepare({&store.get(atlasPath, "sprite sheet")}, pixelsPerUnit);
}

}  // namespace Quorvane::KVT
