#include "model/persistence/SaveConverters.h"

#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/platforms/Platforms.h"
#include "engine/core/Services.h"
#include "model/games/PlatformType.h"

namespace Quorvane::KVT {
namespace {

struct Id {
    std::string id;
    REFLECT(Id, id);
};

}  // namespace

PlatformConverter::PlatformConverter() : platforms_(engine::service<Platforms>().allPlatforms()) {}

void PlatformConverter::WriteJson(engine::JsonWriter& json,
                                  const std::shared_ptr<PlatformType>& platform) const {
    if (platform->isCustom)
        json.writePlain(*platform);
    else
        json.write(Id{platform->id});
}

std::shared_ptr<PlatformType> PlatformConverter::ReadJson(const engine::JsonReader& json) const {
    const auto platform = std::make_shared<PlatformType>(json.get<PlatformType>());
    return platform->isCustom ? platform : KVTExtensions::findById(platforms_, platform->id);
}

void TopicConverter::WriteJson(engine::JsonWriter& json, const std::shared_ptr<TopicType>& topic) const {
    json.write(Id{topic->id});
}

std::shared_ptr<TopicType> TopicConverter::ReadJson(const engine::JsonReader& json) const {
    return KVTExtensions::findById(engine::service<Topics>().topics, json.get<Id>().id);
}

Date DateConverter::ReadJson(const engine::JsonReader& json) const try {
    return Date::FromString(json.text());
} catch (const std::invalid_argument& problem) {
    json.fail(problem.what());
}

std::vector<std::string> ListOfIdsConverter::ReadJson(const engine::JsonReader& json) const {
    std::vector<std::string> texts;
    for (std::size_t i = 0; i < json.listSize() && !json.child(i).isNull(); ++i)
        if (json.child(i).isText()) texts.emplace_back(json.child(i).text());
    return texts;
}

std::vector<std::string> ButtonTextConverter::ReadJson(const engine::JsonReader& json) const {
    if (json.isList()) return ListOfIdsConverter().ReadJson(json);
    if (json.isText()) return {std::string(json.text())};
    return {};
}

}  // namespace Quorvane::KVT
