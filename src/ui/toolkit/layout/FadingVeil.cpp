#include "ui/toolkit/layout/FadingVeil.h"

#include "engine/core/Services.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

void FadingVeil::enabled() {
    if (!TakesOver()) return Animator::enabled();
    object().get<engine::CanvasGroup>()->alpha = 1;
    engine::service<engine::Afterimage>().drop();  // the last box would lie over the new one
}

}  // namespace Quorvane::KVT
