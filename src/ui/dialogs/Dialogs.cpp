#include "ui/dialogs/Dialogs.h"

#include "engine/core/Services.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

void registerDialogs(engine::Services& services) {
    services.single<UI>("UI");
    services.alias<IScreens, UI>("IScreens");
    services.initialise<UI>();
}

}  // namespace Quorvane::KVT
