#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"
#include "model/ProjectContract.h"
#include "model/games/GameFlagsType.h"
#include "model/games/SaleFlags.h"

namespace Quorvane::KVT {

struct TrendType {
    std::string type, genre, label, audience;
    double strength = 0;
    REFLECT(TrendType, type, genre, label, audience, strength);
    NULL_WHEN_EMPTY(genre, audience);
};

struct TrendSettings {
    double expireBy = 0;
    std::optional<TrendType> currentTrend;
    REFLECT(TrendSettings, expireBy, currentTrend);
};

struct PatchDataType {
    double patchCost = 0, patchAvailableUntil = 0, lastPatchEvent = 0;
    std::string gameName;
    bool canEarnBonus = false;
    std::int64_t fansChange = 0;
    REFLECT(PatchDataType, patchCost, patchAvailableUntil, lastPatchEvent, gameName, canEarnBonus,
            fansChange);
};

struct PatentTrollType {
    double cost = 0;
    std::optional<int> count;
    bool disabled = false;
    double fanChance = 0, week = 0;
    REFLECT(PatentTrollType, cost, count, disabled, fanChance, week);
};

// What the events, the news, the laboratories and the market have done or decided so far.
struct CompanyFlagsType {
    std::optional<int> secrecy;
    int good = 0, evil = 0;
    double nextGameHypeBonus = 0;
    std::optional<int> currentZone;  // the Zone that is shown
    bool hasCustomName = false;
    bool lvl1BankruptWarning = false, lvl2BankruptWarning = false, lvl3BankruptWarning = false;
    bool jqznogfc = false;  // the company cannot go bankrupt any more
    bool jqz141 = false;
    bool endGameShown = false;
    bool customConference = false, isCustomConference = false;
    std::optional<ContractsPublisher> contractspublisher;
    bool solarPowerInstalled = false;
    bool creditCardStolen = false, creditCardSwitched = false;
    double creditCardDamages = 0;
    double fractionalHwLabCosts = 0, fractionalRndLabCosts = 0;  // gathered until the monthly payment
    bool contractsEnabled = false;
    bool visoriusAnnounced = false;
    bool multiPlatformOptimizeResearchAvailable = false;
    bool playSystemAAnnounced = false;
    std::vector<std::string> bigProjectsResearchActiveShown;
    bool grid = false;
    bool graphicsV6 = false, graphicsV7 = false;
    bool customHardwareResearched = false;
    engine::OrderedMap<ProjectContractSettings> projectContractSettings;
    SaleFlags<bool> saleFlags;
    bool game100Ksales = false;
    engine::OrderedMap<std::string> featureResponsibility;  // staff ids, for every new game
    bool hwLabUnlocked = false, rndLabUnlocked = false;
    double hwBudget = 0, rndBudget = 0;  // shares of the highest budget, 0 to 1
    engine::OrderedMap<bool> boolFlags;
    std::vector<std::string> usedNames;  // of people who left
    bool trainingV3Enabled = false, trainingV2Enabled = false, dTSpecialistTrainingEnabled = false;
    bool mediumContractsScheduled = false, largeContractsScheduled = false;
    bool contractFinishedShown = false;
    std::optional<TrendSettings> trends;
    double nextRandomEvent = 0;  // game milliseconds
    std::string lastRandomEventId;
    bool mediumContractsEnabled = false, largeContractsEnabled = false, publishersEnabled = false;
    std::optional<PatchDataType> patchData;
    bool missionHintsShown = false;
    bool enterRndLab = false, enterHwLab = false;
    bool hobbyComputerClub = false, localNewsPaper = false;
    double interviewHypePointsBonus = 0;
    bool firstMatureGame = false, shownLvl2Move = false;
    std::optional<double> lastMoveUpLevelQ;
    double bailoutAmount = 0;
    std::optional<double> bailoutPaybackTime;
    double bailoutPaybackAmount = 0;
    std::optional<int> bailouts;
    bool bailoutOffered = false;
    double miniBailoutAmount = 0;
    std::optional<double> lastHwQuestion, lastRnDQuestion;
    std::string selectedStaffName, fireEmployeeId;
    std::optional<int> securityUpgrades;
    std::string securityUpgradeStaffRef;
    bool scam1 = false;
    std::optional<int> industrialSpyTopic;
    std::string industrialSpyTopicRef;
    double industrialSpyTopicAmount = 0;
    std::optional<int> industrialSabotage;
    double industrialSabotageAmount = 0;
    bool womenInTech = false;
    double womenInTechAmount = 0;
    std::string piracy1;
    std::optional<bool> infringment;
    std::string infringmentGameName;
    bool codingContest = false;
    bool airCon1 = false, airConInstalled = false;
    std::optional<double> airCon1Declined;
    bool airCon2 = false, airCon3 = false;
    std::optional<double> airCon2Declined;
    bool productPlacement1 = false, productPlacement1Active = false, productPlacement1Finished = false;
    bool hadCake = false;
    std::optional<double> lastInterviewEvent;
    std::optional<InterviewSource> interviewSource;
    int engineEventId = 0;
    std::optional<PatentTrollType> lastPatentTroll;
    bool pirateMode = false;
    double lastShareOffer = 0;
    int lastBuyBackOfferYear = 0;
    int sharesSold = 0;  // percent
    double shareOffer1 = 0, shareOffer2 = 0;
    bool sponsoredWomenInTech = false;
    // When each machine last saved on the way to this state, in milliseconds since 1970. Of two states, one
    // continues the other if none of its times is earlier.
    engine::OrderedMap<double> lastSaves;

