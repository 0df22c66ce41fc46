#pragma once

#include <optional>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "model/Zone.h"
#include "views/WidgetLabs.h"

namespace Quorvane::KVT {

class CanvasManager;
class GameManager;
class Stage;

// The cards of the two laboratories. A tap leads to the laboratory; there its card grows and lets the player
// set the budget.
class WidgetLabs final : public Common::CachedComponentsBehaviour, public views::WidgetLabs {
public:
    void setupHwCrew() { Setup(Zone::hardwareLab); }
    void setupRndCrew() { Setup(Zone::researchLab); }
    void _zoneChanged(std::optional<int> zone, bool animate);
    void updateStatusCard(int zone);

    void awake() override;
    void start() override;

private:
    void Setup(int zone);
    void sliderValueChanged(int zone, double percentage);
    void GameControllerOnInitializeLoca();
    WidgetLabsButton& Card(int zone) const;
    double& Budget(int zone) const;
    bool IsOpen(int zone) const;

    engine::Inject<CanvasManager> canvasManager_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Stage> stage_;
};

}  // namespace Quorvane::KVT
