/*
 * Fills the service container with the simulation's singletons, each under its name, lets
 * registerMarket add the market's, and finally initialises GameManager. Registration has to be
 * complete before that last step.
 */
#include "simulation/Simulation.h"

#include "engine/core/Services.h"
#include "simulation/CareerSummary.h"
#include "simulation/GameFlags.h"
#include "simulation/General.h"
#include "simulation/contracts/GenericProjectContracts.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/contracts/PublisherProjectContracts.h"
#include "simulation/development/ConsoleMaker.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/development/GameConcept.h"
#include "simulation/development/ReleaseExperience.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Market.h"

namespace Quorvane::KVT {

void registerSimulation(engine::Services& services) {
    services.single<CareerSummary>("CareerSummary");
    services.single<GameFlags>("GameFlags");
    services.single<GameManager>("GameManager");
    services.single<General>("General");
    services.single<GameConcept>("GameConcept");
    services.single<ConsoleMaker>("ConsoleMaker");
    services.single<DevelopmentStage>("DevelopmentStage");
    services.single<ReleaseExperience>("ReleaseExperience");
    services.single<ProjectContracts>("ProjectContracts");
    services.single<GenericProjectContracts>("GenericProjectContracts");
    services.single<PublisherProjectContracts>("PublisherProjectContracts");
    registerMarket(services);
    // Stays last: whatever GameManager requests from these services during its initialisation must
    // be registered by then. A service added below this line would be missing at that moment.
    services.initialise<GameManager>();
}

}  // namespace Quorvane::KVT
