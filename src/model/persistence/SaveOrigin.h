#pragma once

#include <iterator>
#include <optional>
#include <string>

#include "engine/data/Reflect.h"
#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

class Company;
struct SaveDataCompany;

bool includes(const SaveClock& clock, const SaveClock& other);
void merge(SaveClock& clock, const SaveClock& other);
std::string newBout();

// Whose state a save text holds and which saves led to it. It stands at the end of the text, where it is
// found without reading the rest, and which a text that was cut lacks.
struct SaveOrigin {
    std::string uid, slot;
    SaveClock lastSaves;
    SaveGameData summary;
    REFLECT(SaveOrigin, uid, slot, lastSaves, summary);

    static SaveOrigin of(const Company& company);
    static SaveOrigin of(const SaveDataCompany& company);
    static std::optional<SaveOrigin> read(const std::string& text);  // none: empty or damaged
    void appendTo(std::string& text) const;
    bool continues(const SaveOrigin& other) const {
        return uid == other.uid && includes(lastSaves, other.lastSaves);
    }
    // The last save names a state. What led to it may be told differently.
    bool isSameState(const SaveOrigin& other) const {
        return uid == other.uid && lastSave() == other.lastSave();
    }
    const SaveClock::value_type& lastSave() const { return *std::prev(lastSaves.end()); }
    bool isDated() const { return summary.saveTime != SaveGameData::Time(); }
};

}  // namespace Quorvane::KVT
