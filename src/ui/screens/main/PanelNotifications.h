#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelNotifications.h"

namespace Quorvane::KVT {

struct Notification;

// The dialog that shows a message or asks for a decision.
class PanelNotifications : public AbstractKVTPanel, public views::PanelNotifications {
public:
    // The click handler gets the position of the chosen option.
    using OnClick = std::function<void(int selectedOption)>;

    bool IsNotificationVisible() const { return goNotification->isActive(); }
    virtual void ShowGenericNotification(const std::shared_ptr<Notification>& notification, OnClick onClick) {
        notification_ = notification;
        onClick_ = std::move(onClick);
        goNotification->setActive(true);
    }

private:
    std::shared_ptr<Notification> notification_;
    OnClick onClick_;
};

}  // namespace Quorvane::KVT
