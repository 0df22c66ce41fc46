#include "ui/toolkit/layout/ShownInStates.h"

#include "app/GameController.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {
namespace {

constexpr float fadeDuration = 0.2f;

bool contains(const std::string& names, const std::string& name) {
    return (" " + names + " ").find(" " + name + " ") != std::string::npos;
}

}  // namespace

bool ShownInStates::BelongsHere() const {
    const Common::FSMSystem* machine = gameController_->FsmSystem();
    if (!machine) return false;
    const std::string state = machine->CurrentStateName();
    return only.empty() ? !contains(except, state) : contains(only, state);
}

// An overlay is hidden and shown again at every change of state.
void ShownInStates::enabled() {
    auto& group = *object().get<engine::CanvasGroup>();
    group.alpha = 0;
    group.blocksHits = BelongsHere();
    if (!group.blocksHits) return;
    startRoutine(KVTExtensions::FromToLerpCoroutineGameTime(0, 1, fadeDuration, 0,
                                                            [&group](float alpha) { group.alpha = alpha; }));
}

}  // namespace Quorvane::KVT
