#pragma once

#include <vector>

#include "mutate/Mutation.h"

namespace Mutate {

enum class Outcome { Untried, Plays, Refused, Crashed, Hung, Error };

// Lies in memory that all processes share, so it holds no pointers.
struct Result {
    Outcome outcome = Outcome::Untried;
    char step[24] = {}, message[200] = {};
    double loadSeconds = 0, loadMegabytes = 0;  // processor time, and memory beyond the program's own

    bool isFailure() const { return outcome > Outcome::Refused; }
};

// Loads each changed save into a program of its own, plays it for some weeks, saves and loads it
// again. Ctrl-C leaves the rest untried.
std::vector<Result> tryAll(const Saves& saves, const std::vector<Mutation>& mutations, int processes);

// The same for one save, but in this process and without a time limit: for a debugger.
Result tryHere(const Saves& saves, const Mutation& mutation);

}  // namespace Mutate
