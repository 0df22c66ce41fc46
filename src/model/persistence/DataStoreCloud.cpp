#include <algorithm>
#include <filesystem>
#include <iterator>
#include <memory>
#include <utility>

#include "app/GameController.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/services/Device.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/check/SaveValues.h"

// In the cloud each machine has a folder with the texts that it has here, and a table that says whose states
// they are. A visit reads these tables, and then writes what differs in our own folder. So it can be repeated
// at any time, whatever became of the cloud meanwhile.
namespace Quorvane::KVT {
namespace {

using Common::CommonExtensions::InvokeSafeNoWarning;

struct CopyTable {
    SettingsType settings;
    DeletedSaves deletedSaves;
    SavedTexts::Origins states;
    REFLECT(CopyTable, settings, deletedSaves, states);
};

constexpr float longestVisit = 3, longestRead = 10;  // real seconds

void callLater(const std::function<void()>& callback, float seconds) {
    if (GameController::Instance()) GameController::InvokeDelayedBySecondsRealTime(callback, seconds);
}

}  // namespace

void DataStore::init(Callback complete) {
    LogConsole("Initializing cloud store");
    cloudStore_.Initialize(
        [=, this] {
            synchronise({complete, {}});
        },
        [complete](const std::string&) { InvokeSafeNoWarning(complete); });
}

void DataStore::visit(Callback complete) {
    const auto waiting = std::make_shared<Callback>(std::move(complete));
    const auto finish = [waiting] { InvokeSafeNoWarning(std::exchange(*waiting, {})); };
    callLater(finish, longestVisit);
    init(finish);
}

void DataStore::synchronise(Visit visit) {
    visits_.push_back(std::move(visit));
    if (std::exchange(isVisiting_, true)) return;
    const auto visits = std::make_shared<const std::vector<Visit>>(std::exchange(visits_, {}));
    const auto finish = [=, this](const std::string& problem) {
        isVisiting_ = false;
        for (const Visit& each : *visits) InvokeSafeNoWarning(each.sent, problem);
        if (!isVisiting_ && !visits_.empty()) synchronise({});
    };
    const auto answer = [visits] {
        for (const Visit& each : *visits) InvokeSafeNoWarning(each.read);
    };
    const auto fail = [=, this](const std::string& problem) {
        copies_.clear();
        answer();
        finish(problem);
    };
    readCopies([=, this] { answer(), send(finish); }, fail);
}

// --- reading

void DataStore::readCopies(const Callback& done, const ErrorCallback& fail) {
    const auto takeEarlier = [=, this](const ICloudDataStore::Texts& texts) {
        takeEarlierSaves(texts);
        done();
    };
    // At the first visit of a run, and once the cloud is back, single texts may be gone.
    const auto compare = [=, this](const ICloudDataStore::Texts& texts) {
        std::erase_if(copies_[ownCopy()].states, [&](const auto& state) {
            const auto text = texts.find(ownCopy() + "/" + DataStoreLocal::slotKey(state.first));
            return text == texts.end() || !SaveOrigin::read(text->second);
        });
        done();
    };
    const auto take = [=, this, isKnown = copies_.contains(ownCopy())](const ICloudDataStore::Texts& tables) {
        takeCopies(tables);
        LogConsole("Cloud data read successfully");
        if (copies_.contains(ownCopy()))
            return isKnown
                       ? done()
                       : cloudStore_.readAll(ownCopy() + "/" + DataStoreLocal::slotKey("*"), compare, fail);
        cloudStore_.readAll("../saves/*/*", takeEarlier, fail);
    };
    cloudStore_.readAll(std::string("*/") + generalKey, take, fail);
}

void DataStore::takeCopies(const ICloudDataStore::Texts& tables) {
    Copies known = std::exchange(copies_, {});
    for (const auto& [path, text] : tables) {
        const std::string machine = path.substr(0, path.find('/'));
        try {
            Copy& copy = copies_[machine] = std::move(known[machine]);
            if (copy.table == text) continue;
            auto table = engine::fromJson<CopyTable>(text);
            std::erase_if(table.states, [](const auto& state) {
                return !DataStoreLocal::isKey(state.first) || state.second.lastSaves.empty() ||
                       (state.second.uid.empty() && SaveSlots::isGame(state.first));
            });
            for (auto& [name, state] : table.states) checkSaveValues(state.summary);
            takeProgress(table.settings, table.deletedSaves);
            copy = {text, std::move(table.states)};
        } catch (const engine::JsonError& e) {  // a file sync may not have finished it
            LogConsole(std::string("Could not load settings from cloud. Exception: ") + e.what(), true);
            if (machine == ownCopy()) beginCopy();
        }
    }
}

// What the player has achieved is united. What he has chosen on a machine stays there; one where nobody has
// played yet begins with it.
void DataStore::takeProgress(const SettingsType& theirs, const DeletedSaves& deleted) {
    settings.addProgressOf(theirs);
    if (texts_.versions().empty()) settings.addChoicesOf(theirs);
    if (getValue(settingsKey) != engine::toJson(settings)) saveSettings();
    const DeletedSaves known = deleted_;
    for (const auto& [uid, clock] : deleted) merge(deleted_[uid], clock);
    if (deleted_ != known) setValue(deletedKey, engine::toJson(deleted_));
}

// Earlier versions had a folder for each slot, where every machine wrote a file. What only these have is kept
// here when this machine comes for the first time.
void DataStore::takeEarlierSaves(const ICloudDataStore::Texts& texts) {
    const auto take = [this](const std::string& key, const std::string& text) {
        if (key == generalKey) {
            const auto table = engine::fromJson<SaveDataGeneral>(text);
            const auto valueOf = [&](const char* name) {
                return table.find(name) ? *table.find(name) : "{}";
            };
            return takeProgress(engine::fromJson<SettingsType>(valueOf(settingsKey)),
                                engine::fromJson<DeletedSaves>(valueOf(deletedKey)));
        }
        const std::string name = key.substr(key.find('_') + 1);
        const auto origin = SaveOrigin::read(text);
        if (origin && SaveSlots::isGame(name) && isNeeded({*origin, name}, versions(), deleted_))
            texts_.keep(name, text);
    };
    for (const auto& [path, file] : texts)
        engine::guarded("a save of an earlier version", [&] {
            const std::string text = file.substr(file.find('\n') + 1);  // after a header
            take(std::filesystem::path(path).parent_path().filename(), text);
        });
}

// A file sync may have brought a machine's table before the text.
static bool isThere(const SaveOrigin& wanted, const std::string& text) {
    const auto origin = SaveOrigin::read(text);
    const auto& [bout, time] = wanted.lastSave();
    return origin && origin->uid == wanted.uid && origin->lastSaves.contains(bout) &&
           origin->lastSaves.find(bout)->second >= time;
}

void DataStore::read(const SaveVersion& version, std::function<void(const Text&)> take,
                     const ErrorCallback& error) {
    if (version.isHere()) return localSt_.loadSlotAsync(version.name, std::move(take), error);
    const auto fail = [=, this](const std::string& message) {
        LogConsole("Could not load from cloud. " + message, true);
        Copy& copy = copies_[version.machine];  // until the next visit
        copy.table.clear();
        std::erase_if(copy.states, [&](const auto& state) { return state.second.uid == version.origin.uid; });
        InvokeSafeNoWarning(error, cloudMissing);
    };
    const auto check = [=](const std::string& text) {
        isThere(version.origin, text) ? take(text) : fail("It holds another state.");
    };
    LogConsole("Loading from cloud async. Slot: " + version.name);
    const auto isAnswered = std::make_shared<bool>();
    const auto once = [=](const ErrorCallback& answer) {
        return [=](const std::string& text) {
            if (!std::exchange(*isAnswered, true)) answer(text);
        };
    };
    callLater([=] { once(fail)("It takes too long."); }, longestRead);
    cloudStore_.readTextFromFile(version.machine + "/" + DataStoreLocal::slotKey(version.name), once(check),
                                 once(fail));
}

void DataStore::readEverywhere(const std::string& slot,
                               std::function<void(const std::vector<std::string>&)> take) {
    std::vector<std::string> here;
    localSt_.loadSlotAsync(slot, [&](const Text& text) { here.push_back(text.value_or("")); }, {});
    const auto add = [=](const ICloudDataStore::Texts& others) {
        std::vector<std::string> all = here;
        for (const auto& [path, text] : others) all.push_back(text);
        std::erase(all, "");
        take(all);
    };
    cloudStore_.readAll("*/" + DataStoreLocal::slotKey(slot), add, [=](const std::string&) { add({}); });
}

// --- writing

std::string DataStore::ownCopy() {
    if (getValue(copyKey).value_or("").empty()) beginCopy();
    return *getValue(copyKey);
}

void DataStore::beginCopy() { setValue(copyKey, engine::Device().guid()); }

void DataStore::send(const ErrorCallback& done) {
    // If it has what this machine lacks, another one writes there, whose files were copied from here, or ours
    // were lost. Then it stays as it is, and this machine begins a new copy.
    const SaveVersions here = texts_.versions();
    const auto isMissing = [&](const auto& state) {
        return SaveSlots::isGame(state.first) && texts_.isPlayable(state.second) &&
               isNeeded({state.second, state.first}, here, deleted_);
    };
    if (std::ranges::any_of(copies_[ownCopy()].states, isMissing)) beginCopy();

    const auto copy = std::make_shared<Copy>(copies_[ownCopy()]);
    const SavedTexts::Origins texts = texts_.toShare();
    std::vector<std::string> changed;
    for (const auto& [name, origin] : texts)
        if (const auto sent = copy->states.find(name);
            sent == copy->states.end() || !sent->second.isSameState(origin))
            changed.push_back(name);
    for (const auto& [name, origin] : copy->states)
        if (!texts.contains(name)) changed.push_back(name);
    copy->states = texts;
    sendNext(std::move(changed), copy, done);
}

// The table comes last, so it never promises what is not there.
void DataStore::sendNext(std::vector<std::string> changed, const std::shared_ptr<Copy>& copy,
                         const ErrorCallback& done) {
    if (changed.empty()) return sendTable(copy, done);
    const std::string name = changed.back();
    changed.pop_back();
    std::string text;
    try {
        if (copy->states.contains(name)) text = texts_.read(name).value_or("");
    } catch (const std::exception& problem) {
        return done(problem.what());
    }
    cloudStore_.saveTextToFile(
        ownCopy() + "/" + DataStoreLocal::slotKey(name), text, [=, this] { sendNext(changed, copy, done); },
        done);
}

void DataStore::sendTable(const std::shared_ptr<Copy>& copy, const ErrorCallback& done) {
    const std::string table = engine::toJson(CopyTable{settings, deleted_, copy->states});
    if (table == copy->table) return done("");
    copy->table = table;
    LogConsole("Committing to cloud. Slot: general");
    const auto finish = [=, this] {
        copies_[ownCopy()] = *copy;
        LogConsole("Committing to cloud success, Slot: general");
        done("");
    };
    cloudStore_.saveTextToFile(ownCopy() + "/" + generalKey, table, finish, done);
}

}  // namespace Quorvane::KVT
