/*
 * Builds a game engine out of parts, with the idle staff doing the work. createEngine takes the
 * cost and sets up currentEngineDev, which the other methods share and which is null when no
 * engine is being built. Points count down twice: increaseEnginePoints lowers the real remainder,
 * and increaseDisplayEnginePoints the displayed one, which sets the progress and collects
 * efficiency samples for the parts. Once the displayed count is at zero, finishEngine averages the
 * samples, adds the engine to the company and saves.
 */
#include <algorithm>
#include <cmath>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/research/Research.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/EngineType.h"
#include "model/ports/IOffice.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// Building an engine: all idle members work on it, part by part.
namespace Quorvane::KVT {

using Common::CommonExtensions::AddIfNotContains;
using KVTExtensions::findById;
using KVTExtensions::localize;

// Does nothing while another engine is being built. The list of parts must not be empty, since its
// first part becomes the current one.
void GameManager::createEngine(std::string_view name, const Items& parts) {
    if (currentEngineDev) return;
    const double cost = KVTExtensions::sum(parts, &ResearchItem::getEngineCost);
    const double points = KVTExtensions::sum(parts, &ResearchItem::getEnginePoints);
    tutorial_->creatingEngine();
    company->adjustCash(-cost, name);
    for (const Item& part : parts) part->efficiencyPoints.clear();  // an abandoned engine may have left some
    currentEngineDev = std::make_shared<EngineDevType>(
        EngineDevType{std::string(name), 0, cost, points, points, points, parts, parts.front()});
    office_->startCreateEngine();
    for (const auto& member : company->staff)
        if (member->isIdle()) member->startWorking();
    kvt_->fire(*this, KVT::eventKeys::gameplay::engineStarted, *company);
}

void GameManager::increaseEnginePoints() {
    if (currentEngineDev) --currentEngineDev->remainingPoints;
}

// With parts of 40, 40 and 20 points, 75 points done lie between the sums 40 and 80, so the second
// part is in work. The last part is the answer if the sum falls short.
static GameManager::Item findPartInWork(const EngineDevType& build, double pointsDone) {
    double points = 0;
    for (const auto& part : build.parts)
        if ((points += part->getEnginePoints()) >= pointsDone) return part;
    return build.parts.back();
}

void GameManager::increaseDisplayEnginePoints(const Character* character, int amount) {
    if (!currentEngineDev) return;
    EngineDevType& build = *currentEngineDev;
    // Cut off at zero, so a large last amount can't push the progress past 1. With 30 of 100
    // points left, an amount of 5 leaves 25 and gives a progress of 0.75.
    build.remainingPointsDisplay = std::max(build.remainingPointsDisplay - amount, 0.0);
    const double done = std::abs(build.remainingPointsDisplay - build.technologyPoints);
    build.progress = done / build.technologyPoints;
    const Item part = findPartInWork(build, done);
    if (part->techLevel.value_or(0) != 0 && character) addEfficiencySample(*part, *character);
    build.currentPart = part;
    office_->updateEngineStatus();
    if (build.remainingPointsDisplay > 0) return;
    // With a game item running, nobody is waited for. Otherwise the builders are stopped below,
    // and workEnded calls finishEngine.
    if (currentFeature) return finishEngine();
    for (const auto& member : company->staff)  // the last one to stop finishes it
        if (member->state == CharacterState::CreateEngine) member->endWorking();
}

void GameManager::addEfficiencySample(ResearchItem& part, const Character& character) {
    // A level of 4 on a part of tech level 2 with efficiency 0.5 gives 2 * 0.7 = 1.4. The caller
    // has ruled out a tech level of 0, which can't be divided by.
    double sample =
        character.getLevelF() / *part.techLevel * std::clamp(character.efficiency + 0.2, 0.5, 1.0);
    if (character.onFire) sample += company->getRandom() * 0.2 + 0.1;
    part.efficiencyPoints.push_back(sample);
}

static std::shared_ptr<EngineType> makeEngine(const EngineDevType& build, const Company& company) {
    const auto engine = std::make_shared<EngineType>();
    engine->id = int(company.engines.size()) + 1;
    engine->name = build.name;
    engine->convertedParts = build.parts;
    engine->techLevel = KVTExtensions::average(
        KVTExtensions::filter(build.parts, [](const auto& part) { return part->techLevel.has_value(); }),
        [](const auto& part) { return *part->techLevel; });
    engine->costs = build.cost;
    engine->releaseWeek = company.currentWeek;
    return engine;
}

void GameManager::finishEngine() {
    if (!currentEngineDev || currentEngineDev->progress < 1) return;
    // Emptied at once, so a repeated call returns early and the engine is added just once.
    const std::shared_ptr<EngineDevType> build = std::exchange(currentEngineDev, nullptr);
    for (const Item& part : build->parts)
        if (!part->efficiencyPoints.empty())
            part->efficiency = KVTExtensions::average(std::exchange(part->efficiencyPoints, {}));
    const auto engine = makeEngine(*build, *company);
    for (const auto& member : company->staff)
        if (member->state == CharacterState::CreateEngine) member->state = CharacterState::Idle;
    company->engines.push_back(engine);
    for (const Item& part : build->parts)
        if (!findById(company->engineParts, part->id)) company->engineParts.push_back(part);
    company->notifications.push_back(
        write({.header = localize("Engine complete!", "heading"),
               .text = KVTExtensions::format(localize("Your new game engine '{0}' is now complete!"),
                                             engine->name)}));
    tutorial_->firstEngine();
    office_->finishEngine();
    kvt_->fire(*this, KVT::eventKeys::gameplay::engineFinished, *company, *engine);
    // Comes last so that the save is made after the engine and its parts have been added.
    autoSave();
}

GameManager::Items GameManager::getAvailableGameFeatures(const EngineType* engine) const {
    // A null engine is allowed; the list then holds the starting parts, the completed research
    // without engine points and the special items.
    Items features = research_->StartEngineParts();
    if (engine)
        for (const Item& part : engine->convertedParts)
            if (const Item item = general_->getFeature(part->id)) AddIfNotContains(features, item);
    for (const Item& item : research_->getAllItems())
        if (item->enginePoints == 0 && KVTExtensions::contains(company->researchCompleted, item))
            features.push_back(item);
    return KVTExtensions::concat(std::move(features), company->specialItems);
}

}  // namespace Quorvane::KVT
