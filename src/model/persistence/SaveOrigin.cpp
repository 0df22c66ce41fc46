#include "model/persistence/SaveOrigin.h"

#include <zlib.h>

#include <algorithm>
#include <string_view>

#include "engine/core/Random.h"
#include "engine/data/Json.h"
#include "model/persistence/SaveDataCompany.h"
#include "model/persistence/check/SaveValues.h"

namespace Quorvane::KVT {
namespace {

constexpr std::string_view member = R"(,"origin":)";

// What a text of an earlier version tells.
struct EarlierText {
    struct Flags {
        bool pirateMode = false;
        SaveClock lastSaves;
        REFLECT(Flags, pirateMode, lastSaves);
    };
    struct Owner {
        std::string uid, name;
        std::optional<std::string> slot;
        double cash = 0, currentWeek = 0;
        std::int64_t fans = 0;
        int currentLevel = 0;
        Flags flags;
        REFLECT(Owner, uid, name, slot, cash, currentWeek, fans, currentLevel, flags);
    } company;
    REFLECT(EarlierText, company);
};

template <class Owner>
SaveOrigin originOf(const Owner& company) {
    const std::optional<std::string> slot = company.slot;
    SaveOrigin origin{company.uid, slot.value_or(""), company.flags.lastSaves, {}};
    origin.summary.uid = company.uid;
    origin.summary.companyName = company.name;
    origin.summary.cash = company.cash;
    origin.summary.fans = company.fans;
    origin.summary.currentWeek = company.currentWeek;
    origin.summary.level = std::max(company.currentLevel, 1);
    origin.summary.pirateMode = company.flags.pirateMode;
    const double last = origin.lastSaves.empty() ? 0 : origin.lastSave().second;
    origin.summary.setSaveTime(SaveGameData::timeOf(std::clamp(last, 0.0, SaveGameData::latestTime)));
    return origin;
}

std::string checksumOf(const std::string& text) {
    return "text " + std::to_string(crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size()));
}

}  // namespace

// Two clocks of one company mostly begin with the same bouts.
bool includes(const SaveClock& clock, const SaveClock& other) {
    auto own = clock.begin();
    return std::ranges::all_of(other, [&](const auto& save) {
        if (own == clock.end() || own->first != save.first) own = clock.find(save.first);
        return own != clock.end() && (own++)->second >= save.second;
    });
}

void merge(SaveClock& clock, const SaveClock& other) {
    if (includes(clock, other)) return;  // which is quick to see
    for (const auto& [bout, time] : other) {
        double& last = clock[bout];
        last = std::max(last, time);
    }
}

std::string newBout() {
    constexpr std::size_t enough = 13;  // unique among the bouts of one company
    return engine::randomId().substr(0, enough);
}

SaveOrigin SaveOrigin::of(const Company& company) { return originOf(company); }
SaveOrigin SaveOrigin::of(const SaveDataCompany& company) { return originOf(company); }

// None where an earlier version wrote the text, or somebody edited it.
static std::optional<SaveOrigin> originAtEnd(std::string_view text) try {
    const std::size_t place = text.rfind(member);
    if (place == text.npos) return std::nullopt;
    text.remove_suffix(1);
    return engine::fromJson<SaveOrigin>(text.substr(place + member.size()));
} catch (const engine::JsonError&) {
    return std::nullopt;
}

// A text of versions that did not note the saves is known by its checksum.
std::optional<SaveOrigin> SaveOrigin::read(const std::string& text) try {
    if (text.empty()) return std::nullopt;
    auto origin = originAtEnd(text);
    if (!origin) origin = originOf(engine::fromJson<EarlierText>(text).company);
    checkSaveValues(origin->summary);
    origin->summary.uid = origin->uid;
    if (origin->lastSaves.empty()) origin->lastSaves[checksumOf(text)] = 0;
    return origin;
} catch (const engine::JsonError&) {
    return std::nullopt;
}

void SaveOrigin::appendTo(std::string& text) const {
    text.pop_back();
    text.append(member).append(engine::toJson(*this)).append("}");
}

}  // namespace Quorvane::KVT
