#include "ui/toolkit/layout/ContentFitterHelper.h"

#include <algorithm>

#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

void ContentFitterHelper::update() {
    if (!targetContent || !viewPort) return;
    if (!filler_) {
        filler_ = targetContent->addChild("fillEmpty");
        filler_->makeRect();
    }
    const int last = int(targetContent->children().size()) - 1;
    filler_->setSiblingIndex(last);
    if (last == 0) return;
    const engine::Object& target = *targetContent->children()[std::size_t(last - 1)];
    filler_->rect()->sizeDelta.x = std::max(0.f, viewPort->rect()->size.x - target.rect()->size.x - spacing);
}

}  // namespace Quorvane::KVT
