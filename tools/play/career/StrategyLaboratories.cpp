#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "play/career/Strategy.h"
#include "simulation/General.h"
#include "simulation/development/ConsoleMaker.h"
#include "simulation/manager/GameManager.h"

// The laboratories: their budgets, their projects, and consoles.
namespace Quorvane::KVT {

static constexpr int fullCrew = 12;

// Each twelfth of the highest budget pays one worker. Give a laboratory at most 4 % of the cash a month.
double Strategy::budgetFor(int workers, double highestBudget) const {
    const double affordable = std::floor(company().cash * 0.04 / highestBudget * fullCrew);
    const double crew = std::min(affordable, double(workers));
    return crew < 1 ? 0 : std::min(1.0, crew / fullCrew + 0.001);
}

// Without a project the crew finds research points: keep it on while you are short of them, and once
// money is no object, until everybody can take the dearest training.
void Strategy::runResearchLab() {
    constexpr double rich = 200000000;
    const int wanted = company().cash < rich ? plentyOfPoints : 3 * plentyOfPoints;
    const bool hasWork = gameManager_->currentRnDProject || startProject(Zone::researchLab) ||
                         company().researchPoints < wanted;
    company().flags.rndBudget = budgetFor(hasWork ? fullCrew : 0, double(gameManager_->getMaxRndBudget()));
}

// Between projects, keep just enough workers for the repairs: a backlog angers the console's owners.
void Strategy::runHardwareLab() {
    constexpr double repairsPerWorker = 10;
    if (!gameManager_->currentHwProject && !startProject(Zone::hardwareLab) && isTimeForConsole())
        startConsole();
    const double backlog = KVTExtensions::sum(gameManager_->ConsolesToMaintain(), [](const auto& console) {
        return console->maintenancePoints.value_or(0);
    });
    const int workers = gameManager_->currentHwProject ? fullCrew : int(backlog / repairsPerWorker);
    company().flags.hwBudget = budgetFor(workers, double(gameManager_->getMaxHwBudget()));
}

bool Strategy::startProject(int zone) {
    const Research& all = *research_;
    // What is tied to the current game comes first, then what opens new business, then what improves it.
    const Features order{all.AAAMarketingCampaign,
                         all.AAACustomHardware,
                         all.hardware,
                         all.AAA,
                         all.ThreeDGraphicsV6Project,
                         all.ThreeDGraphicsV7PRoject,
                         all.opportunityInternet,
                         all.MMO,
                         all.grid,
                         all.sublicenseEngines,
                         all.ownConvention};
    const auto rank = [&](const auto& item) { return order.end() - std::ranges::find(order, item); };
    auto open = general_->getAvailableProjects(company(), zone);
    // A convention of your own brings no more visitors than the largest booth: one is enough.
    if (hasPlannedConvention_) std::erase(open, all.ownConvention);
    // The other projects can wait until the team has its experts and the first console is paid for.
    const bool hasConsole = company().getLatestCustomConsole() ||
                            (gameManager_->currentHwProject && gameManager_->currentHwProject->isConsole());
    if (!hasConsole || std::ssize(listExperts()) < expertsForAAA)
        std::erase_if(open, [&](const auto& item) { return rank(item) < rank(all.AAA); });
    const auto project = choose(open, rank);
    if (!project) return false;
    hasPlannedConvention_ |= project == all.ownConvention;
    gameManager_->startProject(*project);
    return true;
}

// --- consoles

// A console takes a good year to build and sells nine tenths of its units in two: begin the next after one.
bool Strategy::isTimeForConsole() const {
    constexpr double year = 48;
    const double week = company().currentWeek, end = 30 * year * gameManager_->flags.gameLengthModifier;
    const auto last = company().getLatestCustomConsole();
    return week < end - 3 * year && (!last || week > general_->getWeekFromDateString(last->published) + year);
}

// A console sells by its graphics, its features and its quality. Wait until you can afford all three, with
// graphics as modern as the market's or one level behind.
void Strategy::startConsole() {
    const Features available = general_->getAvailableFeaturesForConsole();
    const Features parts = pickParts(available, getConsolePartCost, company().cash);
    int marketLevel = 0;
    for (const auto& platform :
         KVTExtensions::concat(company().availablePlatforms, company().licencedPlatforms))
        marketLevel = std::max(marketLevel, platform->techLevel);
    const double quality = style.care, costs = getConsoleCosts(quality, parts);
    if (!ConsoleMaker::hasTechLevel(parts) || *parts.front()->techLevel < marketLevel - 1 ||
        costs > company().cash * 0.7)
        return;
    const auto body = choose(getUnusedCustomConsoles(company()), [](const auto&) { return 0; });
    company().adjustCash(-costs, "console");
    gameManager_->startProject(planConsole(company(), "Kite", body, quality, parts));
}

}  // namespace Quorvane::KVT
