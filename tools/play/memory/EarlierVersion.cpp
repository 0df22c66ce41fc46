#include "play/memory/EarlierVersion.h"

#include <optional>
#include <string>

#include "engine/data/Json.h"
#include "engine/services/SavedGamesClient.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/SaveSlots.h"
#include "simulation/manager/GameManager.h"

namespace elephant {
namespace {

using Quorvane::KVT::SaveDataGeneral;
using Quorvane::KVT::SaveGameData;
using Quorvane::KVT::SaveOrigin;
using Quorvane::KVT::SaveSlots;
using Text = std::optional<std::string>;

constexpr double weeks = 3;

void cut(std::string& text, const std::string& start, char end) {
    if (const std::size_t at = text.find(start); at != text.npos)
        text.erase(at, text.find(end, at + start.size()) + 1 - at);
}

void increase(std::string& text, const std::string& name, double difference) {
    const std::size_t at = text.find("\"" + name + "\":") + name.size() + 3, end = text.find(',', at);
    text.replace(at, end - at, std::to_string(std::stod(text.substr(at, end - at)) + difference));
}

std::string playedOn(std::string text, int bout) {
    if (const std::size_t origin = text.rfind(R"(,"origin":)"); origin != text.npos)
        text.replace(origin, text.npos, "}");
    cut(text, R"(,"lastSaves":{)", '}');
    increase(text, "currentWeek", weeks);
    increase(text, "gameTime", weeks * Quorvane::KVT::GameManager::millisecondsPerWeek);
    const std::string flags = R"("boolFlags":{)";
    const std::size_t first = text.find(flags) + flags.size();
    const std::string mark = "\"bout " + std::to_string(bout) + "\":true";
    return text.insert(first, mark + (text[first] == '}' ? "" : ","));
}

// The slot that such a version offers to continue, with its summary.
SaveGameData newestIn(const SaveDataGeneral& table) {
    SaveGameData newest;
    const auto compare = [&](const std::string& slot) {
        const std::string* const text = table.find(slot);
        auto summary = SaveGameData::parse(text ? *text : "");
        if (!summary || summary->saveTime <= newest.saveTime) return;
        newest = *summary;
        newest.slot = slot;
    };
    compare(SaveSlots::automatic);
    for (const char* slot : SaveSlots::playerSlots) compare(slot);
    return newest;
}

void note(SaveDataGeneral& table, SaveGameData summary, const std::string& slot, double now) {
    summary.slot = slot;
    summary.uid.clear();
    summary.currentWeek += weeks;
    summary.setSaveTime(SaveGameData::timeOf(now));
    table.set(slot, engine::toJson(summary));
}

}  // namespace

std::string playEarlierVersion(const std::filesystem::path& dataFolder, int bout, double now) {
    const engine::Files files(dataFolder);
    const auto fileOf = [](const std::string& key) { return "local_" + key + ".txt"; };
    auto table = engine::fromJson<SaveDataGeneral>(files.read(fileOf("general")).value_or("{}"));
    const SaveGameData continued = newestIn(table);
    const Text stored = files.read(fileOf("slot_" + continued.slot));
    if (!SaveOrigin::read(stored.value_or(""))) return "";
    const std::string text = playedOn(*stored, bout);
    const std::string slot = SaveSlots::automatic;
    note(table, continued, slot, now);
    files.write(fileOf("slot_" + slot), text);
    files.write(fileOf(slot), *table.find(slot));
    files.write(fileOf("general"), engine::toJson(table));
    return text;
}

std::string playEarlierVersionElsewhere(const std::filesystem::path& cloudFolder, int bout, double now) {
    const auto disk = std::make_shared<engine::DiskThread>();
    engine::SavedGamesClient client(cloudFolder / "saves", "earlier", disk);
    const auto wait = [&] { disk->finish(), disk->update(); };
    const auto open = [&](const std::string& name) {
        engine::SavedGames found;
        client.openAll(name, [&](auto, const engine::SavedGames& states) { found = states; });
        wait();
        return found;
    };
    // Such a version takes everything that lies there for what it has gone on from.
    const auto save = [&](const std::string& name, const std::string& text) {
        client.commit(name, open(name), text, [](auto) {});
        wait();
    };
    const auto stored = open("general");
    if (stored.empty()) return "";
    auto table = engine::fromJson<SaveDataGeneral>(stored.front().data);
    const SaveGameData continued = newestIn(table);
    const auto states = open("slot_" + continued.slot);
    const auto origin = states.empty() ? std::nullopt : SaveOrigin::read(states.front().data);
    if (!origin) return "";
    const std::string text = playedOn(states.front().data, bout);
    for (const std::string& slot : {std::string(SaveSlots::automatic), origin->slot}) {
        save("slot_" + slot, text);
        note(table, continued, slot, now);
    }
    save("general", engine::toJson(table));
    return text;
}

}  // namespace elephant
