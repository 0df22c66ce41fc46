#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "office/OfficeData.h"

namespace engine {
class Sprite;
}

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class WallText;

// A part of the largest office that the camera looks at on its own.
class StageLevelZone : public Common::CachedComponentsBehaviour {
public:
    std::vector<engine::Vec2> workerPositions;     // by the id of the worker
    engine::Ref<engine::Object> disabledGraphics;  // hides it while it is disabled

    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);

private:
    bool enabled_ = false;
};

// One of the four offices.
class StageLevel : public Common::CachedComponentsBehaviour {
public:
    int levelId = 1;
    float cameraOrthoSize = 6, cameraOrthoSizeTablet = 6;
    float width = 0;                                     // must be seen in any window
    engine::Color beyond;                                // where nothing is painted
    std::vector<engine::Vec2> tablePositions;            // by desk slot; 0 is the founder's
    std::vector<engine::Ref<engine::Object>> computers;  // likewise
    OfficeData::Screen screen;
    std::vector<engine::Ref<StageLevelZone>> zones;
    engine::Ref<WallText> textCompanyName;
    engine::Ref<engine::Sprite> consoleImg;
    float consoleWidth = 1;
    struct Anchor {
        engine::Vec2 position;
        int order;
    };
    std::map<std::string, Anchor, std::less<>> anchors;  // by the name of the prop

    void DisableAllComputers();
    engine::Vec2 GetTablePosition(int slot) const;
    engine::Object* GetComputer(int slot) const;

    StageLevelZone* TryGetZone(int zone) const;
    engine::Vec2 GetZoneWorkerPosition(int zone, int id) const;
    void EnableZone(int zone, bool enabled);
    int EnabledZoneCount() const;
    // The limits of the camera's horizontal movement.
    engine::Vec2 GetMinZonePosition() const;
    engine::Vec2 GetMaxZonePosition() const;

    void SetTextCompanyName(const std::string& name);
    void UpdateCompanyName();
    void SetGameConsole(std::string_view imagePath);
    void UpdateCameraSize() const;

private:
    bool IsSlot(int slot) const;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    static inline const Common::Logger log_{"Quorvane.KVT.StageLevel"};
};

}  // namespace Quorvane::KVT
