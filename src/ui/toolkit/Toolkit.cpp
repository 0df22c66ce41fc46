#include "ui/toolkit/Toolkit.h"

#include "common/controller/AddComponents.h"
#include "registry/ui_toolkit.h"
#include "ui/toolkit/controls/ClickLock.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "ui/toolkit/panels/SplashScreen.h"

namespace Quorvane::KVT {

void registerToolkit(engine::Services& services, engine::ComponentTypes& types) {
    registry::ui_toolkit(Common::AddComponents{services, types});
    services.perRequest<ControllerForPages>("ControllerForPages");
    services.perRequest<ControllerForSubMenus>("ControllerForSubMenus");
    services.single<ClickLock>("ClickLock");
    services.single<SplashScreen>("SplashScreen");
}

}  // namespace Quorvane::KVT
