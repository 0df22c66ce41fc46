#pragma once

namespace Quorvane::KVT {

struct SaveDataSideNotification;

// The column of messages at the side of the office.
class PanelSideNotifications {
public:
    virtual ~PanelSideNotifications() = default;

    virtual SaveDataSideNotification Save() const = 0;
    virtual void Load(const SaveDataSideNotification& data) = 0;
};

}  // namespace Quorvane::KVT
