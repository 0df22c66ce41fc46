#pragma once

#include <optional>
#include <string>

#include "engine/data/OrderedMap.h"
#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

// Which saves led to a state: for each bout of play, from one load to the next, the time of its last save. No
// two bouts share a name, so not even a copied or restored data folder claims another one's saves. Of two
// states, one continues the other if its clock includes the other's.
using SaveClock = engine::OrderedMap<double>;
bool includes(const SaveClock& clock, const SaveClock& other);
void merge(SaveClock& clock, const SaveClock& other);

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
