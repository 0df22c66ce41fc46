#pragma once

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "simulation/ITickListener.h"

namespace Quorvane::KVT {

class GameManager;
class WidgetConsoleMaintenance;
class WidgetGameSalesContainer;
struct PlatformType;

// Keeps the repair graphs up to date that lie in the sales cards of the company's consoles. It only shows:
// Sales computes backlog and satisfaction.
class WidgetConsoleMaintenanceContainer final : public Common::CachedComponentsBehaviour,
                                                public ITickListener {
public:
    float lerpWorldLoadTime = 0.3f, lerpMaintenanceTime = 0.4f;  // game seconds for backlog and repair bars
    REFLECT(WidgetConsoleMaintenanceContainer, lerpWorldLoadTime, lerpMaintenanceTime);

    // Draws a new week, if there is one. A restored console whose repair log is too short gets it filled up.
    void updateMaintenanceCard(PlatformType& console);
    void updateRepairPoints(const PlatformType& console);
    void removeMaintenanceCard(const PlatformType& console);
    void clearMaintenanceCards();

    void start() override;
    bool isGameTime() const override { return true; }
    void tick(double delta) override;

private:
    WidgetConsoleMaintenance* GetConsoleMaintenance(const PlatformType& console) const;
    void addMaintenanceCard(WidgetConsoleMaintenance& graph, PlatformType& console);

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetConsoleMaintenanceContainer"};
    engine::Inject<GameManager> gameManager_;
    engine::Inject<WidgetGameSalesContainer> gameSalesContainer_;
};

}  // namespace Quorvane::KVT
