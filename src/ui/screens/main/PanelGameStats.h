#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameStats.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class PanelGameEvents;
class SpawnedPointGraphics;
class SpawnedPointVisuals;

// The workbench: a ring that closes as the work comes along, and the points gathered so far. The bubbles of
// the office land here.
class PanelGameStats : public AbstractKVTPanel, public views::PanelGameStats {
public:
    virtual void startDevelopment() { Show(true); }
    virtual void endDevelopment() { Show(false); }
    virtual void startEngine() { Show(true); }
    virtual void finishEngine() { Show(false); }
    virtual void startContract() { Show(true); }
    virtual void finishContract() { Show(false); }
    // None hides the progress. The duration is in milliseconds.
    virtual void updateProgress(std::optional<double> progress, bool animate, std::optional<double> duration);
    virtual void updateStatusMessage(std::string_view message);
    virtual void updateGameName();
    virtual void updatePoints();
    virtual void updateResearchPoints(int points);
    void ShakeResearchWidget();  // the company lacks the points for something

    // The counter to which bubbles of that type fly, in pixels.
    engine::Vec2 getGlobalLocationOfPointsDisplay(std::string_view type) const;
    virtual void PulsePointsDisplay(std::string_view /*type*/) { updatePoints(); }
    void UpdateSpawnedPoint(const SpawnedPointVisuals& bubble);

protected:
    void OnInitOnce() override;
    void OnUpdate() override;

private:
    void Show(bool isWorking);
    void ShowRing();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameEvents> panelGameEvents_;
    std::map<const SpawnedPointVisuals*, engine::Ref<SpawnedPointGraphics>> spawnPointGraphics_;
    float progress_ = 0, shownProgress_ = 0;
};

}  // namespace Quorvane::KVT
