#pragma once

namespace Quorvane::KVT {

// Explains the game while it is played.
class Tutorial {
public:
    virtual ~Tutorial() = default;

    virtual void needsAHoliday() = 0;
    virtual void contractsUnlocked(double delay) = 0;  // in weeks
};

}  // namespace Quorvane::KVT
