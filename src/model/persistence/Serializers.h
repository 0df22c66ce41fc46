#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Services.h"
#include "model/games/EngineType.h"
#include "model/persistence/SaveDataGame.h"
#include "model/staff/SpawnedPoint.h"

// What saves keep only in part, since the catalogue holds the rest. Ids that the catalogue does not know give
// none.
namespace Quorvane::KVT {

class Research;

// A bubble in flight is stored with all its members.
struct SpawnedPointsSerializer {
    static SpawnedPoint save(const SpawnedPoint& point) { return point; }
    static SpawnedPoint load(const SpawnedPoint& point) { return point; }
};

class FeatureSerializer {
public:
    static SaveParts::Feature save(const ResearchItem& item) { return {item.id, item.experience}; }
    // The catalogue's own item, which takes over the experience.
    std::shared_ptr<ResearchItem> load(const SaveParts::Feature& feature) const;

private:
    engine::Inject<Research> research_;
};

class CompanyFeatureSerializer {
public:
    static SaveParts::CompanyFeature save(const ResearchItem& item);
    static std::shared_ptr<ResearchItem> load(const SaveParts::CompanyFeature& feature);
};

class EnginePartsSerializer {
public:
    static const std::string& save(const ResearchItem& part) { return part.id; }
    std::shared_ptr<ResearchItem> load(const std::string& id) const;

private:
    engine::Inject<Research> research_;
};

class EngineSerializer {
public:
    static EngineType save(const EngineType& engine);
    std::shared_ptr<EngineType> load(const EngineType& engine) const;

private:
    EnginePartsSerializer parts_;
};

// Loads a list one by one and skips the entries that load as null.
template <class List, class Load>
auto loadKnown(const List& list, Load load) {
    std::vector<decltype(load(list.front()))> result;
    for (const auto& entry : list)
        if (auto item = load(entry)) result.push_back(std::move(item));
    return result;
}

}  // namespace Quorvane::KVT
