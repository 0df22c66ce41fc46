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

namespace engine {
class GamesService;
}

namespace Quorvane::KVT {

class DataStore;
class GameManager;
enum class MismatchResolution;
struct SavegameBundle;

// The save slots as the player sees them: their names, which companies they show, and everything that
// replaces or empties one as a whole. A slot belongs to one company. It holds what the player saved by hand,
// beside that the company's latest state, and a snapshot from the day of each move to a new office, which a
// bankrupt company can start over from.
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
    static std::string snapshotOf(const std::string& slot, int officeLevel);  // "2L3"
    static std::string latestOf(const std::string& slot) { return snapshotOf(slot, 0); }
    // Who takes a slot is stored under this name before the former company goes. So whatever fails, each of
    // the two is there whole or not at all.
    static std::string successorOf(const std::string& slot) { return latestOf(slot) + "_0"; }
    static std::string_view ownerOf(std::string_view name);  // the slot itself, or that of a snapshot
    static bool isGame(std::string_view name);               // and not the player's knowledge

    // --- what the slots hold
    std::optional<SaveGameData> summaryOf(const std::string& name) const;  // none: there is no such text
    Summaries list() const;                                   // the automatic save, then the newest first
    bool isOutdated(const SaveGameData& tile) const;          // another company lies in its slot by now
    static std::string FindEmptySlot(const Summaries& used);  // empty when all are taken
    std::string lastPlayed(const std::string& slot) const;    // the name of the text that list() describes
    // What the player saved by hand, unless the company has not been played since.
    std::optional<SaveGameData> savedEarlier(const std::string& slot,
                                             const std::optional<SaveGameData>& latest) const;
    std::string slotOf(const std::string& uid) const;  // where the company is: empty when all are taken
    // For the next save: later than every known one, even if the clock was set back.
    SaveGameData::Time nextSaveTime() const;

    // --- emptying
    // Adds that the company goes from other machines, too, if it does.
    std::string questionBeforeLoss(const std::string& question, const SaveGameData& tile) const;
    // What the tile shows goes from all machines, but not what was played on elsewhere.
    void DeleteSaveSlot(const SaveGameData& tile, const Callback& callback);

    // --- carrying a game to another machine
    void CreateSavegameBundle(const std::string& slot, BundleCallback success, ErrorCallback error);
    // The summary that the bundle's game would get. Throws unless the game and all its snapshots can be
    // played.
    static SaveGameData checkBundle(const SavegameBundle& bundle);
    // The slot stays as it is when the bundle is refused or the game cannot be written.
    void overwriteSaveSlot(const std::string& slot, const std::optional<SaveGameData>& replaced,
                           const SavegameBundle& bundle, bool disableAchievements, Callback complete,
                           ErrorCallback error);

private:
    void remove(const SaveGameData& tile);
    void collectAllLevelBackups(const std::string& slot, const SavegameBundle& bundle,
                                const BundleCallback& complete, const ErrorCallback& error,
                                MismatchResolution userResolution);
    void collectInternal(int level, const std::string& slot, const SavegameBundle& bundle,
                         const BundleCallback& complete, MismatchResolution userResolution);

    static inline const Common::Logger log_{"Quorvane.KVT.SaveSlots"};
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<engine::GamesService> gamesService_;
};

// A saved game as it travels between machines. An empty string means that the file does not exist.
struct SavegameBundle {
    std::string saveHeader, saveFile;                           // the slot's summary and its save text
    std::array<std::string, SaveSlots::officeLevels> levels{};  // the snapshots L1 to L4
};

}  // namespace Quorvane::KVT
