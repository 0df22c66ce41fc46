#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "views/WidgetGameHistorySwitchPage.h"

namespace Quorvane::KVT {

// The tile at either end of a page of the history that leads to the neighbouring page.
class WidgetGameHistorySwitchPage final : public Common::CachedComponentsBehaviour,
                                          public views::WidgetGameHistorySwitchPage {
public:
    KVTButtonContainer& ButtonSwitch() const { return *buttonSwitch; }
};

}  // namespace Quorvane::KVT
