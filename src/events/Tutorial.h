#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "content/data/DataCheck.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class Company;
class GameManager;
class Media;
class SettingsGameplay;
struct GameFlags;

struct TutorialMessage {
    std::string id;
    std::string header, text, comment;
    bool isOverlay = true;  // over the whole screen; otherwise a usual dialog
    bool operator==(const TutorialMessage&) const = default;
    REFLECT(TutorialMessage, id, header, text, comment, isOverlay);
};
void checkData(const std::vector<TutorialMessage>& messages, DataCheck& check);

// Explains the game while it is played: a message for each thing that the player meets. Usually the first
// company of an installation gets to see it, and no later one.
//
// Each operation stands for an occasion. Delays are in weeks.
class Tutorial {
public:
    virtual ~Tutorial() = default;

    static std::string getClickVerb();  // what the player does to a button: tap it
    const std::vector<TutorialMessage>& getAll();
    TutorialMessage getTranslated(std::string_view id);
    std::vector<TutorialMessage> getAllShownMessages(
        const Company* company);  // translated, for the help page

    // --- the first game
    void createdCompany() { showMessage("createdCompany"); }
    void createGame() { showMessage("createGame"); }
    void createSequel() {}
    void targetAudience() { showMessage("targetAudience"); }
    void devPhases(double delay) { showMessage("devPhases", delay); }
    void staffResponsibility(double delay) { showMessage("staffResponsibility", delay); }
    void additionalFeatures(double delay) { showMessage("additionalFeatures", delay); }
    void missionHints(double delay) { showMessage("missionHints", delay); }
    void gamePoints() { showMessage("gamePoints"); }
    void hypePoints() { showMessage("hypePoints"); }
    void finishingPhase(double delay) { showMessage("finishingPhase", delay); }
    void gameDevCompleted(double delay) { showMessage("gameDevCompleted", delay); }
    void gameReleased() { showMessage("gameReleased"); }
    void firstSales(double delay) { showMessage("firstSales", delay); }
    void mmoOnSale() { showMessage("mmoOnSale"); }
    void firstGameFinished(double delay);
    void gameReportComplete(double delay) { showMessage("gameReportComplete", delay); }

    // --- research, engines and contracts
    void researchMenu() { showMessage("researchMenu"); }
    void researchedCustomEngine() { showMessage("researchedCustomEngine"); }
    void researchedEnginePart() { showMessage("researchedEnginePart"); }
    void creatingEngine() { showMessage("creatingEngine", 0.5); }
    void firstEngine() { showMessage("firstEngine"); }
    void marketingUnlocked() { showMessage("marketingUnlocked"); }
    void marketing() { showMessage("marketing"); }
    void contractsUnlocked(double delay) { showMessage("contractsUnlocked", delay); }
    void contracts() { showMessage("contracts"); }
    void publishers() { showMessage("publishers"); }
    void pirateShareOffers(double delay) { showMessage("pirateShareOffers", delay); }

    // --- the staff
    void hireMoreStaff() { showMessage("hireMoreStaff"); }
    void findStaff() { showMessage("findStaff"); }
    void hiringStaff(double weeks);
    void staffHired() { showMessage("staffHired"); }
    void needsAHoliday() { showMessage("needsAHoliday", 0.3f); }
    void training() { showMessage("training"); }
    void staffReachedLvl5() { showMessage("staffReachedLvl5"); }
    void boosts() { showMessage("boosts", 0.3f, "./images/misc/boost.png"); }
    void additionalSpecialists(int weeks) { showMessage("additionalSpecialists", weeks); }

    // --- offices and laboratories
    void level2() { showMessage("level2", 1); }
    void designSpecialist(double delay) { showMessage("designSpecialist", delay); }
    void rndLabReady() { showMessage("rndLabReady"); }
    void rndLab(double delay) { showMessage("rndLab", delay); }
    void rndProjectStarted() { showMessage("rndProjectStarted"); }
    void hwLabReady() { showMessage("hwLabReady"); }
    void devConsole() { showMessage("consoleDev"); }
    void consoleReleased(double delay) { showMessage("consoleReleased", delay); }

    // Also marks the message as shown if the player's settings suppress it.
    bool shouldShowMessage(std::string_view id);

protected:
    virtual void showMessage(std::string_view id, double delay = 0, std::string_view image = {});

private:
    void setMessageShown(std::string_view id);

    static inline const Common::Logger log_{"Quorvane.KVT.Tutorial"};
    std::vector<TutorialMessage> messages_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Media> media_;
    engine::Inject<SettingsGameplay> settingsGameplay_;
};

}  // namespace Quorvane::KVT
