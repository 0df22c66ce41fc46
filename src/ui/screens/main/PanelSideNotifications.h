#pragma once

#include "model/persistence/SaveDataCompany.h"
#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelSideNotifications.h"

namespace Quorvane::KVT {

// The column of messages at the side of the office.
class PanelSideNotifications : public AbstractKVTPanel, public views::PanelSideNotifications {
public:
    virtual SaveDataSideNotification Save() const { return messages_; }
    virtual void Load(const SaveDataSideNotification& data) { messages_ = data; }

    virtual void Clear() { messages_ = {}; }
    virtual void Spawn(const std::shared_ptr<Notification>& notification) {
        messages_.delayedNotifications.push_back(notification);
    }

    // From the tap on a message until its dialog is open.
    bool IsNotificationPending() const { return isNotificationPending_; }

private:
    bool isNotificationPending_ = false;
    SaveDataSideNotification messages_;
};

}  // namespace Quorvane::KVT
