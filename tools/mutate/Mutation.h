#pragma once

#include <cstddef>
#include <map>
#include <string>
#include <vector>

namespace Mutate {

using Saves = std::map<std::string, std::string>;  // save texts, by the name of their situation

// One change of one field of a save. Without a change it is the unmodified save.
struct Mutation {
    std::string situation;
    std::string pointer = {};  // "/company/staff/0/name"
    std::string field = {};    // the pointer without the positions in lists
    std::string change = {};   // "removed", "doubled", "+1" or the new value

    std::string name() const { return situation + " " + pointer + " " + change; }
    std::string applyTo(const Saves& saves) const;
};

std::vector<Mutation> allMutations(const Saves& saves);

// Shuffles, then moves one case of each change of each field to the front. Returns how many those are.
std::size_t putRoundFirst(std::vector<Mutation>& mutations, unsigned seed);

}  // namespace Mutate
