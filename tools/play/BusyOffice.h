#pragma once

#include <array>
#include <string>

#include "app/GameController.h"
#include "app/helpers/Tween.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/ResourceManager.h"
#include "app/root/Application.h"
#include "common/fsm/FSMSystem.h"
#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "engine/host/Driver.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveDataCompany.h"
#include "model/persistence/SettingsGameplay.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/stage/Stage.h"
#include "simulation/CompanyFounding.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

// The whole game with a company that works on something, in any of the four offices.
class BusyOffice {
public:
    BusyOffice(engine::Host& host, int level, std::size_t staffCount = 7) : driver(host) {
        StartApplication();
        engine::service<SettingsGameplay>().setTutorialMode(2);  // the player knows the game
        driver.until("the scenes stand", [] {
            const auto* machine = GameController::Instance()->FsmSystem();
            return machine && machine->CurrentState();
        });
        driver.untilSeen("PanelSplashScreen/textTapToStart");
        manager->_setupNewGame();
        manager->foundCompany(
            {.companyName = "Copper Kite", .playerName = "Robin Vale", .body = 2, .head = 2});
        company().slot = "1";
        company().seedRandom(7);
        company().cash = 5e6;
        company().currentLevel = level;
        company().flags.hwLabUnlocked = company().flags.rndLabUnlocked = level == 4;
        company().flags.hwBudget = company().flags.rndBudget = 1;
        while (company().staff.size() < std::min<std::size_t>(staffCount, level == 1 ? 1 : level < 4 ? 5 : 7))
            hire();
        keepMessagesClosed();
        loadPictures();
        visuals->reset();
        for (const auto& member : company().staff) member->startAnimations();
        GameController::Instance()->FsmSystem()->ChangeStateNoFade("GameStateMain");
        driver.frames(2);
    }

    Company& company() const { return *manager->company; }

    void loadPictures() {
        bool isLoaded = false;
        engine::service<ResourceManager>().ensureResources(
            engine::service<ResourceKeys>().getLevelResources({company().currentLevel}),
            [&isLoaded] { isLoaded = true; });
        driver.until("the office's pictures", [&isLoaded] { return isLoaded; });
    }

    // They wait at the side instead of stopping the game.
    void keepMessagesClosed() {
        for (int category = 0; category <= int(NotificationCategory::Others); ++category)
            engine::service<DataStore>().settings.SetIsAutoPopupNotification(NotificationCategory(category),
                                                                             false);
    }

    // The controller finds its panels when the game's content is ready.
    void finishStart() {
        bool isStarted = false;
        GameController::Instance()->OnAppActivated([&isStarted] { isStarted = true; });
        driver.until("the content is ready", [&isStarted] { return isStarted; });
    }

    // Opens and reads whatever comes meanwhile, and gives the first answer.
    void readUntil(std::string_view what, const std::function<bool()>& condition, double seconds) {
        const auto check = [&] {
            if (condition()) return true;
            engine::Object* answer = nullptr;
            for (const char* place :
                 {"buttonOnly", "layoutButtons/KVTButtonContainer", "columnAnswers/KVTButtonContainer"})
                if (!answer) answer = driver.seek(std::string("PanelNotifications/") + place);
            if (answer)
                driver.tap(*answer);
            else if (engine::Object* message = driver.seek("WidgetSideNotification/button");
                     message && driver.canTouch(*message) && !driver.seek("goNotification"))
                driver.tap(*message);
            driver.wait(0.5);
            return condition();
        };
        driver.until(what, check, seconds);
    }

    Character& hire() {
        struct Applicant {
            const char* name;
            Sex sex;
            int head, body;
        };
        static constexpr Applicant applicants[] = {
            {"Ida Lund", Sex::female, 9, 9},    {"Kofi Mensah", Sex::male, 5, 5},
            {"Zola Dube", Sex::female, 11, 11}, {"Rufus Riddlesworth", Sex::male, 6, 6},
            {"Mina Aoki", Sex::female, 12, 10}, {"Christopher Montgomery", Sex::male, 3, 7},
        };
        const int slot = int(company().staff.size());
        const Applicant& applicant = applicants[slot - 1];
        const auto member = std::make_shared<Character>();
        member->id = std::to_string(slot);
        member->slot = slot;
        member->name = applicant.name;
        member->sex = applicant.sex;
        member->flags.head = applicant.head;
        member->flags.body = applicant.body;
        member->designFactor = member->technologyFactor = member->speedFactor = member->researchFactor = 0.5;
        member->qualityFactor = 0.5;
        member->flags.nextVacation = 1e9;
        member->Initialize();
        company().staff.push_back(member);
        return *member;
    }

    // Starts the first stage of a game, its preparation done.
    Game& developGame() {
        const auto game = std::make_shared<Game>(company());
        game->title = "Moon Courier";
        game->topic = engine::service<Topics>().topics.front();
        game->genre = engine::service<GameGenre>().Action;
        game->state = GameState::development;
        game->costs = 20000;
        game->gameSize =
            std::array{"small", "medium", "large", "large"}[std::size_t(company().currentLevel) - 1];
        company().currentGame = game;
        for (const auto& member : company().staff) member->startWorking();
        const auto& stage = missions->GetStageMissions(0);
        for (const auto& mission : stage) mission->percentage = 100.0 / double(stage.size());
        manager->executeFeatures(stage);
        return *game;
    }

    // On sale since as many weeks as it has earnings.
    Game& sell(const std::string& title, std::size_t topic, std::vector<double> earnings) {
        const auto game = std::make_shared<Game>(company());
        game->id = game->title = title;
        game->topic = engine::service<Topics>().topics[topic];
        game->genre = engine::service<GameGenre>().Action;
        game->platforms = {company().licencedPlatforms.front()};
        game->salesCashLog = std::move(earnings);
        game->totalSalesCash = 9e6;
        game->unitsSold = 412408;
        game->unitPrice = 7;
        game->currentSalesRank = 3;
        company().gameLog.push_back(game);
        return *game;
    }

    // Goes on with the company as its save would bring it back.
    void reload() {
        const SaveDataCompany data = company().save();
        Tween::Clear();
        manager->gameId += 1;
        manager->company = std::make_shared<Company>();
        company().load(data);
        visuals->reset();
    }

    void visit(int zone) { engine::service<Stage>().scrollToZone(zone, false); }

    engine::Driver driver;
    engine::Inject<GameManager> manager;
    engine::Inject<Missions> missions;
    engine::Inject<VisualsManager> visuals;
};

}  // namespace Quorvane::KVT
