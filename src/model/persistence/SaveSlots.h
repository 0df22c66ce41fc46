#pragma once

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

class DataStore;
class GameManager;
enum class MismatchResolution;
struct SavegameBundle;

// The one owner of the save slots: their names, which of them are free, and everything that replaces or
// empties one as a whole. A slot belongs to one company. It holds what the player saved by hand, beside that
// the company's latest state, and a snapshot from the day of each move to a new office, which a bankrupt
// company can start over from. Each of these texts has a summary for the lists.
class SaveSlots {
public:
    using Callback = std::function<void()>;
    using ErrorCallback = std::function<void(const std::string& message)>;
    using BundleCallback = std::function<void(const SavegameBundle&)>;
    using Summaries = std::vector<SaveGameData>;

    // --- names
    static constexpr const char* automatic = "auto";  // a copy, in case a company's latest state is damaged
    static constexpr std::array playerSlots{"1", "2", "3", "4", "5"};
    static constexpr int officeLevels = 4;
    static constexpr int highestSnapshot = 5;  // tables of other versions have room for one more office
    static std::string snapshotOf(const std::string& slot, int officeLevel);  // "2L3"
    static std::string latestOf(const std::string& slot) { return snapshotOf(slot, 0); }
    static std::vector<std::string> textsOf(const std::string& slot);  // itself, its latest state, snapshots
    static std::string_view ownerOf(std::string_view name);  // the slot itself, or that of a snapshot
    static bool hasSummary(std::string_view name);           // a slot or a snapshot

    // --- what the slots hold
    // None only when the slot is free. A missing or damaged summary is rebuilt from the save text.
    std::optional<SaveGameData> summaryOf(const std::string& slot) const;
    Summaries list() const;                                   // the automatic save, then the newest first
    bool isOutdated(const SaveGameData& tile) const;          // another company lies in its slot by now
    static std::string FindEmptySlot(const Summaries& used);  // empty when all are taken
    std::string lastPlayed(const std::string& slot) const;    // the name of the text that list() describes
    // What the slot itself holds, unless its company has not been played since.
    std::optional<SaveGameData> savedEarlier(const std::string& slot,
                                             const std::optional<SaveGameData>& latest) const;
    // Where the company is, which was in this slot: empty when no slot holds it any more.
    std::string slotOf(const std::string& uid, const std::string& slot) const;
    void passOver(const std::string& source);  // what the player knows of when he loads this one
    // For the next save: later than every known one, even if the clock was set back.
    SaveGameData::Time nextSaveTime() const;
    void Initialize();

    // For a text that turned out to be unreadable, before a new save replaces it.
    void setAside(const std::string& name, const std::string& text);

    // The player agrees to lose the company that the lists show there. Another one may wait for a free slot.
    void allowDeletion(const std::string& slot);

    // --- emptying. A failure of the cloud alone is no error: the local files are what counts.
    void DeleteSaveSlot(const std::string& slot, Callback callback, ErrorCallback error);
    void clearSnapshots(const std::string& slot);  // once a new company has taken the slot over

    // --- carrying a game to another machine
    void CreateSavegameBundle(const std::string& slot, BundleCallback success, ErrorCallback error);
    // The summary that the bundle's game would get. Throws unless the game and all its snapshots can be
    // played.
    static SaveGameData checkBundle(const SavegameBundle& bundle);
    // The slot stays as it is when the bundle is refused or the game cannot be written.
    void overwriteSaveSlot(const std::string& slot, const SavegameBundle& bundle, bool disableAchievements,
                           Callback complete, ErrorCallback error);

private:
    Summaries withoutRepeated(const Summaries& saves) const;
    std::optional<SaveGameData> rebuildSummary(const std::string& slot) const;
    void renewSummary(const std::string& slot);
    void restoreLatestState();
    void empty(const std::string& name, const Callback& callback = {});
    using SharedBundle = std::shared_ptr<const SavegameBundle>;  // the callbacks would copy its texts
    void replace(const std::string& slot, const SharedBundle& bundle, const Callback& complete,
                 const ErrorCallback& error);
    void saveBackupSlot(const std::string& slot, int level, const SharedBundle& bundle,
                        const Callback& complete);
    void collectAllLevelBackups(const std::string& slot, const SavegameBundle& bundle,
                                const BundleCallback& complete, const ErrorCallback& error,
                                MismatchResolution userResolution);
    void collectInternal(int level, const std::string& slot, const SavegameBundle& bundle,
                         const BundleCallback& complete, MismatchResolution userResolution);

    static inline const Common::Logger log_{"Quorvane.KVT.SaveSlots"};
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
};

// A saved game as it travels between machines. An empty string means that the file does not exist.
struct SavegameBundle {
    std::string saveHeader, saveFile;                           // the slot's summary and its save text
    std::array<std::string, SaveSlots::officeLevels> levels{};  // the snapshots L1 to L4
};

}  // namespace Quorvane::KVT
