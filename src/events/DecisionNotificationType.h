#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "model/Date.h"

namespace Quorvane::KVT {

class Character;
class Company;
class Game;
struct Notification;

// The player's answer: the position of the chosen option.
struct DecisionNotificationDecision {
    int decision = 0;
    bool isAutoDismiss = false;  // closed without being opened, so that the last option was taken
};

// An event that asks the player for a decision, or just tells a story with consequences.
struct DecisionNotificationType {
    using Message = std::shared_ptr<Notification>;

    std::string id{};
    bool isRandomEvent = false;  // picked by the random draw instead of firing as soon as it is available
    std::optional<Date> date{};  // the earliest date; such an event fires once
    bool ignoreGameLengthModifier = false;
    int maxTriggers = 0;  // 0: no limit
    // Asked every tenth of a week.
    std::function<bool(Company&)> trigger{};
    std::function<void(Game&, double weeks)> triggerPayBack{};  // settles a loan when its game is released
    std::function<void(const DecisionNotificationDecision&)> complete{};
    std::function<Message(Company&, Character*)> getNotification{};
    std::function<Message(Company&, Game&)> getNotificationGame{};
    std::function<bool(Company&)> canUse{};  // the offer test of the bailouts
    Message notification{};                  // instead of a new one each time
    bool isGameInterview = false;            // only available early in the development of a game
};

}  // namespace Quorvane::KVT
