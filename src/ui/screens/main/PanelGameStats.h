#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameStats.h"

namespace Quorvane::KVT {

class PanelGameEvents;
class SpawnedPointGraphics;
class SpawnedPointVisuals;

// The project bar: the game in development and its points.
class PanelGameStats : public AbstractKVTPanel, public views::PanelGameStats {
public:
    virtual void startDevelopment() {}
    virtual void endDevelopment() {}
    virtual void startEngine() {}
    virtual void finishEngine() {}
    virtual void startContract() {}
    virtual void finishContract() {}
    // None hides the progress. The duration is in milliseconds.
    virtual void updateProgress(std::optional<double> /*progress*/, bool /*animate*/,
                                std::optional<double> /*duration*/) {}
    virtual void updateStatusMessage(std::string_view) {}
    virtual void updateGameName() {}
    virtual void updatePoints() {}
    virtual void updateResearchPoints(int) {}

    // The counter to which bubbles of that type fly, in pixels.
    engine::Vec2 getGlobalLocationOfPointsDisplay(std::string_view type) const;
    virtual void PulsePointsDisplay(std::string_view /*type*/) {}
    void UpdateSpawnedPoint(const SpawnedPointVisuals& bubble);

private:
    engine::Inject<PanelGameEvents> panelGameEvents_;
    std::map<const SpawnedPointVisuals*, engine::Ref<SpawnedPointGraphics>> spawnPointGraphics_;
};

}  // namespace Quorvane::KVT
