#include "office/Office.h"

#include "common/SceneService.h"
#include "engine/services/Assets.h"
#include "office/AnimationSpriteSheets.h"
#include "office/CanvasManager.h"
#include "office/GameCamera.h"
#include "office/GameStatusBar.h"
#include "office/LevelOverlay.h"
#include "office/ProjectWorkerVisual.h"
#include "office/Stage.h"
#include "office/VisualsManager.h"

namespace Quorvane::KVT {

void registerOffice(engine::Services& services, engine::ComponentTypes& types) {
    Common::addSceneService<Stage>(services, types, "Stage");
    Common::addSceneService<GameCamera>(services, types, "GameCamera");
    services.single<AnimationSpriteSheets>("AnimationSpriteSheets", [] {
        return std::make_shared<AnimationSpriteSheets>(engine::services().get<engine::Assets>());
    });
    services.single<CanvasManager>("CanvasManager");
    services.single<GameStatusBar>("GameStatusBar");
    services.single<LevelOverlay>("LevelOverlay");
    services.single<VisualsManager>("VisualsManager");
    services.single<ProjectWorkerVisual::Factory>("ProjectWorkerVisual::Factory", [] {
        return std::make_shared<ProjectWorkerVisual::Factory>([](const ProjectWorkerVisualSaveData& data) {
            return std::make_shared<ProjectWorkerVisual>(data);
        });
    });
}

}  // namespace Quorvane::KVT
