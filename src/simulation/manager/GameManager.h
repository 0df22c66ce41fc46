#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "model/GameManagerState.h"
#include "model/MersenneTwister.h"
#include "model/UISettings.h"
#include "simulation/ITickListener.h"

namespace Quorvane::KVT {

class Achievements;
class Analytics;
class Character;
class Company;
class ConsoleMaker;
class DataStore;
class DecisionNotifications;
class Game;
class GameConfig;
class GameController;
class General;
class IOffice;
class IPanels;
class ISaveViews;
class IScreens;
class IStatusBar;
class KVT;
class Knowledge;
class Media;
class Missions;
class ProjectContracts;
class Research;
class ResourceKeys;
class ResourceManager;
class Sales;
class SaveSlots;
class SettingsGameplay;
class Sound;
class Training;
class Tutorial;
enum class CharacterOrientation;
enum class SaveGamePlatform;
enum class Sex;
struct BaseMission;
struct CompanyFounding;
struct CharacterFlagsType;
struct CompanyFlagsType;
struct DecisionNotificationType;
struct Draft;
struct EngineDevType;
struct EngineType;
struct GameFlags;
struct MissionSettings;
struct Notification;
struct PlatformType;
struct ProjectContract;
struct ResearchItem;
struct SaveData;
struct SaveGameData;
struct StageMission;
struct TopicType;

// Runs the company: its time, the development of its games, and all other work that its staff can do. The
// staff set the pace, since work only goes on while their office animations say so.
//
// Most operations are re-entrant: a finished work item may start the next one, open a screen or release a
// game before the call returns. Callers hold a shared pointer to what they need afterwards, or read it again.
// Virtual operations are seams for tests.
class GameManager : public engine::Tracked, public ITickListener {
public:
    using Callback = std::function<void()>;
    using ErrorCallback = std::function<void(const std::string&)>;
    using Item = std::shared_ptr<ResearchItem>;
    using Items = std::vector<Item>;

    static constexpr double SECONDS_PER_WEEK = 4, millisecondsPerWeek = SECONDS_PER_WEEK * 1000;
    static constexpr std::int64_t MAX_RND_COST = 3000000, RND_DECREASE_PER_SPECIALIST = 100000;  // a month
    static constexpr std::int64_t MAX_HW_COST = 3000000, HW_DECREASE_PER_SPECIALIST = 100000;

    GameManager();
    ~GameManager() override;

    // --- the running game
    std::shared_ptr<Company> company;  // none before the first game
    double gameTime = 0;               // milliseconds since the company was founded
    double gameId = 0;  // changes with each new game and load, so that stale callbacks can return early
    GameManagerState state = GameManagerState::GameStarting;
    GameManagerFlags flags;
    UISettings uiSettings;
    Item currentFeature;      // the work item that the staff share
    Items plannedFeatures;    // and those that follow it
    Items currentResearches;  // and trainings, one for each researcher
    std::shared_ptr<EngineDevType> currentEngineDev;
    std::shared_ptr<ProjectContract> currentContract;
    Item currentHwProject, currentRnDProject;  // of the laboratories
    int spawnedPoints = 0;                     // bubbles in flight

    // --- the clock
    void Initialize();
    void init() {}
    void startDrawLoop() { isDrawLoopStarted_ = true; }  // drawLoop does nothing before
    void drawLoop();                                     // once a frame
    void update();
    bool isGameTime() const override { return true; }
    void tick(double delta) override;
    template <class Listener>
    void AddTickListener(Listener& listener) {
        addTickListener(&listener, &listener);
    }

    // Time runs while nothing lies over the office and neither of two pauses is on: the game's own, for a
    // recording or while the program ends (`internally`), and the player's, which no screen offers.
    void pause(bool internally);
    void resume(bool internally);
    bool isPaused(bool internally) const { return internally ? systemPause_ : playerPause_; }
    bool isGamePaused() const { return timeFactor() == 0; }  // for whatever reason
    double _timeModifier = 0;  // the speed of game time: 1, or 0 between pause and resume
    engine::Event<> OnResume;  // raised even if the other pause remains

