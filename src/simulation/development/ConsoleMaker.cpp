/*
 * Offers case designs, prices a console and turns the choices into a research project, then turns
 * the finished project into a platform. The project carries the plan between the two halves: its
 * part ids, tech level, version and budget are what ConsoleMaker reads later. canMake has to hold
 * before make runs, since make reads the tech level without a fallback. Inside make the tech level
 * and feature factor lead to the success factor, which setMarket then uses to scale sales.
 */
#include "simulation/development/ConsoleMaker.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/games/Audience.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "simulation/CostSliderEase.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

constexpr double bestWeeks = 144;  // until a platform sells most

// Looks at the platforms the company can get or has licensed. With none the result is 0, so a new
// console then counts as good tech.
int highestTechLevel(const Company& company) {
    int highest = 0;
    for (const auto* list : {&company.availablePlatforms, &company.licencedPlatforms})
        for (const auto& platform : *list) highest = std::max(highest, platform->techLevel);
    return highest;
}

double successOf(int techLevel, int marketLevel, double quality, double featureFactor) {
    double success = 1.1 + double(techLevel - marketLevel) / 5;
    success += std::clamp((quality * 10 - techLevel) / 20, -0.2, 0.2);
    success = success * 0.7 + featureFactor * 0.3;
    return success > 1 ? (success - 1) * 0.3 + 1 : success;
}

}  // namespace

// --- planning

std::string ConsoleType::GetSpriteName() const {
    return KVTExtensions::format("custom{0}V{1}.png", id, variation);
}

std::vector<ConsoleType> getUnusedCustomConsoles(Company& company) {
    auto& used = company.flags.boolFlags;
    const auto key = [](int id) { return "console" + std::to_string(id) + "Used"; };
    std::vector<ConsoleType> consoles;
    // The limit of six is tested between designs, so a design is offered with its full set of
    // variations. Designs 1 and 2 give six entries, while 3 and 4 give five because design 4 has
    // two variations.
    for (int id = 1; id <= 4 && consoles.size() < 6; ++id) {
        if (const auto found = used.find(key(id)); found != used.end() && found->second) continue;
        for (int variation = 1; variation <= (id == 4 ? 2 : 3); ++variation)
            consoles.push_back({id, variation, int(consoles.size()) + 1});
    }
    if (!consoles.empty()) return consoles;
    // Clearing the flags is what ends the recursion: the second call finds unused designs and
    // returns a filled list. It also means that asking for the list can change the company.
    for (int id = 1; id <= 4; ++id) used[key(id)] = false;
    return getUnusedCustomConsoles(company);
}

double getConsoleBudgetCost(double budget) {
    constexpr double step = 1000000;
    // The eased slider is stretched over 1 to 20 and rounded down to whole millions. An eased
    // value of 0.5 gives 0.5 * 19 + 1 = 10.5, so 10 million. The lowest setting still costs a
    // million when the ease yields 0.
    return std::floor(costSliderEase(budget, 0, 1, 1) * (MAX_QA_BUDGET / step - 1) + 1) * step;
}

double getConsolePartCost(const ResearchItem& part) { return part.getEngineCost() * 100; }

double getConsoleCosts(double budget, const std::vector<std::shared_ptr<ResearchItem>>& features) {
    const double parts =
        KVTExtensions::sum(features, [](const auto& part) { return getConsolePartCost(*part); });
    // The 10 million are a fixed price, due even without parts.
    return 10000000 + parts + getConsoleBudgetCost(budget);
}

ResearchItem planConsole(const Company& company, std::string_view name, const ConsoleType& body,
                         double budget, const std::vector<std::shared_ptr<ResearchItem>>& features) {
    // Parts without a tech level are left out, so that they do not pull the average down.
    const auto modern =
        KVTExtensions::filter(features, [](const auto& part) { return part->techLevel.has_value(); });
    const double techLevel =
        KVTExtensions::average(modern, [](const auto& part) { return *part->techLevel; });
    ResearchItem project;
    project.id = ResearchItem::customConsoleId;
    project.name = name;
    // The points use the exact average but the tech level drops the fraction. Parts of level 4 and
    // 5 average 4.5, which gives 2250 points and tech level 4.
    project.pointsCost = std::floor(techLevel * 500);
    project.techLevel = int(techLevel);
    project.iconUri = body.GetSpriteName();
    // Counts the company's own consoles among its licensed platforms, so with two of them the next
    // is version 3.
    project.version =
        int(std::ranges::count_if(company.licencedPlatforms, [](const auto& p) { return p->isCustom; })) + 1;
    project.variation = body.variation;
    project.consoleId = body.id;
    // The budget from 0 to 1 is stored as it is, and make hands it to successOf as the quality.
    project.qF = budget;
    project.features = KVTExtensions::map(features, [](const auto& part) { return part->id; });
    return project;
}

// --- the finished console

bool ConsoleMaker::hasTechLevel(const std::vector<std::shared_ptr<ResearchItem>>& parts) {
    // A level of 0 counts like a missing one, and an empty list gives false.
    return std::ranges::any_of(parts, [](const auto& part) { return part->techLevel.value_or(0) > 0; });
}

