#include "ui/screens/main/PanelGameStats.h"

#include "office/SpawnedPointGraphics.h"
#include "office/SpawnedPointVisuals.h"
#include "ui/screens/main/PanelGameEvents.h"

namespace Quorvane::KVT {

engine::Vec2 PanelGameStats::getGlobalLocationOfPointsDisplay(std::string_view type) const {
    const auto& counter = type == "t"   ? widgetStatTechnology
                          : type == "e" ? widgetStatEngine
                          : type == "b" ? widgetStatBugs
                          : type == "r" ? widgetStatResearch
                                        : widgetStatDesign;
    return counter->worldPosition();
}

void PanelGameStats::UpdateSpawnedPoint(const SpawnedPointVisuals& bubble) {
    const auto found = spawnPointGraphics_.find(&bubble);
    if (bubble.destroyed) {
        if (found == spawnPointGraphics_.end()) return;
        panelGameEvents_->DestroySpawnPoint(*found->second);
        spawnPointGraphics_.erase(found);
        return;
    }
    SpawnedPointGraphics& graphics =
        found != spawnPointGraphics_.end()
            ? *found->second
            : *(spawnPointGraphics_[&bubble] = panelGameEvents_->InstantiateSpawnPoint());
    graphics.SetGraphics(bubble);
}

}  // namespace Quorvane::KVT
