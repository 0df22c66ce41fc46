#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/data/OrderedMap.h"
#include "model/persistence/DataStoreLocal.h"
#include "model/persistence/ICloudDataStore.h"
#include "model/persistence/SaveGameData.h"
#include "model/persistence/SettingsType.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class ISaveViews;
class Sound;

// The copy of a slot that was read when the local one and the cloud's differ; None: there was nothing to
// choose.
enum class MismatchResolution { None, UseLocal, UseCloud };

// All that outlives a run: the texts of the saved games, and a table of small values with the settings and a
// summary of each slot under its name. Everything goes to local files first. Once the player has signed in,
// copies also go to the cloud.
//
// Every request is answered exactly once, at once or in a later frame, with or without a cloud.
class DataStore final {
public:
    using Text = std::optional<std::string>;
    using Callback = std::function<void()>;
    using ErrorCallback = std::function<void(const std::string& message)>;
    using SlotCallback = std::function<void(const Text& text, MismatchResolution used)>;

    DataStore();
    void Initialize() { initSettings(); }
    void init(Callback complete);  // reads the cloud's table
    void DisableCloudStore() { cloudStore_->Disable(); }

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
    // Calls back when the text is stored here and in the cloud. errorCloudSave: it is stored here alone.
    // error: it is stored nowhere, and the slot still holds what it held; without it, errorCloudSave is told.
    void saveToSlotAsync(const std::string& slot, const std::string& text, Callback callback,
                         ErrorCallback errorCloudSave, ErrorCallback error = {});
    // When the copies of a slot differ, the player chooses, unless autoResolution does. A slot never saved
    // gives none.
    void loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                       MismatchResolution autoResolution = MismatchResolution::None,
                       bool isShareUpload = false);
    // For a slot's text that turned out to be unreadable, before a new save replaces it.
    void setAside(const std::string& slot, const std::string& text) {
        localSt_.setAside(DataStoreLocal::slotKey(slot), text);
    }

    // --- for developers
    void DebugFetchCloudSaves() { cloudStore_->Initialize({}, {}); }

private:
    struct SaveDataGeneral {
        int version = 0;  // grows with each change
        engine::OrderedMap<std::string> data;
        REFLECT(SaveDataGeneral, version, data);

        const std::string* find(std::string_view key) const;
        void set(std::string_view key, const std::string& value);
    };
    struct Conflict {
        SaveGameData cloud, local;
    };
    struct Request {  // for the text of a slot
        std::string slot;
        SlotCallback callback;
        ErrorCallback error;
    };

    void readGeneral();
    void recoverValues();
    bool writeGeneral();
    void commitToCloud(Callback callback);
    void initSettings();
    void takeCloudTable(const std::string& text);
    void copySaveGame(const std::string& name);
    bool isCloudNewer() const;

    bool isUnsent(const std::string& slot) const;
    void markUnsent(const std::string& slot);
    bool hasLocalText(const std::string& slot) const;
    std::optional<Conflict> findConflict(const std::string& slot) const;
    void logConflictCheck(const std::string& slot) const;
    void showSaveGameMismatch(const Request& request, const Conflict& conflict,
                              MismatchResolution autoResolution, bool isShareUpload);
    void LoadFromLocal(const Request& request, MismatchResolution used) const;
    void LoadFromCloud(const Request& request, MismatchResolution used);
    bool isRelease() const;
    void LogConsole(const std::string& message, bool isError = false) const;

    static inline const Common::Logger log_{"Quorvane.KVT.DataStore"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<ISaveViews> saveViews_;
    engine::Inject<Sound> sound_;

    DataStoreLocal localSt_;
    std::unique_ptr<ICloudDataStore> cloudStore_;
    SaveDataGeneral general_;
    std::optional<SaveDataGeneral> cloudG_;  // the cloud's table, once it is read
    bool isDirty_ = false;                   // the cloud lacks the last changes
    std::map<std::string, int> saves_;       // in this run, by slot
};

}  // namespace Quorvane::KVT
