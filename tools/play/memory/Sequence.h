#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "play/memory/Actor.h"

namespace elephant {

struct Settings {
    unsigned seed = 1;
    bool hasCloud = false;
    bool mayFillDisk = false, mayTurnClock = false, mayDamage = false;
    bool mayLoseCloud = false, mayReturnToEarlier = false;
    bool isExact = false;   // an action that is not possible is a finding, too
    bool isTraced = false;  // prints each action, and then what is stored where
};

// Plays actions by their names, and looks after each whether everything can still be found that the player
// may rely on. Beside those of Actor.h there are: close and kill, after which the game starts again;
// close-switch and kill-switch, to go on at the other computer, and close-third, at a third one;
// other:SCRIPT, while somebody plays there; damage:TEXT, of a save; earlier, when an earlier version of the
// game plays on in between; and, to begin with, companies:COUNT. The cloud's drive goes away with unplug or
// unplug-bare and is back after plug-in or a restart; close-offline starts without it; cloud-copy and
// cloud-back restore an older state of it; texts-late and texts-come are what a slow file sync does;
// copy-home gives the other computer all files of this one. "save!3" waits for three frames only and looks
// after nothing.
class Sequence {
public:
    using Words = std::vector<std::string>;

    Sequence(const Settings& settings, const std::filesystem::path& folder);
    ~Sequence();

    std::string choose(double dice);  // an action that is possible now; from 0 to 1
    bool act(const std::string& word);
    const Words& findings() const { return findings_; }

    // The whole sequence in a process of its own.
    static Words play(const Words& words, const Settings& settings);
    static Words split(const std::string& text);
    static void prepare(int companies);  // what "companies:COUNT" needs, for processes that begin later

private:
    class OtherComputer;

    Sequence(const Settings& settings, const std::filesystem::path& folder, const std::string& computer);
    Actions possible();
    void addStops(Actions& actions);
    void addLossesOfCloud(Actions& actions);
    void playEarlier();
    void open(const std::string& computer);
    void restart(bool isOrderly, const std::string& computer = {});  // another one
    void find(const std::string& finding);

    const Settings settings_;
    const std::filesystem::path folder_;
    std::unique_ptr<OtherComputer> other_;
    std::unique_ptr<Computer> computer_;
    std::unique_ptr<Actor> actor_;
    Words findings_;
};

}  // namespace elephant
