#include "office/Office.h"

#include "common/controller/AddComponents.h"
#include "engine/services/Assets.h"
#include "office/CanvasManager.h"
#include "office/GameStatusBar.h"
#include "office/VisualsManager.h"
#include "office/people/ProjectWorkerVisual.h"
#include "office/sprites/AnimationSpriteSheets.h"
#include "office/sprites/BitmapAnimationFactory.h"
#include "office/stage/LevelOverlay.h"
#include "registry/office.h"

namespace Quorvane::KVT {

void registerOffice(engine::Services& services, engine::ComponentTypes& types) {
    registry::office(Common::AddComponents{services, types});
    services.single<AnimationSpriteSheets>("AnimationSpriteSheets", [] {
        return std::make_shared<AnimationSpriteSheets>(engine::service<engine::Assets>());
    });
    services.single<BitmapAnimationFactory>("BitmapAnimationFactory");
    services.single<CanvasManager>("CanvasManager");
    services.single<GameStatusBar>("GameStatusBar");
    services.alias<IStatusBar, GameStatusBar>("IStatusBar");
    services.single<LevelOverlay>("LevelOverlay");
    services.single<VisualsManager>("VisualsManager");
    services.alias<IOffice, VisualsManager>("IOffice");
    services.single<ICrewMember::Factory>("ICrewMember::Factory", [] {
        return std::make_shared<ICrewMember::Factory>([](const ProjectWorkerVisualSaveData& data) {
            return std::make_shared<ProjectWorkerVisual>(data);
        });
    });
}

}  // namespace Quorvane::KVT
