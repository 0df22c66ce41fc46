#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class KVTButtonContainer;
class Sound;
class WidgetButtonClosePopup;

// A box over a screen, which is dark meanwhile. It is open while it is enabled, and fades out.
class AbstractPopup : public Common::CachedComponentsBehaviour {
public:
    void SetIsEnabled(bool isEnabled) override;
    void Close();  // with a click, as the player does

protected:
    void CloseBy(WidgetButtonClosePopup& cross, KVTButtonContainer& background);

    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
