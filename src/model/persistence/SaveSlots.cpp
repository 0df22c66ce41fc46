#include "model/persistence/SaveSlots.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "model/Company.h"
#include "model/Date.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/SaveText.h"
#include "model/persistence/check/SaveValues.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

using Common::CommonExtensions::InvokeSafeNoWarning;
using KVTExtensions::localize;

SaveData readSharedSave(const std::string& text) {
    SaveData data = fromSaveText(text);
    if (data.version != SaveData::currentVersion || data.company->currentLevel < 1)
        throw std::runtime_error(localize("This game comes from another version and cannot be played here."));
    return data;
}

SaveData readSharedGame(const SavegameBundle& bundle) {
    if (bundle.saveFile.empty()) throw std::runtime_error(localize("No game was found for this code."));
    return readSharedSave(bundle.saveFile);
}

// A time in the future would win against every later save.
SaveGameData summaryOfShared(const SavegameBundle& bundle, const SaveData& game) {
    auto header = engine::fromJson<SaveGameData>(bundle.saveHeader);
    checkSaveValues(header);
    SaveGameData summary = SaveOrigin::of(*game.company).summary;
    const SaveGameData::Time now = Date::instant();
    summary.setSaveTime(header.saveTime > SaveGameData::Time() ? std::min(header.saveTime, now) : now);
    summary.mods = header.mods;
    return summary;
}

bool isPlayerSlot(std::string_view name) {
    return std::ranges::find(SaveSlots::playerSlots, name) != SaveSlots::playerSlots.end();
}

}  // namespace

// --- names

std::string SaveSlots::snapshotOf(const std::string& slot, int officeLevel) {
    return slot + "L" + std::to_string(officeLevel);
}

std::vector<std::string> SaveSlots::textsOf(const std::string& slot) {
    std::vector<std::string> names{slot};
    for (int level = 0; level <= highestSnapshot; ++level) names.push_back(snapshotOf(slot, level));
    return names;
}

std::string_view SaveSlots::ownerOf(std::string_view name) { return name.substr(0, name.find('L')); }

bool SaveSlots::hasSummary(std::string_view name) {
    const std::string_view slot = ownerOf(name);
    return slot == automatic || isPlayerSlot(slot);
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
    if (const auto origin = dataStore_->originOf(slot)) {
        summary = origin->summary;
    } else if (dataStore_->hasLocalText(slot)) {
        summary.companyName = localize("Damaged game");
        summary.level = 1;
        summary.isReadable = false;
    } else {
        return std::nullopt;
    }
    if (summary.saveTime == SaveGameData::Time()) summary.setSaveTime(dataStore_->getLocalSlotTime(slot));
    return summary;
}

SaveSlots::Summaries SaveSlots::list() const {
    Summaries saves;
    for (const char* slot : playerSlots)
        if (auto summary = summaryOf(lastPlayed(slot))) {
            summary->slot = slot;
            saves.push_back(std::move(*summary));
        }
    std::ranges::stable_sort(saves, std::ranges::greater{}, &SaveGameData::saveTime);
    saves = withoutRepeated(saves);
    if (auto summary = summaryOf(automatic)) saves.insert(saves.begin(), std::move(*summary));
    return saves;
}

// Machines may keep a company in different slots. Of those that only the cloud has, the last one played
// counts.
SaveSlots::Summaries SaveSlots::withoutRepeated(const Summaries& saves) const {
    const auto rank = [this](const SaveGameData& save) {
        return std::pair(!dataStore_->companyIn(save.slot).value_or("").empty(), save.saveTime);
    };
    Summaries listed;
    std::ranges::copy_if(saves, std::back_inserter(listed), [&](const SaveGameData& save) {
        const auto own = rank(save);
        return own.first || std::ranges::none_of(saves, [&](const SaveGameData& other) {
                   return !save.uid.empty() && other.uid == save.uid && rank(other) > own;
               });
    });
    return listed;
}

bool SaveSlots::isOutdated(const SaveGameData& tile) const {
    const auto now = summaryOf(lastPlayed(tile.slot));
    return now && !now->uid.empty() && !tile.uid.empty() && now->uid != tile.uid;
}

std::string SaveSlots::FindEmptySlot(const Summaries& used) {
    for (const char* slot : playerSlots)
        if (std::ranges::find(used, slot, &SaveGameData::slot) == used.end()) return slot;
    return {};
}

