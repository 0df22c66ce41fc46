#include "ui/toolkit/Toolkit.h"

#include "common/SceneService.h"
#include "ui/toolkit/PanelLoading.h"
#include "ui/toolkit/PanelPromptYesNo.h"

namespace Quorvane::KVT {

void registerToolkit(engine::Services& services, engine::ComponentTypes& types) {
    using Common::addSceneService;
    addSceneService<PanelLoading>(services, types, "PanelLoading");
    addSceneService<PanelPromptYesNo>(services, types, "PanelPromptYesNo");
}

}  // namespace Quorvane::KVT
