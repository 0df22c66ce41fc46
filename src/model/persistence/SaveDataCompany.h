#pragma once

#include <optional>
#include <string>
#include <vector>

#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/BaseMission.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/persistence/SaveDataCharacter.h"
#include "model/persistence/SaveDataGame.h"

namespace Quorvane::KVT {

struct SaveDataSpawnedSideNotification {
    std::shared_ptr<Notification> notification;
    double timeGameAtFadeInFinish = 0;
    REFLECT(SaveDataSpawnedSideNotification, notification, timeGameAtFadeInFinish);
};

// The messages at the side of the office: those on screen and those that wait for their turn.
struct SaveDataSideNotification {
    static constexpr std::size_t places = 6;
    std::vector<SaveDataSpawnedSideNotification> spawnedNotifications;
    std::vector<std::shared_ptr<Notification>> delayedNotifications;
    REFLECT(SaveDataSideNotification, spawnedNotifications, delayedNotifications);
};

// What a save keeps of the company. Lists that are optional here must be in the text: checkSave refuses
// a save without them.
struct SaveDataCompany {
    template <class T>
    using Required = std::optional<std::vector<T>>;
    using Notifications = std::vector<std::shared_ptr<Notification>>;
    using Platforms = std::vector<std::shared_ptr<PlatformType>>;
    using Crew = std::optional<std::vector<ProjectWorkerVisualSaveData>>;

    double cash = 0;
    std::vector<CashLogEntry> cashLog;
    std::string name;
    std::optional<std::string> slot;
    double timePlayed = 0;
    std::string uid;
    std::optional<double> conferenceStandFactor;
    std::int64_t fans = 0;
    double fansChange = 0;
    CompanyFlagsType flags;
    Required<std::shared_ptr<Notification>> notifications, activeNotifications;
    Platforms licencedPlatforms, availablePlatforms;
    Required<SaveDataCharacter> staff;
    int maxStaff = 0;
    std::optional<SaveDataGame> currentGame;
    double currentWeek = 0;
    std::vector<SaveDataGame> gameLog, trashedGames;
    std::vector<std::shared_ptr<TopicType>> topics;
    std::vector<std::string> tutorialMessagesShown, scheduledStoriesShown, triggerNotificationsShown;
    int researchPoints = 0;
    bool researchEnabled = false, trainingEnabled = false;
    Required<std::string> availableResearch, researchCompleted;
    Required<EngineType> engines;
    Required<std::string> engineParts;
    std::vector<SaveParts::Feature> specialItems;
    Required<SaveParts::Feature> features;
    int topScoreAchievements = 0;
    double lastTopScore = 0;
    std::optional<double> previousTopScore, lastTopScoreWeek;
    std::optional<std::string> lastTopScoreGameSize;
    double lastTopScoreIncrease = 0;
    int currentLevel = 0;
    std::optional<double> conferenceHype;
    std::optional<int> seed, randomCalled;
    KnowledgeType knowledge;
    engine::OrderedMap<int> eventTriggerCounts;
    Crew rndCrew, hwCrew;
    std::optional<SaveDataLevelOverlay> levelOverlay;
    SaveDataSideNotification sideNotifications;

    REFLECT(SaveDataCompany, cash, cashLog, name, slot, timePlayed, uid, conferenceStandFactor, fans,
            fansChange, flags, notifications, activeNotifications, licencedPlatforms, availablePlatforms,
            staff, maxStaff, currentGame, currentWeek, gameLog, trashedGames, topics, tutorialMessagesShown,
            scheduledStoriesShown, triggerNotificationsShown, researchPoints, researchEnabled,
            trainingEnabled, availableResearch, researchCompleted, engines, engineParts, specialItems,
            features, topScoreAchievements, lastTopScore, previousTopScore, lastTopScoreWeek,
            lastTopScoreGameSize, lastTopScoreIncrease, currentLevel, conferenceHype, seed, randomCalled,
            knowledge, eventTriggerCounts, rndCrew, hwCrew, levelOverlay, sideNotifications);
};

}  // namespace Quorvane::KVT
