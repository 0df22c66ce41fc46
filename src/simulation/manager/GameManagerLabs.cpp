/*
 * Works out what the two laboratories cost and runs the projects in them. Costs are set per month
 * from a share of the highest budget and gathered in small fractions as time passes. Each lab has
 * one slot, currentHwProject or currentRnDProject: startProject fills it, and finishProject or
 * cancelProject empties it. Ordinary projects end through the callbacks of their entry in the
 * research list, while a finished console becomes a new platform of the company.
 */
#include <cmath>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/games/PlatformType.h"
#include "model/ports/IOffice.h"
#include "simulation/development/ConsoleMaker.h"
#include "simulation/manager/GameManager.h"

// The laboratories.
namespace Quorvane::KVT {

double GameManager::getLabCostPerMonth(int zone) const {
    if (!company) return 0;
    const CompanyFlagsType& labs = company->flags;
    const auto cost = [](std::int64_t highest, double share) {
        // Rounds down to full 10000s: half of 1250000 is 625000, which becomes 620000.
        return std::floor(double(highest) * share / 10000) * 10000;
    };
    if (zone == Zone::researchLab && labs.rndLabUnlocked) return cost(getMaxRndBudget(), labs.rndBudget);
    if (zone == Zone::hardwareLab && labs.hwLabUnlocked) return cost(getMaxHwBudget(), labs.hwBudget);
    return 0;
}

void GameManager::calculateFractionalLabCosts(double delta) {
    // This makes a month 16000 milliseconds, so a delta of 1000 adds a sixteenth of the monthly
    // cost.
    constexpr double monthShare = 0.0625 / 1000;  // of one millisecond
    if (!company) return;
    // The zones are given as numbers here and have to match the Zone constants that
    // getLabCostPerMonth tests, or the cost is 0.
    company->flags.fractionalHwLabCosts += getLabCostPerMonth(0) * monthShare * delta;
    company->flags.fractionalRndLabCosts += getLabCostPerMonth(2) * monthShare * delta;
}

// --- projects

static constexpr double consoleTutorialDelay = 1.4;  // weeks

bool GameManager::canDevelopConsole() const {
    return company && company->flags.hwLabUnlocked && !currentHwProject;
}

void GameManager::startProject(const ResearchItem& project) {
    const bool isConsole = project.isConsole();
    if (isConsole && !consoleMaker_->canMake(project))
        return log_.Error("Not starting " + project.name + ": its parts do not make a console.");
    // A console keeps a full copy, because finishCustomConsole needs the project's details again.
    // Other projects get a bare item with the fields below, and their callbacks are looked up by
    // id at the end.
    const auto running = std::make_shared<ResearchItem>(isConsole ? project : ResearchItem());
    running->id = project.id;
    running->name = project.name;
    running->iconUri = project.iconUri;
    running->progress = 0;
    running->startPoints = running->remainingPoints = project.pointsCost.value_or(0);
    running->targetZone = project.targetZone;
    running->startTime = gameTime;
    if (project.targetZone == Zone::researchLab) {
        currentRnDProject = running;
        tutorial_->rndProjectStarted();
    } else if (project.targetZone == Zone::hardwareLab) {
        currentHwProject = running;
        office_->putConsoleToPedestal();
    }
}

void GameManager::finishProject(const Item& finished) {
    const Item project = finished;  // the caller may hold the slot that is emptied here
    if (currentHwProject == project)
        currentHwProject = nullptr;
    else if (currentRnDProject == project)
        currentRnDProject = nullptr;
    // Consoles leave here, without the callback or the analytics event of other projects.
    if (project->isConsole()) {
        finishCustomConsole(*project);
        return office_->putConsoleToPedestal();
    }
    const Item source = KVTExtensions::findById(research_->bigProjects(), project->id);
    if (source && source->complete) source->complete(*company);
    analytics_->tagEvent("project complete", {{"id", project->id}});
}

void GameManager::cancelProject(const Item& cancelled) {
    // Keeps the project alive and named after its slot is emptied, for the lookup at the end.
    const Item project = cancelled;
    if (currentHwProject == project) {
        currentHwProject = nullptr;
        office_->putConsoleToPedestal();
    } else if (currentRnDProject == project) {
        currentRnDProject = nullptr;
    }
    office_->updateProjectStatusCards();
    const Item source = KVTExtensions::findById(research_->bigProjects(), project->id);
    if (source && source->cancel) source->cancel(*company);
}

// The new console takes the company's earlier ones off sale.
void GameManager::finishCustomConsole(const ResearchItem& project) {
    if (!company) return;
    // Tested again at the end, as in startProject. The slot is already empty by now, so a project
    // that fails here is gone.
    if (!consoleMaker_->canMake(project))
        return log_.Error("Dropping " + project.name + ": its parts do not make a console.");
    company->flags.boolFlags["console" + std::to_string(project.consoleId) + "Used"] = true;
    const auto console = consoleMaker_->make(*company, project, flags.gameLengthModifier);
    // Runs before the new console is added, which could otherwise be taken off sale with the rest.
    for (const auto& platform : company->licencedPlatforms)
        if (platform->isCustom && !platform->soldOut) platform->saleCancelled = true;
    company->licencedPlatforms.push_back(console);
    media_->createConsoleStartStory(*console);
    tutorial_->consoleReleased(consoleTutorialDelay);
}

}  // namespace Quorvane::KVT
