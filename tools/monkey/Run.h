#pragma once

#include <filesystem>

#include "HastyPlayer.h"
#include "PatientPlayer.h"

namespace monkey {

// All that happens for one seed:
//   1. By the seed the company is founded by taps, or has grown into office 2, 3 or 4.
//   2. The hasty player plays, with calm stretches. Meanwhile money vanishes, the disk fills up, and the
//      program is closed or killed, loses a file or goes on on another computer.
//   3. The patient player must get time running, finish the game in development and start another.
class Run {
public:
    Run(unsigned seed, const std::filesystem::path& folder, Journal& journal);

    void play(double minutes);

private:
    void storeGrownCompany(int level);
    bool playHastily(double seconds);  // these three return false when the game is locked
    bool causeMishap();
    bool closeAndContinue();
    void checkStandstill();

    const unsigned seed_;
    Journal& journal_;
    Dice dice_;
    Machine machine_;
    Hands hands_{machine_, dice_, journal_};
    HastyPlayer hasty_{machine_, hands_, dice_};
    PatientPlayer patient_{machine_, hands_, dice_, journal_};
};

}  // namespace monkey
