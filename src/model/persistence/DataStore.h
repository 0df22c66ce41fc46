#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/persistence/CloudCopies.h"
#include "model/persistence/SaveDataGeneral.h"
#include "model/persistence/SaveGameData.h"
#include "model/persistence/SaveVersions.h"
#include "model/persistence/SavedTexts.h"
#include "model/persistence/SettingsType.h"
#include "model/persistence/backends/CloudQueue.h"
#include "model/persistence/backends/DataStoreLocal.h"

namespace Quorvane::KVT {

class ISaveViews;
class Sound;

// Where the text that was read lies, if the player or the caller had a choice; None: there was nothing to
// choose.
enum class MismatchResolution { None, UseLocal, UseCloud };

// Everything that outlives a run: the texts of the saved games, and a table of small values with the
// settings.
//
// All of it lies on this machine, and nothing waits for the cloud. Once the player has signed in, CloudCopies
// brings the copy there up to date after each save, and reads what other machines have.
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
    void init(Callback complete);   // enables the cloud, and looks what the other machines have
    void visit(Callback complete);  // looks again, but calls back after a few seconds at the latest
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
    void setValue(const std::string& key, const std::string& value);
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
    // Calls back when the text is stored here. The cloud gets it with the next commit.
    void saveHere(const std::string& slot, const std::string& text, SavedTexts::Done done);
    // When two machines went on from the same state, the player chooses, unless autoResolution does. A slot
    // never saved gives none. If the player makes no choice, error gets choiceDismissed; if the text lies in
    // the cloud, which cannot be reached, cloudMissing.
    static constexpr const char *choiceDismissed = "Neither copy was chosen.",
                                *cloudMissing = "The cloud's copy cannot be had.";
    void loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                       MismatchResolution autoResolution = MismatchResolution::None,
                       bool isShareUpload = false);
    // The company there may have been played elsewhere: what was saved by hand and its snapshots follow it.
    void moveIn(const std::string& slot);
    // What all machines have under this name.
    void readEverywhere(const std::string& slot, std::function<void(const std::vector<std::string>&)> take);
    Text getLocalSlot(const std::string& slot) const { return texts_.read(slot); }  // throws, as that does
    // For a slot's text that turned out to be unreadable, before a new save replaces it.
    void setAside(const std::string& slot, const std::string& text);

    // --- whose they are
    std::vector<SavedCompany> companies() const;
    std::vector<SavedCompany> showCompanies();  // for a list: they stay in their slots until the next one
    SaveVersions versions() const;              // of this machine, then of the others
    SaveVersions choicesIn(const std::string& slot) const;  // what a load of it offers
    // The player knew of this state when he chose what to load. What is played on from there replaces it.
    void passOver(const std::string& uid, const SaveClock& lastSaves) { merge(passedOver_[uid], lastSaves); }
    SaveClock passedOver(const std::string& uid) const;
    // The player has given up the state that he was shown, and with it those that led there.
    void giveUp(const SaveGameData& shown);
    // Whether he has done so on any machine.
    bool isGivenUp(const SaveOrigin& state) const { return isDeleted(state, deleted_); }
    void removeSlot(const std::string& slot);  // a mere copy

    // --- for developers
    void DebugFetchCloudSaves() { cloudStore_.Initialize({}, {}); }
    void DebugModifyGeneral(const std::string& slot, std::chrono::seconds timeSpan);  // shifts its save time

private:
    static constexpr const char *generalKey = "general", *settingsKey = "settings",
                                *deletedKey = "deletedSaves", *languageKey = "language";

    void readGeneral();
    void recoverValues();
    void recoverValue(const std::string& key);
    void writeGeneral();
    void writeValue(const std::string& key, const std::string& value);
    void readSaves();
    void initSettings();

    void listSave(const std::string& name);
    void listSaves();
    CloudCopies::Progress progress() const;
    void takeProgress(const CloudCopies::Progress& theirs);
    void read(const SaveVersion& version, std::function<void(const Text&)> take, const ErrorCallback& error);

    static inline const Common::Logger log_{"Quorvane.KVT.DataStore"};
    engine::Inject<ISaveViews> saveViews_;
    engine::Inject<Sound> sound_;

    DataStoreLocal localSt_;
    CloudQueue cloudStore_;
    SaveDataGeneral general_;
    bool isDirty_ = false;  // the table's file lacks the last changes
    DeletedSaves deleted_;  // as the table has them
    SavedTexts texts_{localSt_, deleted_};
    CloudCopies copies_{
        cloudStore_,
        localSt_,
        texts_,
        {[this] { return progress(); }, [this](const auto& theirs) { takeProgress(theirs); }}};
    int pendingSaves_ = 0;                         // which the disk does not have yet
    ShownSlots shownSlots_;                        // in the last list
    std::map<std::string, SaveClock> passedOver_;  // by uid
};

}  // namespace Quorvane::KVT
