#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetPopupSaveSettings.h"

namespace Quorvane::KVT {

class Sound;

// What can be done to a slot.
class WidgetPopupSaveSettings final : public Common::CachedComponentsBehaviour,
                                      public views::WidgetPopupSaveSettings {
public:
    void SetTitle(const std::string& title);
    void SetIsSharingAvailable(bool isAvailable);

    void awake() override;

private:
    void Close();

    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
