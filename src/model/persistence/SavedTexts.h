#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "model/persistence/SaveVersions.h"
#include "model/persistence/backends/DataStoreLocal.h"

namespace Quorvane::KVT {

// The texts of the saved games on this machine, by their names: "1L0", "auto", "knowledge".
//
// A text is replaced only by one that continues it, or once the player has deleted it. Else it is kept
// beside, as "1L0_1", and the player chooses at the next load. So a mistake elsewhere costs a needless
// question.
class SavedTexts {
public:
    using Text = DataStoreLocal::Text;
    using Done = std::function<void(const std::string& problem)>;  // empty after a success
    using Origins = std::map<std::string, SaveOrigin>;

    SavedTexts(DataStoreLocal& files, const DeletedSaves& deleted) : files_(files), deleted_(deleted) {}
    // Earlier versions noted a save's time only in a list.
    void readOrigins(const std::function<SaveGameData::Time(const std::string& name)>& listedTime);

    Text read(const std::string& name) const;  // throws when the file cannot be read
    bool has(const std::string& name) const { return origins_.contains(name); }
    std::optional<SaveOrigin> originOf(const std::string& name) const;  // none: no text, or a damaged one
    bool isDamaged(const std::string& name) const { return has(name) && !originOf(name); }
    // What other machines need: all that can be read, but no mere copy of a company's latest state, nor what
    // is deleted.
    Origins toShare(const SaveVersions& elsewhere) const;
    SaveVersions versions() const;                 // with a damaged game where nothing else is in its slot
    bool lacks(const SaveVersion& version) const;  // which somebody may still need

    void save(const std::string& name, const std::string& text, Done done);
    void keep(const std::string& name, const std::string& text);  // beside the text of that name
    void remove(const std::string& name);

    // For a text that tells whose it is, but cannot be played. False if it does not lie here.
    bool noteDamage(const std::string& text);

private:
    void separateCopies();
    void separate(const std::string& slot, const std::string& uid);
    void note(const std::string& name, const Text& text);
    void keepIfNeeded(const std::string& name, const std::optional<SaveOrigin>& next);
    void clearBeside(const std::string& name);
    SaveVersions versionsBut(const std::string& name) const;

    DataStoreLocal& files_;
    const DeletedSaves& deleted_;
    std::map<std::string, std::optional<SaveOrigin>> origins_;  // of all texts; none: it is damaged
};

}  // namespace Quorvane::KVT
