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
    next_.events.emplace_back(Button{true, position});
}
void Input::release(Vec2 position) {
    move(position);
    next_.events.emplace_back(Button{false, position});
}

bool Input::wentDown(Key key) const {
    return std::ranges::find(keystrokes_, Keystroke(key)) != keystrokes_.end() && !isBlocked();
}

void Input::consumeKeystrokes(const std::function<bool(const Keystroke&)>& use) {
    for (Keystroke& keystroke : std::exchange(keystrokes_, {}))
        if (isBlocked() || !use(keystroke)) keystrokes_.push_back(std::move(keystroke));
}

void Input::endFrame() {
    wentDown_ = wentUp_ = false;
    wheel_ = 0;
    keystrokes_.clear();
}

// A quick tap can press and release between two frames. Each is seen in a frame of its own, where it
// happened, and so are the keys that follow, since the tap may have chosen the field for them. Only the back
// key does not wait: it means the screen that was seen when it was pressed.
void Input::beginFrame() {
    endFrame();
    position_ = next_.position;
    auto event = next_.events.begin();
    for (; event != next_.events.end(); ++event) {
        auto* const keystroke = std::get_if<Keystroke>(&*event);
        const auto* const key = keystroke ? std::get_if<Key>(keystroke) : nullptr;
        if ((wentDown_ || wentUp_) && !(key && *key == Key::Back)) break;
        if (keystroke) {
            keystrokes_.push_back(std::move(*keystroke));
            continue;
        }
        const auto [isPress, place] = std::get<Button>(*event);
        position_ = place;
        (isPress ? wentDown_ : wentUp_) = true;
        down_ = isPress;
    }
    next_.events.erase(next_.events.begin(), event);
    touches_ = std::max(next_.touches, int(down_));  // a mouse may follow a finger
    wheel_ = std::exchange(next_.wheel, 0.f);
}

}  // namespace engine
