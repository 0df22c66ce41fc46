#pragma once

#include <optional>

#include "engine/core/Object.h"

namespace engine {

class Control;
class Input;
struct Pointer;
struct Screen;

// When a player can mean a control, in real time.
struct Readiness {
    double forPresses = 0, forKeys = 0;
};

// Tells which presses and keys come too quickly to be meant for what they meet. Of several quick clicks at
// one place, the later ones count only for what the first one met, and none counts for a control that has
// just come by itself.
class PressJudge {
public:
    explicit PressJudge(const Screen& screen) : screen_(screen) {}

    bool isRepeated(Vec2 pixel) const;  // shortly after a click at the same place
    bool isStray(Vec2 pixel, const Object* met) const;
    bool isStray(const Control& control) const;  // for a key, which has no place
    Readiness ofNewcomer() const;                // of a control that comes now

    void beginFrame(const Input& input, const Pointer& last);
    void screenComes(double secondsToStand);  // in place of another
    void expect();                            // what comes now was asked for, as after a click
    void remember(Vec2 pixel, Object* met);   // a press that counted
    void forget() { clickedAt_.reset(); }     // it was no click, but a drag

private:
    void countPress();

    const Screen& screen_;
    std::optional<Vec2> clickedAt_;
    Ref<Object> clicked_;       // what the first click there met
    double clickedUntil_ = 0;   // real time of the first picture after the last press that counted
    double expectedUntil_ = 0;  // the same; later if the player used a key, or had to wait for an answer
    double screenSeenAt_ = 0;   // when a player can answer a screen that came by itself
    bool wasTouched_ = false;
};

}  // namespace engine
