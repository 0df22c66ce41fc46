#include "simulation/Simulation.h"

#include "engine/core/Services.h"
#include "simulation/CareerSummary.h"
#include "simulation/ConsoleMaker.h"
#include "simulation/DevelopmentStage.h"
#include "simulation/GameConcept.h"
#include "simulation/GameFlags.h"
#include "simulation/GameManager.h"
#include "simulation/GameTrends.h"
#include "simulation/General.h"
#include "simulation/GenericProjectContracts.h"
#include "simulation/KVT.h"
#include "simulation/ProjectContracts.h"
#include "simulation/PublisherProjectContracts.h"
#include "simulation/ReleaseExperience.h"
#include "simulation/market/Reviews.h"
#include "simulation/market/Sales.h"
#include "simulation/market/SalesEvents.h"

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
    services.single<GameTrends>("GameTrends");
    services.single<KVT>("KVT");
    services.single<ProjectContracts>("ProjectContracts");
    services.single<GenericProjectContracts>("GenericProjectContracts");
    services.single<PublisherProjectContracts>("PublisherProjectContracts");
    services.single<Reviews>("Reviews");
    services.single<Sales>("Sales");
    services.single<SalesEvents>("SalesEvents");
    services.initialise<GameManager>();
}

}  // namespace Quorvane::KVT
