/*
 * Registers the five services of the market with the container, each under the name of its class.
 * MissionFocus is not among them, since GameRating holds it as a plain member.
 */
#include "simulation/market/Market.h"

#include "engine/core/Services.h"
#include "simulation/KVT.h"
#include "simulation/market/GameTrends.h"
#include "simulation/market/Reviews.h"
#include "simulation/market/Sales.h"
#include "simulation/market/SalesEvents.h"

namespace Quorvane::KVT {

void registerMarket(engine::Services& services) {
    services.single<GameTrends>("GameTrends");
    services.single<KVT>("KVT");
    services.single<Reviews>("Reviews");
    services.single<Sales>("Sales");
    services.single<SalesEvents>("SalesEvents");
}

}  // namespace Quorvane::KVT
