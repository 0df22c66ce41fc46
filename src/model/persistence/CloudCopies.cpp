#include "model/persistence/CloudCopies.h"

#include <algorithm>
#include <filesystem>
#include <memory>
#include <ranges>
#include <utility>

#include "app/GameController.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Json.h"
#include "model/persistence/LogConsole.h"
#include "model/persistence/SaveDataGeneral.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/check/SaveValues.h"

namespace Quorvane::KVT {
namespace {

constexpr const char* tableName = "general";
constexpr float longestRead = 10;  // real seconds

struct CopyTable {
    SettingsType settings;
    std::string language;
    DeletedSaves deletedSaves;
    SavedTexts::Origins states;
    REFLECT(CopyTable, settings, language, deletedSaves, states);
};

std::string pathOf(const std::string& machine, const std::string& name) {
    return machine + "/" + DataStoreLocal::slotKey(name);
}

// The time for a list grows with the square of its length. No player has more than these.
constexpr std::size_t mostStates = 200, mostBouts = 5000, mostScores = 1000;

void dropWhatIsTooLong(CopyTable& table) {
    const auto isLong = [](const SaveClock& clock) { return clock.size() > mostBouts; };
    std::erase_if(table.deletedSaves, [&](const auto& company) { return isLong(company.second); });
    std::erase_if(table.states, [&](const auto& state) { return isLong(state.second.lastSaves); });
    if (table.states.size() > mostStates) table.states.clear();
    if (table.settings.highScore.size() > mostScores) table.settings.highScore.clear();
}

// A file sync may have brought a machine's table before the text, or after a later one.
bool isThere(const SaveOrigin& wanted, const std::string& text) {
    const auto origin = SaveOrigin::read(text);
    if (!origin || origin->uid != wanted.uid) return false;
    const auto& [bout, time] = wanted.lastSave();
    const auto found = origin->lastSaves.find(bout);
    return found != origin->lastSaves.end() && found->second >= time;
}

}  // namespace

// --- visits

// One at a time. Who asks meanwhile gets the next one, which sends what he has just saved.
void CloudCopies::visit(Visit visit) {
    waiting_.push_back(std::move(visit));
    if (running_.empty()) start();
}

void CloudCopies::start() {
    running_ = std::exchange(waiting_, {});
    const auto fail = [this](const std::string& problem) {
        copies_.clear();
        knownTable_.clear();
        tellWhatWasRead();
        finish(problem);
    };
    const auto goOn = [this] {
        tellWhatWasRead();
        send();
    };
    const auto takeEarlier = [=, this](const ICloudDataStore::Texts& texts) {
        takeEarlierSaves(texts), goOn();
    };
    const auto take = [=, this](const ICloudDataStore::Texts& tables) {
        takeTables(tables);
        LogConsole("Cloud data read successfully");
        if (!copies_.contains(ownName())) return cloud_.readAll("../saves/*/*", takeEarlier, fail);
        if (own().table != knownTable_) {
            const auto names = own().states | std::views::keys;
            unseen_.assign(names.begin(), names.end());
        }
        goOn();
    };
    lookForMissing();
    cloud_.readAll(std::string("*/") + tableName, take, fail);
}

void CloudCopies::tellWhatWasRead() {
    for (const Visit& visit : running_)
        if (visit.read) engine::guarded("a visit to the cloud", visit.read);
}

void CloudCopies::finish(const std::string& problem) {
    for (const Visit& visit : running_)
        if (visit.sent) engine::guarded("the end of a visit to the cloud", [&] { visit.sent(problem); });
    running_.clear();
    if (!waiting_.empty()) start();
}

// --- reading

SaveVersions CloudCopies::versions() const {
    SaveVersions versions;
    for (const auto& [machine, copy] : copies_)
        for (const auto& [name, origin] : copy.states)
            if (SaveSlots::isGame(name) && isPlayable(origin) && !copy.missing.contains({name, origin.uid}))
                versions.push_back({origin, name, machine});
    return versions;
}

bool CloudCopies::isPlayable(const SaveOrigin& state) const {
    return std::ranges::none_of(unplayable_,
                                [&](const SaveOrigin& damaged) { return damaged.isSameState(state); });
}

void CloudCopies::noteDamage(const std::string& text) {
    if (const auto origin = SaveOrigin::read(text)) unplayable_.push_back(*origin);
}

// The cloud answers in order, so this is known once the tables are.
void CloudCopies::lookForMissing() {
    for (const auto& [machine, copy] : copies_)
        for (const auto& [name, origin] : copy.states) {
            if (!copy.missing.contains({name, origin.uid})) continue;
            const SaveVersion version{origin, name, machine};
            const auto check = [=, this](const std::string& text) {
                if (isThere(version.origin, text))
                    copies_[version.machine].missing.erase({version.name, version.origin.uid});
            };
            cloud_.readTextFromFile(pathOf(machine, name), check, [](const std::string&) {});
        }
}

void CloudCopies::takeTables(const ICloudDataStore::Texts& tables) {
    auto known = std::exchange(copies_, {});
    for (const auto& [path, text] : tables) {
        const std::string machine = path.substr(0, path.find('/'));
        const bool isKnown = known.contains(machine);
        Copy& copy = copies_[machine] = std::move(known[machine]);
        const std::string last = std::exchange(copy.table, text);
        if (isKnown && (text == last || text.empty())) continue;  // what cannot be read now still holds
        try {
            takeTable(copy, text);
        } catch (const std::exception& e) {  // a file sync may not have finished it, or cannot fetch it now
            LogConsole(std::string("Could not load settings from cloud. Exception: ") + e.what(), true);
            if (machine == ownName()) beginCopy();
        }
    }
}

void CloudCopies::takeTable(Copy& copy, const std::string& text) {
    auto table = engine::fromJson<CopyTable>(text);
    dropWhatIsTooLong(table);
    std::erase_if(table.states, [](const auto& state) {
        return !DataStoreLocal::isKey(state.first) || state.second.lastSaves.empty() ||
               (state.second.uid.empty() && SaveSlots::isGame(state.first));
    });
    for (auto& [name, state] : table.states) checkSaveValues(state.summary);
    exchange_.take({table.settings, table.language, table.deletedSaves});
    copy.states = std::move(table.states);
}

// Single texts may be gone, after the cloud was restored for instance. One that this machine lacks is not
// replaced while there is anything of it.
void CloudCopies::forgetIfGone(const std::string& name, const Callback& next) {
    const auto check = [=, this](const ICloudDataStore::Texts& texts) {
        const auto state = own().states.find(name);
        const auto isGone = [&](const SaveOrigin& origin) {
            return texts.empty() ||
                   (!texts_.lacks({origin, name}) && !isThere(origin, texts.begin()->second));
        };
        if (state != own().states.end() && isGone(state->second)) own().states.erase(state);
        next();
    };
    const auto fail = [this](const std::string& problem) {
        knownTable_.clear();
        finish(problem);
    };
    cloud_.readAll(pathOf(ownName(), name), check, fail);
}

// Earlier versions had a folder for each slot, where every machine wrote a file, with a header before the
// text. What only these have is kept here when this machine comes for the first time.
void CloudCopies::takeEarlierSaves(const ICloudDataStore::Texts& texts) {
    for (const auto& [path, file] : texts)
        engine::guarded("a save of an earlier version", [&] {
            takeEarlierSave(std::filesystem::path(path).parent_path().filename(),
                            file.substr(file.find('\n') + 1));
        });
}

void CloudCopies::takeEarlierSave(const std::string& key, const std::string& text) {
    if (key == tableName) {
        const auto table = engine::fromJson<SaveDataGeneral>(text);
        const auto valueOf = [&](const char* name) { return table.find(name) ? *table.find(name) : "{}"; };
        return exchange_.take({engine::fromJson<SettingsType>(valueOf("settings")), "",
                               engine::fromJson<DeletedSaves>(valueOf("deletedSaves"))});
    }
    const std::string name = key.substr(key.find('_') + 1);
    const auto origin = SaveOrigin::read(text);
    if (origin && texts_.lacks({*origin, name}) && isNeeded({*origin, name}, versions(), {}))
        texts_.keep(name, text);
}

void CloudCopies::read(const SaveVersion& version, TextCallback take, ErrorCallback error) {
    const auto fail = [=, this](const std::string& message) {
        LogConsole("Could not load from cloud. " + message, true);
        Copy& copy = copies_[version.machine];
        for (const auto& [name, origin] : copy.states)
            if (origin.uid == version.origin.uid) copy.missing.insert({name, origin.uid});
        if (error) error(message);
    };
    const auto check = [=](const std::string& text) {
        isThere(version.origin, text) ? take(text) : fail("It holds another state.");
    };
    const auto isAnswered = std::make_shared<bool>();
    const auto once = [=](const ErrorCallback& answer) {
        return [=](const std::string& text) {
            if (!std::exchange(*isAnswered, true)) answer(text);
        };
    };
    LogConsole("Loading from cloud async. Slot: " + version.name);
    if (GameController::Instance())
        GameController::InvokeDelayedBySecondsRealTime([=] { once(fail)("It takes too long."); },
                                                       longestRead);
    cloud_.readTextFromFile(pathOf(version.machine, version.name), once(check), once(fail));
}

void CloudCopies::readEverywhere(const std::string& name,
                                 std::function<void(const ICloudDataStore::Texts&)> take) {
    if (copies_.empty()) return take({});
    cloud_.readAll(pathOf("*", name), take, [take](const std::string&) { take({}); });
}

// --- writing

std::string CloudCopies::ownName() {
    if (ownName_.empty())
        engine::guarded("the name of our copy", [&] { ownName_ = files_.getValue(nameKey).value_or(""); });
    if (!DataStoreLocal::isKey(ownName_)) beginCopy();  // the file may be damaged
    return ownName_;
}

void CloudCopies::beginCopy() {
    ownName_ = engine::randomId();
    unseen_.clear();
}

void CloudCopies::send() {
    // If it has what this machine lacks, another one writes there, whose files were copied from here, or ours
    // were lost. Then it stays as it is, and this machine begins a new copy.
    // What is damaged here may be whole there, so it stays.
    const auto isMissing = [this](const auto& state) {
        return !texts_.isDamaged(state.first) && isPlayable(state.second) &&
               texts_.lacks({state.second, state.first});
    };
    const auto missing = std::ranges::find_if(own().states, isMissing);
    if (missing != own().states.end()) {
        const std::string name = missing->first;
        if (std::erase(unseen_, name)) return forgetIfGone(name, [this] { send(); });
        beginCopy();
    }

    const auto keepName = [this] {
        if (files_.getValue(nameKey) != ownName()) files_.setValue(nameKey, ownName());
    };
    // Or the next start would begin yet another copy.
    if (!engine::guarded("the name of our copy", keepName)) return finish("This machine can keep nothing.");

    const SavedTexts::Origins& sent = own().states;
    sending_ = texts_.toShare(versions());
    for (const auto& [name, origin] : sent)
        if (texts_.isDamaged(name)) sending_.emplace(name, origin);
    // Sent from the end: what goes comes last, since another text may only now get its state.
    changed_.clear();
    for (const auto& [name, origin] : sent)
        if (!sending_.contains(name)) changed_.push_back(name);
    for (const auto& [name, origin] : sending_)
        if (const auto old = sent.find(name); old == sent.end() || !old->second.isSameState(origin))
            changed_.push_back(name);
    sendNext();
}

// The table comes last, so it never promises what is not there.
void CloudCopies::sendNext() {
    if (changed_.empty()) return sendTable();
    const std::string name = changed_.back();
    changed_.pop_back();
    std::string text;  // an empty one takes the place of what is gone
    try {
        if (sending_.contains(name)) text = texts_.read(name).value_or("");
    } catch (const std::exception& problem) {
        return finish(problem.what());
    }
    cloud_.saveTextToFile(
        pathOf(ownName(), name), text, [this] { sendNext(); },
        [this](const std::string& problem) { finish(problem); });
}

void CloudCopies::sendTable() {
    const auto [settings, language, deletedSaves] = exchange_.tell();
    const Copy copy{engine::toJson(CopyTable{settings, language, deletedSaves, sending_}), sending_};
    const auto succeed = [=, this] {
        own() = copy;
        knownTable_ = copy.table;
        lookForUnseen();
    };
    if (copy.table == own().table) return succeed();
    LogConsole("Committing to cloud. Slot: general");
    cloud_.saveTextToFile(
        ownName() + "/" + tableName, copy.table,
        [=] { LogConsole("Committing to cloud success, Slot: general"), succeed(); },
        [this](const std::string& problem) { finish(problem); });
}

// Comes last and stops for every other visit: with a slow drive it takes long.
void CloudCopies::lookForUnseen() {
    if (unseen_.empty() || !waiting_.empty()) return finish("");
    const std::string name = unseen_.back();
    unseen_.pop_back();
    forgetIfGone(name, [=, this] { own().states.contains(name) ? lookForUnseen() : send(); });
}

}  // namespace Quorvane::KVT
