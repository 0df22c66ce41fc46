#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"

// Monthly income from engine licences and from the Grid.
namespace Quorvane::KVT {

using KVTExtensions::filter;
using KVTExtensions::localize;

void Sales::sellSDKs(Company& company) {
    auto engines = filter(company.engines, [&](const auto& engine) {
        return company.currentWeek < engine->releaseWeek + 96 &&
               general_->hasEnginePart(*engine, *research_->sdk);
    });
    if (engines.empty()) return;
    const EngineType& engine =
        **std::ranges::min_element(engines, {}, [](const auto& e) { return e->techLevel; });
    int highest = 0;
    for (const auto& platform : platforms_->getPlatformsOnMarket(company))
        if (!platform->isCustom) highest = std::max(highest, platform->techLevel);
    const double income = engine.costs / 12 * (highest ? engine.techLevel / highest : 1);
    company.adjustCash(income, engine.name + localize(" SDK", "short for Software Development Kit"));
}

void Sales::applyGridSales(Company& company) {
    if (!company.flags.grid) return;
    const auto sizeOf = [&](const auto& platform) {
        return platforms_->getMarketSizeForWeek(*platform, company.currentWeek, company, true);
    };
    const auto market = platforms_->getPlatformsOnMarket(company);
    auto candidates = filter(market, [](const auto& platform) { return platform->id == "PC"; });
    for (const auto& platform : market)
        if (platform->isCustom) candidates.push_back(platform);
    if (candidates.empty()) return;
    const auto best = *std::ranges::max_element(candidates, {}, sizeOf);  // the first of equals
    company.adjustCash(platforms_->getTotalMarketSizePercent(*best, company) / 100 * 2000000,
                       localize("Grid income", "heading"));
}

}  // namespace Quorvane::KVT
