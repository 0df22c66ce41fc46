#include "model/persistence/SaveOrigin.h"

#include <algorithm>

#include "engine/data/Json.h"

namespace Quorvane::KVT {
namespace {

struct OriginInText {
    struct Flags {
        bool pirateMode = false;
        engine::OrderedMap<double> lastSaves;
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

}  // namespace

std::optional<SaveOrigin> SaveOrigin::read(const std::string& text) try {
    if (text.empty()) return std::nullopt;
    const auto company = engine::fromJson<OriginInText>(text).company;
    SaveOrigin origin{company.uid, company.slot, company.flags.lastSaves, {}};
    origin.summary.companyName = company.name;
    origin.summary.cash = company.cash;
    origin.summary.fans = company.fans;
    origin.summary.currentWeek = company.currentWeek;
    origin.summary.level = std::max(company.currentLevel, 1);
    origin.summary.pirateMode = company.flags.pirateMode;
    constexpr double farFuture = 4e12;  // a save from elsewhere may claim anything
    double last = 0;
    for (const auto& [machine, time] : origin.lastSaves) last = std::max(last, time);
    origin.summary.setSaveTime(SaveGameData::timeOf(std::min(last, farFuture)));
    return origin;
} catch (const engine::JsonError&) {
    return std::nullopt;
}

bool SaveOrigin::continues(const SaveOrigin& other) const {
    return uid == other.uid && !lastSaves.empty() &&
           std::ranges::all_of(other.lastSaves, [&](const auto& save) {
               const auto own = lastSaves.find(save.first);
               return own != lastSaves.end() && own->second >= save.second;
           });
}

bool continuesSave(const std::string& text, const std::string& other) {
    if (text == other) return true;
    const auto mine = SaveOrigin::read(text), theirs = SaveOrigin::read(other);
    return mine && theirs && mine->continues(*theirs);
}

}  // namespace Quorvane::KVT
