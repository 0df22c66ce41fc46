#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Services.h"
#include "model/ports/IStatusBar.h"

namespace Quorvane::KVT {

class GameManager;
class PanelGameEvents;
class PanelGameStats;

// How the simulation and the office reach the project bar. Without a screen there is none, and the work goes
// on.
class GameStatusBar : public IStatusBar {
public:
    void startDevelopment() override;
    void endDevelopment();  // of a game, an engine or a contract: its bubbles count no more
    void startEngine();
    void finishEngine();
    void startContract();
    void finishContract() override;
    void reset() { finishEngine(); }

    using IStatusBar::updateProgress;
    void updateProgress(std::optional<double> progress, bool animate,
                        std::optional<double> duration) override;
    void updateStatusMessage(std::string_view message) override;
    void updateGameName();
    void updatePoints() override;
    void updateHypePoints(int points) override;
    void pulsateHype(double additionalHypePoints) override;
    void pulsePointsDisplay(std::string_view type);
    void UpdatePositions();

private:
    PanelGameStats* panelGameStats() const;
    PanelGameEvents* panelGameEvents() const;

    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
