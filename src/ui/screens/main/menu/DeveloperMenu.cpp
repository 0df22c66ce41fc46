#include "ui/screens/main/menu/DeveloperMenu.h"

#include <algorithm>
#include <stdexcept>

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
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/GameManagerState.h"
#include "model/Zone.h"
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

// Draw logs the exception, so no button needs a check of its own.
Company& DeveloperMenu::CurrentCompany() const {
    if (!gameManager_->company) throw std::runtime_error("There is no company.");
    return *gameManager_->company;
}

Character& DeveloperMenu::AnybodyOfStaff() const {
    return *KVTExtensions::pickRandom(CurrentCompany().staff);
}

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
        gameManager_->testSaveLoad([this] { panelMain_->CloseContextMenuIfOpen(); });
    });
}

void DeveloperMenu::Draw() {
    gui_->area({300, 0}, 800, [&] {
        try {
            if (showsMessageSamples_)
                messageSamples_.Draw();
            else
                DrawTools();
            Row({{"Close Debug Menu", [this] { gameController_->isDebugUIEnabled = false; }},
                 {showsMessageSamples_ ? "Tools" : "Message Samples",
                  [this] { showsMessageSamples_ = !showsMessageSamples_; }}});
            if (!showsMessageSamples_) DrawSpeech();
        } catch (const std::exception& problem) {
            log_.Error(std::string("Exception caught while using the debug-menu. Exception: ") +
                       problem.what());
        }
    });
}

void DeveloperMenu::DrawTools() {
    DrawCompanyTools();
    DrawTestSaves();
    DrawResearchTools();
    DrawLabTools();
    DrawStaffTools();
    DrawServiceTools();
    DrawTextTools();
}

// --- the company

void DeveloperMenu::DrawCompanyTools() {
    Row({{"Cash +100M", [this] { CurrentCompany().cash += 100'000'000; }},
         {"Cash -100M", [this] { CurrentCompany().cash -= 100'000'000; }},
         {"Research All", [this] { ResearchAll(); }},
         {"Research Flags",
          [this] {
              CurrentCompany().flags.contractsEnabled = CurrentCompany().flags.publishersEnabled = true;
          }},
         {"RP +1K", [this] { CurrentCompany().researchPoints += 1000; }},
         {"Fans +1M", [this] { CurrentCompany().fans += 1'000'000; }},
         {"Expert", [this] { MakeExperts(); }}});
    Row({{"Time +1Y", [this] { SkipYears(1); }}, {"Time +10Y", [this] { SkipYears(10); }}});
}

void DeveloperMenu::SkipYears(int years) {
    constexpr int weeksPerYear = 48;
    double& currentWeek = CurrentCompany().currentWeek;
    gameManager_->gameTime += years * weeksPerYear * GameManager::millisecondsPerWeek;
    currentWeek = gameManager_->getCurrentWeekFractional();
}

void DeveloperMenu::MakeExperts() {
    AnybodyOfStaff().flags.designSpecialist = true;
    AnybodyOfStaff().flags.technologySpecialist = true;
}

// The configuration lists these saves.
void DeveloperMenu::DrawTestSaves() {
    const std::string prefix = "save_data_" + std::to_string(debugSaveDataPage_) + "_";
    gui_->row([&] {
        int page = debugSaveDataPage_;
        if (gui_->button("<", buttonHeight)) --page;
        if (gui_->button(">", buttonHeight)) ++page;
        for (const std::string& path : engine::service<GameConfig>().saveGamePaths)
            if (const std::string name = path.substr(0, path.rfind(".txt"));
                name.starts_with(prefix) && gui_->button(name.substr(prefix.size()), buttonHeight))
                LoadTestSave(name);
        debugSaveDataPage_ = std::clamp(page, firstSavePage, lastSavePage);
    });
}

void DeveloperMenu::LoadTestSave(const std::string& name) {
    const auto text = engine::service<engine::Assets>().text("save_games/" + name + ".txt");
    if (!text) return log_.Error("saveAsset == null");
    gameManager_->loadActionData(
        *text, [] {}, [](const std::string&) {}, SaveGamePlatform::Default);
}

// --- research

void DeveloperMenu::DrawResearchTools() {
    const auto& research = engine::service<Research>();
    Row({{"sound.click", [] { engine::service<Sound>().click(); }},
         {"debug main commands", [this] { ReportCommandConditions(); }}});
    Row({{"Unlock rnd Research",
          [&] {
              CurrentCompany().availableResearch.push_back(KVTExtensions::pickRandom(research.getAllItems()));
          }},
         {"Res.Target Audience",
          [&] { CurrentCompany().researchCompleted.push_back(research.TargetAudience); }},
         {"Say Something", [this] { Say(KVTExtensions::localize("patch complete")); }}});
}

