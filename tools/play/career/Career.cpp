#include "play/career/Career.h"

#include <algorithm>
#include <deque>
#include <stdexcept>
#include <utility>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/Tween.h"
#include "app/root/Application.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/RandomTools.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/Random.h"
#include "engine/host/Driver.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/Game.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "model/ports/IPanels.h"
#include "model/ports/IScreens.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "simulation/CompanyFounding.h"
#include "simulation/StaffSearch.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/development/GameConcept.h"
#include "simulation/development/ReleaseExperience.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/dialogs/UI.h"
#include "ui/dialogs/UIModalEnterParams.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

struct Desk::Panels : IPanels {
    std::string screen;
    std::any parameter;
    std::deque<std::pair<Message, OnClick>> dialogs;
    std::vector<Message> mail;

    bool isOfficeFree() const override {
        return screen.empty() && dialogs.empty() && !engine::service<IScreens>().isTransitionVisible();
    }
    bool isMessageOpen() const override { return !dialogs.empty(); }
    float officeBlur() const override { return 0; }
    void openScreen(std::string_view gameState, const std::any& enterParameter) override {
        screen = gameState;
        parameter = enterParameter;
    }
    void showDialog(const Message& page, OnClick onClick) override {
        dialogs.emplace_back(page, std::move(onClick));
    }
    void showTutorial(const std::vector<Message>&) override {}
    void showAchievements(const std::vector<const AchievementType*>&) override {}

    void spawnSideNotification(const Message& notification) override { mail.push_back(notification); }
    void clearMessages() override { mail.clear(); }
    std::vector<Message> unreadLessons() const override { return {}; }
    SaveDataSideNotification saveSideNotifications() const override { return {{}, mail}; }
    void loadSideNotifications(const SaveDataSideNotification& data) override {
        mail = data.delayedNotifications;
    }
};

void Desk::bind(engine::Services& services) {
    services.instance<IPanels>("IPanels", panels_ = std::make_shared<Panels>());
}

// --- dealing with what the game shows

// A person needs a moment for everything; dialogs rely on it.
void Desk::work() {
    constexpr int framesPerDecision = 4;
    if (++frame_ % framesPerDecision != 0) return;
    if (!panels_->dialogs.empty())
        closeDialog();
    else if (!panels_->screen.empty())
        answerScreen();
    else if (!panels_->mail.empty())
        readMail();
    else if (!gameManager_->isGamePaused())
        lookAround();
}

void Desk::closeDialog() {
    const auto [message, onClick] = std::move(panels_->dialogs.front());
    panels_->dialogs.pop_front();
    if (message->sourceId == "gameOver") return void(isGameOver_ = true);
    onClick(strategy_->decide(*message));
}

void Desk::readMail() {
    const Message message = panels_->mail.front();
    panels_->mail.erase(panels_->mail.begin());
    ui_->showGenericNotification(message, {});
}

void Desk::answerScreen() {
    const std::string screen = std::exchange(panels_->screen, {});
    const std::any parameter = std::exchange(panels_->parameter, {});
    Company& company = *gameManager_->company;
    if (screen == GameStateDevelopmentStage::staticStateName) return startStage(parameter);
    if (screen == GameStateDevelopNewGame::staticStateName) return startDevelopment();
    const auto& [request, callback] = std::any_cast<const UIModalEnterParams&>(parameter);
    if (screen == GameStateCreateNewCompany::staticStateName) foundCompany();
    if (screen == GameStateGameComplete::staticStateName) release();
    if (screen == GameStateHireStaff::staticStateName) hire();
    if (screen == GameStateGameConventionBooth::staticStateName) bookBooth();
    if (screen == GameStateGameConvention::staticStateName)
        engine::service<Sales>().visitConvention(company, *request);
    std::erase(company.activeNotifications, request);
    InvokeSafeNoWarning(callback);
    if (screen == GameStateGameComplete::staticStateName) gameManager_->notifyIdleState();
}

void Desk::foundCompany() {
    gameManager_->foundCompany(
        {.companyName = "Copper Kite",
         .playerName = "Robin Vale",
         .gameLengthModifier = engine::service<GameConfig>().defaultGameLengthModifier});
    gameManager_->company->slot = "1";
    engine::service<VisualsManager>().resetAllCharacters();
    for (const auto& member : gameManager_->company->staff) member->startAnimations();
    GameController::Instance()->ChangeStateNoFade(GameStateMain::staticStateName);
}

void Desk::startDevelopment() {
    Company& company = *gameManager_->company;
    Game& game = *company.currentGame;
    strategy_->defineGame(game);
    engine::service<GameConcept>().confirm(company, game.title, strategy_->pickGraphics(game));
}

