#include "ui/toolkit/layout/LargerOnTablets.h"

#include "app/GameController.h"
#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

void LargerOnTablets::awake() {
    if (!GameController::GetIsTablet()) return;
    object().transform.scale = object().transform.scale * factor;
    object().rect()->anchoredPosition = object().rect()->anchoredPosition * factor;
}

}  // namespace Quorvane::KVT
