#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "views/LoadAppData.h"

namespace Quorvane::KVT {

// The loading bar. It fills while the scenes load and hides when it is disabled.
class LoadAppData : public Common::CachedComponentsBehaviour, public views::LoadAppData {
public:
    void SetLoadProgress(float progress, std::string_view status);
    void SetLoadStatus(std::string_view status);
    void OnUpdateLoadingBar(float progress) { SetLoadProgress(progress, ""); }

    void awake() override;
    void disabled() override { SetIsEnabled(false); }

private:
    static constexpr float initialProgress = 0.1f;
    void MultiSceneControllerWrappedOnAsyncLoadingProgressChanged(float progress);
};

}  // namespace Quorvane::KVT
