#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/IProgressItem.h"
#include "model/ProjectContract.h"
#include "model/games/EngineType.h"
#include "model/staff/CharacterFlagsType.h"
#include "model/staff/CharacterOverlaySaveState.h"
#include "model/staff/SpawnedPoint.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameManager;
class General;
class ICharacterView;
class ICharacterWidget;
class IOffice;
class LevelCalculator;
class Training;
class Tutorial;
struct MissionSettings;
struct SaveDataCharacter;

enum class CharacterState {
    Idle,
    Working,
    Researching,  // and training
    CreateEngine,
    WorkOnContract,
    Training,  // never entered
    Vacation
};
ENUM_NAMES(CharacterState, Idle, Working, Researching, CreateEngine, WorkOnContract, Training, Vacation);

enum class CharacterOrientation { NW, SE };

enum class Sex { male, female };
ENUM_NAMES(Sex, male, female);

// A member of the staff; the player is one too, always the first, with the id "0".
//
// Each simulation tick turns the game time since the last one into points, and each point into a bubble that
// counts once it lands. People only work while their office animation says so. All random numbers come
// from the company's generator, which a load replays: the order and number of draws are behaviour.
class Character : public IProgressItem, public std::enable_shared_from_this<Character> {
public:
    static constexpr double BASE_SALARY_PER_LEVEL = 10000;
    static constexpr double SPAWN_POINTS_DURATION = 1200;  // game milliseconds, as all durations here
    static constexpr double ON_FIRE_DURATION = 5000;       // of one boost level
    static constexpr double BOOST_RECHARGE_DURATION = 45000;
    static constexpr double EFFICIENCY_RECHARGE_DURATION = 90000;
    // Types of points and skills: technology, design, speed, research, engine, bug, bug removal.
    static constexpr const char *trainingT = "t", *trainingD = "d", *trainingS = "s", *trainingR = "r",
                                *trainingE = "e", *trainingB = "b";
    static constexpr std::string_view pointTypeBR = "br";
    static constexpr std::string_view animationNameSitBack = "sitBack", animationNameThinking = "thinking",
                                      animationNameDrawNotepad = "drawNotepad",
                                      animationNameTyping = "typing";
    static constexpr std::string_view animationNameNotepad = "notepad",
                                      animationNameScreen = "screen";  // props
    static inline const std::vector<std::string_view> workAnimations{
        animationNameTyping, animationNameThinking, animationNameDrawNotepad};
    static inline const std::vector<std::string_view> idleAnimations{animationNameSitBack};

    CharacterState state = CharacterState::Idle;
    std::string id;
    int slot = 0;  // desk
    std::string name;
    double designFactor = 0, technologyFactor = 0;
    bool working = false;
    double speedFactor = 0, qualityFactor = 0, researchFactor = 0;
    double salary = 0;  // a month
    EngineProgressType engineProgress;
    ContractProgressType contractProgress;
    double bugFixingDelta = 0, relaxDelta = 0;
    std::shared_ptr<ResearchItem> currentResearch;
    std::shared_ptr<ResearchItem> currentFeature;  // this member's share of the work item
    std::optional<double> experience;
    bool onFire = false;
    int maxBoostLevel = 0;
    double boostRechargeProgress = 0;  // while on fire: what is left of the burning level
    std::optional<int> boostLevel;
    double efficiency = 1;
    CharacterFlagsType flags;
    std::string currentAnimation, nextAnimation;
    std::vector<SpawnedPoint> spawnedPoints;
    CharacterOverlaySaveState visualData;
    Sex sex = Sex::male;
    double dLeft = 0, tLeft = 0, rLeft = 0;  // points still owed, with the fraction left from the last item
    int loopCount = 0;
    std::optional<double> lastUpdate;
    bool isFamous = false;

    void Initialize();  // derives missing experience from the quality factor

    SaveDataCharacter save();
    static std::shared_ptr<Character> load(const SaveDataCharacter& data);

