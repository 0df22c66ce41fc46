#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "model/persistence/SaveOrigin.h"

// What becomes of the texts that a slot has on this machine and in the cloud. Nothing here reads, writes or
// asks; SaveVersionsTest.cpp lists the cases.
namespace Quorvane::KVT {

struct SaveVersion {
    std::string text;
    SaveOrigin origin;

    static std::optional<SaveVersion> read(std::string text);  // none: empty or damaged
};
using SaveVersions = std::vector<SaveVersion>;

// What the player has deleted or replaced by another company: every save of it that led to that moment. Later
// ones, made on another machine, are not deleted.
using DeletedSaves = std::map<std::string, SaveClock>;  // by uid
bool isDeleted(const SaveOrigin& state, const DeletedSaves& deleted);
bool isDeleted(const SaveGameData& summary, const DeletedSaves& deleted);  // by its time

struct SaveDecision {
    SaveVersions own;     // one: it is loaded; more: the player chooses
    SaveVersions others;  // of other companies, each of which needs a slot of its own
};
// A version counts unless another one continues it or the player deleted it. The first of equal ones stays,
// so give this machine's first. `uid` is the slot's company here; without one, that of the latest save is.
SaveDecision decide(std::string uid, const SaveVersions& versions, const DeletedSaves& deleted);

}  // namespace Quorvane::KVT