void Desk::startStage(const std::any& parameter) {
    const auto& stage = std::any_cast<const DevelopmentStageEnterParams&>(parameter);
    Game& game = *gameManager_->company->currentGame;
    const auto sliders = strategy_->shareOutTime(game, stage.features);
    strategy_->shareOutWork(game, stage.features, sliders);
    const auto features = strategy_->pickFeatures(game, stage.features, sliders);
    InvokeSafeNoWarning(stage.options.onClose);
    engine::service<DevelopmentStage>().confirm(stage.features, sliders, features);
}

void Desk::release() {
    Company& company = *gameManager_->company;
    const auto& experience = engine::service<ReleaseExperience>();
    experience.release(company, experience.CalculateGameCompleteStats(company, *company.currentGame));
}

void Desk::hire() {
    if (const auto applicant = strategy_->chooseApplicant(ui_->_generateJobApplicants()))
        ui_->_hireStaff(*applicant);
    endStaffSearch(*gameManager_);
}

void Desk::bookBooth() {
    if (const Booth* booth = strategy_->chooseBooth()) gameManager_->company->bookBooth(*booth);
}

void Desk::lookAround() {
    strategy_->lookAfterCompany();
    const Company& company = *gameManager_->company;
    if (const Game* game = company.currentGame.get()) {
        if (game->flags.releaseReady && !game->flags.finished && strategy_->isReadyForRelease(*game))
            gameManager_->finishDevelopment();
        return;
    }
    if (gameManager_->canStartWork() && company.activeNotifications.empty()) strategy_->useFreeTime();
}

// --- the company

Career::Career(engine::Host& host, const Style& style, std::uint32_t seed)
    : host_(host), desk_(std::make_shared<Strategy>(style, seed)) {
    start(seed);
    GameController::Instance()->ChangeStateNoFade(GameStateWelcomeNewGame::staticStateName);
    playUntil([this] { return gameManager_->company && gameManager_->isIdle(); });
}

Career::Career(engine::Host& host, const Style& style, std::uint32_t seed, const std::string& save)
    : host_(host), desk_(std::make_shared<Strategy>(style, seed)) {
    start(seed);
    GameController::Instance()->ChangeStateNoFade(GameStateMain::staticStateName);
    bool isLoaded = false;
    const auto fail = [](const std::string& message) { throw std::runtime_error(message); };
    gameManager_->loadActionData(
        save, [&] { isLoaded = true; }, fail, SaveGamePlatform::Default);
    while (!isLoaded) host.frame();
}

Career::~Career() { Tween::Clear(); }

void Career::start(std::uint32_t seed) {
    engine::seedRandom(seed);
    StartApplication([this](engine::Services& services) { desk_.bind(services); });
    engine::Driver driver(host_);
    driver.until("the first screen", [] {
        const auto* machine = GameController::Instance()->FsmSystem();
        return machine && machine->CurrentState();
    });
    driver.untilSeen("PanelSplashScreen/textTapToStart");
    engine::seedRandom(seed);
    Common::RandomTools::SetSeed(seed);
}

Company& Career::company() const { return *gameManager_->company; }

std::string Career::save() const {
    return gameManager_->GetCurrentGamePersistableDataString(gameManager_->getCurrentGamePersistableData());
}

bool Career::isBankrupt() const {
    return desk_.isGameOver() || GameController::Instance()->FsmSystem()->CurrentStateName() ==
                                     GameStateBankruptcy::staticStateName;
}

void Career::play(double weeks) {
    const double end = gameManager_->getCurrentWeekFractional() + weeks;
    playUntil([&] { return gameManager_->getCurrentWeekFractional() >= end; });
}

void Career::playUntil(const std::function<bool()>& condition) {
    constexpr int patience = 100000;  // frames without a step of the company's time
    double lastStep = -1;
    for (int waited = 0; !condition() && !isBankrupt(); ++waited) {
        if (std::exchange(lastStep, gameManager_->gameTime) != gameManager_->gameTime) waited = 0;
        if (waited > patience) throw std::runtime_error("the company stands still in " + describe());
        if (gameManager_->company) desk_.work();
        host_.frame();
    }
}

std::string Career::describe() const {
    std::string text = GameController::Instance()->FsmSystem()->CurrentStateName();
    text += gameManager_->isGamePaused() ? ", paused" : ", not paused";
    for (const auto& message : company().activeNotifications) text += ", " + message->header;
    return text;
}

std::string Career::ledger(int weeks) {
    std::string text = "week      cash    fans  research  games  draws\n";
    for (int i = 0; i < weeks && !isBankrupt(); ++i) {
        play(1);
        const Company& now = company();
        char line[100];
        std::snprintf(line, sizeof line, "%4d %9.0f %7ld %9d %6zu %6d\n", int(now.currentWeek), now.cash,
                      long(now.fans), now.researchPoints, now.gameLog.size(), now.randomCalled);
        text += line;
    }
    return text;
}

}  // namespace Quorvane::KVT
