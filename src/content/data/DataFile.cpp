#include "content/data/DataFile.h"

#include <vector>

#include "events/TutorialMessages.h"
#include "model/Notification.h"
#include "model/games/MissionOverrides.h"
#include "model/games/Weightings.h"
#include "model/persistence/SaveConverters.h"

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
    DateConverter::AddTo(converters);
    GenreWeightingsConverter::AddTo(converters);
    AudienceWeightingsConverter::AddTo(converters);
    converters.read<MissionOverrides>([](const engine::JsonReader& json) {
        return MissionOverrides(json.get<std::vector<std::vector<double>>>());
    });
    readNames<NotificationIconType>(converters);
    readNames<NotificationCategory>(converters);
    readNames<TutorialStyle>(converters);
    return converters;
}

}  // namespace Quorvane::KVT
