#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace Quorvane::KVT {

struct AchievementType;
struct Notification;
struct SaveDataSideNotification;

// Where screens open and messages appear. Implemented by MainPanels. The tool `careers` plays without any
// screens: its own class answers in the player's place.
class IPanels {
public:
    using Message = std::shared_ptr<Notification>;
    using OnClick = std::function<void(int selectedOption)>;

    virtual ~IPanels() = default;

    // Whether nothing lies over the office: no screen, message, lesson, question or menu, and no screen or
    // message on its way. Time only runs then. The greeting of a new company and new achievements don't
    // count.
    virtual bool isOfficeFree() const = 0;
    virtual bool isMessageOpen() const = 0;  // or on its way from the side of the office
    virtual float officeBlur() const = 0;    // by what lies over it: 0 is sharp, 1 as behind a screen

    virtual void openScreen(std::string_view gameState, const std::any& parameter) = 0;
    // With the type of parameter that the screen declares.
    template <class State>
    void open(typename State::Parameter parameter) {
        openScreen(State::staticStateName, std::move(parameter));
    }
    virtual void showDialog(const Message& page, OnClick onClick) = 0;
    virtual void showTutorial(const std::vector<Message>& pages) = 0;  // once the screen is free
    virtual void showAchievements(const std::vector<const AchievementType*>& achievements) = 0;

    virtual void clearMessages() = 0;  // what still waits belongs to the company that was left

    // --- the messages that wait at the side of the office; they are saved with the company, and so is what
    // the player is just reading
    virtual void spawnSideNotification(const Message& notification) = 0;
    virtual std::vector<Message> unreadLessons() const = 0;
    virtual SaveDataSideNotification saveSideNotifications() const = 0;
    virtual void loadSideNotifications(const SaveDataSideNotification& data) = 0;
    std::vector<Message> messagesAtSide() const;
};

}  // namespace Quorvane::KVT
