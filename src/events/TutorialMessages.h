#pragma once

#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class DataCheck;

enum class TutorialStyle {
    NotificationMandatory,  // an ordinary dialog
    Overlay,
    SideNotification
};
ENUM_NAMES(TutorialStyle, NotificationMandatory, Overlay, SideNotification);

struct TutorialMessage {
    std::string id;
    std::string heading, msg;
    std::string comment;  // for the translators
    std::string screen;   // the state that it explains; empty: the office
    TutorialStyle tutorialStyle = TutorialStyle::Overlay;

    bool operator==(const TutorialMessage&) const = default;
    REFLECT(TutorialMessage, heading, msg, comment, screen, tutorialStyle);
};

// The contents of the tutorial file. A member's name is the id of its message, which saves and settings
// store.
struct TutorialMessages {
    TutorialMessages();

    std::vector<TutorialMessage> getAll() const;

    TutorialMessage createdCompany, hypePoints, researchMenu, hireStaff, createGame, targetAudience,
        finishingPhase, rndProjectStarted, gameReleased, firstGameFinished, gamePoints, gameDevCompleted,
        firstEngine, researchedCustomEngine, researchedEnginePart, creatingEngine, consoleReleased,
        needsAHoliday, marketingUnlocked, marketing, gameReportComplete, additionalSpecialists, boosts,
        contractsUnlocked, devPhases, staffResponsibility, additionalFeatures, missionHints, designSpecialist,
        rndLabReady, rndLab, level2, hwLabReady, hireMoreStaff, findStaff, contracts, staffReachedLvl5,
        publishers, staffHired, mmoOnSale, firstSales, training, consoleDev, pirateMode, pirateShareOffers;

    REFLECT(TutorialMessages, createdCompany, hypePoints, researchMenu, hireStaff, createGame, targetAudience,
            finishingPhase, rndProjectStarted, gameReleased, firstGameFinished, gamePoints, gameDevCompleted,
            firstEngine, researchedCustomEngine, researchedEnginePart, creatingEngine, consoleReleased,
            needsAHoliday, marketingUnlocked, marketing, gameReportComplete, additionalSpecialists, boosts,
            contractsUnlocked, devPhases, staffResponsibility, additionalFeatures, missionHints,
            designSpecialist, rndLabReady, rndLab, level2, hwLabReady, hireMoreStaff, findStaff, contracts,
            staffReachedLvl5, publishers, staffHired, mmoOnSale, firstSales, training, consoleDev, pirateMode,
            pirateShareOffers);
};

void checkData(const TutorialMessages& messages, DataCheck& check);

}  // namespace Quorvane::KVT
