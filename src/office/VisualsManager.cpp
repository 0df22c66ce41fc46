#include "office/VisualsManager.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/ResourceManager.h"
#include "content/platforms/Platforms.h"
#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldView.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "office/GameStatusBar.h"
#include "office/people/CharacterOverlay.h"
#include "office/people/ProjectWorkerVisual.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/hud/WidgetLabs.h"
#include "ui/toolkit/panels/PanelLoading.h"

namespace Quorvane::KVT {
namespace {

constexpr int crewSize = 13;
constexpr double shortestMove = 2;  // seconds
// Too common, or too small, for a pedestal.
constexpr std::string_view plainPlatforms[] = {"PC", "G64", "Gameling", "Vena Gear", "PPS", "GS", "grPhone"};

std::optional<Company::Crew>& crewOf(Company& company, int zone) {
    return zone == Zone::hardwareLab ? company.hwCrew : company.rndCrew;
}

const PlatformType* showpiece(const Game* game) {
    if (!game || game->platforms.empty()) return nullptr;
    const PlatformType* platform = game->platforms.front().get();
    if (!platform) return nullptr;  // a game that is still being defined has empty slots
    return std::ranges::count(plainPlatforms, platform->id) ? nullptr : platform;
}

}  // namespace

Company& VisualsManager::company() const { return *gameManager_->company; }

std::string_view VisualsManager::colorOfPoints(std::string_view type) {
    if (type == "d") return DESIGN_POINTS_COLOR;
    if (type == "t" || type == "e") return TECHNOLOGY_POINTS_COLOR;
    if (type == "b" || type == "br") return BUGS_COLOR;
    return RESEARCH_POINTS_COLOR;
}

// --- staff

CharacterOverlay* VisualsManager::getCharacterOverlay(Character& character, bool suppressCreation) {
    for (const auto& overlay : characterOverlays_)
        if (overlay->character().get() == &character) return overlay.get();
    return suppressCreation ? nullptr : &createCharacterOverlay(character);
}

CharacterOverlay& VisualsManager::createCharacterOverlay(Character& character) {
    const auto overlay = std::make_shared<CharacterOverlay>(character.shared_from_this());
    characterOverlays_.push_back(overlay);
    overlay->Initialize();
    positionCharacterOverlay(*overlay, company().currentLevel, character.slot);
    addCharacterOverlayToStage(overlay);
    return *overlay;
}

void VisualsManager::addCharacterOverlayToStage(std::shared_ptr<CharacterOverlay> overlay) {
    stage_->addChild(std::move(overlay));
}

void VisualsManager::positionCharacterOverlay(CharacterOverlay& overlay, int level, int slot) const {
    overlay.setPosition(stage_->GetTablePositionWorld(level, slot));
}

void VisualsManager::addComputer(const Character& character) { stage_->addComputer(character); }
void VisualsManager::removeComputer(const Character& character) { stage_->removeComputer(character); }

void VisualsManager::refreshTrainingOverlays() {
    for (const auto& overlay : characterOverlays_) overlay->resumeTraining();
}

void VisualsManager::reloadAllCharacters() {
    if (!gameManager_->company) return;
    for (const auto& member : company().staff) getCharacterOverlay(*member, false);
}

void VisualsManager::dropCharacterOverlays() {
    for (const auto& overlay : std::exchange(characterOverlays_, {})) stage_->removeChild(*overlay);
}

void VisualsManager::resetAllCharacters() {
    dropCharacterOverlays();
    reloadAllCharacters();
    refreshHiringButtons();
}

void VisualsManager::removeStaff(Character& character) {
    if (CharacterOverlay* overlay = getCharacterOverlay(character, true)) {
        stage_->removeChild(*overlay);
        std::erase_if(characterOverlays_, [&](const auto& each) { return each.get() == overlay; });
    }
    removeComputer(character);
    refreshHiringButtons();
    ui_->_resetBoostUI();
}

void VisualsManager::createHireButton(int level, int slot) {
    panelGameEvents_->CreateHireButton(level, slot);
}
void VisualsManager::removeHireButton() { panelGameEvents_->RemoveHireButton(); }

void VisualsManager::refreshHiringButtons() {
    removeHireButton();
    const int level = company().currentLevel;
    const std::size_t desks = level < 4 ? 5 : 7;
    if (level <= 1 || company().staff.size() == desks) return;
    for (int slot = 1; slot <= 6; ++slot)
        if (std::ranges::none_of(company().staff, [slot](const auto& m) { return m->slot == slot; }))
            return createHireButton(level, slot);
    log_.Error(Common::Logger::Channel13, "no valid slot Id found!");
}

// --- the office

// Bubbles and training gains that were pending in the save are started again, and only here: within one run
// their tweens survive a hire or a move, and would count twice.
void VisualsManager::reset() {
    stage_->LoadStage();
    gameStatusBar_->reset();
    resetAllCharacters();
    for (const auto& member : company().staff) member->refreshPoints();
    refreshTrainingOverlays();
    for (const auto& worker : std::exchange(currentCrewVisuals_, {})) stage_->removeChildWorker(*worker);
    setupHwCrew();
    setupRndCrew();
    updatePoints();
    gameStatusBar_->updateGameName();
    rebuildSalesCards();
    gameCamera_->SetState(GameCamera::State::Regular);
    updateReleaseReadyButton(true);
    ui_->reset();
}

void VisualsManager::rebuildSalesCards() {
    ui_->clearMaintenanceCards();
    ui_->clearSalesCards();
    for (const auto& console : company().licencedPlatforms) {
        if (!console->isCustom) continue;
        if (console->nextSalesCash.value_or(0) <= 0 && console->currentSalesCash != 0) continue;
        ui_->addSalesCard(SalesCard::of(*console));
        if (console->currentSalesCash > 0) ui_->updateMaintenanceCard(*console);
    }
    for (const auto& game : company().gameLog) {
        if (game->currentSalesCash >= game->totalSalesCash) continue;
        // A save without a log starts one with all sales so far.
        if (game->salesCashLog.empty() && game->currentSalesCash > 0)
            game->salesCashLog = {game->currentSalesCash};
        ui_->addSalesCard(SalesCard::of(*game));
    }
}

void VisualsManager::loadStage() { stage_->LoadStage(); }

void VisualsManager::installAirCon() { stage_->EnableAirCon(true); }

void VisualsManager::playWaterCooler() { stage_->PlayWaterCooler(); }

// The new office appears after two seconds, or when its pictures are there.
void VisualsManager::nextLevel() {
    std::vector<int> others;
    for (int level = 1; level <= 4; ++level)
        if (level != company().currentLevel) others.push_back(level);
    resourceManager_->removeResources(resourceKeys_->getLevelResources(others));
    ui_->fadeInTransitionOverlay();
    panelLoading_->ShowMove(company().currentLevel, company().name);
    resourceManager_->ensureResources(
        resourceKeys_->getLevelResources({company().currentLevel}), [this, start = engine::clock().realTime] {
            GameController::InvokeDelayedBySecondsRealTime(
                [this] { rebuildAfterMove(); }, float(start + shortestMove - engine::clock().realTime));
        });
}

void VisualsManager::rebuildAfterMove() {
    stage_->LoadStage();
    for (const auto& overlay : characterOverlays_) overlay->character()->visualData = overlay->saveState();
    dropCharacterOverlays();
    reloadAllCharacters();
    refreshHiringButtons();
    for (const auto& overlay : characterOverlays_)
        if (overlay->character()->state == CharacterState::Researching) overlay->startResearching();
    ui_->_resetBoostUI();
    ui_->fadeOutTransitionOverlay();
}

void VisualsManager::_zoneChanged(std::optional<int> zone, bool animate) {
    widgetLabs_->_zoneChanged(zone, animate);
    if (zone == Zone::researchLab) media_->enterRndLab(company());
    if (zone == Zone::hardwareLab) media_->enterHwLab(company());
}

float VisualsManager::toScreenCoordinates(float value, float scale) const {
    return float(KVTExtensions::RoundToInt(value / Divisor * scale));
}

// A new widget places itself; from then on only a change of the view moves it.
void VisualsManager::UpdateScreenPositions() {
    const engine::WorldView& view = engine::worldView();
    const View now{view.cameraPosition, engine::interface().screen.size, view.cameraSize,
                   panelGameEvents_->Canvas()->scaleFactor()};
    if (now == placedFor_) return;
    placedFor_ = now;
    for (const auto& overlay : characterOverlays_) overlay->UpdatePositionWidgetCharacterOverlay();
    for (const auto& worker : currentCrewVisuals_) worker->UpdatePositionWidgetCharacterOverlay();
    gameStatusBar_->UpdatePositions();
}

// --- laboratories

void VisualsManager::refreshLabCrew() {
    for (const auto& worker : std::exchange(currentCrewVisuals_, {})) {
        stage_->removeChildWorker(*worker);
        if (auto& crew = crewOf(company(), worker->zone())) std::erase(*crew, worker);
    }
    setupHwCrew();
    setupRndCrew();
    if (company().currentLevel == 4) _zoneChanged(company().flags.currentZone, false);
}

double VisualsManager::getAffordanceFactor(double budget, double targetBudget) {
    if (budget == 0) return -4;
    const double ratio = budget / targetBudget;
    return ratio < 1 ? ratio - 1 : ratio;
}

void VisualsManager::setupHwCrew() {
    widgetLabs_->setupHwCrew();
    setupCrew(Zone::hardwareLab, gameManager_->getMaxHwBudget(), {3, 7});
    putConsoleToPedestal();
}

void VisualsManager::setupRndCrew() {
    widgetLabs_->setupRndCrew();
    setupCrew(Zone::researchLab, gameManager_->getMaxRndBudget(), {5, 7});
}

// The two workers in `last` are added after the others, so that they are drawn over them.
void VisualsManager::setupCrew(int zone, std::int64_t maxBudget, std::array<int, 2> last) {
    if (company().currentLevel <= 3 || !stage_->GetIsZoneUnlocked(zone)) return;
    std::optional<Company::Crew>& crew = crewOf(company(), zone);
    if (!crew) crew.emplace();
    std::vector<std::shared_ptr<ProjectWorkerVisual>> byAppearance;
    for (int id = 0; id < crewSize; ++id) {
        if (int(crew->size()) <= id) {
            ProjectWorkerVisualSaveData record;
            record.id = id;
            record.zone = zone;
            crew->push_back(std::make_shared<ProjectWorkerVisual>(record));
        }
        const auto worker = std::static_pointer_cast<ProjectWorkerVisual>((*crew)[std::size_t(id)]);
        worker->maxBudget = maxBudget;
        worker->Initialize();
        byAppearance.push_back(worker);
    }
    std::ranges::stable_partition(
        byAppearance, [&last](const auto& worker) { return !std::ranges::count(last, worker->id()); });
    for (const auto& worker : byAppearance) {
        stage_->addChildWorker(worker);
        currentCrewVisuals_.push_back(worker);
    }
}

void VisualsManager::updateProjectStatusCards() {
    for (const int zone : {Zone::hardwareLab, Zone::researchLab})
        if (stage_->GetIsZoneUnlocked(zone)) widgetLabs_->updateStatusCard(zone);
}

void VisualsManager::putConsoleToPedestal() {
    if (company().currentLevel != 4 || !company().flags.hwLabUnlocked) return;
    PlatformType planned;
    const PlatformType* console = consoleForPedestal();
    const ResearchItem* const project = gameManager_->currentHwProject.get();
    if (project && project->isConsole()) {
        planned.iconUri = project->iconUri;
        console = &planned;
    }
    stage_->UpdateConsole(console ? platforms_->getPlatformImage(console, company().currentWeek) : "");
}

const PlatformType* VisualsManager::consoleForPedestal() const {
    for (const auto& platform : company().licencedPlatforms | std::views::reverse)
        if (platform->isCustom) return platform.get();  // its sale may have ended
    if (const PlatformType* platform = showpiece(company().currentGame.get())) return platform;
    const auto& games = company().gameLog;
    for (std::size_t i = games.size(); i-- > 1;)  // the first game is never considered
        if (const PlatformType* platform = showpiece(games[i].get())) return platform;
    return nullptr;
}

// --- the project bar

void VisualsManager::startCreateEngine() {
    gameStatusBar_->updateProgress(0, false, {});
    gameStatusBar_->startEngine();
    updatePoints();
}

void VisualsManager::updateEngineStatus() {
    const EngineDevType& engine = *gameManager_->currentEngineDev;
    gameStatusBar_->updateProgress(engine.progress, true, 100);
    if (engine.currentPart) gameStatusBar_->updateStatusMessage(engine.currentPart->NameLocalized());
}

void VisualsManager::finishEngine() {
    gameStatusBar_->finishEngine();
    gameManager_->spawnedPoints = 0;
}

void VisualsManager::startContract() {
    gameStatusBar_->startContract();
    updatePoints();
}

void VisualsManager::updatePoints() {
    gameStatusBar_->updatePoints();
    panelGameStats_->updateResearchPoints(company().researchPoints);
}

void VisualsManager::pulsePointsDisplay(std::string_view type, const std::function<void()>& callback) {
    gameStatusBar_->pulsePointsDisplay(type, callback);
}

engine::Vec2 VisualsManager::getGlobalLocationOfPointsDisplay(std::string_view type) const {
    const engine::Canvas* canvas = panelGameStats_->Canvas();
    return gameStatusBar_->getGlobalLocationOfPointsDisplay(type) / (canvas ? canvas->scaleFactor() : 1);
}

void VisualsManager::updateReleaseReadyButton(bool forceStateUpdate) {
    panelMain_->UpdateReleaseReadyButton(forceStateUpdate);
}

}  // namespace Quorvane::KVT