    REFLECT(CompanyFlagsType, secrecy, good, evil, nextGameHypeBonus, currentZone, hasCustomName,
            lvl1BankruptWarning, lvl2BankruptWarning, lvl3BankruptWarning, jqznogfc, jqz141, endGameShown,
            customConference, isCustomConference, contractspublisher, solarPowerInstalled, creditCardStolen,
            creditCardSwitched, creditCardDamages, fractionalHwLabCosts, fractionalRndLabCosts,
            contractsEnabled, visoriusAnnounced, multiPlatformOptimizeResearchAvailable, playSystemAAnnounced,
            bigProjectsResearchActiveShown, grid, graphicsV6, graphicsV7, customHardwareResearched,
            projectContractSettings, saleFlags, game100Ksales, featureResponsibility, hwLabUnlocked,
            rndLabUnlocked, hwBudget, rndBudget, boolFlags, usedNames, trainingV3Enabled, trainingV2Enabled,
            dTSpecialistTrainingEnabled, mediumContractsScheduled, largeContractsScheduled,
            contractFinishedShown, trends, nextRandomEvent, lastRandomEventId, mediumContractsEnabled,
            largeContractsEnabled, publishersEnabled, patchData, missionHintsShown, enterRndLab, enterHwLab,
            hobbyComputerClub, localNewsPaper, interviewHypePointsBonus, firstMatureGame, shownLvl2Move,
            lastMoveUpLevelQ, bailoutAmount, bailoutPaybackTime, bailoutPaybackAmount, bailouts,
            bailoutOffered, miniBailoutAmount, lastHwQuestion, lastRnDQuestion, selectedStaffName,
            fireEmployeeId, securityUpgrades, securityUpgradeStaffRef, scam1, industrialSpyTopic,
            industrialSpyTopicRef, industrialSpyTopicAmount, industrialSabotage, industrialSabotageAmount,
            womenInTech, womenInTechAmount, piracy1, infringment, infringmentGameName, codingContest, airCon1,
            airConInstalled, airCon1Declined, airCon2, airCon3, airCon2Declined, productPlacement1,
            productPlacement1Active, productPlacement1Finished, hadCake, lastInterviewEvent, interviewSource,
            engineEventId, lastPatentTroll, pirateMode, lastShareOffer, lastBuyBackOfferYear, sharesSold,
            shareOffer1, shareOffer2, sponsoredWomenInTech, lastSaves);
    NULL_WHEN_EMPTY(bigProjectsResearchActiveShown, lastRandomEventId, selectedStaffName, fireEmployeeId,
                    securityUpgradeStaffRef, industrialSpyTopicRef, piracy1, infringmentGameName);
};

}  // namespace Quorvane::KVT
