#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"
#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"
#include "model/CompanyFlagsType.h"
#include "model/Date.h"
#include "model/KnowledgeType.h"
#include "model/MersenneTwister.h"
#include "model/staff/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

class Character;
class DecisionNotifications;
class Game;
class GameManager;
class ICrewMember;
class IPanels;
class Media;
class Research;
struct EngineType;
struct Notification;
struct PlatformType;
struct ResearchItem;
struct SaveDataCompany;
struct TopicType;

// A change of cash that the player has not seen yet.
struct CashLogEntry {
    double amount = 0;
    std::string label;
    REFLECT(CashLogEntry, amount, label);
};

// A stand at the yearly convention.
struct Booth {
    int id = 0;
    std::string name;
    double standFactor = 0;
    std::string description;
    std::int64_t cost = 0;
    std::string floorImage, bgImage, fgImage;
};

// The running company: the state that the simulation advances and that a save stores.
class Company {
public:
    using Crew = std::vector<std::shared_ptr<ICrewMember>>;
    using ResearchItems = std::vector<std::shared_ptr<ResearchItem>>;

    explicit Company(std::string_view name = {});  // with the player as its first member
    ~Company();

    std::string name;
    double timePlayed = 0;  // real milliseconds
    std::shared_ptr<Game> currentGame;
    double cash = 0;
    std::vector<CashLogEntry> cashLog;
    std::int64_t fans = 0;
    double fansChange = 0;  // still to be added to the fans
    std::vector<std::shared_ptr<Game>> gameLog, trashedGames;
    std::vector<std::shared_ptr<Notification>> notifications;        // waiting
    std::vector<std::shared_ptr<Notification>> activeNotifications;  // due, page by page
    std::vector<Booth> booths;
    std::vector<std::shared_ptr<TopicType>> topics;
    std::vector<std::shared_ptr<PlatformType>> licencedPlatforms, availablePlatforms;
    double currentWeek = 0;
    int currentLevel = 1;  // of the office, 1 to 4
    std::optional<double> conferenceHype = 0;
    std::vector<std::shared_ptr<Character>> staff;
    int maxStaff = 1;
    int researchPoints = 0;
    std::vector<std::string> scheduledStoriesShown, triggerNotificationsShown, tutorialMessagesShown;
    std::optional<double> conferenceStandFactor;  // of the booth that is booked
    bool researchEnabled = false, trainingEnabled = false;
    ResearchItems availableResearch, researchCompleted;
    std::shared_ptr<KnowledgeType> knowledge = std::make_shared<KnowledgeType>();
    std::vector<std::shared_ptr<EngineType>> engines;
    ResearchItems engineParts, specialItems, features;
    int topScoreAchievements = 0;
    double lastTopScore = 0, lastTopScoreIncrease = 0;
    std::optional<double> lastTopScoreWeek;
    std::string lastTopScoreGameSize;
    CompanyFlagsType flags;
    engine::OrderedMap<int> eventTriggerCounts;
    std::string uid;
    std::string slot;  // empty until saved
    std::optional<double> previousTopScore;
    int randomCalled = 0;  // draws since the generator was seeded
    std::optional<int> seed;
    std::optional<Crew> rndCrew, hwCrew;  // none until set up
    std::optional<SaveDataLevelOverlay> levelOverlay;

    void LocalizeBoothTexts();
    std::shared_ptr<Character> CreateInitialCharacter(std::string_view id);

    void adjustCash(double value, std::string_view label = {});  // without a label there is no cash log entry
    void adjustFans(double value);
    void bookBooth(const Booth& booth);  // for the next convention
    void adjustHype(double amount);
    // Returns and clears the cash log for display. If it has entries, fansChange is added to the fans as
    // well.
    std::vector<CashLogEntry> takeCashLog();

    // The random numbers of the rules, from 0 to below 1. Draws are counted, so that a loaded game continues
    // the same sequence. One draw more, or in another place, changes all that follows.
    double getRandom();
    void seedRandom(int newSeed, int drawsMade = 0);

    static Date getDate(double fracweek);
    Date getCurrentDate() const { return getDate(currentWeek); }
    bool isLaterOrEqualThan(int year, int month, int week) const;
    bool isEarlierOrEqualThan(int year, int month, int week) const;

    Character* PlayerCharacter() const;
    std::string PlayerName() const;
    std::shared_ptr<Character> getStaffById(std::string_view id) const;
    bool ExistsStaffWithId(std::string_view id) const { return getStaffById(id) != nullptr; }
    std::shared_ptr<Game> getGameById(std::string_view id) const;  // among released games
    bool hasTopicWithId(std::string_view id) const;
    std::shared_ptr<Game> getBestSeller() const;
    std::shared_ptr<PlatformType> getLatestCustomConsole() const;
    std::vector<std::shared_ptr<Game>> getPossibleGamesForSequel() const;
    std::vector<std::shared_ptr<Game>> getPossibleGamesForPack() const;
    bool isMMOInSale() const;
    bool isCurrentlyDevelopingGame() const;
    bool isGameProgressBetween(std::optional<double> low, std::optional<double> high) const;
    std::shared_ptr<Game> createNewGame();

    bool canDevelopEngine() const;
    bool canDevelopMediumGames() const;
    bool canDevelopLargeGames() const;
    bool canDevelopAAAGames() const;
    bool canUseMultiGenre() const;
    bool canDevelopMultiPlatform() const;
    bool canDevelopMMOGames() const;
    bool canSetTargetAudience() const;

    void calculateCurrentNofitications();  // polls the sources, then activates the notifications that are due

    SaveDataCompany save();
    void load(const SaveDataCompany& data);

private:
    void makeBooths();
    void loadNotifications(const SaveDataCompany& data);
    void loadCatalogueItems(const SaveDataCompany& data);
    void loadGames(const SaveDataCompany& data);
    bool hasResearched(const std::shared_ptr<ResearchItem>& item) const;

    MersenneTwister mersenneTwister_;
    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Media> media_;
    engine::Inject<IPanels> panels_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
