#include "model/ports/SalesCard.h"

#include "model/games/Game.h"
#include "model/games/PlatformType.h"

namespace Quorvane::KVT {

SalesCard SalesCard::of(const Game& game) {
    return {.id = game.id,
            .title = game.title,
            .unitsSold = game.unitsSold,
            .currentSalesRank = game.currentSalesRank,
            .salesCashLog = game.salesCashLog,
            .nextSalesCash = game.nextSalesCash,
            .unitPrice = game.unitPrice,
            .nextMaintenance = game.nextMaintenance,
            .maintenanceLog = game.maintenanceLog,
            .royaltyRate = game.flags.royaltyRate};
}

SalesCard SalesCard::of(const PlatformType& console) {
    return {.id = console.id,
            .title = console.name,
            .unitsSold = console.currentUnitsSold,
            .salesCashLog = console.salesCashLog,
            .nextSalesCash = console.nextSalesCash,
            .unitPrice = consolePrice};
}

double SalesCard::unitsAfterThisWeek() const {
    return unitsSold + nextSalesCash.value_or(0) / royaltyRate.value_or(1) / unitPrice;
}

}  // namespace Quorvane::KVT
