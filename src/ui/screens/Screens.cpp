#include "ui/screens/Screens.h"

#include "common/controller/AddComponents.h"
#include "registry/ui_screens.h"
#include "ui/screens/main/MainPanels.h"

namespace Quorvane::KVT {

void registerScreens(engine::Services& services, engine::ComponentTypes& types) {
    registry::ui_screens(Common::AddComponents{services, types});
    services.single<MainPanels>("MainPanels");
    services.alias<IPanels, MainPanels>("IPanels");
    services.alias<ISaveViews, PanelSaveGamesView>("ISaveViews");
}

}  // namespace Quorvane::KVT
