#include "model/persistence/Serializers.h"

#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"

namespace Quorvane::KVT {

std::shared_ptr<ResearchItem> FeatureSerializer::load(const SaveParts::Feature& feature) const {
    const auto item = KVTExtensions::findById(research_->getAllItems(), feature.id);
    if (item) item->experience = feature.experience;
    return item;
}

SaveParts::CompanyFeature CompanyFeatureSerializer::save(const ResearchItem& item) {
    return {item.id, item.lastUpdate, item.progress, item.type, item.missionType, item.duration.value_or(0)};
}

std::shared_ptr<ResearchItem> CompanyFeatureSerializer::load(const SaveParts::CompanyFeature& feature) {
    const auto item = std::make_shared<ResearchItem>();
    item->id = feature.id;
    item->lastUpdate = feature.lastUpdate;
    item->progress = feature.progress;
    item->type = feature.type;
    item->missionType = feature.missionType;
    item->duration = feature.duration;
    return item;
}

std::shared_ptr<ResearchItem> EnginePartsSerializer::load(const std::string& id) const {
    return KVTExtensions::findById(research_->getAllItems(), id);
}

EngineType EngineSerializer::save(const EngineType& engine) {
    EngineType copy = engine;
    copy.partsIds = KVTExtensions::map(engine.convertedParts,
                                       [](const auto& part) { return EnginePartsSerializer::save(*part); });
    return copy;
}

std::shared_ptr<EngineType> EngineSerializer::load(const EngineType& engine) const {
    const auto copy = std::make_shared<EngineType>(engine);
    copy->convertedParts = loadKnown(engine.partsIds, [&](const auto& id) { return parts_.load(id); });
    return copy;
}

}  // namespace Quorvane::KVT
