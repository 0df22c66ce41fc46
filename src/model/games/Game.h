/*
 * Declares the record of one game: its definition, the points and costs of its development, its
 * reviews and its sales. The figures are open fields, and the methods derive answers from them.
 * Genres, topic, platforms, engine and features are shared pointers, so several games can refer to
 * one object, and a change to it shows in all of them. Progress that later steps depend on, such
 * as events already used up, is kept in flags.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/games/Audience.h"
#include "model/games/GameFlagsType.h"
#include "model/games/GameSize.h"

namespace Quorvane::KVT {

// Names are enough for types that appear here only behind pointers, references, Inject or in
// signatures. GameFlagsType is held by value and so needs its full header.
class Character;
class Company;
class GameGenre;
class GameManager;
class Media;
class Missions;
class Platforms;
class Sales;
class SalesEvents;
struct BaseMission;
struct EngineType;
struct GameGenreType;
struct PlatformType;
struct ResearchItem;
struct SaveDataGame;
struct TopicType;
class Topics;

// The underscore in concept_ is needed because concept is a keyword since C++20.
enum class GameState { notStarted, concept_, development, publishing, released };
ENUM_NAMES(GameState, notStarted, concept_, development, publishing, released);

struct ReviewType {
    std::string reviewerName;
    int score = 0;
    std::string message;
    REFLECT(ReviewType, reviewerName, score, message);
};

// One game of the company, from its concept to the end of its sales.
class Game {
public:
    // Not free of side effects: it draws on the company's conference hype, so building a spare
    // Game would use up hype meant for a real one.
    explicit Game(Company& company);

    std::string id, title;
    // secondGenre is null for a game of a single genre.
    std::shared_ptr<GameGenreType> genre, secondGenre;
    std::shared_ptr<TopicType> topic;
    std::vector<std::shared_ptr<PlatformType>> platforms;  // one that no longer exists leaves an empty entry
    std::shared_ptr<EngineType> engine;
    GameState state = GameState::notStarted;
    // Size and audience are kept as the text ids that saves use, not as enums.
    std::string gameSize{GameSize::small};
    std::string targetAudience{Audience::everyone};
    std::vector<std::shared_ptr<BaseMission>> missionLog;
    // Its length serves as the number of weeks on sale when getSalesAnomaly checks its thresholds
    // of 2, 3, 4 and 8 weeks.
    std::vector<double> salesCashLog;  // by week
    std::vector<std::shared_ptr<ResearchItem>> featureLog;
    double score = 0;
    std::vector<ReviewType> reviews;
    // Already includes the graphics style, which getFullCosts therefore counts as 0.
    double costs = 0;
    double hypePoints = 0;
    int technologyPoints = 0, bugs = 0, freeBugCount = 0, designPoints = 0;
    double currentSalesCash = 0, totalSalesCash = 0;
    std::int64_t amountSold = 0;
    // Counted on the same scale as the company's currentWeek, with which canDoPostMortem compares
    // it.
    int releaseWeek = 0;
    double fansChangeTarget = 0, fansChanged = 0;
    double initialSalesRank = 0, currentSalesRank = 0, topSalesRank = 0;
    std::optional<double> packReleaseWeek;
    double nextSalesRank = 0;
    std::optional<double> nextfansChange;
    double researchFactor = 1;
    double revenue = 0;
    GameFlagsType flags;
    bool soldOut = false;
    std::string sequelTo;
    double unitsSold = 0;
    std::optional<double> nextSalesCash;
    std::optional<double> confAmount;
    bool firstSales = false;
    int rank = 0;
    // getFullCosts follows each pointer without a test, so no entry may be null.
    std::vector<std::shared_ptr<ResearchItem>> features;
    std::vector<double> maintenanceLog;
    std::optional<double> nextMaintenance;
    bool reviewMessageDisplayed = false;
    double unitPrice = 0;

    SaveDataGame save() const;
    static std::shared_ptr<Game> load(const SaveDataGame& data, Company& company);

    // Refers to an entry of a static table, so the result stays valid for the whole run.
    const GameSize& size() const { return GameSize::of(gameSize); }
    // An amount that is empty, zero or negative means that the game is not on sale.
    bool isOnSale() const { return nextSalesCash.value_or(0) > 0; }
    std::string getGenreDisplayName() const;
    double getRatioWorked(const Character& staff) const;
    double getFullCosts() const;  // `costs`, from which other prices follow, lacks the stages
    bool isStaffResponsibilityEnabled() const { return gameSize != GameSize::small; }
    bool canDoPostMortem() const;
    // Not const, because it marks events as used in flags.
    std::optional<double> getSalesAnomaly();  // a factor for the next week's sales

private:
    void loadReferences(const SaveDataGame& data, const Company& company);
    void loadFigures(const SaveDataGame& data);
    // The last step of getSalesAnomaly, reached from the fourth logged week.
    std::optional<double> topScoreAnomaly(Company& company);

    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Media> media_;
    engine::Inject<Missions> missions_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Sales> sales_;
    engine::Inject<SalesEvents> salesEvents_;
    engine::Inject<Topics> topics_;
};

}  // namespace Quorvane::KVT
