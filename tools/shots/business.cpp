// The screens on which a company is run, with few items and with many, each with a choice made.
#include <filesystem>
#include <utility>

#include "Shots.h"
#include "content/Knowledge.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "model/Notification.h"
#include "play/BusyOffice.h"
#include "simulation/StaffSearch.h"
#include "simulation/contracts/ProjectContracts.h"
#include "ui/dialogs/UIModalEnterParams.h"

namespace Quorvane::KVT {
namespace {

class Tour {
public:
    Tour(engine::Host& host, const Studio& studio) : office_(host, 4), folder_(studio.album("business")) {
        studio.speak();
        office_.finishStart();
        company().cash = 8.4e7;
        company().fans = 98000;
        company().researchPoints = 400;
        for (int i = 0; const auto& member : company().staff) {
            member->designFactor = 0.5 + 0.2 * i;
            member->technologyFactor = 1.5 - 0.15 * i;
            member->salary = 12000 * i++;
        }
        office_.manager->uiSettings.selectedChar = "2";
        office_.visuals->updatePoints();
        office_.driver.wait(8);  // for the achievement of a full office to come and go
        company().notifications.clear();
    }

    void run() {
        visitWithFewItems();
        visitGrids();
        visitOffers();
        visitStaff();
        visitConventions();
    }

private:
    Company& company() const { return office_.company(); }

    void visitWithFewItems() {
        company().availableResearch = {research_->ResearchTopicItem, research_->CustomEngine};
        visit("research-few", "GameStateResearch", {"grid/item_001"});
        company().researchCompleted = {research_->CustomEngine};
        visit("engine-few", "GameStateCreateCustomEngine", {"grid/item_000"});
        visit("training-few", "GameStateTraining", {"item_001"});
        company().researchCompleted.push_back(research_->surround);
        visit("console-no-graphics", "GameStateConsole", {"pageMain/item_004", "buttonNext"});
    }

    void visitGrids() {
        company().availableResearch = research_->getAllItems();
        std::erase_if(company().availableResearch,
                      [](const auto& item) { return item->category == "Special Items"; });
        visit("research", "GameStateResearch", {"grid/item_002"});
        company().researchCompleted = research_->getAllItems();
        for (const auto& item : {research_->TwoDGraphicsV2, research_->linearStory, research_->saveGame})
            std::erase(company().researchCompleted, item);  // every company has them
        visit("engine", "GameStateCreateCustomEngine", {"grid/item_002", "grid/item_005"});
        visit("console", "GameStateConsole", {"pageMain/item_001", "sliderBudget"});
        visit("console-parts", "GameStateConsole", {"pageMain/item_001", "buttonNext", "grid/item_002"});
        for (const auto& training : engine::service<Training>().getAllTrainings()) {
            engine::service<Knowledge>().setTrainingKnowledge(*training);
            if (training->isSkillTraining) training->canUseTraining = {};
        }
        office_.manager->setHintsEnabled(true);
        visit("training", "GameStateTraining", {"item_001"});
    }

    void visitOffers() {
        for (const auto& project : research_->bigProjects())
            project->canResearch = [](const Company&) { return true; };
        visit("project-hardware", "GameStateProject", {"item_000"}, 0);
        visit("project-research", "GameStateProject", {"item_001"}, 2);
        company().flags.mediumContractsEnabled = company().flags.largeContractsEnabled = true;
        office_.manager->uiSettings.selectedContractType = "generic";
        visit("contracts", "GameStateContractWork", {"item_000"});
        office_.manager->uiSettings.selectedContractType = "nothing on offer";
        visit("contracts-none", "GameStateContractWork", {});
        office_.manager->uiSettings.selectedContractType = "gameContract";
        auto& contracts = engine::service<ProjectContracts>();
        while (contracts.getAvailable(company(), "gameContract").size() < 3)
            contracts.getGenericContractsSettings(company(), "publisher").seed.reset();  // draws other deals
        company().availablePlatforms = std::exchange(company().licencedPlatforms, {});
        visit("deals-lacking", "GameStateContractWork", {});
        company().licencedPlatforms = company().availablePlatforms;
        company().topics = engine::service<Topics>().topics;
        visit("deals", "GameStateContractWork", {"item_000"});
        office_.developGame().platforms = {company().licencedPlatforms.front()};
        visit("marketing", "GameStateMarketing", {"item_001"});
    }

    void visitStaff() {
        visit("staff", "GameStateStaffList", {});
        visit("fire", "GameStateFireEmployee", {}, company().staff[1]);
        visit("search", "GameStateFindStaff", {"rowTests", "sliderBudget"}, 6);
        for (const double budget : {0.0, 1.0}) {
            startStaffSearch(*office_.manager, budget, "", 6);
            visit(budget > 0 ? "hire" : "hire-few", "GameStateHireStaff", {"item_001"});
        }
    }

    void visitConventions() {
        // Hype shows in proportion to the game's progress.
        const auto work = std::make_shared<ResearchItem>();
        work->duration = 20000;
        work->progress = 1;
        company().currentGame->featureLog.assign(3, work);
        visit("booths", "GameStateGameConventionBooth", {"item_001"});
        const auto released = std::make_shared<Game>(company());
        released->title = "Kingdoms of Copper: The Lost Crown";
        released->topic = company().currentGame->topic;
        released->genre = company().currentGame->genre;
        released->platforms = {company().licencedPlatforms.back()};
        company().gameLog.push_back(released);
        const char* visitors[] = {"64000", "210000", "380000", "1250000"};
        for (const Booth& booth : company().booths) {
            company().conferenceStandFactor = booth.standFactor;
            open("GameStateGameConvention", UIModalEnterParams{message(visitors[booth.id - 1]), [] {}});
            office_.driver.tapAt({400, 100});  // speeds it up
            office_.driver.untilSeen("PanelGameConvention/buttonConfirm");
            office_.driver.wait(booth.id < 4 ? 4 : 12);
            shootAndLeave("convention");
        }
    }

    static std::shared_ptr<Notification> message(const char* buttonText = "") {
        return std::make_shared<Notification>("", "", buttonText);
    }

    void open(const std::string& state, std::any params) {
        GameController::Instance()->ChangeStateNoFade(state, std::move(params));
        office_.driver.wait(1.2);
    }

    void visit(const std::string& name, const std::string& state, const std::vector<std::string>& taps,
               std::any params = UIModalEnterParams{message(), [] {}}) {
        open(state, std::move(params));
        for (const std::string& path : taps) {
            office_.driver.tap(path);
            office_.driver.wait(0.6);
        }
        shootAndLeave(name);
    }

    void shootAndLeave(const std::string& name) {
        office_.driver.shoot(folder_, name);
        company().notifications.clear();  // so that no message comes in between
        GameController::Instance()->ChangeStateNoFade("GameStateMain");
        office_.driver.frames(3);
    }

    BusyOffice office_;
    engine::Inject<Research> research_;
    const std::filesystem::path folder_;
};

const Subject businessSubject(Subject::Way, "business", "[FOLDER]", "the screens on which a company is run",
                              [](const Studio& studio) {
                                  engine::Host host(studio.options());
                                  Tour(host, studio).run();
                              });

}  // namespace
}  // namespace Quorvane::KVT
