#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Ref.h"
#include "engine/core/Services.h"
#include "events/TutorialMessages.h"

namespace Quorvane::KVT {

class Company;
class GameController;
class GameManager;
class Media;
class SettingsGameplay;
struct GameFlags;

// Explains the game while it is played: a message for each thing that the player meets. Usually the first
// company of an installation gets to see it, and no later one.
//
// The game calls one operation for each occasion. Delays are in weeks.
class Tutorial : public engine::Tracked {
public:
    TutorialMessages m;  // in the current language

    void Initialize();  // reads the messages; throws a DataError
    void OnInitializeLoca();

    static std::string getClickVerb();                                               // "tap"
    std::vector<TutorialMessage> getAllShownMessages(const Company* company) const;  // for the help page
    // Where a lesson belongs; empty: wherever it was asked for.
    std::string screenOf(std::string_view id) const;
    void AppbarAndHelp() { log_.Error("Not implemented - Tutorial.AppbarAndHelp"); }

    // --- the first game
    void createdCompany() { showMessage(m.createdCompany); }
    void createGame() { showMessage(m.createGame); }
    void createSequel() {}
    void targetAudience() { showMessage(m.targetAudience); }
    void devPhases(double delay) { showMessage(m.devPhases, delay); }
    void staffResponsibility(double delay) { showMessage(m.staffResponsibility, delay); }
    void additionalFeatures(double delay) { showMessage(m.additionalFeatures, delay); }
    void missionHints(double delay) { showMessage(m.missionHints, delay); }
    void gamePoints() { showMessage(m.gamePoints); }
    void hypePoints() { showMessage(m.hypePoints); }
    void finishingPhase(double delay) { showMessage(m.finishingPhase, delay); }
    void gameDevCompleted(double delay) { showMessage(m.gameDevCompleted, delay); }
    void gameReleased() { showMessage(m.gameReleased); }
    void firstSales(double delay) { showMessage(m.firstSales, delay); }
    void mmoOnSale() { showMessage(m.mmoOnSale); }
    void firstGameFinished(double delay);
    void gameReportComplete(double delay) { showMessage(m.gameReportComplete, delay); }

    // --- research, engines and contracts
    void researchMenu() { showMessage(m.researchMenu); }
    void researchedCustomEngine() { showMessage(m.researchedCustomEngine); }
    void researchedEnginePart() { showMessage(m.researchedEnginePart); }
    void creatingEngine() { showMessage(m.creatingEngine, 0.5); }
    void firstEngine() { showMessage(m.firstEngine); }
    void marketingUnlocked() { showMessage(m.marketingUnlocked); }
    void marketing(double delay = 0) { showMessage(m.marketing, delay); }
    void contractsUnlocked(double delay) { showMessage(m.contractsUnlocked, delay); }
    void contracts() { showMessage(m.contracts); }
    void publishers() { showMessage(m.publishers); }
    void pirateShareOffers(double delay) { showMessage(m.pirateShareOffers, delay); }

    // --- the staff
    void hireMoreStaff() { showMessage(m.hireMoreStaff); }
    void findStaff() { showMessage(m.findStaff); }
    void hiringStaff(double weeks);
    void staffHired() { showMessage(m.staffHired); }
    void needsAHoliday() { showMessage(m.needsAHoliday, 0.3f); }
    void training() { showMessage(m.training); }
    void staffReachedLvl5() { showMessage(m.staffReachedLvl5); }
    void boosts() { showMessage(m.boosts, 0.3f, "./images/misc/boost.png"); }
    void additionalSpecialists(int weeks) { showMessage(m.additionalSpecialists, weeks); }

    // --- offices and laboratories
    void level2() { showMessage(m.level2, 1); }
    void designSpecialist(double delay) { showMessage(m.designSpecialist, delay); }
    void rndLabReady() { showMessage(m.rndLabReady); }
    void rndLab(double delay) { showMessage(m.rndLab, delay); }
    void rndProjectStarted() { showMessage(m.rndProjectStarted); }
    void hwLabReady() { showMessage(m.hwLabReady); }
    void devConsole() { showMessage(m.consoleDev); }
    void consoleReleased(double delay) { showMessage(m.consoleReleased, delay); }

    // Also marks the message as shown if the player's settings suppress it.
    bool shouldShowMessage(std::string_view id);

protected:
    // Virtual as a seam for tests.
    virtual void showMessage(const TutorialMessage& message, double delay = 0, std::string_view image = {});

private:
    void setMessageShown(std::string_view id);

    static inline const Common::Logger log_{"Quorvane.KVT.Tutorial"};
    TutorialMessages english_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Media> media_;
    engine::Inject<SettingsGameplay> settingsGameplay_;
};

}  // namespace Quorvane::KVT
