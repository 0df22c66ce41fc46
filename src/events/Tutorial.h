#pragma once

#include <string>

namespace Quorvane::KVT {

// Explains the game while it is played.
class Tutorial {
public:
    virtual ~Tutorial() = default;

    static std::string getClickVerb();  // what the player does to a button: tap it

    virtual void needsAHoliday() = 0;
    virtual void marketingUnlocked() = 0;
    virtual void boosts() = 0;
    virtual void additionalSpecialists(int weeks) = 0;
    virtual void staffReachedLvl5() {}
    virtual void firstSales(double /*delay*/) {}
    virtual void mmoOnSale() {}
    virtual void rndProjectStarted() {}
    virtual void consoleReleased(double /*delay*/) {}
    virtual void contractsUnlocked(double delay) = 0;  // in weeks, like all delays here

    virtual void createGame() {}
    virtual void createSequel() {}
    virtual void targetAudience() {}
    virtual void devPhases(double /*delay*/) {}
    virtual void staffResponsibility(double /*delay*/) {}
    virtual void additionalFeatures(double /*delay*/) {}
    virtual void missionHints(double /*delay*/) {}
    virtual void finishingPhase(double /*delay*/) {}
    virtual void gameDevCompleted(double /*delay*/) {}
    virtual void gameReleased() {}
    virtual void firstGameFinished(double /*delay*/) {}
    virtual void hypePoints() {}
    virtual void gamePoints() {}
    virtual void creatingEngine() {}
    virtual void firstEngine() {}
    virtual void researchedCustomEngine() {}
    virtual void researchedEnginePart() {}
};

}  // namespace Quorvane::KVT
