#include "app/root/Application.h"

#include "app/AchievementMapping.h"
#include "app/Analytics.h"
#include "app/GameStates.h"
#include "app/SocialManagerSocialImpl.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/ResourceManager.h"
#include "app/resources/Resources.h"
#include "common/controller/AddComponents.h"
#include "common/registerCommon.h"
#include "content/Achievements.h"
#include "content/Content.h"
#include "engine/scene/Scenes.h"
#include "events/Events.h"
#include "model/AchievementType.h"
#include "model/Model.h"
#include "office/Office.h"
#include "registry/app.h"
#include "simulation/Simulation.h"
#include "ui/dialogs/Dialogs.h"
#include "ui/screens/Screens.h"
#include "ui/toolkit/Toolkit.h"

namespace Quorvane::KVT {
namespace {

// Our own games service knows the achievements by the names that the game gives them.
std::shared_ptr<AchievementMapping> sameNames() {
    auto mapping = std::make_shared<AchievementMapping>();
    for (const auto& achievement : engine::service<Achievements>().AllAchievements())
        mapping->SetMapping(achievement->id, achievement->id);
    return mapping;
}

void registerApplication(engine::Services& services, engine::ComponentTypes& types) {
    registry::app(Common::AddComponents{services, types});
    services.single<AchievementMapping>("AchievementMapping", sameNames);
    services.single<Analytics>("Analytics");
    services.single<ResourceKeys>("ResourceKeys");
    services.single<ResourceManager>("ResourceManager");
    services.single<Resources>("Resources");
    services.single<ISocialManager, SocialManagerSocialImpl>("ISocialManager");
}

void InstallBindings() {
    engine::Services& services = engine::services();
    engine::ComponentTypes& types = engine::scenes().types;
    Common::registerCommon(services, types);
    registerApplication(services, types);
    registerModel(services);
    registerSimulation(services);
    registerContent(services);
    registerEvents(services);
    registerOffice(services, types);
    registerToolkit(services, types);
    registerDialogs(services);
    registerScreens(services, types);
    registerGameStates(services);
}

}  // namespace

void StartApplication(const std::function<void(engine::Services&)>& rebind) {
    InstallBindings();
    if (rebind) rebind(engine::services());
    engine::scenes().make("main_multi_start", engine::sceneRoot());
    engine::services().start();
}

}  // namespace Quorvane::KVT
