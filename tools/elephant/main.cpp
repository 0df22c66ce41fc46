// A player with a memory: taps through the real game at random and remembers every state that a player may
// rely on. If one can't be found again, neither in the running company nor behind a tile of the load screen,
// it is lost.
#include <cstdio>
#include <stdexcept>
#include <string>
#include <vector>

#include "Search.h"
#include "Usage.h"

namespace {

constexpr auto usage = R"(Usage: elephant FIRST_SEED COUNT [--actions=30] [--jobs=1] [--cloud] [--trace]
       elephant --play="start found play menu new found" [--seed=1] [--cloud] [--trace]
Plays COUNT random sequences of saving, loading, founding and closing, and shortens each new kind of loss to
the fewest actions. On every second computer the disk is full for a while, the clock is set back, a save is
damaged, an earlier version of the game is used again or the cloud's folder goes away and comes back, perhaps as
it was before. --cloud adds two other computers, --trace prints each action, and then what is stored where.

The exit status is 1 if something was lost. Sequence.h lists the actions. ProgressTest keeps each sequence that
once lost something.
)";

int run(const std::vector<std::string>& arguments) {
    elephant::SearchOptions options;
    elephant::Settings settings{.mayFillDisk = true,
                                .mayTurnClock = true,
                                .mayDamage = true,
                                .mayLoseCloud = true,
                                .mayReturnToEarlier = true,
                                .isExact = true};
    std::string sequence;
    std::vector<unsigned> numbers;
    for (const std::string& argument : arguments) {
        const std::size_t equals = argument.find('=');
        const std::string name = argument.substr(0, equals);
        const std::string value = equals == argument.npos ? "" : argument.substr(equals + 1);
        if (name == "--cloud")
            options.hasCloud = settings.hasCloud = true;
        else if (name == "--trace")
            options.isTraced = settings.isTraced = true;
        else if (name == "--play")
            sequence = value;
        else if (name == "--actions")
            options.actions = std::stoi(value);
        else if (name == "--jobs")
            options.jobs = unsigned(std::stoul(value));
        else if (name == "--seed")
            settings.seed = unsigned(std::stoul(value));
        else
            numbers.push_back(unsigned(std::stoul(argument)));
    }
    if (!sequence.empty()) {
        const auto findings = elephant::Sequence::play(elephant::Sequence::split(sequence), settings);
        for (const std::string& finding : findings) std::printf("%s\n", finding.c_str());
        return findings.empty() ? 0 : 1;
    }
    options.firstSeed = numbers.at(0);
    options.count = numbers.at(1);
    return elephant::Search(options).run() ? 0 : 1;
}

}  // namespace

// These take the place of the library's, so that no tap opens a browser or waits in a message box.
extern "C" int SDL_OpenURL(const char*) { return 0; }
extern "C" int SDL_ShowSimpleMessageBox(unsigned, const char*, const char*, struct SDL_Window*) { return 0; }

int main(int count, char** arguments) try {
    if (isHelpAsked(count, arguments)) return std::fputs(usage, stdout) < 0;
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    return run({arguments + 1, arguments + count});
} catch (const std::logic_error&) {
    std::fputs(usage, stderr);
    return 2;
}
