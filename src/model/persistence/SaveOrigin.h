#pragma once

#include <optional>
#include <string>

#include "engine/data/OrderedMap.h"
#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

// Which saves led to a state: each run of the game that saved the company, with the time of its last save.
// No two runs share a name, so even a copied or restored data folder never claims another one's saves.
using SaveClock = engine::OrderedMap<double>;
bool includes(const SaveClock& clock, const SaveClock& other);
void include(SaveClock& clock, const SaveClock& other);

// Whose state a save text holds and which saves led to it, read without the catalogues and checks that a load
// needs.
struct SaveOrigin {
    std::string uid, slot;
    SaveClock lastSaves;  // see CompanyFlagsType. A text of earlier versions has only its checksum.
    SaveGameData summary;

    static std::optional<SaveOrigin> read(const std::string& text);  // none: empty or damaged
    bool continues(const SaveOrigin& other) const {
        return uid == other.uid && includes(lastSaves, other.lastSaves);
    }
    bool isDated() const { return summary.saveTime != SaveGameData::Time(); }
};

}  // namespace Quorvane::KVT
