/*
 * Passes status changes of the current project on to two panels of the main screen. Points,
 * progress and names go to PanelGameStats, hype and positions to PanelGameEvents. Apart from the
 * manager's bubble count, which endDevelopment resets, nothing is stored or changed here.
 */
#include "office/GameStatusBar.h"

#include "app/GameController.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"

namespace Quorvane::KVT {

// Looked up anew for each call, so no pointer outlives its panel. Gives null without a controller,
// which callers must check.
PanelGameStats* GameStatusBar::panelGameStats() const {
    const GameController* controller = GameController::Instance();
    return controller ? controller->GetUIPanel<PanelGameStats>() : nullptr;
}

PanelGameEvents* GameStatusBar::panelGameEvents() const {
    const GameController* controller = GameController::Instance();
    return controller ? controller->GetUIPanel<PanelGameEvents>() : nullptr;
}

void GameStatusBar::startDevelopment() {
    if (auto* panel = panelGameStats()) panel->startDevelopment();
}

void GameStatusBar::endDevelopment() {
    // Reset even when there is no panel. _doFinishingWork waits for this count to reach zero
    // before it ends a mission.
    gameManager_->spawnedPoints = 0;
    if (auto* panel = panelGameStats()) panel->endDevelopment();
}

void GameStatusBar::startEngine() {
    if (auto* panel = panelGameStats()) panel->startEngine();
}

void GameStatusBar::finishEngine() {
    // Runs first, so the count is reset before the panel closes the engine. reset() takes this way
    // too.
    endDevelopment();
    if (auto* panel = panelGameStats()) panel->finishEngine();
}

void GameStatusBar::startContract() {
    if (auto* panel = panelGameStats()) panel->startContract();
}

void GameStatusBar::finishContract() {
    // A contract ends with the same reset as an engine.
    endDevelopment();
    if (auto* panel = panelGameStats()) panel->finishContract();
}

void GameStatusBar::updateProgress(std::optional<double> progress, bool animate,
                                   std::optional<double> duration) {
    if (auto* panel = panelGameStats()) panel->updateProgress(progress, animate, duration);
}

void GameStatusBar::updateStatusMessage(std::string_view message) {
    if (auto* panel = panelGameStats()) panel->updateStatusMessage(message);
}

void GameStatusBar::updateGameName() {
    if (auto* panel = panelGameStats()) panel->updateGameName();
}

void GameStatusBar::updatePoints() {
    if (auto* panel = panelGameStats()) panel->updatePoints();
}

void GameStatusBar::updateHypePoints(int points) {
    if (auto* panel = panelGameEvents()) panel->updateHypePoints(points);
}

void GameStatusBar::pulsateHype(double additionalHypePoints) {
    if (auto* panel = panelGameEvents()) panel->PulsateHype(additionalHypePoints);
}

void GameStatusBar::pulsePointsDisplay(std::string_view type, const std::function<void()>& callback) {
    // Without a panel the callback is dropped uncalled, so nothing essential may depend on it.
    if (auto* panel = panelGameStats()) panel->PulsePointsDisplay(type, callback);
}

engine::Vec2 GameStatusBar::getGlobalLocationOfPointsDisplay(std::string_view type) const {
    const PanelGameStats* panel = panelGameStats();
    // Without a panel the result is a default Vec2, which callers can't tell from a real position.
    return panel ? panel->getGlobalLocationOfPointsDisplay(type) : engine::Vec2{};
}

void GameStatusBar::UpdatePositions() {
    if (auto* panel = panelGameEvents()) panel->UpdatePositions();
}

}  // namespace Quorvane::KVT
