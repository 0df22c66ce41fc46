#pragma once

#include <optional>
#include <string>

#include "engine/data/OrderedMap.h"
#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

// Whose state a save text holds and which saves led to it, read without the catalogues and checks that a load
// needs.
struct SaveOrigin {
    std::string uid, slot;
    engine::OrderedMap<double> lastSaves;  // see CompanyFlagsType
    SaveGameData summary;

    static std::optional<SaveOrigin> read(const std::string& text);  // none: empty or damaged
    bool continues(const SaveOrigin& other) const;
};

// Whether the first text was played on from the state of the second one, or is the same.
bool continuesSave(const std::string& text, const std::string& other);

}  // namespace Quorvane::KVT
