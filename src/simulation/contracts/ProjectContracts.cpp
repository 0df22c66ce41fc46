/*
 * Gathers the offers of both contract families and looks after the stored seeds they are drawn
 * from. The settings in the company's flags hold a seed, its expiry in game time and the jobs done
 * under it; getSeed renews these together when no seed exists or its time is up.
 */
#include "simulation/contracts/ProjectContracts.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Random.h"
#include "model/Company.h"
#include "simulation/contracts/GenericProjectContracts.h"
#include "simulation/contracts/PublisherProjectContracts.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

std::vector<ProjectContractsCollection*> ProjectContracts::getAllContracts() {
    return {&*genericContracts_, &*publisherContracts_};
}

std::vector<ProjectContract> ProjectContracts::getAvailable(Company& company, std::string_view type) {
    std::vector<ProjectContract> offers;
    for (ProjectContractsCollection* family : getAllContracts())
        if (family->type.empty() || family->type == type)
            std::ranges::move(family->getContract(company), std::back_inserter(offers));
    return offers;
}

ProjectContractSettings& ProjectContracts::getGenericContractsSettings(Company& company,
                                                                       const std::string& type) {
    ProjectContractSettings& settings = company.flags.projectContractSettings["contracts" + type];
    settings.id = "contracts" + type;
    return settings;
}

std::int64_t ProjectContracts::getSeed(ProjectContractSettings& settings) {
    // Must be read before generateNewSeed, which fills the seed. It tells a first seed from a
    // renewed one.
    const bool isFirst = !settings.seed;
    if (isFirst || settings.expireBy <= gameManager_->gameTime) {
        generateNewSeed(settings);
        settings.initialSettings = isFirst;
    }
    return *settings.seed;
}

void ProjectContracts::generateNewSeed(ProjectContractSettings& settings) {
    settings.seed = std::int64_t(std::floor(double(engine::randomValue()) * 65535));
    settings.expireBy = gameManager_->gameTime + 24 * GameManager::millisecondsPerWeek;
    // The stored indexes refer to jobs of the old seed and would hide unrelated new ones.
    settings.contractsDone.clear();
}

int ProjectContracts::getRandomInt(MersenneTwister& random, int max) {
    // The min keeps the result below max even if rounding brings the product up to it.
    return std::min(max - 1, int(random.random() * max));
}

}  // namespace Quorvane::KVT
