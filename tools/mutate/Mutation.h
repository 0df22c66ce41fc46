#pragma once

#include <cstddef>
#include <map>
#include <string>
#include <vector>

namespace Mutate {

using Saves = std::map<std::string, std::string>;  // save texts, by the name of their situation

struct Change {
    std::string pointer;  // "/company/staff/0/name"
    std::string field;    // the pointer without the positions in lists
    std::string value;    // "removed", "doubled", "long", "+1" or the new value
};

// A save with one changed value, with two, or without any.
struct Mutation {
    std::string situation;
    std::vector<Change> changes = {};

    std::string name() const;
    std::string applyTo(const Saves& saves) const;
};

// All single changes.
std::vector<Mutation> allMutations(const Saves& saves);

// Shuffles, then moves a round to the front, and returns its length: one case of each change of each field,
// each followed by the same case with a second change beside it, since figures that must agree are
// neighbours.
std::size_t putRoundFirst(std::vector<Mutation>& mutations, unsigned seed);

}  // namespace Mutate
