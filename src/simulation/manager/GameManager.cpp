#include "simulation/manager/GameManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/Tween.h"
#include "content/Achievements.h"
#include "content/research/Research.h"
#include "engine/core/Random.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/PlatformType.h"
#include "model/persistence/SettingsGameplay.h"
#include "model/ports/IPanels.h"
#include "model/ports/IScreens.h"
#include "simulation/General.h"
#include "simulation/market/Sales.h"

// The clock.
namespace Quorvane::KVT {

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

std::string GameManager::getGUID() { return engine::randomId(); }

void GameManager::Initialize() { AddTickListener(*this); }

void GameManager::addTickListener(engine::Tracked* owner, ITickListener* listener) {
    std::erase_if(tickListeners_, [](const auto& entry) { return !entry.owner; });
    if (std::ranges::find(tickListeners_, listener, &TickListener::listener) == tickListeners_.end())
        tickListeners_.push_back({owner, listener});
}

double GameManager::StepWatch::step() {
    const double now = Date::now();
    const double elapsed = now - std::exchange(last_, now).value_or(now);
    return std::clamp(elapsed, 0.0, 500.0);
}

double GameManager::timeFactor() const { return panels_->isOfficeFree() ? _timeModifier : 0; }

void GameManager::drawLoop() {
    if (!isDrawLoopStarted_) return;
    const double delta = frameWatch_.step();
    if (delta == 0) return;
    const double factor = timeFactor();
    Tween::Tick(delta * factor);
    isOddFrame_ = !isOddFrame_;
    if (factor == 0 || isOddFrame_ || !settingsGameplay_->isFrameSkipEnabled()) update();
}

void GameManager::update() {
    const double delta = updateWatch_.step();
    if (delta == 0) return;
    if (company) company->timePlayed += delta;
    const double factor = timeFactor();  // what one listener opens only counts from the next step on
    if (factor > 0) saveEachMinute(delta);
    for (std::size_t i = 0; i < tickListeners_.size(); ++i) {
        const auto [owner, listener] = tickListeners_[i];
        if (!owner) continue;
        const double step = listener->isGameTime() ? delta * factor : delta;
        if (step != 0) listener->tick(step);
    }
}

void GameManager::tick(double delta) {
    const bool isFounded = company && state != GameManagerState::GameStarting;
    if (isFounded && !loadInProgress_ && !IsValidCompany()) return openSaveView({}, {});
    if (company && !loadInProgress_) advanceTime(delta);
    projectTick(delta);
}

void GameManager::advanceTime(double delta) {
    findConsolesToMaintain();
    gameTime += delta;
    const double previousWeek = std::exchange(company->currentWeek, getCurrentWeekFractional());
    proceedWeeks(previousWeek);
    if (std::floor(10 * company->currentWeek) > std::floor(10 * previousWeek)) proceedTenthOfWeek();
    updateFeatures();
    updateCharacters();
    sales_->updateSatisfaction(*company, delta);
    if (currentContract) updateContractProgress();
}

void GameManager::findConsolesToMaintain() {
    if (!company->hwCrew) return;
    consolesToMaintain_ = KVTExtensions::filter(company->licencedPlatforms, [](const auto& platform) {
        return platform->isCustom && platform->maintenancePoints.value_or(0) > 0 &&
               platform->currentSalesCash < platform->unitsSold * 1000000 * 50;  // its planned sales
    });
}

void GameManager::proceedWeeks(double previousWeek) {
    const int weeks = int(std::floor(company->currentWeek) - std::floor(previousWeek));
    for (int week = 1; week <= weeks; ++week) general_->proceedOneWeek(*company, previousWeek + week);
    if (weeks > 0 && company->cash < 0) checkGameOver();
}

void GameManager::proceedTenthOfWeek() {
    screens_->updateStatusBar(*company);
    research_->checkForNewResearch();
    checkAchievements();
    if (isGamePaused()) return;
    general_->updateNotifications(*company);
    showPendingNotifications();
}

void GameManager::pause(bool internally) {
    (internally ? systemPause_ : playerPause_) = true;
    if (!internally) log_.Error("Paused by the player");
    if (_timeModifier > 0)
        oldTimeModifier_ = std::exchange(_timeModifier, 0);
    else
        log_.Warn("Potential duplicate pause call. Not sure if this has any sideeffects.");
}

void GameManager::resume(bool internally) {
    (internally ? systemPause_ : playerPause_) = false;
    if (!internally) log_.Error("Resumed by the player");
    _timeModifier = systemPause_ || playerPause_ ? 0 : oldTimeModifier_;
    OnResume();
}

void GameManager::showPendingNotifications(Callback callback) {
    if (!company) return;
    company->calculateCurrentNofitications();
    auto& active = company->activeNotifications;
    const auto isTutorial = [](const auto& notification) { return notification->isOverlayTutorial; };
    const auto tutorials = KVTExtensions::filter(active, isTutorial);
    std::erase_if(active, isTutorial);
    if (!tutorials.empty()) panels_->showTutorial(tutorials);
    if (!active.empty())
        screens_->showNotifications(std::move(callback));
    else if (callback)
        callback();
}

void GameManager::checkAchievements() {
    const auto earned = achievements_->checkForNew(*company);
    for (const auto& achievement : earned) achievements_->complete(*achievement);
    if (!earned.empty()) panels_->showAchievements(earned);
}

}  // namespace Quorvane::KVT
