/*
 * Shows the progress of loading the scenes as the filled part of a bar. The bar starts at a fixed
 * share, and the progress that the MultiSceneController reports fills the rest.
 */
#include "app/resources/LoadAppData.h"

#include <algorithm>

#include "common/controller/MultiSceneController.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void LoadAppData::awake() {
    if (auto* loader = engine::sceneRoot().find<Common::MultiSceneController>())
        loader->OnAsyncLoadingProgressChanged
            .add<&LoadAppData::MultiSceneControllerWrappedOnAsyncLoadingProgressChanged>(this);
    SetLoadProgress(initialProgress, "");
}

void LoadAppData::MultiSceneControllerWrappedOnAsyncLoadingProgressChanged(float progress) {
    // A reported 0.5 becomes 0.1 + 0.9 * 0.5 = 0.55; clamping keeps the bar between 0.1 and 1.
    SetLoadProgress(engine::lerp(initialProgress, 1.f, std::clamp(progress, 0.f, 1.f)), "");
}

void LoadAppData::SetLoadProgress(float progress, std::string_view status) {
    imageLoadingBar->amount = progress;
    SetLoadStatus(status);
}
void LoadAppData::SetLoadStatus(std::string_view status) {
    Common::SetTranslatedText(*textLoadingStatus, status);
}

}  // namespace Quorvane::KVT
