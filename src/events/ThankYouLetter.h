#pragma once

#include <memory>
#include <string>

namespace Quorvane::KVT {

struct Notification;

// The developers' letter at the end of the first year. It brings two fans.
std::shared_ptr<Notification> writeThankYouLetter(const std::string& playerName);

}  // namespace Quorvane::KVT
