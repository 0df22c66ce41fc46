#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <random>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class DevelopmentStage;
class Game;
class GameConcept;
class GameGenre;
class GameManager;
class General;
class Missions;
class Platforms;
class ProjectContracts;
class Research;
class Training;
struct Notification;
struct PlatformType;
struct ResearchItem;
struct StageMission;

// How somebody plays. Nearly all decisions follow one pattern: compare some of what there is and take the
// best of it. Who looks at one thing takes anything, who looks at everything never errs.
struct Style {
    std::string_view name;
    int insight;       // how many choices are compared
    double care;       // 0 to 1: how well the time is shared out, and how many bugs are fixed
    double reserve;    // cash that is not spent on licences, learning and features
    double idleWeeks;  // lost between two games
    bool isPlanning;   // researches, learns and takes paid work
};
inline constexpr Style careless{"careless", 1, 0.2, 0, 5, false},
    sensible{"sensible", 3, 0.7, 25000, 1, true}, expert{"expert", 1000, 1, 25000, 0, true};

// The decisions of a player.
class Strategy {
public:
    using Features = std::vector<std::shared_ptr<ResearchItem>>;
    using MissionList = std::vector<std::shared_ptr<StageMission>>;

    Strategy(const Style& style, std::uint32_t seed) : style(style), random_(seed) {}

    const Style style;

    void defineGame(Game& game);
    Features pickGraphics(const Game& game);
    std::vector<float> shareOutTime(const Game& game, const MissionList& missions);
    Features pickFeatures(const Game& game, const MissionList& missions);
    bool isReadyForRelease(const Game& game) const;
    int decide(const Notification& question);  // the position of the chosen option
    void useFreeTime();                        // the company has nothing to do

private:
    Company& company() const;
    double draw() { return std::uniform_real_distribution<>()(random_); }
    template <class T, class Value>
    T choose(const std::vector<T>& options, Value valueOf);
    void choosePlatform(Game& game);
    bool canSpend(double amount) const;

    bool research();
    bool train();
    bool takeJob();

    std::mt19937 random_;
    std::optional<double> busyAgain_;  // when the next game starts
    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Missions> missions_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<ProjectContracts> projectContracts_;
    engine::Inject<Research> research_;
    engine::Inject<Training> training_;
};

}  // namespace Quorvane::KVT