    double getCurrentWeekFractional() const { return gameTime / millisecondsPerWeek; }
    const std::vector<std::shared_ptr<PlatformType>>& ConsolesToMaintain() const {
        return consolesToMaintain_;
    }
    void showPendingNotifications(Callback callback = {});
    void checkAchievements();

    // --- the development of a game
    void transitionToState(GameManagerState next);
    void notifyIdleState();  // the running work is used up
    bool isIdle() const { return state == GameManagerState::Idle; }
    bool canStartWork() const;          // somebody is free to begin a game, an engine or a job
    int getDevFeatureLogCount() const;  // work items done for the current game
    int getCurrentDevStage() const;     // 1 to 3
    // Plans the missions of the stage, with the shares that the player gave them, or a single mission.
    void executeFeatures(const std::vector<std::shared_ptr<StageMission>>& features,
                         const BaseMission* focus = nullptr);
    void showFeatureList();
    void executeWorkItems();
    virtual void finishCurrentMission();
    virtual void workEnded(Character& character);  // called by a member's animation
    void finishDevelopment();                      // the player ends the bug fixing
    void releaseGame();                            // queues the screen on which the player releases the game
    void gameDefinitionCancelled();

    // --- research and training, by the staff member that is selected in the settings
    void doResearch(const ResearchItem& item, std::string_view type);
    void researchTopic(const TopicType& topic);
    void codingContest(const ResearchItem& item, std::string_view type);  // costs nothing
    virtual void increaseResearchProgress(Character& researcher, double progress);
    void finishResearch(Character& researcher);

    // --- engines
    void createEngine(std::string_view name, const Items& parts);
    void increaseEnginePoints();                                               // one point is produced
    void increaseDisplayEnginePoints(const Character* character, int amount);  // some have landed
    void finishEngine();  // does nothing before the last point has landed
    Items getAvailableGameFeatures(const EngineType* engine) const;

    // --- the laboratories
    void startProject(const ResearchItem& project);  // in the zone that the project belongs to
    void cancelProject(const Item& project);
    bool canDevelopConsole() const;

    // --- contracts
    void enableContracts();
    void enableMediumContracts();
    void enableLargeContracts(double delay);  // in weeks
    bool isPublisherDealRunning() const;
    void startContract(const ProjectContract& offer);
    void updateContractProgress();
    void finishContract(bool failed);
    void contractFinished(bool success);
    void contractCancelled();

    // --- bankruptcy
    void checkGameOver();
    void gameOver();

    // --- a new company
    void startNewGame();
    void _startNewGame();
    void _setupNewGame();
    void foundCompany(const CompanyFounding& founding);  // from then on it can develop games
    int getNewBody(Sex sex, CharacterOrientation orientation, MersenneTwister* generator = nullptr);
    int getNewHead(Sex sex, CharacterOrientation orientation, MersenneTwister* generator = nullptr);
    void setBodyAndHead(Character& character);

    // --- saved games: SaveSlots has the names of the slots
    bool IsValidCompany() const;  // it has a slot of its own
    SaveData getCurrentGamePersistableData();
    std::string GetCurrentGamePersistableDataString(const SaveData& data) const;
    // Of the callbacks exactly one is called. A save that only the cloud refused counts as saved.
    // Without an error callback the player is told of a failure and may try again.
    virtual void save(const std::string& slot, Callback callback, ErrorCallback error, bool commit,
                      bool saveKnowledge);
    virtual void autoSave(Callback callback = {});  // after a release and other large steps
    // Stores the company's latest state on this machine, in case that the program ends without a warning. The
    // files need nothing more from the program once this returns.
    void saveHere();
    bool canSaveActualGame() const;  // the company is founded and not bankrupt, and was not deleted
    void saveActualGame(Callback callback = {});  // into its own slot
    // Before another game takes this one's place: stores the company's latest state, then calls back. If it
    // can't be stored, the player may try again or give it up.
    void leaveCompany(Callback callback);
    std::vector<SaveGameData> getSaveGames() const;  // the automatic one first, then the newest
    std::optional<SaveGameData> getGameToContinue() const;
    // Finds a slot for the running company. If all are used and the player gives up none, onDismissed is
    // called.
    void openSaveView(Callback callback, Callback onDismissed);
    void openLoadView();
    // The way that every screen loads. It stores the running company first; if the slot holds what the player
    // saved and a later state, the player chooses. Then the office shows the loaded company. If loading
    // fails, the player stays on the same screen and reads why.
    virtual void leaveAndLoad(const std::string& slot, Callback notLoaded = {}, bool noFadeIn = false);
    void restartLevel();  // from the snapshot of the current office
    // From the menu back to the running company. If another machine has played it on, that state is loaded;
    // if it was deleted, the game that was saved last.
    void continueGame(const Callback& asItStands);
    // Replace the running game without storing it, by the one in a slot or in a text. If that fails, it goes
    // on as it was.
    void reload(const std::string& slot, Callback callback, ErrorCallback error, bool noFadeIn);
    void loadActionData(const std::string& text, Callback callback, ErrorCallback error,
                        SaveGamePlatform saveGamePlatform);
    void testSaveLoad(Callback callback);
    void CopyCurrentGamePersistableDataToClipboard();  // for the support