// The automatic save is a copy of its company's latest state, unless an earlier version of the game played
// on.
std::string SaveSlots::lastPlayed(const std::string& slot) const {
    if (slot != automatic) return summaryOf(latestOf(slot)) ? latestOf(slot) : slot;
    const auto origin = dataStore_->originOf(slot);
    const std::string owner = origin ? slotOf(origin->uid, origin->slot) : "";
    const auto latest = owner.empty() ? std::nullopt : summaryOf(latestOf(owner)), copy = summaryOf(slot);
    return latest && !(copy && latest->saveTime < copy->saveTime) ? latestOf(owner) : slot;
}

// On the founding day, which is also that of the first snapshot, nothing was saved on purpose.
std::optional<SaveGameData> SaveSlots::savedEarlier(const std::string& slot,
                                                    const std::optional<SaveGameData>& latest) const {
    const auto saved = summaryOf(slot);
    if (!latest || !saved || latest->currentWeek == saved->currentWeek) return std::nullopt;
    const auto founded = summaryOf(snapshotOf(slot, 1));
    return founded && founded->currentWeek == saved->currentWeek ? std::nullopt : saved;
}

// --- whose they are

std::string SaveSlots::slotOf(const std::string& uid, const std::string& slot) const {
    const auto owner = isPlayerSlot(slot) ? dataStore_->companyIn(slot) : std::nullopt;
    if (owner && (owner->empty() || *owner == uid)) return slot;
    const auto isIn = [&](const char* each) { return dataStore_->companyIn(each) == uid; };
    const auto own = std::ranges::find_if(playerSlots, isIn);
    return own == playerSlots.end() ? "" : *own;
}

void SaveSlots::passOver(const std::string& source) {
    const std::string slot(ownerOf(source));
    for (const std::string& name : {source, slot, latestOf(slot)})
        if (const auto state = dataStore_->originOf(name)) dataStore_->passOver(*state);
    // Right after an update there is no latest state yet, and the automatic save may be older than this one.
    const auto loaded = dataStore_->originOf(source), copy = dataStore_->originOf(automatic);
    if (!loaded || !copy || loaded->uid != copy->uid || dataStore_->originOf(latestOf(slot))) return;
    const auto known = summaryOf(source), copied = summaryOf(automatic);
    if (known && copied && copied->saveTime <= known->saveTime) dataStore_->passOver(*copy);
}

SaveGameData::Time SaveSlots::nextSaveTime() const {
    auto time = Date::instant();
    const auto follow = [&](const std::string& name) {
        if (const auto known = SaveGameData::parse(dataStore_->getValue(name).value_or("")))
            time = std::max(time, known->saveTime + std::chrono::milliseconds(1));
    };
    follow(automatic);
    for (const char* slot : playerSlots) follow(slot), follow(latestOf(slot));
    return time;
}

void SaveSlots::Initialize() {
    restoreLatestState();
    renewSummary(automatic);
    for (const char* slot : playerSlots) renewSummary(slot), renewSummary(latestOf(slot));
}

void SaveSlots::renewSummary(const std::string& slot) {
    if (!dataStore_->isSummaryOutdated(slot)) return;
    auto origin = dataStore_->originOf(slot);
    if (!origin || !origin->isDated()) return;
    origin->summary.slot = slot;
    dataStore_->setValue(slot, engine::toJson(origin->summary), false);
}

// Only the automatic save has a company's latest state when an earlier version stored it, or when the
// company's own file is damaged.
void SaveSlots::restoreLatestState() {
    engine::guarded("a latest state that only the automatic save has", [this] {
        auto owner = dataStore_->originOf(automatic);
        if (!owner || !isPlayerSlot(owner->slot)) return;
        const std::string latest = latestOf(owner->slot);
        const std::optional<std::string> known = dataStore_->getLocalSlot(latest);
        if (known && (known->empty() || dataStore_->originOf(latest))) return;
        const auto uid = dataStore_->companyIn(owner->slot);
        const auto copy = summaryOf(automatic), saved = summaryOf(owner->slot);
        if (!uid || !saved || !copy) return;
        if (!uid->empty() && (*uid != owner->uid || saved->saveTime >= copy->saveTime)) return;
        if (known) dataStore_->setAside(latest, *known);
        owner->summary.setSaveTime(copy->saveTime);
        dataStore_->saveGame(latest, dataStore_->getLocalSlot(automatic).value(), owner->summary, {}, {});
    });
}

// --- writing

// Nobody loses a company with the automatic save, which is a copy, or with a slot that seems free.
void SaveSlots::allowDeletion(const std::string& slot) {
    const Summaries saves = list();
    const auto shown = std::ranges::find(saves, slot, &SaveGameData::slot);
    if (slot == automatic || shown == saves.end()) return;
    const std::string here = dataStore_->companyIn(slot).value_or("");
    dataStore_->allowDeletion(slot, here.empty() ? shown->uid : here);
}

