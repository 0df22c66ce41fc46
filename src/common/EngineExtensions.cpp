#include "common/EngineExtensions.h"

#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"

namespace Quorvane::Common::EngineExtensions {

void DestroyAllChildren(engine::Object& parent) {
    for (const auto& child : parent.children()) child->destroy();
}

engine::Vec2 GetAnchoredTargetPosition(const engine::ScrollView& scrollView, const engine::Object& content,
                                       const engine::Object& target) {
    const engine::Object& view = scrollView.object();
    return view.toLocal(content.worldPosition()) - view.toLocal(target.worldPosition());
}

void SnapTo(const engine::ScrollView& scrollView, engine::Object& content, const engine::Object& target) {
    engine::interface().layOut();
    content.rect()->anchoredPosition = GetAnchoredTargetPosition(scrollView, content, target);
}

}  // namespace Quorvane::Common::EngineExtensions
