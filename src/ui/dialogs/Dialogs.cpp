#include "ui/dialogs/Dialogs.h"

#include "engine/core/Services.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

void registerDialogs(engine::Services& services) {
    services.single<UI>("UI");
    services.initialise<UI>();
}

}  // namespace Quorvane::KVT
