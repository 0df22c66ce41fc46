#include "model/persistence/SaveText.h"

#include "engine/data/Json.h"
#include "model/persistence/SaveConverters.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/check/SaveCheck.h"

namespace Quorvane::KVT {

static engine::Converters saveConverters(SaveGamePlatform origin) {
    engine::Converters converters;
    PlatformConverter::AddTo(converters);
    TopicConverter::AddTo(converters);
    if (origin == SaveGamePlatform::PC) {
        GenreWeightingsConverter::AddTo(converters);
        AudienceWeightingsConverter::AddTo(converters);
    }
    return converters;
}

std::string toSaveText(const SaveData& data, const std::optional<std::vector<Mod>>& mods) {
    std::string text = engine::toJson(data, saveConverters(SaveGamePlatform::Default));
    if (!data.company) return text;
    SaveOrigin origin = SaveOrigin::of(*data.company);
    origin.summary.mods = mods;
    origin.appendTo(text);
    return text;
}

SaveData fromSaveText(std::string_view text, SaveGamePlatform origin) {
    auto data = engine::fromJson<SaveData>(text, saveConverters(origin));
    checkSave(data);
    return data;
}

}  // namespace Quorvane::KVT
