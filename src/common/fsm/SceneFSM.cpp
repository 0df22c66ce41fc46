#include "common/fsm/SceneFSM.h"

#include "common/util/scene/DontDestroyOnLoad.h"
#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"

namespace Quorvane::Common {

// Returns the name of the previous scene.
static std::string replaceScene(std::string_view name) {
    engine::Object& root = engine::sceneRoot();
    for (const auto& object : root.children())
        if (!object->find<DontDestroyOnLoad>()) object->destroy();
    engine::scenes().make(name, root);
    return std::exchange(engine::scenes().active, std::string(name));
}

void SceneFSM::SwitchState(std::string_view targetState) {
    engine::Engine::current().timeScale = 1;
    previousState_ = replaceScene(targetState);
}

void SceneFSM::SwitchToPreviousState() { previousState_ = replaceScene(previousState_); }

}  // namespace Quorvane::Common
