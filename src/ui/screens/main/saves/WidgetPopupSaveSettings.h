#pragma once

#include <string>

#include "ui/toolkit/panels/AbstractPopup.h"
#include "views/WidgetPopupSaveSettings.h"

namespace Quorvane::KVT {

// What can be done to a slot.
class WidgetPopupSaveSettings final : public AbstractPopup, public views::WidgetPopupSaveSettings {
public:
    void SetTitle(const std::string& title);
    void SetIsSharingAvailable(bool isAvailable);

    void awake() override;
};

}  // namespace Quorvane::KVT
