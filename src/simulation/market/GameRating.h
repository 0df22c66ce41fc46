#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Services.h"
#include "simulation/market/MissionFocus.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameGenre;
class GameTrends;
class General;
class Media;
class Missions;
class Platforms;
class Reviews;
struct PlatformType;
struct ResearchItem;

// The rating of one released game. It is worked out once, step by step in a fixed order, since the steps draw
// from the company's generator.
class GameRating {
public:
    GameRating(Company& company, Game& game);

    void rate();  // sets the game's score

    std::vector<std::string> positiveMessages, negativeMessages;  // for the reviews to quote

private:
    using Texts = std::vector<std::string>;

    void checkPredecessor();
    void judgeBalance();
    void judgeFocus();
    void judgeWellFocused();
    void judgeOddlyFocused();
    void judgeForgotten();
    void judgeTopic();
    void judgeRepetition();
    void judgePlatforms();
    void judgeAudience();
    void judgeSequel();
    void judgeBugs();
    void measureTechSpread();

    double calculateRawScore();
    double compareWithBarrier(double barrier);
    void countTeamContribution();
    void raiseWeakGame();
    double getWeakGameFloor();
    void lowerTopScore();
    bool hadGoodGameLately() const;
    void capBySize();
    void redrawTopScore();
    void judgeAgainstPredecessor();
    void dampFirstTopScores();
    void settleScore();
    void tellSequelStory();

    void praise(std::string text, int count = 0, double bonus = 0);
    void criticise(std::string text, int count = 0, double penalty = 0);
    const PlatformType& getMostSpecialPlatform(bool worst) const;
    double sizeExpectation(const Game& game) const;
    std::string genreName() const;
    std::string topicName() const;

    Company& company_;
    Game& game_;
    std::shared_ptr<Game> predecessor_;  // the game that this one continues
    int praiseCount_ = 0, criticismCount_ = 0;
    double modifier_ = 0;  // of the quality
    double topicFit_ = 1, platformFit_ = 1, audienceFit_ = 1;
    double bugFactor_ = 1, techSpread_ = 0;
    double rawScore_ = 0;
    double score_ = 0;  // 1 to 10

    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameTrends> gameTrends_;
    engine::Inject<General> general_;
    engine::Inject<Media> media_;
    engine::Inject<Missions> missions_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Reviews> reviews_;
    MissionFocus focus_;
};

}  // namespace Quorvane::KVT
