// The screens on which a company is run, each as it opens and with a choice made.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <functional>

#include "Shots.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Notification.h"
#include "play/BusyOffice.h"
#include "ui/dialogs/UIModalEnterParams.h"

namespace Quorvane::KVT {
namespace {

class Tour {
public:
    Tour(engine::Host& host, const Studio& studio) : office_(host, 4), folder_(studio.album("business")) {
        studio.speak();
        company().cash = 8.4e7;
        company().fans = 98000;
        company().researchPoints = 400;
        company().researchCompleted = engine::service<Research>().getAllItems();
        const auto& research = engine::service<Research>();
        for (const auto& item : {research.TwoDGraphicsV2, research.linearStory, research.saveGame})
            std::erase(company().researchCompleted, item);  // every company has them
        company().topics = engine::service<Topics>().topics;
        for (int i = 0; Character* member = each(i); ++i) {
            member->designFactor = 0.3 + 0.1 * i;
            member->technologyFactor = 0.9 - 0.1 * i;
        }
        office_.visuals->updatePoints();
        company().notifications.clear();
        office_.driver.frames(3);
    }

    void run() {
        office_.manager->uiSettings.selectedChar = "2";
        visit("training", "GameStateTraining", {"item_001"});
        visit("engine", "GameStateCreateCustomEngine", {"grid/item_002", "grid/item_005"});
        visit("console", "GameStateConsole", {"pageMain/item_001", "buttonNext", "grid/item_002"});
        for (const int zone : {0, 2}) visit("project", "GameStateProject", {"item_001"}, zone);
        company().flags.mediumContractsEnabled = company().flags.largeContractsEnabled = true;
        for (const char* type : {"generic", "gameContract"}) {
            office_.manager->uiSettings.selectedContractType = type;
            visit("contracts", "GameStateContractWork", {"item_001"});
        }
        visit("staff", "GameStateStaffList", {});
        visit("fire", "GameStateFireEmployee", {}, company().staff[1]);
        company().staff.pop_back();
        visit("search", "GameStateFindStaff", {"rowTests", "PanelFindStaff/buttonConfirm"}, 6);
        visit("hire", "GameStateHireStaff", {"item_001"});
        office_.developGame();
        visit("marketing", "GameStateMarketing", {"item_001"});
        visit("booths", "GameStateGameConventionBooth", {"item_001"});
    }

private:
    Company& company() const { return office_.company(); }
    Character* each(int i) const {
        return std::size_t(i) < company().staff.size() ? company().staff[std::size_t(i)].get() : nullptr;
    }

    void visit(const std::string& name, const std::string& state, const std::vector<std::string>& taps,
               std::any params = UIModalEnterParams{}) {
        if (!office_.manager->isPaused(true)) office_.manager->pause(true);  // as whatever leads there
        GameController::Instance()->ChangeStateNoFade(state, std::move(params));
        office_.driver.wait(1.5);
        office_.driver.shoot(folder_, name);
        for (const std::string& path : taps) {
            try {
                office_.driver.tap(path);
            } catch (const engine::DriverError& error) {
                std::fprintf(stderr, "%s: %s\n", name.c_str(), error.what());
            }
            office_.driver.wait(1);
            office_.driver.shoot(folder_, name);
        }
        GameController::Instance()->ChangeStateNoFade("GameStateMain");
        office_.driver.frames(3);
        company().notifications.clear();  // none shall come in between
    }

    BusyOffice office_;
    const std::filesystem::path folder_;
};

const Subject businessSubject(Subject::Way, "business", "[FOLDER]", "the screens on which a company is run",
                              [](const Studio& studio) {
                                  engine::Host host(studio.options());
                                  Tour(host, studio).run();
                              });

}  // namespace
}  // namespace Quorvane::KVT
