#pragma once

#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

enum class Key { Back, Enter, Backspace, Delete, Left, Right, Home, End, Copy, Paste, F9, Console };

// What fingers, mouse and keyboard did since the last frame. The left mouse button counts as a finger.
class Input {
public:
    // --- as seen by the game, the same for a whole frame
    Vec2 position() const { return position_; }      // of the first finger or the mouse, in pixels
    bool hasPointer() const { return hasPointer_; }  // either was there by now
    bool isDown() const { return down_; }
    bool wentDown() const { return wentDown_; }
    bool wentUp() const { return wentUp_; }
    int touchCount() const { return touches_; }
    float wheel() const { return wheel_; }
    bool wentDown(Key key) const;
    const std::string& typed() const { return typed_; }  // UTF-8

    // --- from the devices, in any order between two frames
    void move(Vec2 position);
    void press(Vec2 position);
    void release(Vec2 position);
    void setTouchCount(int count) { next_.touches = count; }
    void scroll(float lines) { next_.wheel += lines; }
    void key(Key key) { next_.keys.push_back(key); }
    void type(std::string_view text) { next_.typed += text; }

    void beginFrame();

private:
    struct Pending {
        Vec2 position;
        std::vector<std::pair<bool, Vec2>> buttons;  // presses and releases, one a frame
        int touches = -1;
        float wheel = 0;
        std::vector<Key> keys;
        std::string typed;
    } next_;
    Vec2 position_;
    bool hasPointer_ = false;
    bool down_ = false, wentDown_ = false, wentUp_ = false;
    int touches_ = 0;
    float wheel_ = 0;
    std::vector<Key> keys_;
    std::string typed_;
};

}  // namespace engine