    bool isIdle() const { return state == CharacterState::Idle; }
    bool canStartResearch() const { return isIdle(); }
    void startWorking() { working = true; }
    void endWorking() { working = false; }
    void tick();
    void goOnVacation();
    void activateBoost();
    void adjustBoostRechargeProgress(double value);
    void adjustEfficiency(double value);
    double getMaxEfficiency() const { return 1; }
    void finishTraining(const ResearchItem* training, double gameTime);
    void resetLeftOverPoints() { dLeft = tLeft = rLeft = 0; }
    void fire();  // leaves the company

    const std::string& Name() const { return name; }
    double Experience() const override { return experience.value_or(0); }
    void setExperience(double value) override { experience = value; }
    double getLevel() const;
    double getLevelF() const;
    int getResearchSkillPoints() const;
    int getDesignSkillPoints() const;
    int getTechnologySkillPoints() const;
    int getSpeedSkillPoints() const;
    double getCurrentQualityFactor() const;
    double getBoostFactor() const;
    bool IsBoss() const;
    CharacterOrientation getOrientation() const;
    std::string GetShortenedName() const { return GetShortenedName(name); }
    static std::string GetShortenedName(std::string_view name);
    ICharacterWidget* GetWidgetCharacterOverlay() const;

    // Called by the member's animation in the office.
    void loopEnded();
    void animationEnded(std::string_view name);
    bool isWorking();
    void startAnimations();

    void spawnPoints(double points, std::string_view type, double delay = 0);
    void removeSpawnedPoint(int id);
    void refreshPoints();  // shows the bubbles again after the office was rebuilt
    void applyTrainingUpdate(const UpdateFactorType& update);

private:
    struct FeaturePoint;

    Company& company() const;
    ICharacterView* overlay() const;      // none while the office shows no such member
    ICharacterView& madeOverlay() const;  // made when missing
    bool isPlayer() const { return id == "0"; }
    bool isThinking() const { return currentAnimation == animationNameThinking; }

    void tickEfficiency(double delta);
    void tickState(double delta);
    void startWorkWhenIdle(double delta);
    void _resetBugFixingWork() { bugFixingDelta = 0; }
    void _resetEngineWork() { engineProgress = {}; }
    void _resetContractWork() { contractProgress = {}; }
    void burn(double delta);
    void rechargeBoost(double delta);
    void fadeSitBackIn(double delta);
    void fadeSitBackOut(double delta);
    void updateStateIcon();

    void playNextAnimation();
    void playRandomIdleAnimation();
    void typingEnded(ICharacterView& overlay);
    bool acceptsAnimation(std::string_view name);

    void _calcFeature();
    void _doWork(double delta);
    bool isHeldUp(const ResearchItem& feature) const;
    void spawnFeaturePoints(ResearchItem& feature, const FeaturePoint& kind);
    void spawnResearchPoints(ResearchItem& feature);
    double getTeamFactor(const ResearchItem& feature) const;
    double bonusChance() const;
    void _chanceToSpawnRandombug(double delay);
    void _doFinishingWork(double delta);
    void fixBugs(Game& game);
    void polish(Game& game);
    double chanceToPolish(const Game& game, double quality) const;
    void spawnDesignOrTechnology();
    void _doRelax(double delta);
    void _doResearch(double delta);
    void _doTraining(double delta);
    const ResearchItem* trainingItem();
    void rollTraining(const ResearchItem& training);
    double trainingFactor(const ResearchItem& training);
    void _doEngineWork(double delta);
    void _doContractWork(double delta);
    void showPoint(const SpawnedPoint& point) const;

    bool initAlphaSet_ = false;
    std::shared_ptr<ResearchItem> trainingItem_;  // of the catalogue, for the current research
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<LevelCalculator> levelCalculator_;
    engine::Inject<MissionSettings> missionSettings_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<IOffice> office_;
    static inline const Common::Logger log_{"Quorvane.KVT.Character"};
};

}  // namespace Quorvane::KVT
