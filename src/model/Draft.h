#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "model/Notification.h"

namespace Quorvane::KVT {

// The arguments for a new notification, by name. Members that are left out keep their defaults:
//
//     write({.header = localize("News", "heading"), .text = text, .weeks = 2, .alert = "Scam"});
struct Draft {
    std::string header{}, text{};
    std::vector<std::string> buttons{};  // one for each page; none: "OK"
    std::vector<std::string> options{};
    std::string_view source{};  // the id of the event that receives the answer
    NotificationIconType icon = NotificationIconType::Info;
    std::string image{};
    NotificationCategory category = NotificationCategory::Default;
    double weeks = 0;  // the delay
    bool isMandatory = false, isGameInterview = false;
    // The English key of the preview in the side list. Set one of the two; an alert is highlighted.
    std::string_view preview{}, alert{};
};

std::shared_ptr<Notification> write(const Draft& draft);

// A notification without text or button that opens the screen of one of Notification's tags.
std::shared_ptr<Notification> writeCommand(std::string_view tag, double weeks = 0);

}  // namespace Quorvane::KVT
