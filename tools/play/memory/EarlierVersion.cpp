#include "play/memory/EarlierVersion.h"

#include <functional>
#include <optional>
#include <string>

#include "engine/data/Json.h"
#include "engine/services/Files.h"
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

// The slot that such a version offers to continue, with its summary. It noted times only in the table.
SaveGameData newestIn(const SaveDataGeneral& table,
                      const std::function<Text(const std::string& slot)>& read) {
    SaveGameData newest;
    const auto compare = [&](const std::string& slot) {
        auto origin = SaveOrigin::read(read(slot).value_or(""));
        const std::string* const noted = table.find(slot);
        if (origin && !origin->isDated() && noted)
            origin->summary.setSaveTime(SaveGameData::parse(*noted).value_or(SaveGameData()).saveTime);
        if (!origin || origin->summary.saveTime <= newest.saveTime) return;
        newest = origin->summary;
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
    const auto read = [&](const std::string& slot) { return files.read(fileOf("slot_" + slot)); };
    const SaveGameData continued = newestIn(table, read);
    if (continued.slot.empty()) return "";
    const std::string text = playedOn(read(continued.slot).value(), bout);
    const std::string slot = SaveSlots::automatic;
    note(table, continued, slot, now);
    files.write(fileOf("slot_" + slot), text);
    files.write(fileOf(slot), *table.find(slot));
    files.write(fileOf("general"), engine::toJson(table));
    return text;
}

}  // namespace elephant
