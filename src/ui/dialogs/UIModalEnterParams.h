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

struct UIModalOptions {
    std::shared_ptr<Notification> notification;
    std::function<void()> onClose;  // takes the notification off the active ones
};

struct DevelopmentStageEnterParams {
    std::vector<std::shared_ptr<StageMission>> features;
    UIModalOptions options;
};

struct GameHistoryEnterParams {
    std::function<void()> callback;  // runs when the screen is left
    bool forSequel = false;          // or for an expansion pack, with createPack
    bool forPostMortem = false;      // lists the games that can get a report
};

}  // namespace Quorvane::KVT
