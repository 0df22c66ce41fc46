#include "content/data/DataFile.h"

#include <stdexcept>
#include <vector>

#include "model/Date.h"
#include "model/Notification.h"
#include "model/games/MissionOverrides.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {

template <class Enum>
static void readNames(engine::Converters& converters) {
    converters.read<Enum>([](const engine::JsonReader& json) {
        Enum value{};
        if (!engine::valueOf(json.text(), value)) json.fail("there is no such name");
        return value;
    });
}

engine::Converters dataConverters() {
    engine::Converters converters;
    converters.read<Date>([](const engine::JsonReader& json) {
        try {
            return Date::FromString(json.text());
        } catch (const std::invalid_argument& e) {
            json.fail(e.what());
        }
    });
    converters.read<GenreWeightings>(
        [](const engine::JsonReader& json) { return GenreWeightings(json.get<std::vector<double>>()); });
    converters.read<AudienceWeightings>(
        [](const engine::JsonReader& json) { return AudienceWeightings(json.get<std::vector<double>>()); });
    converters.read<MissionOverrides>([](const engine::JsonReader& json) {
        return MissionOverrides(json.get<std::vector<std::vector<double>>>());
    });
    readNames<NotificationIconType>(converters);
    readNames<NotificationCategory>(converters);
    return converters;
}

}  // namespace Quorvane::KVT
