#pragma once

#include "Hands.h"

namespace monkey {

// Taps, double-taps, drags, types and goes back without waiting for anything.
class HastyPlayer {
public:
    HastyPlayer(Machine& machine, Hands& hands, Dice& dice) : machine_(machine), hands_(hands), dice_(dice) {}

    void step();  // one gesture and the pause after it

private:
    void act();
    void touchSomething();
    void tapRepeatedly(const Target& target);
    void typeOddText();
    void hesitate();

    Machine& machine_;
    Hands& hands_;
    Dice& dice_;
    double haste_ = 0.35;  // the share of gestures that follow within a few frames
};

}  // namespace monkey
