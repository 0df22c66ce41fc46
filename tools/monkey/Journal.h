#pragma once

#include <set>
#include <string>

#include "Backtrace.h"

namespace monkey {

// What a run has done and found. It lies in memory shared with the parent process, so it outlives a crash.
struct Record {
    static constexpr int trailSize = 14;
    char trail[trailSize][200];  // the last steps, as a ring
    int steps;
    char screens[2000];  // the names of those reached, each between spaces
    int errors, inputs, releases, starts;
    double seconds;  // of play
    bool isLocked, isFinished;
    Backtrace fatal;

    void printTrail() const;
};

// Writes a run's record and prints its findings, each only once.
class Journal {
public:
    Journal(Record& shared, unsigned seed, bool isTraced)
        : record(shared), seed_(seed), isTraced_(isTraced) {}

    Record& record;

    void step(const std::string& text);
    void reached(const std::string& screen);
    void error(const std::string& text, const Backtrace* origin = nullptr);
    void lock(const std::string& text);

private:
    void print(const char* kind, const std::string& text, const Backtrace* origin);

    const unsigned seed_;
    const bool isTraced_;
    std::set<std::string> printed_;
};

}  // namespace monkey
