#pragma once

#include <functional>
#include <string>

#include "Hands.h"

namespace monkey {

// Works towards the next game, one calm step at a time. Where this player gets stuck, the game is locked.
class PatientPlayer {
public:
    PatientPlayer(Machine& machine, Hands& hands, Dice& dice, Journal& journal)
        : machine_(machine), hands_(hands), dice_(dice), journal_(journal) {}

    void step();

    // Each returns false after it has reported a lock.
    bool reachOffice();
    bool getTimeRunning();
    bool finishGameAndStartAnother();

private:
    bool pursue(const std::string& aim, const std::function<bool()>& isReached);
    void act();
    double appealNow(const Target& target) const;
    bool assignStaff(const Targets& targets);
    void actInOffice(const Targets& targets);
    void tapOffice();

    Machine& machine_;
    Hands& hands_;
    Dice& dice_;
    Journal& journal_;
};

}  // namespace monkey
