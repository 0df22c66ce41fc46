#include "app/GameController.h"
#include "app/Sound.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "engine/data/Json.h"
#include "model/persistence/DataStore.h"
#include "model/ports/ISaveViews.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;
using Common::StringExtensions::trueOrFalse;

static constexpr std::string_view knowledge = "knowledge";

// Until the cloud has confirmed the last text of a slot, a mark on the disk keeps its older copy from being
// taken for the newer one, even in later runs.
static std::string unsentKey(const std::string& slot) { return "unsent_" + slot; }

void DataStore::markUnsent(const std::string& slot) {
    if (!isUnsent(slot))
        engine::guarded("a slot is not marked", [&] { localSt_.setValue(unsentKey(slot), "True"); });
}

bool DataStore::isUnsent(const std::string& slot) const {
    bool isMarked = false;
    engine::guarded("a slot's mark", [&] { isMarked = localSt_.getValue(unsentKey(slot)).has_value(); });
    return isMarked;
}

DataStore::Text DataStore::getLocalSlot(const std::string& slot) const {
    return localSt_.getValue(DataStoreLocal::slotKey(slot));
}

SaveGameData::Time DataStore::getLocalSlotTime(const std::string& slot) const {
    return localSt_.lastWriteTime(DataStoreLocal::slotKey(slot));
}

DataStore::Text DataStore::tryLocalSlot(const std::string& slot) const {
    Text found;
    localSt_.loadSlotAsync(slot, [&](const Text& text) { found = text; }, {});
    return found;
}

void DataStore::saveToSlotAsync(const std::string& slot, const std::string& text, Callback callback,
                                ErrorCallback errorCloudSave, ErrorCallback error) {
    const int save = ++saves_[slot];
    Text localError;
    markUnsent(slot);
    localSt_.saveToSlotAsync(slot, text, {}, [&](const std::string& message) { localError = message; });

    LogConsole("Saving to slot async. Slot: " + slot);
    const auto succeed = [=, this] {
        if (saves_[slot] == save) engine::guarded("a slot's mark", [&] { localSt_.remove(unsentKey(slot)); });
        InvokeSafeNoWarning(callback);
    };
    const auto fail = [=, this](const std::string& message) {
        const std::string problem = "Could not save to cloud. Slot: " + slot + ". Error: " + message;
        LogConsole(problem, true);
        if (localError && error) return error(*localError);
        InvokeSafeNoWarning(errorCloudSave, problem);
    };
    cloudStore_.saveTextToFile(DataStoreLocal::slotKey(slot), text, succeed, fail);
}

void DataStore::loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                              MismatchResolution autoResolution, bool isShareUpload) {
    const Request request{slot, std::move(callback), std::move(error)};
    if (!isRelease()) logConflictCheck(slot);
    if (const auto conflict = findConflict(slot))
        return autoResolution == MismatchResolution::None
                   ? askIfTextsDiffer(request, *conflict, isShareUpload)
                   : showSaveGameMismatch(request, *conflict, autoResolution, isShareUpload);
    // An emptied slot counts too, or the cloud would bring the deleted game back.
    if (isUnsent(slot) && tryLocalSlot(slot)) return LoadFromLocal(request, MismatchResolution::None);
    LogConsole("Loading from cloud async. Slot: " + slot);
    LoadFromCloud(request, MismatchResolution::None);
}

void DataStore::logConflictCheck(const std::string& slot) const {
    const auto entry = [&](const SaveDataGeneral* table) {
        const std::string* value = table ? table->find(slot) : nullptr;
        return value ? *value : std::string();
    };
    LogConsole(std::string("Checking mismatch. isKnowledge: ") + trueOrFalse(slot == knowledge) +
               ", general!=null: True, cloudG!=null: " + trueOrFalse(cloudG_.has_value()));
    LogConsole("general[slot]: " + entry(&general_));
    LogConsole("cloudG[slot]: " + entry(cloudG_ ? &*cloudG_ : nullptr));
}

// A summary alone, without the text it is about, was only copied from another machine.
std::optional<DataStore::Conflict> DataStore::findConflict(const std::string& slot) const try {
    const std::string* const local = general_.find(slot);
    const std::string* const cloud = cloudG_ ? cloudG_->find(slot) : nullptr;
    if (slot == knowledge || !local || !cloud || !hasLocalText(slot)) return std::nullopt;
    Conflict conflict{engine::fromJson<SaveGameData>(*cloud), engine::fromJson<SaveGameData>(*local)};
    conflict.cloud.slot = conflict.local.slot = slot;
    return conflict.cloud.saveTime == conflict.local.saveTime ? std::nullopt : std::optional(conflict);
} catch (const engine::JsonError& e) {
    LogConsole(std::string("Loading from cloud async after exception. Exception: ") + e.what(), true);
    return std::nullopt;
}

// Summaries also differ when only the table missed the cloud, and the cloud's summary outlasts a sign-out.
// Either answer would then load the same text.
void DataStore::askIfTextsDiffer(const Request& request, const Conflict& conflict, bool isShareUpload) {
    const auto compare = [=, this](const std::string& cloudText) {
        if (cloudText == tryLocalSlot(request.slot)) return LoadFromLocal(request, MismatchResolution::None);
        showSaveGameMismatch(request, conflict, MismatchResolution::None, isShareUpload);
    };
    const auto fail = [=, this](const std::string& message) {
        LogConsole("Could not load from cloud. " + message, true);
        LoadFromLocal(request, MismatchResolution::None);
    };
    cloudStore_.readTextFromFile(DataStoreLocal::slotKey(request.slot), compare, fail);
}

void DataStore::showSaveGameMismatch(const Request& request, const Conflict& conflict,
                                     MismatchResolution autoResolution, bool isShareUpload) {
    if (!isShareUpload) gameManager_->pause(true);
    if (autoResolution == MismatchResolution::UseLocal)
        return LoadFromLocal(request, MismatchResolution::UseLocal);
    if (autoResolution == MismatchResolution::UseCloud)
        return LoadFromCloud(request, MismatchResolution::UseCloud);
    const auto useCloud = [this, request] {
        sound_->click();
        LoadFromCloud(request, MismatchResolution::UseCloud);
    };
    const auto useLocal = [this, request] {
        sound_->click();
        LoadFromLocal(request, MismatchResolution::UseLocal);
    };
    const auto dismissed = [request] { InvokeSafeNoWarning(request.error, choiceDismissed); };
    saveViews_->showSaveGameMismatch(conflict.cloud, conflict.local, useCloud, useLocal, dismissed,
                                     isShareUpload);
}

void DataStore::LoadFromLocal(const Request& request, MismatchResolution used) const {
    localSt_.loadSlotAsync(
        request.slot, [&](const Text& text) { request.callback(text, used); }, request.error);
}

void DataStore::LoadFromCloud(const Request& request, MismatchResolution used) {
    const auto fail = [=, this](const std::string& message) {
        LogConsole((used == MismatchResolution::None ? "Could not load from cloud. "
                                                     : "Could not load from cloud. Err: ") +
                       message,
                   true);
        LoadFromLocal(request, used == MismatchResolution::None ? MismatchResolution::None
                                                                : MismatchResolution::UseLocal);
    };
    cloudStore_.readTextFromFile(
        DataStoreLocal::slotKey(request.slot), [=](const std::string& text) { request.callback(text, used); },
        fail);
}

}  // namespace Quorvane::KVT
