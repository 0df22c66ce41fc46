#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameManager;
class General;
class IScreens;
class KVT;
class Platforms;
class Research;
class Tutorial;
struct Notification;
struct PlatformType;

struct PiracyPenalty {
    bool hasDrm = false;
    double piracyFactor = 0;  // share of the copies
};

// What the company gains from its visitors at a convention.
struct ConventionBonus {
    double hype = 0, fans = 0, salesPercent = 0;
    double visitors = 0;
};

// What games and consoles sell. A release decides what a game sells over its whole life; then each week pays
// out a share of what is left. A week's sales are prepared one week ahead, so that the player sees them
// coming.
class Sales {
public:
    using GameList = std::vector<std::shared_ptr<Game>>;
    using ConsoleList = std::vector<std::shared_ptr<PlatformType>>;
    using Reach = std::array<double, 3>;  // by platform

    // --- the release
    void calculateSales(Company& company, Game& game);
    Reach CalculateReach(const Company& company, const Game& game, int year, double fans, double score) const;
    PiracyPenalty calculatePiracyPenalty(Company& company, Game& game, double score);
    double getInitialSalesRank(Company& company, const Game& game);
    double getMarketSizeFactor(const Company& company, const Game& game) const;
    int getTargetFans(const Company& company, const Game& game) const;
    double getUnitPrice(const Game& game) const;

    // --- letters from players
    void spawnDrmStory(Company& company, const Game& game);
    void spawnPirateStory(Company& company, const Game& game);
    std::string getMailIntroPart(const Company& company, const Game& game);
    std::string getMailLikeGamePart(const Company& company, const Game& game);

    // --- games, week by week
    void processSales(Company& company);
    GameList getGamesToSell(const Company& company) const;
    void sellGame(Company& company, Game& game, double currentWeek);
    double getSalesLengthInWeek(const Game& game) const;
    double getIncome(Company& company, const Game& game);
    double getMMOIncome(Company& company, Game& game);

    // --- the company's own consoles
    ConsoleList getConsolesToSell(const Company& company) const;
    void sellConsole(Company& company, PlatformType& console, double currentWeek);
    double getConsoleIncome(Company& company, PlatformType& console);
    double getSalesAnomalyForConsole(const Company& company, const PlatformType& console) const;
    void generateMaintenancePoints(Company& company, PlatformType& console, double currentWeek);
    double getUnitsSoldLastMonth(const PlatformType& console) const;
    void updateSatisfaction(const Company& company, double delta) const;  // game milliseconds

    ConventionBonus visitConvention(Company& company, const Notification& news);  // which counts the visitors
    ConventionBonus processConferenceEffect(Company& company, double visitors);

    // --- once a month
    void sellSDKs(Company& company);
    void applyGridSales(Company& company);

private:
    static void remember(std::vector<double>& log, double week);  // as many as a sales card shows
    double pirate(Company& company, Game& game, double score, double units, double& quality);
    void tellOfPiracy(Company& company, const Game& game, const PiracyPenalty& penalty);
    double calculateFansChange(Company& company, const Game& game, double fans, double units, double score,
                               double quality);
    int expectedDrmLevel(int year) const;

    void mergeExpansionPack(Company& company, Game& pack);
    void bookWeek(Company& company, Game& game);
    void bookFans(Company& company, const Game& game);
    void reportFirstWeek(Company& company, const Game& game);
    void prepareWeek(Company& company, Game& game, double currentWeek);
    void prepareMaintenance(Game& game);
    void prepareRank(Game& game, double currentWeek);
    void takeOffMarket(Company& company, Game& game);

    bool bookConsoleWeek(Company& company, PlatformType& console);
    void prepareConsoleWeek(Company& company, PlatformType& console);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<KVT> kvt_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Research> research_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<IScreens> screens_;
};

}  // namespace Quorvane::KVT