void DeveloperMenu::ResearchAll() {
    const auto& research = engine::service<Research>();
    const auto& training = engine::service<Training>();
    CurrentCompany().researchCompleted = KVTExtensions::filter(research.getAllItems(), [&](const auto& item) {
        return item != research.TwoDGraphicsV2 && item != research.linearStory && item != research.saveGame;
    });
    for (const auto& project : research.bigProjects()) CurrentCompany().researchCompleted.push_back(project);
    for (const auto& item : training.getAllTrainings())
        if (item->id != training.patchGame->id && item->completeTraining)
            item->completeTraining(*CurrentCompany().staff.front());
    for (const auto& topic : engine::service<Topics>().topics)
        if (!KVTExtensions::contains(CurrentCompany().topics, topic))
            CurrentCompany().topics.push_back(topic);
    AddBestEngine();
}

void DeveloperMenu::AddBestEngine() {
    const auto engine = std::make_shared<EngineType>();
    engine->id = int(CurrentCompany().engines.size()) + 1;
    engine->name = "Super-Hyper-Mega Engine";
    engine->convertedParts = engine::service<General>().getAvailableFeaturesForConsole();
    engine->techLevel = KVTExtensions::average(
        KVTExtensions::filter(engine->convertedParts,
                              [](const auto& part) { return part->techLevel.has_value(); }),
        [](const auto& part) { return *part->techLevel; });
    engine->costs = 10'000;
    engine->releaseWeek = CurrentCompany().currentWeek;
    CurrentCompany().engines.push_back(engine);
}

void DeveloperMenu::ReportCommandConditions() {
    const auto& staff = CurrentCompany().staff;
    const auto idle = std::ranges::count_if(staff, [](const auto& member) { return member->isIdle(); });
    const auto& engine = gameManager_->currentEngineDev;
    const auto log = [this](const std::string& line) { gameController_->LogInMemoryConsole(line); };
    const auto word = [](bool value) { return std::string(value ? "True" : "False"); };
    log("isIdleMenu: " + word(gameManager_->canStartWork()));
    log("gameManager.isIdle(): " + word(gameManager_->isIdle()) +
        ", state: " + std::string(engine::nameOf(gameManager_->state)));
    log("gameManager.currentEngineDev: " + (engine ? engine->name : ""));
    log("idle staff count: " + std::to_string(idle));
    for (const auto& member : staff)
        log("staff.state: " + std::string(engine::nameOf(member->state)) + ", name: " + member->name);
}

// --- laboratories and staff

void DeveloperMenu::DrawLabTools() {
    if (!gameManager_->company || CurrentCompany().currentLevel != 4) return;
    Row({{"Unlock R&D", [this] { UnlockLab(2); }}, {"Unlock HW", [this] { UnlockLab(0); }}});
}

void DeveloperMenu::UnlockLab(int zone) {
    CompanyFlagsType& flags = CurrentCompany().flags;
    (zone == Zone::hardwareLab ? flags.hwLabUnlocked : flags.rndLabUnlocked) = true;
    (zone == Zone::hardwareLab ? flags.hwBudget : flags.rndBudget) = 0;
    (zone == Zone::hardwareLab ? flags.fractionalHwLabCosts : flags.fractionalRndLabCosts) = 0;
    visualsManager_->refreshLabCrew();
    engine::service<Tutorial>().hwLabReady();
    engine::service<Stage>().LoadStage();
}

void DeveloperMenu::DrawStaffTools() {
    auto& events = engine::service<PanelGameEvents>();
    Row({{"Boost UI",
          [this] {
              for (const auto& member : CurrentCompany().staff) member->maxBoostLevel = 3;
              ui_->_resetBoostUI();
          }},
         {"Train", [this] { TrainFounder(); }},
         {"Debug SaveLoad", [this] { debugShowPermanentDebugMenu_ = !debugShowPermanentDebugMenu_; }},
         {"Console", [&] { events.SetIsDebugConsoleEnabled(!events.IsDebugConsoleEnabled()); }},
         {"New CashLog", [&] {
              engine::service<DataStore>().DebugFetchCloudSaves();
              auto& isCompact = engine::service<GameConfig>().useCompactCashLog;
              isCompact = !isCompact;
              events.DebugUpdateCashLogType();
          }}});
}

void DeveloperMenu::TrainFounder() {
    const std::vector<std::string> skills{"t", "d", "s", "r"};
    constexpr int mostPoints = 20;
    const std::string skill = KVTExtensions::pickRandom(skills);
    CurrentCompany().staff.front()->applyTrainingUpdate(
        {double(engine::randomRange(1, mostPoints + 1)), skill, 0});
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

// --- services

void DeveloperMenu::DrawServiceTools() {
    auto& camera = engine::service<GameCamera>();
    Row({{"Reset All Achievements", [] { engine::service<ISocialManager>().ResetAchievements({}); }},
         {"Toggle FPS Counter",
          [this] { gameController_->isFPSCounterEnabled = !gameController_->isFPSCounterEnabled; }},
         {"Toggle Cam Pos", [&] { camera.SetIsGameFinishPosition(!camera.IsGameFinishPosition()); }},
         {"Force Rate App", [this] {
              constexpr double weeks = 0.5;
              if (!gameManager_->company) return log_.Error("There is no company to ask for a rating.");
              gameController_->ShowAppRatingDialogue(weeks);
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