void SaveSlots::replace(const std::string& slot, const SharedBundle& bundle, const Callback& complete,
                        const ErrorCallback& error) {
    const auto commit = [=, this] { dataStore_->commit(complete, true); };
    const auto replaceRest = [=, this] {
        if (const auto running = gameManager_->company; running && running->slot == slot)
            gameManager_->loseSlot();
        empty(latestOf(slot));
        saveBackupSlot(slot, 1, bundle, commit);
    };
    allowDeletion(slot);
    dataStore_->saveGame(slot, bundle->saveFile, SaveGameData::parse(bundle->saveHeader), replaceRest, error);
}

// What the player saved by hand can then be played.
void SaveSlots::setAside(const std::string& name, const std::string& text) {
    dataStore_->setAside(name, text);
    if (name == latestOf(std::string(ownerOf(name)))) empty(name);
}

void SaveSlots::empty(const std::string& name, const Callback& callback) {
    dataStore_->saveGame(name, "", {}, callback, {});
}

// A snapshot that is missing or finds no room becomes empty, since that of the replaced game must not stay.
void SaveSlots::saveBackupSlot(const std::string& slot, int level, const SharedBundle& bundle,
                               const Callback& complete) {
    if (level > officeLevels) return complete();
    const std::string snapshot = snapshotOf(slot, level);
    const auto next = [=, this] { saveBackupSlot(slot, level + 1, bundle, complete); };
    dataStore_->saveGame(snapshot, bundle->levels[std::size_t(level - 1)], {}, next,
                         [=, this](const std::string&) { empty(snapshot, next); });
}

// A company that has waited in the cloud for a free slot takes this one.
void SaveSlots::DeleteSaveSlot(const std::string& slot, Callback callback, ErrorCallback error) {
    const auto letIn = [=, this] { dataStore_->separateCompanies(slot, callback); };
    replace(slot, std::make_shared<SavegameBundle>(), letIn, error);
}

void SaveSlots::clearSnapshots(const std::string& slot) {
    for (int level = 1; level <= officeLevels; ++level) empty(snapshotOf(slot, level));
}

// --- importing

SaveGameData SaveSlots::checkBundle(const SavegameBundle& bundle) {
    const SaveGameData summary = summaryOfShared(bundle, readSharedGame(bundle));
    for (const std::string& snapshot : bundle.levels)
        if (!snapshot.empty()) readSharedSave(snapshot);
    return summary;
}

// The import counts as the latest save, so it is the game that the next start continues.
void SaveSlots::overwriteSaveSlot(const std::string& slot, const SavegameBundle& bundle,
                                  bool disableAchievements, Callback complete, ErrorCallback error) {
    // What it was saved as before may have been deleted meanwhile.
    const SaveGameData::Time now = nextSaveTime();
    const auto convert = [&](SaveData data) {
        data.slot = data.company->slot = slot;
        SaveClock& lastSaves = data.company->flags.lastSaves;
        beginBout(lastSaves);
        std::ranges::prev(lastSaves.end())->second =
            std::chrono::duration<double, std::milli>(now.time_since_epoch()).count();
        data.flags.achievementsDisabled = disableAchievements;
        return toSaveText(data);
    };
    const auto converted = std::make_shared<SavegameBundle>();
    try {
        SaveData game = readSharedGame(bundle);
        SaveGameData summary = summaryOfShared(bundle, game);
        summary.slot = slot;
        summary.setSaveTime(now);
        converted->saveHeader = engine::toJson(summary);
        converted->saveFile = convert(std::move(game));
        std::ranges::transform(bundle.levels, converted->levels.begin(), [&](const std::string& snapshot) {
            return snapshot.empty() ? snapshot : convert(readSharedSave(snapshot));
        });
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    replace(slot, converted, complete, error);
}

// --- collecting

void SaveSlots::CreateSavegameBundle(const std::string& slot, BundleCallback success, ErrorCallback error) {
    const std::string name = lastPlayed(slot);
    const auto read = [=, this](const DataStore::Text& text, MismatchResolution used) {
        const auto summary = summaryOf(name);
        if (!summary || !text || text->empty()) return error(localize("Failed to create SaveGame bundle."));
        collectAllLevelBackups(slot, {engine::toJson(*summary), *text}, success, error, used);
    };
    dataStore_->loadSlotAsync(name, read, error, MismatchResolution::None, true);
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
