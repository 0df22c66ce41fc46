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
    virtual void contractsUnlocked(double delay) = 0;  // in weeks
    virtual void firstSales(double /*delay*/) {}
    virtual void mmoOnSale() {}
    virtual void rndProjectStarted() {}
    virtual void consoleReleased(double /*delay*/) {}
};

}  // namespace Quorvane::KVT
