#include "ui/toolkit/controls/RichTextLink.h"

#include "engine/core/RectTransform.h"
#include "engine/services/Device.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

RichTextLink::Answer RichTextLink::test(engine::Vec2 local) const {
    return object().rect()->box().contains(local) ? Answer::Hit : Answer::Passes;
}

void RichTextLink::pointerClicks(const engine::Pointer& pointer) {
    auto* label = object().get<engine::Label>();
    if (label && label->shown().linkAt(object().toLocal(pointer.position)) == 0)
        device_->openAddress(linkUrl);
}

}  // namespace Quorvane::KVT
