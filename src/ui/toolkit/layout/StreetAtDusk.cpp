#include "ui/toolkit/layout/StreetAtDusk.h"

#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

void StreetAtDusk::enabled() {
    if (!isBlurred) return void(lastSeen_ = {object().rect()->anchoredPosition, object().transform.scale});
    object().rect()->moveTo(lastSeen_.position);
    object().transform.scale = lastSeen_.scale;
}

}  // namespace Quorvane::KVT
