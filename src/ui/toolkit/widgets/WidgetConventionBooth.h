#pragma once

#include <map>
#include <string>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "views/WidgetConventionBooth.h"

namespace engine {
class Assets;
class Picture;
class Pictures;
}  // namespace engine

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class Platforms;
struct Booth;

// The company's stand at the convention, with its names and platforms on the signs.
class WidgetConventionBooth final : public Common::CachedComponentsBehaviour,
                                    public views::WidgetConventionBooth {
public:
    void Setup(const Booth& booth);

    struct Visitor {
        engine::Vec2 position;  // from the middle of visitorsRect
        float scale = 1;
        float min = 0;  // the distance from the middle beyond which visitors turn towards it
    };
    Visitor GetRandomTransform() const;
    Visitor PlaceVisitor(engine::Object& figure) const;  // a child of visitorsRect

    using Place = std::vector<float>;  // left, top, width, height; empty if the booth lacks the thing

private:
    // An entry of data/booths.json.
    struct Layout {
        Place company1, company2, game1, game2, icon1, icon2, visitors;
        float visitorScale = 1;  // of the visitors' area as a whole
        float visitorPivot = 0;  // how far above its feet a figure's position is, as a fraction of its height
        // A figure moves towards the middle by up to this share of its distance, at random. Otherwise the
        // figures would stand in a line.
        float visitorSpread = 0;
        float smallestVisitor = 0;  // the least scale of a figure
        REFLECT(Layout, company1, company2, game1, game2, icon1, icon2, visitors, visitorScale, visitorPivot,
                visitorSpread, smallestVisitor);
    };

    const std::string& getCompanyNameVisual() const;
    std::string getGameNameVisual(bool second) const;
    const engine::Picture* getPlatformIcon(bool second) const;
    std::string getPlatformImage(bool second) const;
    float RoomAround(engine::Vec2 feet, float size) const;

    engine::Inject<engine::Assets> assets_;
    engine::Inject<engine::Pictures> pictures_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Platforms> platforms_;
    std::map<std::string, Layout> layouts_;  // by booth id
    int boothId_ = 1;
    Layout places_;
};

}  // namespace Quorvane::KVT
