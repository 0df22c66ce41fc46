#pragma once

#include <functional>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Math.h"
#include "engine/data/Reflect.h"

namespace engine {

enum class Key {
    Back,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Home,
    End,
    SelectAll,
    Copy,
    Paste,
    F9,
    Console
};
ENUM_NAMES(Key, Back, Enter, Tab, Backspace, Delete, Left, Right, Home, End, SelectAll, Copy, Paste, F9,
           Console);
using Keystroke = std::variant<Key, std::string>;  // a command key, or typed text in UTF-8

// What fingers, mouse and keyboard did since the last frame. The left mouse button counts as a finger.
class Input {
public:
    // --- as seen by the game, the same for a whole frame
    Vec2 position() const { return position_; }      // of the first finger or the mouse, in pixels
    bool hasPointer() const { return hasPointer_; }  // a finger or the mouse has been seen
    bool isDown() const { return down_; }
    bool wentDown() const { return wentDown_; }
    bool wentUp() const { return wentUp_; }
    int touchCount() const { return touches_; }
    float wheel() const { return wheel_; }
    bool wentDown(Key key) const;  // false while blocked, and for a key that a text field has used

    // While this answers true, no key and no click reaches the game. It is asked anew for each of them.
    std::function<bool()> blocker;
    bool isBlocked() const { return blocker && blocker(); }

    // --- from the devices, in any order between two frames
    void move(Vec2 position);
    void press(Vec2 position);
    void release(Vec2 position);
    void setTouchCount(int count) { next_.touches = count; }
    void scroll(float lines) { next_.wheel += lines; }
    void key(Key key) { next_.events.emplace_back(std::in_place_type<Keystroke>, key); }
    void type(std::string_view text) {
        next_.events.emplace_back(std::in_place_type<Keystroke>, std::in_place_type<std::string>, text);
    }

    // --- for the interface
    void beginFrame();
    void endFrame();  // forgets what went down or up
    // Offers this frame's keystrokes in their order, and removes those for which the callback answers true.
    void consumeKeystrokes(const std::function<bool(const Keystroke&)>& use);

private:
    struct Button {
        bool isPress;
        Vec2 place;
    };
    struct Pending {
        Vec2 position;
        std::vector<std::variant<Keystroke, Button>> events;
        int touches = 0;
        float wheel = 0;
    } next_;
    Vec2 position_;
    bool hasPointer_ = false;
    bool down_ = false, wentDown_ = false, wentUp_ = false;
    int touches_ = 0;
    float wheel_ = 0;
    std::vector<Keystroke> keystrokes_;
};

}  // namespace engine
