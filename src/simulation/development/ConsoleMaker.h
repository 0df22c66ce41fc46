#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {

class Company;
class GameGenre;
class Platforms;
class Research;
struct GameGenreType;
struct PlatformType;
struct ResearchItem;

// A case design for a console.
struct ConsoleType {
    int id = 1, variation = 1;  // 1 to 4, 1 to 3
    int displayCount = 0;       // its number in the list of the console screen, from 1

    std::string GetSpriteName() const;
    std::string ToString() const { return GetSpriteName(); }
    bool operator==(const ConsoleType&) const = default;
};

// The variations of the next two unused designs. When all have been used, all are offered again.
std::vector<ConsoleType> getUnusedCustomConsoles(Company& company);

// The budget for its quality runs from 0 to 1.
inline constexpr double MAX_QA_BUDGET = 20000000;
double getConsoleBudgetCost(double budget);
double getConsolePartCost(const ResearchItem& part);
double getConsoleCosts(double budget, const std::vector<std::shared_ptr<ResearchItem>>& features);
ResearchItem planConsole(const Company& company, std::string_view name, const ConsoleType& body,
                         double budget, const std::vector<std::shared_ptr<ResearchItem>>& features);

// Turns a finished project of the hardware laboratory into a platform of the market. How it does there
// follows from its parts, its quality, and how modern it is beside the others.
class ConsoleMaker {
public:
    // A console needs a graphics generation: its tech level sets the size of the project and the market.
    static bool hasTechLevel(const std::vector<std::shared_ptr<ResearchItem>>& parts);
    // Whether the project has known parts, a tech level, and a platform of the market to be measured against.
    bool canMake(const ResearchItem& project) const;
    // The project must pass canMake.
    std::shared_ptr<PlatformType> make(const Company& company, const ResearchItem& project,
                                       float gameLengthModifier) const;

    // The genres that the company has made least suit its consoles best.
    GenreWeightings getCalculatedPlatformGenreWeightings(const Company& company) const;
    static AudienceWeightings getCalculatedPlatformAudienceWeightings(const Company& company);

private:
    std::vector<std::shared_ptr<ResearchItem>> findParts(const ResearchItem& project) const;
    void addCounters(std::vector<double>& counters, const GameGenreType* genre, double value) const;
    double getFeatureFactor(const ResearchItem& project) const;
    void setMarket(PlatformType& console, const Company& company) const;

    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
