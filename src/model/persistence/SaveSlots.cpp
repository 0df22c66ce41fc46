#include "model/persistence/SaveSlots.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/data/Json.h"
#include "model/Date.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"

namespace Quorvane::KVT {
namespace {

using Common::CommonExtensions::InvokeSafeNoWarning;
using KVTExtensions::localize;

SaveGameData summaryOfSave(const SaveData& data) {
    const SaveDataCompany& company = data.company.value();
    SaveGameData summary;
    summary.companyName = company.name;
    summary.cash = company.cash;
    summary.fans = company.fans;
    summary.currentWeek = company.currentWeek;
    summary.level = std::max(company.currentLevel, 1);
    summary.pirateMode = company.flags.pirateMode;
    return summary;
}

SaveData readSharedSave(const std::string& text) {
    SaveData data = fromSaveText(text);
    if (data.version != SaveData::currentVersion || data.company->currentLevel < 1)
        throw std::runtime_error(localize("This game comes from another version and cannot be played here."));
    return data;
}

std::string convertSaveFileForImport(const std::string& text, const std::string& slot,
                                     bool disableAchievements) {
    if (text.empty()) return text;
    SaveData data = readSharedSave(text);
    data.slot = data.company->slot = slot;
    data.flags.achievementsDisabled = disableAchievements;
    return toSaveText(data);
}

}  // namespace

// --- names

std::string SaveSlots::snapshotOf(const std::string& slot, int officeLevel) {
    return slot + "L" + std::to_string(officeLevel);
}

std::string_view SaveSlots::ownerOf(std::string_view name) { return name.substr(0, name.find('L')); }

bool SaveSlots::hasSummary(std::string_view name) {
    const std::string_view slot = ownerOf(name);
    return slot == automatic || std::ranges::find(playerSlots, slot) != playerSlots.end();
}

// --- what the slots hold

std::optional<SaveGameData> SaveSlots::summaryOf(const std::string& slot) const {
    const std::string text = dataStore_->getValue(slot).value_or("");
    auto summary = SaveGameData::parse(text);
    if (!summary && !text.empty()) log_.Error("The summary of slot " + slot + " is damaged.");
    if (!summary) summary = rebuildSummary(slot);
    if (summary) summary->slot = slot;
    return summary;
}

// A text that cannot be read still occupies its slot: only the player may give it up.
std::optional<SaveGameData> SaveSlots::rebuildSummary(const std::string& slot) const {
    SaveGameData summary;
    try {
        const std::string text = dataStore_->getLocalSlot(slot).value_or("");
        if (text.empty()) return std::nullopt;
        summary = summaryOfSave(fromSaveText(text));
    } catch (const std::exception&) {
        summary.companyName = localize("Damaged game");
        summary.level = 1;
        summary.isReadable = false;
    }
    summary.slot = slot;
    summary.setSaveTime(dataStore_->getLocalSlotTime(slot));
    return summary;
}

SaveSlots::Summaries SaveSlots::list() const {
    Summaries saves;
    for (const char* slot : playerSlots)
        if (auto summary = summaryOf(slot)) saves.push_back(std::move(*summary));
    std::ranges::stable_sort(saves, std::ranges::greater{}, &SaveGameData::saveTime);
    if (auto summary = summaryOf(automatic)) saves.insert(saves.begin(), std::move(*summary));
    return saves;
}

std::string SaveSlots::FindEmptySlot(const Summaries& used) {
    for (const char* slot : playerSlots)
        if (std::ranges::find(used, slot, &SaveGameData::slot) == used.end()) return slot;
    return {};
}

// --- writing

// The summary follows the text, so that it never describes a game that was not written.
void SaveSlots::write(const std::string& slot, const std::string& text, const std::string& summary,
                      const Callback& callback, const ErrorCallback& error) {
    const auto written = [=, this](bool isInCloud) {
        if (!summary.empty() || dataStore_->getValue(slot)) dataStore_->setValue(slot, summary, isInCloud);
        InvokeSafeNoWarning(callback);
    };
    dataStore_->saveToSlotAsync(
        slot, text, [=] { written(true); }, [=](const std::string&) { written(false); }, error);
}

void SaveSlots::claimAutomatic(const std::string& slot) {
    if (std::exchange(automaticOwner_, slot) == slot) return;
    try {
        returnAutomatic(slot);
    } catch (const std::exception& problem) {
        log_.Error(std::string("Could not keep the former automatic save. Exception: ") + problem.what());
    }
}

// The slot may have been emptied or given to another company meanwhile.
void SaveSlots::returnAutomatic(const std::string& newOwner) {
    const auto read = [this](const std::string& slot) {
        const std::string text = dataStore_->getLocalSlot(slot).value_or("");
        return std::pair(text, text.empty() ? SaveDataCompany() : *fromSaveText(text).company);
    };
    const auto [text, company] = read(automatic);
    const std::string owner = company.slot.value_or("");
    if (owner.empty() || owner == newOwner || read(owner).second.uid != company.uid) return;
    auto summary = summaryOf(automatic);
    const auto own = summaryOf(owner);
    if (!summary || !own || summary->saveTime <= own->saveTime) return;
    summary->slot = owner;
    write(owner, text, engine::toJson(*summary), {}, {});
}

void SaveSlots::replace(const std::string& slot, const SavegameBundle& bundle, const Callback& complete,
                        const ErrorCallback& error) {
    const auto commit = [=, this] { dataStore_->commit(complete, true); };
    write(
        slot, bundle.saveFile, bundle.saveHeader, [=, this] { saveBackupSlot(slot, 1, bundle, commit); },
        error);
}

// A snapshot that is missing or finds no room becomes empty, since that of the replaced game must not stay.
void SaveSlots::saveBackupSlot(const std::string& slot, int level, const SavegameBundle& bundle,
                               const Callback& complete) {
    if (level > officeLevels) return complete();
    const std::string snapshot = snapshotOf(slot, level);
    const auto next = [=, this] { saveBackupSlot(slot, level + 1, bundle, complete); };
    write(snapshot, bundle.levels[std::size_t(level - 1)], "", next, [=, this](const std::string&) {
        write(snapshot, "", "", next, [=](const std::string&) { next(); });
    });
}

void SaveSlots::DeleteSaveSlot(const std::string& slot, Callback callback, ErrorCallback error) {
    replace(slot, {}, callback, error);
}

void SaveSlots::clearLaterSnapshots(const std::string& slot) {
    for (int level = 2; level <= officeLevels; ++level) write(snapshotOf(slot, level), "", "", {}, {});
}

// --- importing

// The header comes from the sender and is not trusted. A time in the future would win against every later
// save.
SaveGameData SaveSlots::checkBundle(const SavegameBundle& bundle) {
    if (bundle.saveFile.empty()) throw std::runtime_error(localize("There is no game behind this code."));
    const auto header = engine::fromJson<SaveGameData>(bundle.saveHeader);
    SaveGameData summary = summaryOfSave(readSharedSave(bundle.saveFile));
    for (const std::string& snapshot : bundle.levels)
        if (!snapshot.empty()) readSharedSave(snapshot);
    const SaveGameData::Time now = Date::instant();
    summary.setSaveTime(header.saveTime > SaveGameData::Time() ? std::min(header.saveTime, now) : now);
    summary.mods = header.mods;
    return summary;
}

// The import counts as the latest save, so it is the game that the next start continues.
void SaveSlots::overwriteSaveSlot(const std::string& slot, const SavegameBundle& bundle,
                                  bool disableAchievements, Callback complete, ErrorCallback error) {
    SavegameBundle converted = bundle;
    try {
        SaveGameData summary = checkBundle(bundle);
        summary.slot = slot;
        summary.setSaveTime(Date::instant());
        converted.saveHeader = engine::toJson(summary);
        converted.saveFile = convertSaveFileForImport(bundle.saveFile, slot, disableAchievements);
        for (std::string& snapshot : converted.levels)
            snapshot = convertSaveFileForImport(snapshot, slot, disableAchievements);
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    replace(slot, converted, complete, error);
}

// --- collecting

void SaveSlots::CreateSavegameBundle(const std::string& slot, BundleCallback success, ErrorCallback error) {
    const auto read = [=, this](const DataStore::Text& text, MismatchResolution used) {
        const auto summary = summaryOf(slot);
        if (!summary || !text || text->empty()) return error(localize("Failed to create SaveGame bundle."));
        collectAllLevelBackups(slot, {engine::toJson(*summary), *text}, success, error, used);
    };
    dataStore_->loadSlotAsync(slot, read, error, MismatchResolution::None, true);
}

// The snapshots of the automatic save are those of its company's own slot.
void SaveSlots::collectAllLevelBackups(const std::string& slot, const SavegameBundle& bundle,
                                       const BundleCallback& complete, const ErrorCallback& error,
                                       MismatchResolution userResolution) {
    std::string owner = slot;
    try {
        if (slot == automatic) owner = fromSaveText(bundle.saveFile).slot.value_or("");
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    if (owner.empty() || owner == automatic) return error("not supported");
    collectInternal(1, owner, bundle, complete, userResolution);
}

void SaveSlots::collectInternal(int level, const std::string& slot, const SavegameBundle& bundle,
                                const BundleCallback& complete, MismatchResolution userResolution) {
    if (level > officeLevels) return complete(bundle);
    const auto next = [=, this](const DataStore::Text& text) {
        SavegameBundle more = bundle;
        more.levels[std::size_t(level - 1)] = text.value_or("");
        collectInternal(level + 1, slot, more, complete, userResolution);
    };
    dataStore_->loadSlotAsync(
        snapshotOf(slot, level), [=](const DataStore::Text& text, MismatchResolution) { next(text); },
        [=](const std::string&) { next({}); }, userResolution, true);
}

}  // namespace Quorvane::KVT
