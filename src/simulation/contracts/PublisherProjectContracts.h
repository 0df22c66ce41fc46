#pragma once

#include "simulation/contracts/ProjectContracts.h"

namespace Quorvane::KVT {

class General;
class Platforms;
struct GameGenreType;
struct PlatformType;
struct TopicType;
class Topics;

// Orders for whole games. The publisher pays in advance, leaves the company a share of the sales, and charges
// a penalty if the reviews are too bad.
class PublisherProjectContracts : public ProjectContractsCollection {
public:
    struct PublisherContractTemplate {
        std::string id, name;
    };

    PublisherProjectContracts()
        : ProjectContractsCollection("publisherContracts", ProjectContract::typeGameContract) {}

    std::vector<ProjectContract> getContract(Company& company) override;
    void complete(Company& company, bool success, const ProjectContract& contract) override;

    std::vector<ProjectContract> generatePublisherContracts(Company& company,
                                                            ProjectContractSettings& settings, int maxNumber);

private:
    using Exclude = ProjectContractSettings::Exclude;
    template <class T>
    using List = std::vector<std::shared_ptr<T>>;
    struct Pools {
        List<TopicType> topics, unknownTopics;  // the latter still have to be researched
        List<PlatformType> platforms;
    };

    void fillPools(Company& company, ProjectContractSettings& settings) const;
    Pools readPools(Company& company, const ProjectContractSettings& settings) const;
    std::shared_ptr<TopicType> pickTopic(const Pools& pools, const GameGenreType* genre,
                                         const std::vector<Exclude>& excludes, MersenneTwister& random) const;
    ProjectContract generateDeal(Company& company, const Pools& pools, std::vector<Exclude>& excludes,
                                 MersenneTwister& random) const;

    engine::Inject<General> general_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<ProjectContracts> projectContracts_;
    engine::Inject<Topics> topics_;
};

}  // namespace Quorvane::KVT
