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
    bool isRandomEvent = false;  // drawn from time to time, instead of coming as soon as it can
    std::optional<Date> date{};  // not before it
    bool ignoreGameLengthModifier = false;
    int maxTriggers = 0;  // 0: as often as it likes
    std::function<bool(Company&)> trigger{};
    std::function<void(Game&, double weeks)> triggerPayBack{};  // of a loan for the game, once it is released
    std::function<void(const DecisionNotificationDecision&)> complete{};
    std::function<Message(Company&, Character*)> getNotification{};
    std::function<Message(Company&, Game&)> getNotificationGame{};
    std::function<bool(Company&)> canUse{};  // for those that are offered by name
    Message notification{};                  // instead of a new one each time
};

}  // namespace Quorvane::KVT
