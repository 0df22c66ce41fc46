#pragma once

#include <memory>
#include <string>
#include <vector>

#include "events/DecisionNotifications.h"
#include "events/Tutorial.h"
#include "office/VisualsManager.h"
#include "simulation/GameManager.h"
#include "simulation/General.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/PanelGameEvents.h"

// Neighbours of the catalogues that remember what they were told.
namespace Quorvane::KVT {

struct FakeGameManager : GameManager {
    double progress = 0.7;
    double getCurrentGameProgress() const override { return progress; }
    bool isAnimationSwitchAllowed(const Character&) const override { return false; }
    void workEnded(Character&) override {}
    void finishCurrentMission() override {}
    void increaseResearchProgress(Character&, double) override {}
};

struct FakeGeneral : General {
    double getD(const Game&, const ResearchItem&) const override { return 0; }
    double getT(const Game&, const ResearchItem&) const override { return 0; }
    double getR(const Game&, const ResearchItem&) override { return 0; }
    double getGameSizePointsFactor(const Game&) const override { return 1; }
};

struct FakeTutorial : Tutorial {
    std::vector<std::string> shown;
    void needsAHoliday() override { shown.push_back("needsAHoliday"); }
    void contractsUnlocked(double) override { shown.push_back("contractsUnlocked"); }
    void marketingUnlocked() override { shown.push_back("marketingUnlocked"); }
    void boosts() override { shown.push_back("boosts"); }
    void additionalSpecialists(int) override { shown.push_back("additionalSpecialists"); }
};

struct FakeGameEvents : PanelGameEvents {
    double hype = 0;
    void PulsateHype(double additionalHypePoints) override { hype += additionalHypePoints; }
};

struct FakeVisualsManager : VisualsManager {  // of an office that shows nobody
    CharacterOverlay* getCharacterOverlay(Character&, bool) override { return nullptr; }
    void removeStaff(Character&) override {}
    void refreshHiringButtons() override {}
};

struct FakeDecisionNotifications : DecisionNotifications {
    std::vector<std::shared_ptr<Notification>> getNewNotifications(Company&) override { return {}; }
    void codingContestParticipationFinished() override {}
};

struct FakeUI : UI {
    std::vector<std::string> salesCards;  // one entry for each week and card
    int removedCards = 0;
    void repositionBoostOverlays() override {}
    void addSalesCard(const SalesCard& card) override { salesCards.push_back("new " + card.title); }
    void updateSalesCard(const SalesCard& card) override { salesCards.push_back(card.title); }
    void removeSalesCard(std::string_view, bool) override { ++removedCards; }
};

}  // namespace Quorvane::KVT
