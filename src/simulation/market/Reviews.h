#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Analytics;
class Character;
class Company;
class Game;
class GameManager;
class General;
class KVT;
class Media;
class Missions;
class Tutorial;
struct ReviewType;

// The press. Games are measured against the best that the company has made so far: the raw score that earns a
// 10 rises after each success, so a studio has to get better to be praised again.
class Reviews {
public:
    using Texts = std::vector<std::string>;
    using ReviewList = std::vector<ReviewType>;

    static constexpr double initialTopScoreBarrier = 20;
    static constexpr double weeksUntilEven = 6;

    void reviewGame(Company& company);      // rates the current game and queues the news about it
    ReviewList rateGame(Company& company);  // sets the current game's score
    ReviewList getReviews(const Game& game, double finalScore, const Texts& positiveMessages,
                          const Texts& negativeMessages);
    std::string getGenericReviewMessage(const Game& game, int score);

    // The highest score that a game of this size and technology can get.
    double getMaxScorePossible(const Company& company, Game& game);
    // Members who worked on the game and have contributed to at most two games.
    std::vector<std::shared_ptr<Character>> getNewStaff(const Game& game) const;

    double getCurrentTopScoreBarrier(const Company& company) const;
    void updateTopScore(Company& company, double score);
    void setTopScoreAchievement(Company& company, double value);

private:
    void queueReviewNews(Company& company, double delay);
    void queueFirstGameStory(Company& company, double delay);
    void queueSameGenreTopicStory(Company& company, double delay);
    int countExpertMissions(const Company& company, const Game& game) const;

    engine::Inject<Analytics> analytics_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<KVT> kvt_;
    engine::Inject<Media> media_;
    engine::Inject<Missions> missions_;
    engine::Inject<Tutorial> tutorial_;
};

}  // namespace Quorvane::KVT
