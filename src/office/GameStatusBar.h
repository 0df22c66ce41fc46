#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameManager;
class PanelGameEvents;
class PanelGameStats;

// How the simulation and the office reach the project bar. Without a screen there is none, and the work goes
// on.
class GameStatusBar {
public:
    virtual ~GameStatusBar() = default;

    virtual void startDevelopment();
    virtual void endDevelopment();  // of a game, an engine or a contract: its bubbles count no more
    void startEngine();
    void finishEngine();
    void startContract();
    void finishContract();
    void reset() { finishEngine(); }

    void updateProgress(bool isFull) {
        updateProgress(isFull ? std::optional(1.0) : std::nullopt, false, {});
    }
    // None hides the progress. The duration is in milliseconds.
    virtual void updateProgress(std::optional<double> progress, bool animate, std::optional<double> duration);
    virtual void updateStatusMessage(std::string_view message);
    virtual void updateGameName();
    virtual void updatePoints();
    virtual void updateHypePoints(int points);
    void pulsePointsDisplay(std::string_view type);
    void UpdatePositions();

private:
    PanelGameStats* panelGameStats() const;
    PanelGameEvents* panelGameEvents() const;

    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
