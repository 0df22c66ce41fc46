#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <chrono>
#include <set>
#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/data/OrderedMap.h"
#include "model/persistence/SaveGameData.h"
#include "model/persistence/SaveVersions.h"
#include "model/persistence/SettingsType.h"
#include "model/persistence/backends/CloudQueue.h"
#include "model/persistence/backends/DataStoreLocal.h"

namespace Quorvane::KVT {

class GameConfig;
class ISaveViews;
class Sound;

// The copy of a slot that was read when the local one and the cloud's differ; None: there was nothing to
// choose.
enum class MismatchResolution { None, UseLocal, UseCloud };

// The table of small values, as it is stored.
struct SaveDataGeneral {
    int version = 0;  // grows with each change
    engine::OrderedMap<std::string> data;
    REFLECT(SaveDataGeneral, version, data);

    const std::string* find(std::string_view key) const;
    void set(std::string_view key, const std::string& value);
};

// Everything that outlives a run: the texts of the saved games, and a table of small values with the settings
// and a summary of each slot under its name. Everything goes to local files first. Once the player has signed
// in, copies also go to the cloud.
//
// Every request is answered exactly once, at once or in a later frame, with or without a cloud.
// Requests to the cloud wait their turn.
class DataStore final {
public:
    using Text = std::optional<std::string>;
    using Callback = std::function<void()>;
    using ErrorCallback = std::function<void(const std::string& message)>;
    using SlotCallback = std::function<void(const Text& text, MismatchResolution used)>;

    DataStore();
    void Initialize() { initSettings(); }
    void init(Callback complete);  // reads the cloud's table
    void DisableCloudStore() { cloudStore_.Disable(); }
    bool isCloudBusy() const { return pendingSaves_ > 0 || cloudStore_.isBusy(); }

    // --- the settings; changes last once they are saved
    SettingsType settings;
    void saveSettings();
    AchievementsType& getAchievements();
    TutorialSettings& getTutorialSettings();
    void setScore(const std::string& id, const std::string& companyName, double score);  // keeps the best
    std::vector<HighscoreData> getHighScoreList() const;

    // --- the table
    Text getValue(std::string_view key) const;
    bool getValueAsBool(std::string_view key) const { return getValue(key) == "True"; }
    float getValueAsFloat(std::string_view key, float defaultValue) const;

    // Without updateCachedCloudMetadata a newer value from the cloud stays in force.
    void setValue(const std::string& key, const std::string& value, bool updateCachedCloudMetadata = true);
    void setValue(const std::string& key, const char* value) { return setValue(key, std::string(value)); }
    void setValue(const std::string& key, int value);
    void setValue(const std::string& key, float value);
    void setValue(const std::string& key, bool value);
    void commit(Callback callback, bool commitToCloud);

    // --- the slots: "1" to "5", "auto", office snapshots such as "1L2", and "knowledge"
    // Calls back when the text is stored here and in the cloud. errorCloudSave: it is only stored locally.
    // error: it is stored nowhere, and the slot still holds what it held; without it, errorCloudSave is
    // called.
    void saveToSlotAsync(const std::string& slot, const std::string& text, Callback callback,
                         ErrorCallback errorCloudSave, ErrorCallback error = {});
    // The first half of that. Other machines get the state with the next save.
    void saveHere(const std::string& slot, const std::string& text,
                  std::function<void(const std::string& problem)> done);  // empty after a success
    // Also puts the slot's summary into the table, and writes that if isCommitted. Without an error callback,
    // the other one is called after a failure, too.
    void saveGame(const std::string& slot, const std::string& text, std::optional<SaveGameData> summary,
                  Callback callback, ErrorCallback error, bool isCommitted = false);
    void saveSummary(const std::string& slot, std::optional<SaveGameData> summary, bool isCommitted,
                     Callback callback, bool isInCloud);
    // When two machines went on from the same state, the player chooses, unless autoResolution does. A slot
    // never saved gives none. If the player makes no choice, error gets choiceDismissed.
    static constexpr const char* choiceDismissed = "Neither copy was chosen.";
    void loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                       MismatchResolution autoResolution = MismatchResolution::None,
                       bool isShareUpload = false);
    // What a load lets the player choose from, if it is more than one.
    void findChoices(const std::string& slot, std::function<void(const SaveVersions&)> take);
    Text getLocalSlot(const std::string& slot) const;  // throws when the file cannot be read
    Text tryLocalSlot(const std::string& slot) const;  // none also when it cannot be read
    bool hasLocalText(const std::string& slot) const;  // even one that cannot be read
    SaveGameData::Time getLocalSlotTime(const std::string& slot) const;
    // The program was killed after it had written the text.
    bool isSummaryOutdated(const std::string& slot) const {
        return getLocalSlotTime(slot) > localSt_.lastWriteTime(slot);
    }

    // --- whose they are
    std::optional<SaveOrigin> originOf(const std::string& name) const;  // of the text here, if it can be read
    // The uid of its company: none if the slot is free, empty if that is not known.
    std::optional<std::string> companyIn(const std::string& slot) const;
    // The player agrees to lose the company with this uid, or every one in this slot. It takes effect with
    // the slot's next text, and only for what is known of the company by now.
    void allowDeletion(const std::string& slot, const std::string& uid);
    // The player knew of this state when he chose what to load. What is played on from there replaces it.
    void passOver(const SaveOrigin& state) { merge(passedOver_[state.uid], state.lastSaves); }
    SaveClock passedOver(const std::string& uid) const;
    // Companies that lie in this slot beside its own get slots of their own.
    void separateCompanies(const std::string& slot, const Callback& complete);
    // For a slot's text that turned out to be unreadable, before a new save replaces it.
    void setAside(const std::string& slot, const std::string& text) {
        localSt_.setAside(DataStoreLocal::slotKey(slot), text);
        unplayable_.insert(text);
    }

