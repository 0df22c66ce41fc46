#include "ui/screens/main/PanelGameEvents.h"

#include "engine/scene/Scenes.h"
#include "office/SpawnedPointGraphics.h"
#include "ui/toolkit/WidgetCharacterOverlay.h"

namespace Quorvane::KVT {

WidgetCharacterOverlay& PanelGameEvents::CreateCharacterOverlay() {
    return engine::scenes().make<WidgetCharacterOverlay>("WidgetCharacterOverlay", *characterOverlayRoot);
}

SpawnedPointGraphics& PanelGameEvents::InstantiateSpawnPoint() {
    if (spawnPointsPool_.empty()) return containerSpawnPoints->addChild("point").add<SpawnedPointGraphics>();
    SpawnedPointGraphics& graphics = *spawnPointsPool_.back();
    spawnPointsPool_.pop_back();
    graphics.SetIsEnabled(true);
    return graphics;
}

void PanelGameEvents::DestroySpawnPoint(SpawnedPointGraphics& graphics) {
    graphics.SetIsEnabled(false);
    spawnPointsPool_.push_back(graphics);
}

}  // namespace Quorvane::KVT
