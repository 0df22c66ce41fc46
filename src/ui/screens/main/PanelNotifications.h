#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelNotifications.h"

namespace Quorvane::KVT {

// The dialog that shows a message or asks for a decision.
class PanelNotifications : public AbstractKVTPanel, public views::PanelNotifications {
public:
    bool IsNotificationVisible() const { return goNotification->isActive(); }
};

}  // namespace Quorvane::KVT
