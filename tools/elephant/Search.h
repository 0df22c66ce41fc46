#pragma once

#include <filesystem>
#include <set>
#include <string>

#include "play/memory/Sequence.h"

namespace elephant {

struct SearchOptions {
    unsigned firstSeed = 0, count = 0, jobs = 1;
    int actions = 30;
    bool hasCloud = false, isTraced = false;
};

// Plays random sequences, each in a process of its own, and shortens those that lose something to the fewest
// actions that still do.
class Search {
public:
    explicit Search(const SearchOptions& options) : options_(options) {}
    bool run();  // true if nothing was lost

private:
    struct Result {
        Sequence::Words words, findings;
        REFLECT(Result, words, findings);
    };

    Settings settingsOf(unsigned seed) const;
    Result playAtRandom(unsigned seed, const std::filesystem::path& folder) const;
    void report(unsigned seed, const Result& result);

    const SearchOptions options_;
    std::set<std::string> reported_;  // kinds of losses
    unsigned losses_ = 0;
};

}  // namespace elephant
