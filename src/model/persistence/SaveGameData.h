#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Which saves led to a state: for each bout of play, from one load to the next, the time of its last save in
// milliseconds since 1970. The current bout comes last. No two share a name, so not even a copied or restored
// data folder claims another one's saves. Of two states, one continues the other if its clock includes the
// other's.
using SaveClock = engine::OrderedMap<double>;

struct Mod {
    std::string id, name, author, version;
    REFLECT(Mod, id, name, author, version);
};

// What the lists of saved games show of a slot, without reading the game itself.
struct SaveGameData {
    using Time = std::chrono::system_clock::time_point;

    std::string slot, uid, companyName;  // no uid in summaries of earlier versions
    double cash = 0;
    std::int64_t fans = 0;
    double currentWeek = 0;
    Time saveTime;            // two copies of a slot differ when their times do
    std::string saveTimeIso;  // the same in local time, as "2031-05-04T09:08:07"
    int level = 0;            // of the office
    bool pirateMode = false;
    std::optional<std::vector<Mod>> mods;  // only in saves from elsewhere
    bool isReadable = true;                // else nothing is known of the game; not stored
    bool isInCloud = false;                // and not on this machine; not stored
    SaveClock lastSaves = {};              // that led to it; stored beside the summary

    static std::optional<SaveGameData> parse(std::string_view text);  // none: empty or damaged
    void setSaveTime(Time time);
    static constexpr double latestTime = 4e12;  // what a save from elsewhere claims beyond that is wrong
    static Time timeOf(double milliseconds) {   // since 1970
        return Time(std::chrono::duration_cast<Time::duration>(
            std::chrono::duration<double, std::milli>(milliseconds)));
    }
    bool HasMods() const { return mods && !mods->empty(); }
    REFLECT(SaveGameData, slot, uid, companyName, cash, fans, currentWeek, saveTime, saveTimeIso, level,
            pirateMode, mods);
};

}  // namespace Quorvane::KVT
