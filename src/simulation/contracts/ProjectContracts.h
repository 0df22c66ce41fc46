#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"
#include "model/ProjectContract.h"

namespace Quorvane::KVT {

class Company;
class GameManager;
class GenericProjectContracts;
class MersenneTwister;
class PublisherProjectContracts;

// A family of offers.
class ProjectContractsCollection {
public:
    ProjectContractsCollection(std::string familyId, std::string familyType)
        : id(std::move(familyId)), type(std::move(familyType)) {}
    virtual ~ProjectContractsCollection() = default;

    const std::string id, type;

    virtual std::vector<ProjectContract> getContract(Company& company) = 0;
    virtual void complete(Company& company, bool success, const ProjectContract& contract) = 0;
};

// The paid work on offer. Offers stay the same for half a year: they are drawn anew from a stored seed each
// time they are requested.
class ProjectContracts {
public:
    std::vector<ProjectContract> getAvailable(Company& company, std::string_view type);
    std::vector<ProjectContractsCollection*> getAllContracts();

    ProjectContractSettings& getGenericContractsSettings(Company& company, const std::string& type);
    std::int64_t getSeed(ProjectContractSettings& settings);
    static int getRandomInt(MersenneTwister& random, int max);  // 0 to max - 1

private:
    void generateNewSeed(ProjectContractSettings& settings);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<GenericProjectContracts> genericContracts_;
    engine::Inject<PublisherProjectContracts> publisherContracts_;
};

}  // namespace Quorvane::KVT
