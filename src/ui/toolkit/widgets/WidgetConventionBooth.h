#pragma once

#include <string>
#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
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
        float min = 0;  // how far from the middle visitors turn to it
    };
    Visitor GetRandomTransform() const;

private:
    std::string getGameNameVisual(bool second) const;
    std::string getPlatformImage(bool second) const;

    engine::Inject<engine::Assets> assets_;
    engine::Inject<engine::Pictures> pictures_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Platforms> platforms_;
    int boothId_ = 1;
};

}  // namespace Quorvane::KVT
