/*
 * Runs the studio screen as a switch between two modes: the office at work, and a board of idea
 * cards during which the game is paused. A tap or the back key flips isMenuOpen_ through ShowIdeas
 * and HideIdeas, which also keep the finish button in step. StudioIdeas supplies the cards, and a
 * chosen card closes the board and resumes the game before its action runs.
 */
#include "ui/screens/main/PanelMain.h"

#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/Game.h"
#include "model/ResearchItem.h"
#include "office/GameCamera.h"
#include "simulation/GameManager.h"
#include "ui/screens/main/PanelNotifications.h"
#include "ui/screens/main/WidgetIdeaCard.h"
#include "ui/toolkit/KVTTextContainer.h"

namespace Quorvane::KVT {

void PanelMain::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    // The cards must be gathered before HideIdeas below, which walks cards_ to switch them off.
    for (auto* card : rowIdeas->object().all<WidgetIdeaCard>()) cards_.push_back(card);
    buttonMainArea->SetCallback([this] { OnTapOffice(); });
    buttonFinishGame->SetCallback([this] { OnFinishGame(); });
    buttonMenu->SetCallback([this] { OnButtonMainMenu(); });
    pillSaving->SetIsEnabled(false);
    HideIdeas();
}

void PanelMain::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    HideIdeas();
    gameCamera_->SetIsBlurEnabled(false);
}

void PanelMain::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameCamera_->SetIsBlurEnabled(true);
}

void PanelMain::update() {
    if (!InputTools::IsBackDown() || !gameController->GetIsBackButtonAllowed()) return;
    isMenuOpen_ ? OnTapOffice() : OnButtonMainMenu();
}

void PanelMain::ShowSaving() {
    constexpr float secondsShown = 0.8f;
    pillSaving->SetIsEnabled(true);
    GameController::InvokeDelayedBySecondsRealTime(
        [saving = pillSaving] {
            if (saving) saving->SetIsEnabled(false);
        },
        secondsShown);
}

bool PanelMain::IsOfficeAt(engine::Vec2 pixel) const {
    const engine::Object* hit = engine::interface().hitAt(pixel);
    // No hit at all counts as the office too, as does the full-area button; another object lies
    // above it.
    return !hit || hit == &buttonMainArea->object();
}

void PanelMain::OnTapOffice() {
    // The company check also guards StudioIdeas::collect, which dereferences the company without a
    // test.
    if (!gameManager_->company || panelNotifications_->IsNotificationVisible()) return;
    sound->click();
    if (!isMenuOpen_) return ShowIdeas();
    HideIdeas();
    gameManager_->resume(true);
}

void PanelMain::ShowIdeas() {
    const std::vector<Idea> ideas = studioIdeas_.collect();
    gameManager_->pause(true);
    isMenuOpen_ = true;
    // Surplus on either side is left out: with 3 cards and 5 ideas the 3 most urgent show, with 3
    // cards and 1 idea two cards stay hidden.
    for (std::size_t i = 0; i < std::min(cards_.size(), ideas.size()); ++i)
        cards_[i]->Show(ideas[i], [this, action = ideas[i].action] {
            // Close and resume come first, so that a pause or a change of state made by the action
            // isn't undone here.
            HideIdeas();
            gameManager_->resume(true);
            action();
        });
    imageQuiet->object().setActive(ideas.empty());
    buttonFinishGame->SetIsEnabled(false);
}

void PanelMain::HideIdeas() {
    isMenuOpen_ = false;
    for (const auto& card : cards_) card->SetIsEnabled(false);
    imageQuiet->object().setActive(false);
    buttonFinishGame->SetIsEnabled(IsGameReady());
}

bool PanelMain::IsGameReady() const {
    const Game* game = gameManager_->company ? gameManager_->company->currentGame.get() : nullptr;
    return game && game->flags.releaseReady && !game->flags.devCompleted && !game->flags.finished;
}

void PanelMain::UpdateReleaseReadyButton(bool) {
    buttonFinishGame->SetIsEnabled(IsGameReady() && !isMenuOpen_);
}

void PanelMain::OnFinishGame() {
    if (!IsGameReady()) return;
    if (const auto& feature = gameManager_->currentFeature) feature->progress = 1;
    // From here IsGameReady is false, so a second tap has no effect.
    gameManager_->company->currentGame->flags.finished = true;
    buttonFinishGame->SetIsEnabled(false);
}

}  // namespace Quorvane::KVT
