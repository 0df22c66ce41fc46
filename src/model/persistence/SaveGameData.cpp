#include "model/persistence/SaveGameData.h"

#include "engine/data/Json.h"
#include "engine/data/TimeText.h"
#include "model/persistence/check/SaveValues.h"

namespace Quorvane::KVT {

std::optional<SaveGameData> SaveGameData::parse(std::string_view text) try {
    if (text.empty()) return std::nullopt;
    auto summary = engine::fromJson<SaveGameData>(text);
    checkSaveValues(summary);
    return summary.saveTime == Time() ? std::nullopt : std::optional(summary);
} catch (const engine::JsonError&) {
    return std::nullopt;
}

void SaveGameData::setSaveTime(Time time) {
    constexpr std::size_t upToSeconds = 19;
    saveTime = time;
    saveTimeIso =
        engine::timeText(std::chrono::nanoseconds(time.time_since_epoch()).count()).substr(0, upToSeconds);
}

}  // namespace Quorvane::KVT
