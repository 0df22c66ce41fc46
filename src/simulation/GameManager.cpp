/*
 * Holds the small shared services of the running game: fresh ids, the stored language, and
 * questions about staff, engine work and chart places, answered from the current company.
 */
#include "simulation/GameManager.h"

#include <algorithm>
#include <cstdint>
#include <random>

#include "engine/core/Services.h"
#include "engine/services/Device.h"
#include "model/Character.h"
#include "model/Company.h"
#include "model/EngineType.h"
#include "model/Game.h"
#include "model/ResearchItem.h"
#include "model/persistence/DataStore.h"

namespace Quorvane::KVT {

std::string GameManager::getGUID() {
    // Seeded once with 64 bits and kept between calls, so later ids continue the same sequence.
    static std::mt19937_64 random((std::uint64_t(std::random_device{}()) << 32) | std::random_device{}());
    std::string text = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& c : text) {
        // The top four bits give 0 to 15. For y only two of them are used, giving 8, 9, a or b, as
        // a version 4 UUID demands; the dashes and the 4 stay.
        const int digit = int(random() >> 60);
        if (c == 'x') c = "0123456789abcdef"[digit];
        if (c == 'y') c = "89ab"[digit & 3];
    }
    return text;
}

std::string GameManager::getPreferredLanguage() {
    auto& store = engine::services().get<DataStore>();
    // Cuts "de-AT" to "de" and stores it, so later calls no longer ask the device.
    if (!store.getValue("language")) store.setValue("language", engine::Device::language().substr(0, 2));
    return *store.getValue("language");
}

int GameManager::staffCountWorkingOnFeature(const ResearchItem& feature) const {
    return int(std::ranges::count_if(company->staff, [&](const auto& member) {
        return member->currentFeature && member->currentFeature->id == feature.id;
    }));
}

void GameManager::increaseEnginePoints() {
    if (currentEngineDev) --currentEngineDev->remainingPoints;
}

double GameManager::getUniqueSalesRank(double rank, const Game& game) const {
    const auto isTaken = [&](double wanted) {
        return std::ranges::any_of(company->gameLog, [&](const auto& other) {
            return other->id != game.id && other->currentSalesCash != other->totalSalesCash &&
                   other->nextSalesRank == wanted;
        });
    };
    // Ranks beyond 100 may be shared. If games still selling hold 5 and 6, a wanted 5 becomes 7;
    // the search may run past 100.
    if (rank <= 100)
        while (isTaken(rank)) ++rank;
    return rank;
}

}  // namespace Quorvane::KVT
