#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <random>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class Company;
class DevelopmentStage;
class Game;
class GameConcept;
class GameGenre;
class GameManager;
class General;
class Media;
class Missions;
class Platforms;
class ProjectContracts;
class Research;
class Sales;
class Training;
class UI;
struct ApplicantData;
struct Booth;
struct Notification;
struct PlatformType;
struct ProjectContract;
struct ResearchItem;
struct StageMission;

// How somebody plays. Nearly all decisions follow one pattern: compare a random sample of the options and
// take the best. A sample of one is a random choice; a sample of everything never errs.
struct Style {
    std::string_view name;
    int insight;       // how many options are compared
    double care;       // 0 to 1: how often the player plans beyond the next game, and how well a game is made
    double reserve;    // months of running costs that are not spent on growth
    double idleWeeks;  // lost between two games
    bool opensLaboratories = true;
};
inline constexpr Style careless{"careless", 1, 0.2, -2, 6}, sensible{"sensible", 3, 0.7, 3, 1},
    expert{"expert", 1000, 1, 3, 0}, expertWithoutLaboratories{"expert-without-labs", 1000, 1, 3, 0, false};

// The decisions of a player. The rules behind the screens carry them out.
class Strategy {
public:
    using Features = std::vector<std::shared_ptr<ResearchItem>>;
    using MissionList = std::vector<std::shared_ptr<StageMission>>;

    Strategy(const Style& style, std::uint32_t seed) : style(style), random_(seed) {}

    const Style style;

    // --- a game
    void defineGame(Game& game);
    Features pickGraphics(const Game& game);
    std::vector<float> shareOutTime(const Game& game, const MissionList& missions);
    void shareOutWork(Game& game, const MissionList& missions, const std::vector<float>& sliders);
    Features pickFeatures(const Game& game, const MissionList& missions, const std::vector<float>& sliders);
    bool isReadyForRelease(const Game& game) const;

    // --- questions
    int decide(const Notification& question);  // the position of the chosen option
    const Booth* chooseBooth();                // null: stay away from the convention
    std::optional<ApplicantData> chooseApplicant(const std::vector<ApplicantData>& applicants);

    // --- the company
    void lookAfterCompany();  // every few frames, also during a development
    void useFreeTime();       // nobody is working on anything

private:
    using Platform = std::shared_ptr<PlatformType>;
    using Member = std::shared_ptr<Character>;
    using Release = std::shared_ptr<Game>;
    struct Lesson;

    static constexpr int expertsForAAA = 3;     // each one fewer lowers the best possible score
    static constexpr int plentyOfPoints = 400;  // research points

    Company& company() const;
    bool knows(const std::shared_ptr<ResearchItem>& item) const;
    double draw() { return std::uniform_real_distribution<>()(random_); }
    template <class T, class Value>
    T choose(const std::vector<T>& options, Value valueOf);
    bool canSpend(double amount) const;
    bool canInvest(double amount) const;  // in what pays off slowly

    // --- the concept (StrategyConcept.cpp)
    Release findGameToExpand() const;
    void definePack(Game& game, const Game& base) const;
    void chooseSize(Game& game);
    bool hasReleasedWithin(double years, bool (*test)(const Game&)) const;
    bool isReadyForAAA(const Game& game) const;
    void chooseIdea(Game& game);
    double rateIdea(const Game& game) const;
    int countExperts(const Game& game) const;
    Release findPredecessor(const Game& game) const;
    bool shouldGoOnline(const Game& game) const;
    void chooseAudience(Game& game);
    void choosePlatforms(Game& game);
    double expectSales(Game& game, const std::vector<Platform>& platforms) const;
    std::vector<Platform> listPlatforms(const Game& game) const;

    // --- everyday business (StrategyCompany.cpp)
    void sendTiredHome();
    void boost();
    void patch();
    void hire();
    bool canFeedAnother() const;
    void advertise();
    void closeServers();
    bool takeJob();
    bool signDeal();
    bool isSoundDeal(const ProjectContract& deal) const;
    bool buildEngine();
    static int rankGraphics(const ResearchItem& item);  // -1: not a graphics style
    static Features pickParts(const Features& available,
                              const std::function<double(const ResearchItem&)>& costOf, double budget);

    // --- research and training (StrategyLearning.cpp)
    bool writeReport();
    bool learn();
    bool learn(const Member& member);
    std::vector<Lesson> listLessons(const Character& member) const;
    Lesson findSavingsGoal() const;
    double rateResearch(const std::shared_ptr<ResearchItem>& item) const;
    double rateNewTopic() const;
    double rateGraphics(const ResearchItem& graphics) const;
    double rateTraining(const std::shared_ptr<ResearchItem>& training, const Character& member) const;
    std::vector<Member> listExperts() const;
    double rateExpertise(const ResearchItem& training) const;
    bool leadsToLaboratory(const ResearchItem& training, const Character& member) const;

    // --- laboratories (StrategyLaboratories.cpp)
    void runResearchLab();
    void runHardwareLab();
    double budgetFor(int workers, double highestBudget) const;
    bool startProject(int zone);
    bool isTimeForConsole() const;
    void startConsole();

    // The time between two games.
    struct Break {
        double end;      // in weeks
        bool isPlanned;  // more than idling
        bool hasReported = false, hasLearned = false;
    };

    std::mt19937 random_;
    std::optional<Break> break_;
    std::size_t gamesAtLastSearch_ = 0;  // for staff
    bool hasPlannedConvention_ = false;
    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Media> media_;
    engine::Inject<Missions> missions_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<ProjectContracts> projectContracts_;
    engine::Inject<Research> research_;
    engine::Inject<Sales> sales_;
    engine::Inject<Training> training_;
    engine::Inject<UI> ui_;
};

template <class T, class Value>
T Strategy::choose(const std::vector<T>& options, Value valueOf) {
    std::vector<T> seen = options;
    std::ranges::shuffle(seen, random_);
    if (seen.size() > std::size_t(style.insight)) seen.resize(std::size_t(style.insight));
    const auto best = std::ranges::max_element(seen, {}, valueOf);
    return best == seen.end() ? T{} : *best;
}

}  // namespace Quorvane::KVT
