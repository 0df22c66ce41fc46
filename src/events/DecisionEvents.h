#pragma once

#include <memory>

#include "engine/data/Reflect.h"
#include "events/DecisionNotificationType.h"

namespace Quorvane::KVT {

// One member for each event. The files in events/decisions fill them.
struct DecisionEvents {
    using Event = std::shared_ptr<DecisionNotificationType>;

    Event inDevBailout, announceConsole, hobbyComputerClub, localNewsPaper, localNewsActiveCallback,
        firstMatureGame, firstMatureGameInterviewActiveCallback, moveToLevel2, bailout, miniBailout, gameOver,
        moveToLevel3, moveToLevel4, unlockHwLab, unlockrnDLab, securityUpgrade, scam1, patchRequired,
        industrialSpyTopic, industrialSabotage, womenInTech, piracy1, infringment, infringmentCallback,
        codingContest, creditCard, solarPower, airCon, airCon1Callback, airCon2Callback, productPlacement,
        productPlacement1Finished, endOfGame1, endOfGameNative, gameinterview, gameInterviewQuestions,
        gameInterviewQ1, gameInterviewQ2, patentTroll, OldEngine, fireEmployee, rateAppStep1, rateAppStep2,
        buySharesOffer, buyBackShares;

    // Keep this order: the random draw picks by position, so saved seeds depend on it.
    REFLECT(DecisionEvents, inDevBailout, announceConsole, hobbyComputerClub, localNewsPaper,
            localNewsActiveCallback, firstMatureGame, firstMatureGameInterviewActiveCallback, moveToLevel2,
            bailout, miniBailout, gameOver, moveToLevel3, moveToLevel4, unlockHwLab, unlockrnDLab,
            securityUpgrade, scam1, patchRequired, industrialSpyTopic, industrialSabotage, womenInTech,
            piracy1, infringment, infringmentCallback, codingContest, creditCard, solarPower, airCon,
            airCon1Callback, airCon2Callback, productPlacement, productPlacement1Finished, endOfGame1,
            endOfGameNative, gameinterview, gameInterviewQuestions, gameInterviewQ1, gameInterviewQ2,
            patentTroll, OldEngine, fireEmployee, rateAppStep1, rateAppStep2, buySharesOffer, buyBackShares);
};

}  // namespace Quorvane::KVT