    // --- for developers
    void DebugFetchCloudSaves() { cloudStore_.Initialize({}, {}); }
    void DebugModifyGeneral(const std::string& slot, std::chrono::seconds timeSpan);  // shifts its save time

private:
    static constexpr const char *generalKey = "general", *settingsKey = "settings",
                                *deletedKey = "deletedSaves";

    using Texts = std::vector<std::string>;
    struct Request {  // for the text of a slot
        std::string slot;
        SlotCallback callback;
        ErrorCallback error;
        std::string company = {};  // its uid, unless the slot tells
    };

    void readGeneral();
    void recoverValues();
    void recoverValue(const std::string& key);
    bool isReadable(const std::string& key, const std::string& value) const;
    void writeGeneral();
    void writeValue(const std::string& key, const std::string& value);
    Text getLocalValue(std::string_view key) const;
    void initSettings();

    void takeCloudTable(const std::string& text);
    void adoptCloudTable(SaveDataGeneral cloud);
    void copySaveGame(const std::string& name);
    bool isCloudNewer() const;
    static bool staysOnMachine(std::string_view key);
    void addSettingsOf(const SaveDataGeneral& table);
    Text summaryOf(const std::string& slot) const;
    const std::string* newerSummary(const std::string& slot, const SaveDataGeneral& cloud) const;
    void commitToCloud(const std::string& cloudText, const Callback& callback);
    SaveDataGeneral mergeWith(const std::string& cloudText);
    bool isOurSummaryDue(const std::string& slot, const SaveDataGeneral& cloud) const;
    void confirmCommit(const SaveDataGeneral& sent);

    void markUnsent(const std::string& slot, const std::string& text);
    Text markOf(const std::string& slot) const;
    bool isUnsent(const std::string& slot) const { return markOf(slot).has_value(); }
    bool hasOwnCopy(std::string_view slot) const;
    void sendToCloud(const std::string& slot, const std::string& text, Callback callback,
                     ErrorCallback error);
    void sendUnsent();
    void sendAgain(const std::string& name);
    void logConflictCheck(const std::string& slot) const;
    void readCloud(const std::string& slot, std::function<void(const Texts&)> take, ErrorCallback fail);
    SaveVersions versionsOf(const std::string& slot, const Texts& cloud) const;
    Texts textsHere(const std::string& slot) const;
    bool isHere(const std::string& slot, const SaveVersion& version) const;
    bool isReplaced(const SaveOrigin& old, const std::optional<SaveOrigin>& next,
                    const std::string& slot) const;
    bool isSafe(const SaveOrigin& old, const std::optional<SaveOrigin>& next, const std::string& slot) const;
    void keepBeside(const std::string& slot, const std::optional<SaveOrigin>& next);
    void putBeside(const std::string& slot, const SaveVersion& version);
    void clearBeside(const std::string& slot);
    void offerCopy(const Request& request, const std::string& copy, bool isShareUpload);
    std::optional<SaveOrigin> latestIn(const std::string& slot) const;
    std::string homeOf(const std::string& uid) const;  // the slot of a company that this machine has, or none
    bool isNews(const std::string& slot) const;
    bool isPlayedElsewhere(const SaveOrigin& state, const std::string& slot) const;  // in another slot
    void takeIn(const SaveVersion& version, const std::string& slot);
    void addTo(const std::string& slot, const SaveVersion& version);
    static DeletedSaves deletedOf(const SaveDataGeneral& table);
    DeletedSaves deletedSaves() const { return deletedOf(general_); }
    void addDeleted(const DeletedSaves& more);
    void addDeletedOf(const SaveDataGeneral& table) { addDeleted(deletedOf(table)); }
    void giveOwnSlots(const std::string& name, const Texts& cloud);
    void removeTexts(const std::string& slot);
    SaveVersions choicesIn(const std::string& slot, const SaveVersions& versions,
                           const std::string& uid = {}) const;
    void offer(const Request& request, const Texts& cloud, bool isShareUpload);
    void showSaveGameMismatch(const Request& request, const SaveVersion& ours, const SaveVersion& theirs,
                              bool isShareUpload);
    void LoadFromLocal(const Request& request, MismatchResolution used) const;
    bool isRelease() const;
    void LogConsole(const std::string& message, bool isError = false) const;

    static inline const Common::Logger log_{"Quorvane.KVT.DataStore"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<ISaveViews> saveViews_;
    engine::Inject<Sound> sound_;

    DataStoreLocal localSt_;
    CloudQueue cloudStore_;
    SaveDataGeneral general_;
    std::optional<SaveDataGeneral> cloudG_;  // the cloud's table, once it is read
    bool isDirty_ = false;                   // the cloud lacks the last changes
    std::set<std::string> uncommitted_;      // keys set for the cloud too, which its table lacks so far
    std::map<std::string, int> saves_;       // how often each slot was written in this run
    std::map<std::string, DeletedSaves> deletable_;                     // by slot, until its next text
    std::map<std::string, std::vector<SaveOrigin>> inCloud_;            // by slot, when last read
    mutable std::map<std::string, std::optional<SaveOrigin>> origins_;  // of the texts here
    std::map<std::string, SaveClock> passedOver_;                       // by uid
    std::set<std::string> unplayable_;                                  // texts
    int pendingSaves_ = 0;  // of slots, which the disk does not have yet
};

}  // namespace Quorvane::KVT
