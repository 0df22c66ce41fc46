#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace Quorvane::KVT {

struct Notification;
struct StageMission;

// What a screen gets that was opened for a notification. When it closes, it takes the notification off the
// company's active ones and calls back.
struct UIModalEnterParams {
    std::shared_ptr<Notification> notification;
    std::function<void()> callback;
};

// The screen of a development stage only has to call onClose.
struct DevelopmentStageEnterParams {
    std::vector<std::shared_ptr<StageMission>> features;
    std::shared_ptr<Notification> notification;
    std::function<void()> onClose;
};

}  // namespace Quorvane::KVT
