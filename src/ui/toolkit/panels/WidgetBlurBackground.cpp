#include "ui/toolkit/panels/WidgetBlurBackground.h"

#include "common/panels/GUITools.h"
#include "office/stage/GameCamera.h"

namespace Quorvane::KVT {

void WidgetBlurBackground::awake() { containerFallback->setActive(!gameCamera_->HasBlurCapability); }

engine::Routine WidgetBlurBackground::Fade(float from, float to) {
    return Common::GUITools::FromToLerpCoroutineGameTime(from, to, fadeDuration, 0,
                                                         [group = canvasGroup](float alpha) {
                                                             if (group) group->alpha = alpha;
                                                         },
                                                         {});
}

}  // namespace Quorvane::KVT
