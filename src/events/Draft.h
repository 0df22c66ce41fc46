#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "model/Notification.h"

namespace Quorvane::KVT {

// A message to the player while somebody writes it. What it doesn't name keeps its usual value:
//
//     write({.header = localize("News", "heading"), .text = text, .weeks = 2, .alert = "Scam"});
struct Draft {
    std::string header{}, text{};
    std::vector<std::string> buttons{};  // of the pages
    std::vector<std::string> options{};
    std::string_view source{};  // the event that hears the answer
    NotificationIconType icon = NotificationIconType::Info;
    std::string image{};
    NotificationCategory category = NotificationCategory::Default;
    double weeks = 0;  // until it comes
    bool isMandatory = false, isGameInterview = false;
    // What the side of the office says about it before it is opened, in English; an alert stands out.
    std::string_view preview{}, alert{};
};

std::shared_ptr<Notification> write(const Draft& draft);

}  // namespace Quorvane::KVT
