#include "model/persistence/SaveText.h"

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/platforms/Platforms.h"
#include "engine/core/Services.h"
#include "engine/data/Json.h"
#include "model/persistence/SaveCheck.h"
#include "model/persistence/SaveData.h"

namespace Quorvane::KVT {

using engine::JsonReader;
using engine::JsonWriter;
using Platform = std::shared_ptr<PlatformType>;
using Topic = std::shared_ptr<TopicType>;

namespace {

struct Id {
    std::string id;
    REFLECT(Id, id);
};

void writePlatform(JsonWriter& json, const Platform& platform) {
    if (platform->isCustom)
        json.writePlain(*platform);
    else
        json.write(Id{platform->id});
}

engine::Converters writing() {
    engine::Converters converters;
    converters.write<Platform>(writePlatform);
    converters.write<Topic>([](JsonWriter& json, const Topic& topic) { json.write(Id{topic->id}); });
    return converters;
}

template <class Weightings>
void readPlainWeightings(engine::Converters& converters) {
    converters.read<Weightings>(
        [](const JsonReader& json) { return Weightings(json.get<std::vector<double>>()); });
}

engine::Converters reading(SaveGamePlatform origin) {
    engine::Converters converters;
    converters.read<Platform>([all = engine::service<Platforms>().allPlatforms()](const JsonReader& json) {
        const auto platform = std::make_shared<PlatformType>(json.get<PlatformType>());
        return platform->isCustom ? platform : KVTExtensions::findById(all, platform->id);
    });
    converters.read<Topic>([&all = engine::service<Topics>().topics](const JsonReader& json) {
        return KVTExtensions::findById(all, json.get<Id>().id);
    });
    if (origin == SaveGamePlatform::PC) {
        readPlainWeightings<GenreWeightings>(converters);
        readPlainWeightings<AudienceWeightings>(converters);
    }
    return converters;
}

}  // namespace

std::string toSaveText(const SaveData& data) { return engine::toJson(data, writing()); }

SaveData fromSaveText(std::string_view text, SaveGamePlatform origin) {
    auto data = engine::fromJson<SaveData>(text, reading(origin));
    checkSave(data);
    return data;
}

}  // namespace Quorvane::KVT
