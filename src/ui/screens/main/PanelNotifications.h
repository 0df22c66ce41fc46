#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelNotifications.h"

namespace Quorvane::KVT {

struct Notification;

// An open letter, with the answers that the player can give.
class PanelNotifications : public AbstractKVTPanel, public views::PanelNotifications {
public:
    // The click handler gets the position of the chosen option.
    using OnClick = std::function<void(int selectedOption)>;

    bool IsNotificationVisible() const { return goNotification->isActive(); }
    virtual void ShowGenericNotification(const std::shared_ptr<Notification>& notification, OnClick onClick);

private:
    void Answer(int option);

    OnClick onClick_;
};

}  // namespace Quorvane::KVT