    // --- settings and questions
    bool GetIsAutoPopup(const Notification& notification);  // it opens by itself
    bool areHintsEnabled();
    void setHintsEnabled(bool enabled);
    bool areRecordingToolsEnabled();
    void setRecordingToolsEnabled(bool enabled);
    std::string getPreferredLanguage();  // a code such as "de"; the machine's until the player chooses
    void setPreferredLanguage(const std::string& isoCode);
    void showBoothList(const std::shared_ptr<Notification>& notification, Callback callback);
    void buyPlatform(const std::shared_ptr<PlatformType>& platform);
    double getUniqueSalesRank(double rank, const Game& game) const;
    std::int64_t getMaxRndBudget() const;  // a month
    std::int64_t getMaxHwBudget() const;
    void SetStaffHighlighting(bool value);
    static bool IsValidStaffForCharacterCommand(const Character* staff);

    // --- the work of each tick
    void updateFeatures();
    std::string getStatusText(const ResearchItem& item) const;  // what is going on, for the project bar
    void updateCharacters();
    void projectTick(double delta);
    void finishProject(const Item& project);
    void calculateFractionalLabCosts(double delta);
    double getLabCostPerMonth(int zone) const;
    virtual double getCurrentGameProgress() const;  // 0 to 1, or beyond when work takes longer
    void updateGameProgress();
    void updateCurrentHypePoints();
    int ConvertHypePointsForDisplay(double points) const;
    void increaseSpawnedPoints() { ++spawnedPoints; }
    void decreaseSpawnedPoints();
    int staffCountWorkingOnFeature(const ResearchItem& feature) const;
    void decreaseBugs(int count);
    // Near the end of a job people keep typing.
    virtual bool isAnimationSwitchAllowed(const Character& character) const;

    static std::string getGUID();

private:
    struct TickListener {
        engine::Ref<engine::Tracked> owner;
        ITickListener* listener;
    };
    // Real milliseconds since the last step. A stall counts as half a second, a clock set back as nothing.
    class StepWatch {
    public:
        double step();

    private:
        std::optional<double> last_;
    };

    void addTickListener(engine::Tracked* owner, ITickListener* listener);
    double timeFactor() const;
    void advanceTime(double delta);
    void findConsolesToMaintain();
    void proceedWeeks(double previousWeek);
    void proceedTenthOfWeek();

    Game* currentGame() const;
    bool isQueued(std::string_view header) const;
    double drawShortDelay();  // in weeks; one draw
    void createGame();
    void openGameDefinition();
    void pickWorkItems();
    void payDevelopment();
    void startPreparation();
    void startBugFixing();
    void endDevelopment();
    void closeWorkItem(const Item& item);
    bool isAnybodyWorkingOnGame() const;
    bool queueAndShowRelease();
    void _setContractRequirements(Game& game);
    void advanceWorkItem(const Item& item, Game& game, double elapsed);
    void playPong(const ResearchItem& item, const Game& game);

