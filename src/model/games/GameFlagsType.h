/*
 * Gathers the small facts that a game must remember between steps of its development and sale,
 * with the records for interviews and locked settings nested inside. It is plain data without
 * logic of its own: Game reads and sets part of it. Several flags work as one-time latches, set
 * when an event fires and then tested to keep it from firing again. Optional members tell "never
 * set" apart from a zero or default value.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"
#include "model/games/SaleFlags.h"

namespace Quorvane::KVT {

struct InterviewSource {
    std::string name, author, type;
    REFLECT(InterviewSource, name, author, type);
};

struct InterviewHypedType {
    // done becomes true once getSalesAnomaly has asked for the interview's sales event, which ends
    // its use there.
    bool done = false, decision = false;
    std::optional<InterviewSource> source;
    REFLECT(InterviewHypedType, done, decision, source);
};

// What a contract or a sequel fixes in a game's definition.
struct LockedSettingsType {
    // Each setting is locked on its own; by default all are free.
    bool topic = false, genre = false, secondGenre = false, platform = false, targetAudience = false,
         gameSize = false, mmo = false;
    REFLECT(LockedSettingsType, topic, genre, secondGenre, platform, targetAudience, gameSize, mmo);
};

struct GameInterviewOptions {
    int correctOption = 0;
    std::string gameDescr, gameName, option1, option2;
    REFLECT(GameInterviewOptions, correctOption, gameDescr, gameName, option1, option2);
};

// The state that a game gathers during its development and its sale.
struct GameFlagsType {
    // Must be in the same unit as devTime, since Game::getRatioWorked divides one by the other: 30
    // of 120 gives 0.25. Staff without an entry count as 0.
    engine::OrderedMap<double> staffContribution;  // development time by staff id
    // Raised by a sale record and by an early sales event. From 4 on, no early event can follow.
    int salesAnomaly = 0;
    bool isDevTimeInitialized = false;
    // The divisor for all shares in staffContribution; while it is 0, every share reads as 0.
    double devTime = 0;
    bool finished = false;
    engine::OrderedMap<std::string> featureResponsibility;  // staff ids
    bool releaseReady = false, devCompleted = false;
    bool isExtensionPack = false;
    std::optional<double> miniBailoutAmount;
    double techLevel = 0;
    double bugsFixedTimestamp = 0;
    bool mmo = false;
    // Empty for a game without such an interview, which getSalesAnomaly then passes over.
    std::optional<InterviewHypedType> interviewHyped;
    // Set just before the story is generated, so that the weekly check tells it once.
    bool audienceMismatchShown = false;
    // Lets topScoreAnomaly ask for a top score event first; if none comes, the early event is
    // still tried.
    bool topScore = false;
    // Set only when an event really came, unlike the interview's done.
    bool earlySalesEvent = false;
    // Closes the post-mortem for good, whatever the date.
    bool postMortemCompleted = false;
    std::optional<LockedSettingsType> lockedSettings;
    int contractId = 0;
    std::optional<double> royaltyRate;
    bool AAAMarketingCompleted = false, AAACustomHardwareCompleted = false;
    bool sameGenreTopic = false, psEnabled = false, sequelsTooClose = false;
    bool usesSameEngineAsSequel = false, hasBetterEngineThanSequel = false;
    double trendModifier = 0, teamContribution = 0, scoreWithoutBrackets = 0;
    bool topScoreDecreased = false;
    std::vector<std::string> newStaffIds;
    bool hasCustomName = false;
    bool isNewBetterEngine = false, isNewCombination = false, isNewTopic = false;
    std::int64_t fansAtLaunch = 0;
    bool isProfitable = false;
    bool miniBailoutUsed = false;
    std::optional<GameInterviewOptions> gameInterviewQ2;
    bool saleCancelled = false;
    bool noSalesEvents = false;
    bool topScoreAchievementShown = false;
    // Reading a name that was never set gives false and leaves the map as it is.
    SaleFlags<bool> saleFlags;
    bool pGAEarned = false;
    bool pirated = false;
    double piracyRate = 0;
    int drmStrength = 0;

    // Names each field above by hand, so a new field has to be added here as well.
    REFLECT(GameFlagsType, staffContribution, salesAnomaly, isDevTimeInitialized, devTime, finished,
            featureResponsibility, releaseReady, devCompleted, isExtensionPack, miniBailoutAmount, techLevel,
            bugsFixedTimestamp, mmo, interviewHyped, audienceMismatchShown, topScore, earlySalesEvent,
            postMortemCompleted, lockedSettings, contractId, royaltyRate, AAAMarketingCompleted,
            AAACustomHardwareCompleted, sameGenreTopic, psEnabled, sequelsTooClose, usesSameEngineAsSequel,
            hasBetterEngineThanSequel, trendModifier, teamContribution, scoreWithoutBrackets,
            topScoreDecreased, newStaffIds, hasCustomName, isNewBetterEngine, isNewCombination, isNewTopic,
            fansAtLaunch, isProfitable, miniBailoutUsed, gameInterviewQ2, saleCancelled, noSalesEvents,
            topScoreAchievementShown, saleFlags, pGAEarned, pirated, piracyRate, drmStrength);
};

}  // namespace Quorvane::KVT
