#include "ui/screens/main/PanelGameStats.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/EngineType.h"
#include "model/Game.h"
#include "office/SpawnedPointGraphics.h"
#include "office/SpawnedPointVisuals.h"
#include "simulation/GameManager.h"
#include "ui/screens/main/PanelGameEvents.h"
#include "ui/toolkit/KVTTextContainer.h"

namespace Quorvane::KVT {

void PanelGameStats::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    updateResearchPoints(0);
    Show(false);
}

void PanelGameStats::Show(bool isWorking) {
    goBench->setActive(isWorking);
    progress_ = shownProgress_ = 0;
    updateStatusMessage({});
    updateGameName();
    updatePoints();
    ShowRing();
}

void PanelGameStats::updateProgress(std::optional<double> progress, bool animate, std::optional<double>) {
    progress_ = float(std::clamp(progress.value_or(0), 0.0, 1.0));
    if (!animate) shownProgress_ = progress_;
    ShowRing();
}

// The ring follows softly and never runs backwards within a step.
void PanelGameStats::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (shownProgress_ == progress_) return;
    const float way = progress_ - shownProgress_;
    const bool isThere = way < 0 || way < 0.002f;
    shownProgress_ =
        isThere ? progress_ : shownProgress_ + way * std::min(1.0f, 6 * float(engine::clock().deltaTime));
    ShowRing();
}

void PanelGameStats::ShowRing() {
    imageRing->amount = shownProgress_;
    textPercent->text = std::to_string(int(std::floor(shownProgress_ * 100))) + "%";
}

void PanelGameStats::updateStatusMessage(std::string_view message) {
    Common::SetTranslatedText(*textStep, std::string(message));
}

void PanelGameStats::updateGameName() {
    const auto& company = gameManager_->company;
    textTitle->text = gameManager_->currentEngineDev    ? gameManager_->currentEngineDev->name
                      : company && company->currentGame ? company->currentGame->title
                                                        : std::string();
}

void PanelGameStats::updatePoints() {
    const Game* game = gameManager_->company ? gameManager_->company->currentGame.get() : nullptr;
    textDesign->text = std::to_string(game ? game->designPoints : 0);
    textTechnology->text = std::to_string(game ? game->technologyPoints : 0);
    textBugs->text = std::to_string(game ? game->bugs : 0);
}

void PanelGameStats::updateResearchPoints(int points) {
    pillResearch->SetText(std::to_string(points));
    pillSpend->SetText(std::to_string(points));
}
void PanelGameStats::ShakeResearchWidget() {
    IEnumeratorExtensions::Shake(*pillSpend, pillSpend->object(), gameConfig_->buttonShakeDuration);
}

engine::Vec2 PanelGameStats::getGlobalLocationOfPointsDisplay(std::string_view type) const {
    const auto& counter = type == "t"   ? widgetStatTechnology
                          : type == "e" ? widgetStatEngine
                          : type == "b" ? widgetStatBugs
                          : type == "r" ? widgetStatResearch
                                        : widgetStatDesign;
    return counter->worldPosition();
}

void PanelGameStats::UpdateSpawnedPoint(const SpawnedPointVisuals& bubble) {
    const auto found = spawnPointGraphics_.find(&bubble);
    if (bubble.destroyed) {
        if (found == spawnPointGraphics_.end()) return;
        panelGameEvents_->DestroySpawnPoint(*found->second);
        spawnPointGraphics_.erase(found);
        return;
    }
    SpawnedPointGraphics& graphics =
        found != spawnPointGraphics_.end()
            ? *found->second
            : *(spawnPointGraphics_[&bubble] = panelGameEvents_->InstantiateSpawnPoint());
    graphics.SetGraphics(bubble);
}

}  // namespace Quorvane::KVT
