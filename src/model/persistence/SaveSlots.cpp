#include "model/persistence/SaveSlots.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Random.h"
#include "engine/data/Json.h"
#include "engine/services/GamesService.h"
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

std::string_view SaveSlots::ownerOf(std::string_view name) {
    return name.substr(0, name.find_first_of("L_"));
}

bool SaveSlots::isGame(std::string_view name) {
    const std::string_view slot = ownerOf(name);
    return slot == automatic || isPlayerSlot(slot);
}

// --- what the slots hold

static SaveGameData tileOf(const SaveVersions& versions, const std::string& slot) {
    const SaveOrigin& shown = lastSaved(versions).origin;
    SaveGameData tile = shown.summary;
    tile.uid = shown.uid;
    tile.slot = slot;
    tile.lastSaves = shown.lastSaves;
    return tile;
}

std::optional<SaveGameData> SaveSlots::summaryOf(const std::string& name) const {
    const SaveVersions choices = dataStore_->choicesIn(name);
    return choices.empty() ? std::nullopt : std::optional(tileOf(choices, std::string(ownerOf(name))));
}

SaveSlots::Summaries SaveSlots::list() const {
    Summaries saves;
    if (auto summary = summaryOf(automatic)) saves.push_back(std::move(*summary));
    for (const SavedCompany& company : dataStore_->showCompanies())
        if (!company.slot.empty()) saves.push_back(tileOf(company.states, company.slot));
    return saves;
}

bool SaveSlots::isOutdated(const SaveGameData& tile) const {
    const auto now = summaryOf(lastPlayed(tile.slot));
    return now && now->uid != tile.uid;
}

std::string SaveSlots::FindEmptySlot(const Summaries& used) {
    for (const char* slot : playerSlots)
        if (std::ranges::find(used, slot, &SaveGameData::slot) == used.end()) return slot;
    return {};
}

// The automatic save is a copy of its company's latest state.
std::string SaveSlots::lastPlayed(const std::string& slot) const {
    if (slot != automatic) return isPlayerSlot(slot) ? latestOf(slot) : slot;
    const auto copy = summaryOf(slot);
    const std::string owner = copy ? slotOf(copy->uid) : "";
    return owner.empty() ? slot : latestOf(owner);
}

// On the founding day, which is also that of the first snapshot, nothing was saved on purpose.
std::optional<SaveGameData> SaveSlots::savedEarlier(const std::string& slot,
                                                    const std::optional<SaveGameData>& latest) const {
    const auto saved = summaryOf(slot);
    if (!latest || !saved || latest->currentWeek == saved->currentWeek) return std::nullopt;
    const bool isChoice = dataStore_->choicesIn(latestOf(latest->slot)).size() > 1;  // a load asks about it
    if (isChoice) return std::nullopt;
    const auto founded = summaryOf(snapshotOf(slot, 1));
    return founded && founded->currentWeek == saved->currentWeek ? std::nullopt : saved;
}

// --- whose they are

std::string SaveSlots::slotOf(const std::string& uid) const {
    const auto companies = dataStore_->companies();
    const auto company = std::ranges::find(companies, uid, &SavedCompany::uid);
    return company == companies.end() ? "" : company->slot;
}

SaveGameData::Time SaveSlots::nextSaveTime() const {
    auto time = Date::instant();
    for (const SaveVersion& version : dataStore_->versions())
        if (const auto known = version.origin.summary.saveTime;
            known < SaveGameData::timeOf(SaveGameData::latestTime))
            time = std::max(time, known + std::chrono::milliseconds(1));
    return time;
}

// --- emptying

// An automatic save and a damaged game go from this machine alone.
std::string SaveSlots::questionBeforeLoss(const std::string& question, const SaveGameData& tile) const {
    const bool isShared = gamesService_->savedGames() && tile.slot != automatic && tile.isReadable;
    return isShared ? question + "\n" + localize("It will be gone from all your devices.") : question;
}

void SaveSlots::DeleteSaveSlot(const SaveGameData& tile, const Callback& callback) {
    remove(tile);
    dataStore_->commit([] {}, true);
    callback();
}

// Nobody loses a company with the automatic save, which is a copy.
void SaveSlots::remove(const SaveGameData& tile) {
    if (tile.slot == automatic) return dataStore_->removeSlot(automatic);
    dataStore_->giveUp(tile);
    const auto running = gameManager_->company;
    if (running && running->uid == tile.uid) running->slot.clear();
}

// --- importing

SaveGameData SaveSlots::checkBundle(const SavegameBundle& bundle) {
    const SaveGameData summary = summaryOfShared(bundle, readSharedGame(bundle));
    for (const std::string& snapshot : bundle.levels)
        if (!snapshot.empty()) readSharedSave(snapshot);
    return summary;
}

// The import counts as the latest save, so it is the game that the next start continues. It is a company of
// its own, since the player may have the same one in another slot.
void SaveSlots::overwriteSaveSlot(const std::string& slot, const std::optional<SaveGameData>& replaced,
                                  const SavegameBundle& bundle, bool disableAchievements, Callback complete,
                                  ErrorCallback error) {
    const std::string uid = engine::randomId();
    SaveClock lastSaves;
    lastSaves[newBout()] =
        std::chrono::duration<double, std::milli>(nextSaveTime().time_since_epoch()).count();
    SavegameBundle converted;
    try {
        const auto mods = summaryOfShared(bundle, readSharedGame(bundle)).mods;
        const auto convert = [&](SaveData data) {
            data.slot = data.company->slot = slot;
            data.company->uid = uid;
            data.company->flags.lastSaves = lastSaves;
            data.flags.achievementsDisabled = disableAchievements;
            return toSaveText(data, mods);
        };
        converted.saveFile = convert(readSharedGame(bundle));
        std::ranges::transform(bundle.levels, converted.levels.begin(), [&](const std::string& snapshot) {
            return snapshot.empty() ? snapshot : convert(readSharedSave(snapshot));
        });
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    const auto finish = [=, this](const std::string& problem) {
        if (!problem.empty()) return error(problem);
        if (replaced) remove(*replaced);
        for (const std::string& name : {latestOf(slot), slot})
            dataStore_->saveHere(name, converted.saveFile, [](const std::string&) {});
        for (int level = 1; level <= officeLevels; ++level)
            if (const std::string& text = converted.levels[std::size_t(level - 1)]; !text.empty())
                dataStore_->saveHere(snapshotOf(slot, level), text, [](const std::string&) {});
        dataStore_->commit([] {}, true);
        complete();
    };
    dataStore_->saveHere(successorOf(slot), converted.saveFile, finish);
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
    const auto copy = slot == automatic ? SaveOrigin::read(bundle.saveFile) : std::nullopt;
    const std::string owner = copy ? slotOf(copy->uid) : slot;
    if (owner.empty() || owner == automatic) return error("not supported");
    const bool isChosen = userResolution != MismatchResolution::None;
    collectInternal(1, owner, bundle, complete, isChosen ? userResolution : MismatchResolution::UseLocal);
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
