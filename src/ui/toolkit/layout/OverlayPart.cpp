#include "ui/toolkit/layout/OverlayPart.h"

#include <algorithm>

#include "app/GameController.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"
#include "office/stage/GameCamera.h"

namespace Quorvane::KVT {

// A state that is being left may switch an overlay on before the next one is current: it would flash. But
// what both of them show is off for no longer than the change takes, and stays as it was.
void OverlayPart::enabled() {
    const bool wasJustOn = engine::clock().frame <= lastOnIn_ + 1;
    if (!wasJustOn || !IsShown()) object().get<engine::CanvasGroup>()->alpha = 0;
}

bool OverlayPart::IsShown() const {
    const Common::FSMSystem* machine = gameController_->FsmSystem();
    const Cover letter = !gameController_->GetIsLetterOpen() ? Cover::None
                         : yieldsToLetters                   ? Cover::Full
                                                             : Cover::Sheet;
    const Cover cover = std::max(CoverOf(machine ? machine->CurrentState() : nullptr), letter);
    return cover < hiddenBy && !(isInOffice && gameCamera_->IsBlurEnabled());
}

void OverlayPart::lateUpdate() {
    constexpr float fadeSeconds = 0.2f;
    const float step = engine::clock().deltaTime / fadeSeconds;
    const bool isShown = IsShown();
    auto& group = *object().get<engine::CanvasGroup>();
    group.blocksHits = isShown;
    group.alpha = std::clamp(group.alpha + (isShown ? step : -step), 0.f, 1.f);
    lastOnIn_ = engine::clock().frame;
}

}  // namespace Quorvane::KVT
