#pragma once

#include <optional>

#include "engine/core/Object.h"

namespace engine {

class Control;
class Input;
struct Pointer;
struct Screen;

// Tells which presses and keys come too quickly to be meant for what they meet. Of several quick clicks at
// one place, the later ones count only for what the first one met, and none counts for a control that has
// just come by itself.
class PressJudge {
public:
    explicit PressJudge(const Screen& screen) : screen_(screen) {}

    bool isRepeated(Vec2 pixel) const;  // shortly after a click at the same place
    bool isStray(Vec2 pixel, const Object* met) const;
    bool isStray(const Control& control) const;  // for a key, which has no place

    void beginFrame(const Input& input, const Pointer& last);
    void screenComes(double secondsToStand);  // in place of another
    void expect();                            // what comes now was asked for, as after a click
    void remember(Vec2 pixel, Object* met);   // a press that counted
    void forget() { clickedAt_.reset(); }     // it was no click, but a drag

private:
    // What the player does again and again, with short pauses. It has brought what comes meanwhile or soon
    // after, but nothing that was there before.
    struct Activity {
        double since = 0, until = 0;  // real time
        void goesOn();
        bool hasBrought(const Control& control) const;
    };

    const Screen& screen_;
    std::optional<Vec2> clickedAt_;
    Ref<Object> clicked_;      // what the first click there met
    Activity clicks_;          // presses that counted, each until the first picture after it
    Activity wishes_;          // the same, with keys, and with waiting for an answer
    double screenSeenAt_ = 0;  // when a player can answer a screen that came by itself
    bool wasTouched_ = false;
};

}  // namespace engine