bool ConsoleMaker::canMake(const ResearchItem& project) const {
    const auto parts = findParts(project);
    const auto isReference = [&](const auto& platform) { return platform->techLevel <= *project.techLevel; };
    // findParts drops unknown ids, so a shorter list means that a part is unknown. The tech level
    // is tested before any_of because isReference dereferences it.
    return parts.size() == project.features.size() && hasTechLevel(parts) && project.techLevel &&
           std::ranges::any_of(platforms_->allPlatforms(), isReference);
}

std::vector<std::shared_ptr<ResearchItem>> ConsoleMaker::findParts(const ResearchItem& project) const {
    auto parts = KVTExtensions::map(project.features, [&](const std::string& id) {
        return KVTExtensions::findById(research_->getAllItems(), id);
    });
    // An id without a matching research item leaves a null entry. Removing it lets the callers
    // dereference the parts freely.
    std::erase(parts, nullptr);
    return parts;
}

double ConsoleMaker::getFeatureFactor(const ResearchItem& project) const {
    double sum = 0;
    // Graphics parts are left out here, as their tech level already enters successOf. Parts
    // without a value add nothing.
    for (const auto& part : findParts(project))
        if (part->category != "Graphic") sum += part->v.value_or(0);
    return sum / 22;
}

std::shared_ptr<PlatformType> ConsoleMaker::make(const Company& company, const ResearchItem& project,
                                                 float gameLengthModifier) const {
    auto console = std::make_shared<PlatformType>();
    // value() throws if the project has no tech level. The market level is that of the platforms
    // open to this company, not of the whole market.
    const int techLevel = project.techLevel.value(), marketLevel = highestTechLevel(company);
    console->id = GameManager::getGUID();
    console->isCustom = true;
    console->iconUri = project.iconUri;
    console->name = project.name;
    console->company = company.name;
    console->published = Company::getDate(company.currentWeek / gameLengthModifier);
    console->genreWeightings = getCalculatedPlatformGenreWeightings(company);
    console->audienceWeightings = getCalculatedPlatformAudienceWeightings(company);
    console->techLevel = techLevel;
    console->isGoodTech = techLevel >= marketLevel;
    console->qF = project.qF;
    console->version = project.version;
    console->featureFactor = getFeatureFactor(project);
    console->successFactor = successOf(techLevel, marketLevel, project.qF, console->featureFactor);
    // Has to come after the tech level and success factor are set, since both are read there.
    setMarket(*console, company);
    return console;
}

// Scaled from the largest platforms whose tech level is not higher.
void ConsoleMaker::setMarket(PlatformType& console, const Company& company) const {
    // The two maxima are taken separately and may come from different platforms. If no platform
    // qualifies both stay 0, and so do the console's figures, which is why canMake asks for a
    // reference.
    double startAmount = 0, marketSize = 0;
    for (const auto& platform : platforms_->allPlatforms()) {
        if (platform->techLevel > console.techLevel) continue;
        startAmount = std::max(startAmount, platform->startAmount);
        marketSize = std::max(marketSize, platforms_->getMarketSizeForWeek(
                                              *platform, company.currentWeek + bestWeeks, company));
    }
    console.startAmount = startAmount * console.successFactor;
    // The size is counted in units of 5 million: a market of 10 million and a success factor of
    // 1.5 give 3.
    console.unitsSold = marketSize / 5000000 * console.successFactor;
}

void ConsoleMaker::addCounters(std::vector<double>& counters, const GameGenreType* genre,
                               double value) const {
    // A missing or unknown genre is skipped. The counters need an entry for each index that
    // getIndexOf can return.
    if (const int index = genre ? gameGenre_->getIndexOf(*genre) : -1; index >= 0)
        counters[std::size_t(index)] += value;
}

GenreWeightings ConsoleMaker::getCalculatedPlatformGenreWeightings(const Company& company) const {
    static constexpr std::array valuesByRank{1.0, 1.0, 0.9, 0.8, 0.8, 0.7};
    std::vector<double> counts(valuesByRank.size());
    for (const auto& game : company.gameLog) {
        addCounters(counts, game->genre.get(), 1);
        // A second genre counts half as much as a main one.
        addCounters(counts, game->secondGenre.get(), 0.5);
    }
    std::vector<double> sorted = counts;
    std::ranges::sort(sorted);
    return KVTExtensions::map(counts, [&](double value) {
        // The rank is the first position of the count in ascending order, so equal counts share
        // the better weighting. Counts 3, 0, 0, 1, 0.5, 0 give 0.7, 1.0, 1.0, 0.8, 0.8, 1.0.
        // Without games each genre gets 1.0.
        return valuesByRank.at(std::size_t(std::ranges::find(sorted, value) - sorted.begin()));
    });
}

AudienceWeightings ConsoleMaker::getCalculatedPlatformAudienceWeightings(const Company& company) {
    std::vector<double> counts(3);
    for (const auto& game : company.gameLog)
        ++counts[game->targetAudience == Audience::young    ? 0
                 : game->targetAudience == Audience::mature ? 2
                                                            : 1];
    const auto [least, most] = std::ranges::minmax(counts);
    return KVTExtensions::map(counts, [least = least, most = most](double value) {
        // The highest count is tested first, so three equal counts give 1.0 throughout. Counts of
        // 4, 1 and 2 give 1.0, 0.8 and 0.9.
        return value == most ? 1.0 : value == least ? 0.8 : 0.9;
    });
}

}  // namespace Quorvane::KVT
