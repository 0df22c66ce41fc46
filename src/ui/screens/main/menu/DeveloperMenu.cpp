#include "ui/screens/main/menu/DeveloperMenu.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/ISocialManager.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "content/Topics.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "engine/core/Random.h"
#include "engine/services/Assets.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "engine/services/Encoding.h"
#include "events/RateAppController.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/GameManagerState.h"
#include "model/games/EngineType.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveText.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/people/CharacterOverlay.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/panels/PanelLoading.h"

namespace Quorvane::KVT {
namespace {

constexpr float buttonHeight = 60;
constexpr int firstSavePage = 4, lastSavePage = 7;

}  // namespace

Company& DeveloperMenu::company() const { return *gameManager_->company; }
Character& DeveloperMenu::AnybodyOfStaff() const { return *KVTExtensions::pickRandom(company().staff); }

void DeveloperMenu::Row(std::initializer_list<Tool> tools) {
    gui_->row([&] {
        for (const Tool& tool : tools)
            if (gui_->button(tool.name, buttonHeight)) tool.use();
    });
}

void DeveloperMenu::DrawSaveReload() {
    if (!debugShowPermanentDebugMenu_ || engine::service<PanelNotifications>().IsNotificationVisible() ||
        engine::service<PanelTutorial>().IsVisible() || engine::service<PanelLoading>().IsVisible())
        return;
    gui_->area({0, 150}, 80, [&] {
        if (!gui_->button("SaveReload", 100) || gameController_->GetIsMainMenuButtonLocked()) return;
        gameManager_->testSaveLoad([this] {
            GameController::InvokeDelayedByOneFrame([this] {
                panelMain_->CloseContextMenuIfOpen();
                engine::service<GameCamera>().SetIsBlurEnabled(false);
            });
        });
    });
}

void DeveloperMenu::Draw() {
    gui_->area({300, 0}, 800, [&] {
        try {
            if (gameManager_->company) {
                DrawCompanyTools();
                DrawTestSaves();
                DrawResearchTools();
                DrawLabTools();
                DrawStaffTools();
            }
            DrawServiceTools();
            DrawTextTools();
            Row({{"Close Debug Menu", [this] { gameController_->isDebugUIEnabled = false; }}});
            if (gameManager_->company) DrawSpeech();
        } catch (const std::exception& problem) {
            log_.Error(std::string("Exception caught while using the debug-menu. Exception: ") +
                       problem.what());
        }
    });
}

// The company
// -------------------------------------------------------------------------------------------------------------

void DeveloperMenu::DrawCompanyTools() {
    Row({{"Cash +100M", [this] { company().cash += 100'000'000; }},
         {"Cash -100M", [this] { company().cash -= 100'000'000; }},
         {"Research All", [this] { ResearchAll(); }},
         {"Research Flags",
          [this] { company().flags.contractsEnabled = company().flags.publishersEnabled = true; }},
         {"RP +1K", [this] { company().researchPoints += 1000; }},
         {"Fans +1M", [this] { company().fans += 1'000'000; }},
         {"Expert", [this] { MakeExperts(); }}});
    Row({{"Time +1Y", [this] { SkipYears(1); }}, {"Time +10Y", [this] { SkipYears(10); }}});
}

void DeveloperMenu::SkipYears(int years) {
    constexpr int weeksPerYear = 48;
    gameManager_->gameTime += years * weeksPerYear * GameManager::millisecondsPerWeek;
    company().currentWeek = gameManager_->getCurrentWeekFractional();
}

void DeveloperMenu::MakeExperts() {
    AnybodyOfStaff().flags.designSpecialist = true;
    AnybodyOfStaff().flags.technologySpecialist = true;
}

// Saved games that come with the game.
void DeveloperMenu::DrawTestSaves() {
    const std::string prefix = "save_data_" + std::to_string(debugSaveDataPage_) + "_";
    gui_->row([&] {
        int page = debugSaveDataPage_;
        if (gui_->button("<", buttonHeight)) --page;
        if (gui_->button(">", buttonHeight)) ++page;
        for (const std::string& path : engine::service<GameConfig>().saveGamePaths)
            if (path.starts_with(prefix) && gui_->button(path.substr(prefix.size()), buttonHeight))
                LoadTestSave(path);
        debugSaveDataPage_ = std::clamp(page, firstSavePage, lastSavePage);
    });
}

void DeveloperMenu::LoadTestSave(const std::string& name) {
    const auto text = engine::service<engine::Assets>().text("save_games/" + name + ".txt");
    if (!text) return log_.Error("saveAsset == null");
    gameManager_->loadActionData(
        *text, [] {}, [](const std::string&) {}, SaveGamePlatform::Default);
}

// Research
// ------------------------------------------------------------------------------------------------------------

void DeveloperMenu::DrawResearchTools() {
    const auto& research = engine::service<Research>();
    Row({{"sound.click", [] { engine::service<Sound>().click(); }},
         {"debug main commands", [this] { ReportCommandConditions(); }}});
    Row({{"Unlock rnd Research",
          [&] { company().availableResearch.push_back(KVTExtensions::pickRandom(research.getAllItems())); }},
         {"Res.Target Audience", [&] { company().researchCompleted.push_back(research.TargetAudience); }},
         {"Say Something", [this] { Say(KVTExtensions::localize("patch complete")); }}});
}

void DeveloperMenu::ResearchAll() {
    const auto& research = engine::service<Research>();
    const auto& training = engine::service<Training>();
    company().researchCompleted = KVTExtensions::filter(research.getAllItems(), [&](const auto& item) {
        return item != research.TwoDGraphicsV2 && item != research.linearStory && item != research.saveGame;
    });
    for (const auto& project : research.bigProjects()) company().researchCompleted.push_back(project);
    for (const auto& item : training.getAllTrainings())
        if (item->id != training.patchGame->id && item->completeTraining)
            item->completeTraining(*company().staff.front());
    for (const auto& topic : engine::service<Topics>().topics)
        if (!KVTExtensions::contains(company().topics, topic)) company().topics.push_back(topic);
    AddBestEngine();
}

void DeveloperMenu::AddBestEngine() {
    const auto engine = std::make_shared<EngineType>();
    engine->id = int(company().engines.size()) + 1;
    engine->name = "Super-Hyper-Mega Engine";
    engine->convertedParts = engine::service<General>().getAvailableFeaturesForConsole();
    engine->techLevel = KVTExtensions::average(
        KVTExtensions::filter(engine->convertedParts,
                              [](const auto& part) { return part->techLevel.has_value(); }),
        [](const auto& part) { return *part->techLevel; });
    engine->costs = 10'000;
    engine->releaseWeek = company().currentWeek;
    company().engines.push_back(engine);
}

void DeveloperMenu::ReportCommandConditions() {
    const auto& staff = company().staff;
    const auto idle = std::ranges::count_if(staff, [](const auto& member) { return member->isIdle(); });
    const auto& engine = gameManager_->currentEngineDev;
    const auto log = [this](const std::string& line) { gameController_->LogInMemoryConsole(line); };
    const auto word = [](bool value) { return std::string(value ? "True" : "False"); };
    log("isIdleMenu: " + word(gameManager_->isIdle() && !engine && idle > 0));
    log("gameManager.isIdle(): " + word(gameManager_->isIdle()) +
        ", state: " + std::string(engine::nameOf(gameManager_->state)));
    log("gameManager.currentEngineDev: " + (engine ? engine->name : ""));
    log("idle staff count: " + std::to_string(idle));
    for (const auto& member : staff)
        log("staff.state: " + std::string(engine::nameOf(member->state)) + ", name: " + member->name);
}

// Laboratories and staff
// -------------------------------------------------------------------------------------------------

void DeveloperMenu::DrawLabTools() {
    if (company().currentLevel != 4) return;
    Row({{"Unlock R&D", [this] { UnlockLab(2); }}, {"Unlock HW", [this] { UnlockLab(0); }}});
}

void DeveloperMenu::UnlockLab(int zone) {
    CompanyFlagsType& flags = company().flags;
    (zone == 0 ? flags.hwLabUnlocked : flags.rndLabUnlocked) = true;
    (zone == 0 ? flags.hwBudget : flags.rndBudget) = 0;
    (zone == 0 ? flags.fractionalHwLabCosts : flags.fractionalRndLabCosts) = 0;
    visualsManager_->refreshLabCrew();
    engine::service<Tutorial>().hwLabReady();
    engine::service<Stage>().LoadStage();
}

void DeveloperMenu::DrawStaffTools() {
    auto& events = engine::service<PanelGameEvents>();
    Row({{"Boost UI",
          [this] {
              for (const auto& member : company().staff) member->maxBoostLevel = 3;
              ui_->_resetBoostUI();
          }},
         {"Train", [this] { TrainFounder(); }},
         {"Debug SaveLoad", [this] { debugShowPermanentDebugMenu_ = !debugShowPermanentDebugMenu_; }},
         {"Console", [&] { events.SetIsDebugConsoleEnabled(!events.IsDebugConsoleEnabled()); }},
         {"New CashLog", [&] {
              engine::service<DataStore>().DebugFetchCloudSaves();
              auto& isCompact = engine::service<GameConfig>().useCompactCashLog;
              isCompact = !isCompact;
              events.ApplyCashLogType();
          }}});
}

void DeveloperMenu::TrainFounder() {
    const std::vector<std::string> skills{"t", "d", "s", "r"};
    constexpr int mostPoints = 20;
    const std::string skill = KVTExtensions::pickRandom(skills);
    company().staff.front()->applyTrainingUpdate({double(engine::randomRange(1, mostPoints + 1)), skill, 0});
}

void DeveloperMenu::DrawSpeech() {
    gui_->row([&] {
        gui_->field(debugSpeechBubbleText_, buttonHeight);
        if (!gui_->button("Say", buttonHeight)) return;
        gameController_->isDebugUIEnabled = false;
        constexpr float delay = 3;
        GameController::InvokeDelayedBySecondsRealTime([this] { Say(debugSpeechBubbleText_); }, delay);
    });
}

void DeveloperMenu::Say(const std::string& text) {
    visualsManager_->getCharacterOverlay(AnybodyOfStaff(), false)
        ->saySomething(text, engine::service<GameConfig>().GetSpeechBubbleDurationMiliSeconds());
}

// Services
// ------------------------------------------------------------------------------------------------------------

void DeveloperMenu::DrawServiceTools() {
    auto& camera = engine::service<GameCamera>();
    Row({{"Reset All Achievements", [] { engine::service<ISocialManager>().ResetAchievements({}); }},
         {"Toggle FPS Counter",
          [this] { gameController_->isFPSCounterEnabled = !gameController_->isFPSCounterEnabled; }},
         {"Toggle Cam Pos", [&] { camera.SetIsGameFinishPosition(!camera.IsGameFinishPosition()); }},
         {"Force Rate App", [] {
              constexpr double weeks = 0.5;
              engine::service<RateAppController>().ShowAppRatingDialogue(weeks);
          }}});
}

void DeveloperMenu::DrawTextTools() {
    Row({{"Copy Save String to Clipboard",
          [this] { gameManager_->CopyCurrentGamePersistableDataToClipboard(); }},
         {"Copy Pause Log to Clipboard", [this] { device_->setClipboard(gameController_->consoleInMemory); }},
         {"Mail Clipboard", [this] { MailClipboard(); }}});
}

void DeveloperMenu::MailClipboard() {
    device_->openAddress("mailto:" + engine::service<engine::Configuration>().supportEmail +
                         "?subject=Ludmora&body=" + engine::percentEncoded(device_->clipboard()));
}

}  // namespace Quorvane::KVT
