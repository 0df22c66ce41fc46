#include "model/persistence/SaveOrigin.h"

#include <zlib.h>

#include <algorithm>
#include <functional>
#include <unordered_map>

#include "engine/data/Json.h"

namespace Quorvane::KVT {
namespace {

struct OriginInText {
    struct Flags {
        bool pirateMode = false;
        SaveClock lastSaves;
        REFLECT(Flags, pirateMode, lastSaves);
    };
    struct Owner {
        std::string uid, slot, name;
        double cash = 0, currentWeek = 0;
        std::int64_t fans = 0;
        int currentLevel = 0;
        Flags flags;
        REFLECT(Owner, uid, slot, name, cash, currentWeek, fans, currentLevel, flags);
    } company;
    REFLECT(OriginInText, company);
};

std::string checksumOf(const std::string& text) {
    return "text " + std::to_string(crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size()));
}

}  // namespace

bool includes(const SaveClock& clock, const SaveClock& other) {
    return std::ranges::all_of(other, [&](const auto& save) {
        const auto own = clock.find(save.first);
        return own != clock.end() && own->second >= save.second;
    });
}

void merge(SaveClock& clock, const SaveClock& other) {
    for (const auto& [run, time] : other) clock[run] = std::max(clock[run], time);
}

static std::optional<SaveOrigin> parseText(const std::string& text) try {
    const auto company = engine::fromJson<OriginInText>(text).company;
    SaveOrigin origin{company.uid, company.slot, company.flags.lastSaves, {}};
    if (origin.lastSaves.empty()) origin.lastSaves[checksumOf(text)] = 0;
    origin.summary.companyName = company.name;
    origin.summary.cash = company.cash;
    origin.summary.fans = company.fans;
    origin.summary.currentWeek = company.currentWeek;
    origin.summary.level = std::max(company.currentLevel, 1);
    origin.summary.pirateMode = company.flags.pirateMode;
    constexpr double farFuture = 4e12;  // a save from elsewhere may claim anything
    double last = 0;
    for (const auto& [run, time] : origin.lastSaves) last = std::max(last, time);
    origin.summary.setSaveTime(SaveGameData::timeOf(std::min(last, farFuture)));
    return origin;
} catch (const engine::JsonError&) {
    return std::nullopt;
}

// Each save asks for the same few texts again, and a text of 1 MB takes a frame to parse.
std::optional<SaveOrigin> SaveOrigin::read(const std::string& text) {
    if (text.empty()) return std::nullopt;
    constexpr std::size_t mostKnown = 100;
    static std::unordered_map<std::size_t, std::optional<SaveOrigin>> known;
    const std::size_t key = std::hash<std::string>()(text);
    if (const auto found = known.find(key); found != known.end()) return found->second;
    if (known.size() >= mostKnown) known.clear();
    return known[key] = parseText(text);
}

}  // namespace Quorvane::KVT
