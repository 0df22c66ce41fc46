#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "model/persistence/SaveOrigin.h"

// What the player sees of all the texts that his machines have stored. Nothing here reads, writes or asks;
// SaveVersionsTest.cpp lists the cases.
namespace Quorvane::KVT {

// A stored text, and whose state it holds.
struct SaveVersion {
    SaveOrigin origin;
    std::string name;          // such as "1L0"; "1L0_2" is kept beside that
    std::string machine = {};  // whose copy in the shared folder has it; empty: it lies here

    bool isHere() const { return machine.empty(); }
};
using SaveVersions = std::vector<SaveVersion>;

// What the player has deleted or overwritten: the saves that led to each state which he saw then. What was
// played on elsewhere is not among them.
using DeletedSaves = std::map<std::string, SaveClock>;  // by uid
bool isDeleted(const SaveOrigin& state, const DeletedSaves& deleted);

// The office snapshots of a company, and what its player saved by hand, are no later states of each other.
std::string_view kindOf(std::string_view name);
inline constexpr std::string_view byHand = "", latest = "L0";
bool isSnapshot(std::string_view name);

// A text may only go if nobody needs it any more: another one of its kind continues it, or it was deleted.
bool isNeeded(const SaveVersion& old, const SaveVersions& others, const DeletedSaves& deleted);

// Deleted for good. A company that was played on elsewhere may still start over from its snapshots.
bool isGone(const SaveVersion& version, const SaveVersions& all, const DeletedSaves& deleted);

// Those that nobody has gone on from. The first of equal ones stays, so give this machine's first.
SaveVersions newestOf(const SaveVersions& versions);
const SaveVersion& lastSaved(const SaveVersions& versions);  // of one or more

struct SavedCompany {
    std::string uid, slot;  // without a slot it waits for a free one
    SaveVersions states;    // one: it is loaded; more: machines went on side by side, and the player chooses
};
// A company keeps the slot that it has here. Others appear in free ones, the last saved first; those that
// were already shown stay where they were, as the player may be about to load them.
using ShownSlots = std::map<std::string, std::string>;  // by uid
std::vector<SavedCompany> companiesIn(const SaveVersions& all, const DeletedSaves& deleted,
                                      const ShownSlots& shown = {});

}  // namespace Quorvane::KVT
