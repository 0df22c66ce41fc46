#pragma once

#include "simulation/contracts/ProjectContracts.h"

namespace Quorvane::KVT {

struct Notification;

// Jobs for others: design and technology points to deliver in time, for money.
class GenericProjectContracts : public ProjectContractsCollection {
public:
    struct GenericContractTemplate {
        const char *name, *description;
        double tF, dF;  // shares of technology and design
        double rF = 0;  // how much research the job brings; 0: as usual
    };
    using Templates = std::vector<GenericContractTemplate>;

    GenericProjectContracts() : ProjectContractsCollection("genericContracts", "generic") {}

    std::vector<ProjectContract> getContract(Company& company) override;
    void complete(Company& company, bool success, const ProjectContract& contract) override;

    std::vector<ProjectContract> generateContracts(ProjectContractSettings& settings, Templates templates,
                                                   const std::string& size, int maxNumber);
    ProjectContract generateSpecificContract(const GenericContractTemplate& job, const std::string& size,
                                             MersenneTwister& random) const;

private:
    std::shared_ptr<Notification> generateSuccessNotification(const ProjectContract& contract) const;
    std::shared_ptr<Notification> generateFailureNotification(const ProjectContract& contract) const;

    engine::Inject<GameManager> gameManager_;
    engine::Inject<ProjectContracts> projectContracts_;
};

}  // namespace Quorvane::KVT
