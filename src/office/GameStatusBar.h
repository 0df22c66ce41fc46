#pragma once

#include <functional>
#include <optional>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/Services.h"
#include "model/ports/IStatusBar.h"

namespace Quorvane::KVT {

class GameManager;
class PanelGameEvents;
class PanelGameStats;

// Forwards to the project bar and the hype display. Does nothing while those panels don't exist.
class GameStatusBar : public IStatusBar {
public:
    void startDevelopment() override;
    void endDevelopment();  // of a game, an engine or a contract: also resets the count of bubbles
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
    void pulsePointsDisplay(std::string_view type, const std::function<void()>& callback = {});
    engine::Vec2 getGlobalLocationOfPointsDisplay(std::string_view type) const;  // in pixels
    void UpdatePositions();

private:
    PanelGameStats* panelGameStats() const;
    PanelGameEvents* panelGameEvents() const;

    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
