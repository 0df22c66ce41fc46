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

bool Input::wentDown(Key key) const { return std::ranges::find(keys_, key) != keys_.end(); }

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
    keys_ = std::exchange(next_.keys, {});
    typed_ = std::exchange(next_.typed, {});
}

}  // namespace engine