    std::shared_ptr<Character> findSelectedResearcher() const;
    Item findResearchOf(const Character& researcher) const;
    void payResearchItemCost(const ResearchItem& item);
    void startResearch(Character& researcher, const Item& entry);
    void finishTopicResearch(Character& researcher, const ResearchItem& entry);
    void finishItemResearch(Character& researcher, const ResearchItem& entry);
    void finishTraining(Character& researcher, const ResearchItem& entry);
    void announceResearch(Character& researcher, std::string_view name, const Draft& draft);
    void sayCompleted(Character& researcher, std::string_view name);
    void completeResearch(const ResearchItem& item);
    void addEfficiencySample(ResearchItem& part, const Character& character);
    std::shared_ptr<DecisionNotificationType> findRescue();

    bool isPlayedElsewhere() const;
    void saveEachMinute(double playedTime);
    std::size_t playedState();
    std::string writeState();
    void saveAction(const std::string& slot, const Callback& callback, const ErrorCallback& error,
                    bool commit);
    void dateSave(CompanyFlagsType& flags) const;

    // The steps of reload, in their order:
    //     loadAction          calls the others
    //     load                reads the text in the slot
    //     loadData            checks the text
    //     continueLoad        replaces the company and its work
    //     loadActionCallback  furnishes the office
    //     resumeGame          lets time run again
    void loadAction(const std::string& slot, Callback callback, ErrorCallback error);
    void load(const std::string& slot, Callback callback, ErrorCallback error);
    void loadData(const std::string& text, Callback callback, ErrorCallback error,
                  SaveGamePlatform saveGamePlatform);
    void continueLoad(SaveData data, const Callback& callback, const ErrorCallback& error);
    void restore(const SaveData& data);
    void restoreWork(const SaveData& data);
    void repeatLostPoints();
    void relinkEngineParts(EngineDevType& build) const;
    void loadActionCallback(const Callback& callback);
    void showRunningWork();
    void resumeGame(const Callback& callback);
    void resumeRelease();

    void finishCustomConsole(const ResearchItem& project);

    void makeCompany();
    void clearWork();
    void forgetExperience();
    int pickLooks(Sex sex, CharacterOrientation orientation, int CharacterFlagsType::*part,
                  MersenneTwister* generator);

    static inline const Common::Logger log_{"Quorvane.KVT.GameManager"};
    bool isDrawLoopStarted_ = false, isOddFrame_ = false, loadInProgress_ = false;
    bool hasLastSaveFailed_ = false;
    bool playerPause_ = false, systemPause_ = false;
    double oldTimeModifier_ = 0;  // restored by resume
    double playedSinceSave_ = 0;  // in real milliseconds
    std::size_t savedState_ = 0;  // the playedState() that was loaded or saved last
    std::string bout_;            // of play, from a load to the next; see SaveClock
    MersenneTwister gameIds_{1};  // for gameId after a load, without a draw from the company
    StepWatch frameWatch_, updateWatch_;
    std::vector<TickListener> tickListeners_;
    std::vector<std::shared_ptr<PlatformType>> consolesToMaintain_;

    engine::Inject<Achievements> achievements_;
    engine::Inject<Analytics> analytics_;
    engine::Inject<ConsoleMaker> consoleMaker_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<IStatusBar> statusBar_;
    engine::Inject<General> general_;
    engine::Inject<KVT> kvt_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<Media> media_;
    engine::Inject<Missions> missions_;
    engine::Inject<MissionSettings> missionSettings_;
    engine::Inject<ISaveViews> saveViews_;
    engine::Inject<IPanels> panels_;
    engine::Inject<ProjectContracts> projectContracts_;
    engine::Inject<Research> research_;
    engine::Inject<ResourceKeys> resourceKeys_;
    engine::Inject<ResourceManager> resourceManager_;
    engine::Inject<Sales> sales_;
    engine::Inject<SaveSlots> saveSlots_;
    engine::Inject<SettingsGameplay> settingsGameplay_;
    engine::Inject<Sound> sound_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<IScreens> screens_;
    engine::Inject<IOffice> office_;
};

}  // namespace Quorvane::KVT
