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
class Missions;
class Platforms;
class ProjectContracts;
class Research;
class Sales;
class Training;
class UI;
struct ApplicantData;
struct Booth;
struct LockedSettingsType;
struct Notification;
struct PlatformType;
struct ResearchItem;
struct StageMission;

// How somebody plays. Nearly all decisions follow one pattern: compare some of what there is and take the
// best of it. Who looks at one thing takes anything, who looks at everything never errs.
struct Style {
    std::string_view name;
    int insight;       // how many choices are compared
    double care;       // 0 to 1: how often anything but the next game is thought of, and how well it is made
    double reserve;    // months of running costs that are not spent on growth
    double idleWeeks;  // lost between two games
};
inline constexpr Style careless{"careless", 1, 0.2, -2, 6}, sensible{"sensible", 3, 0.7, 3, 1},
    expert{"expert", 1000, 1, 3, 0};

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
    const Booth* chooseBooth();                // none: the convention has to do without us
    std::optional<ApplicantData> chooseApplicant(const std::vector<ApplicantData>& applicants);

    // --- the company
    void lookAfterCompany();  // now and then, whatever goes on
    void useFreeTime();       // there is nothing to do

private:
    using Platform = std::shared_ptr<PlatformType>;
    struct Lesson;

    Company& company() const;
    double draw() { return std::uniform_real_distribution<>()(random_); }
    template <class T, class Value>
    T choose(const std::vector<T>& options, Value valueOf);
    bool canSpend(double amount) const;
    bool canInvest(double amount) const;  // in what pays off slowly

    void chooseSize(Game& game);
    void chooseIdea(Game& game);
    void choosePlatforms(Game& game);
    double expectSales(Game& game, const std::vector<Platform>& platforms) const;
    std::vector<Platform> listPlatforms(const Game& game) const;

    void sendTiredHome();
    void hire();
    void advertise();
    void runLaboratory(int zone);
    void startProject(int zone);
    bool startConsole();

    bool takeJob();
    bool signDeal();
    bool learn();
    bool learn(const std::shared_ptr<Character>& member);
    std::vector<Lesson> listLessons(const std::shared_ptr<Character>& member) const;
    bool buildEngine();
    Features pickParts(const Features& available, const std::function<double(const ResearchItem&)>& costOf,
                       double budget) const;

    // The time between two games.
    struct Break {
        double end;      // in weeks
        bool isPlanned;  // more than idling
        bool hasLearned = false;
    };

    std::mt19937 random_;
    std::optional<Break> break_;
    std::size_t gamesAtLastSearch_ = 0;  // for staff
    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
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
