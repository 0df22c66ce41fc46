#include "engine/ui/Input.h"

#include <algorithm>
#include <utility>

namespace engine {

void Input::move(Vec2 position) {
    next_.position = position;
    hasPointer_ = true;
}
void Input::press(Vec2 position) {
    move(position);
    next_.buttons.emplace_back(true, position);
}
void Input::release(Vec2 position) {
    move(position);
    next_.buttons.emplace_back(false, position);
}

bool Input::wentDown(Key key) const {
    return std::ranges::find(keystrokes_, Keystroke(key)) != keystrokes_.end() && !isBlocked();
}

void Input::consumeKeystrokes(const std::function<bool(const Keystroke&)>& use) {
    for (Keystroke& keystroke : std::exchange(keystrokes_, {}))
        if (isBlocked() || !use(keystroke)) keystrokes_.push_back(std::move(keystroke));
}

void Input::beginFrame() {
    position_ = next_.position;
    wentDown_ = wentUp_ = false;
    // A quick tap can press and release between two frames. Each is seen in a frame of its own, where it
    // happened.
    if (!next_.buttons.empty()) {
        const auto [pressed, place] = next_.buttons.front();
        next_.buttons.erase(next_.buttons.begin());
        position_ = place;
        (pressed ? wentDown_ : wentUp_) = true;
        down_ = pressed;
    }
    touches_ = next_.touches >= 0 ? next_.touches : int(down_);
    wheel_ = std::exchange(next_.wheel, 0.f);
    keystrokes_ = std::exchange(next_.keystrokes, {});
}

}  // namespace engine
