#include "ui/screens/development/history/PanelGameHistory.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelGameHistory::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    pagePrevious->SetCallback([this] { OnButtonSwitchPage(-1); });
    pageNext->SetCallback([this] { OnButtonSwitchPage(1); });
    for (KVTButtonContainer* tile : {pagePrevious.get(), pageNext.get()})
        tile->object().setParent(*scrollView->content);
}

void PanelGameHistory::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    currentPage_ = 0;
    games_.clear();
    const auto* params = std::any_cast<EnterParams>(&onEnterParams);
    enterParams_ = params ? *params : EnterParams{};
    if (!params) return log_.Error("enterParams == null");
    games_ = FindGames();
    if (games_.empty()) return ChangeStateNoFade(GameStateMain::staticStateName);
    gameManager_->pause(true);
    const bool isChoice = gameManager_->flags.selectGameActive;
    PanelHeader()->SetTextNoLoca(isChoice ? localize("Select Game", "heading") : localize("Game History"));
    buttonConfirm->SetText(isChoice ? localize("Select", "button") : localize("OK"));
    Select({});
    PopulateCurrentPage(itemFadeDelay);
}

void PanelGameHistory::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameManager_->resume(true);
    if (enterParams_.callback) enterParams_.callback();
}

void PanelGameHistory::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (InputTools::IsBackDown() && gameController->GetIsBackButtonAllowed()) OnButtonClose();
}

PanelGameHistory::Games PanelGameHistory::FindGames() const {
    const Company& company = *gameManager_->company;
    Games games = company.gameLog;
    if (enterParams_.forSequel)
        games = gameManager_->flags.createPack ? company.getPossibleGamesForPack()
                                               : company.getPossibleGamesForSequel();
    std::erase_if(games, [this](const auto& game) {
        return enterParams_.forPostMortem ? !game->canDoPostMortem() : game->flags.isExtensionPack;
    });
    std::ranges::stable_sort(games, std::ranges::greater(), &Game::releaseWeek);
    return games;
}

// Pages
// ---------------------------------------------------------------------------------------------------------------

void PanelGameHistory::PopulateCurrentPage(float fadeDelay) {
    const std::size_t first = currentPage_ * pageSize;
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content,
        KVTExtensions::slice(games_, first, std::min(first + pageSize, games_.size())), fadeDelay,
        [this](SelectionItemGameHistory& item) {
            sound->click();
            Select(item.Content()->id);
        },
        {.OnPopulateFinished = [this] { OnPopulateFinished(); }});
}

// The tiles that lead on stand around the page's games.
void PanelGameHistory::OnPopulateFinished() {
    pagePrevious->SetIsEnabled(currentPage_ > 0);
    pageNext->SetIsEnabled(currentPage_ + 1 < TotalPageCount());
    pagePrevious->object().setSiblingIndex(0);
    pageNext->object().setSiblingIndex(int(scrollView->content->children().size()));
}

void PanelGameHistory::OnButtonSwitchPage(int direction) {
    sound->click();
    Select({});
    currentPage_ += std::size_t(direction);
    PopulateCurrentPage(0);
    // Reading goes on where the pages meet.
    GameController::InvokeDelayedByFramesScheduled(
        [this, direction] {
            scrollView->setNormalizedPosition({direction > 0 ? 0.f : 1.f, 0});
        },
        4);
}

// Choosing
// ------------------------------------------------------------------------------------------------------------

void PanelGameHistory::Select(const std::string& gameId) {
    GameManagerFlags& flags = gameManager_->flags;
    if (flags.selectGameActive) flags.selectedGameId = gameId;
    buttonConfirm->SetIsInteractable(!flags.selectGameActive || !gameId.empty());
}

void PanelGameHistory::OnButtonConfirm() {
    sound->click();
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { ChangeStateNoFade(GameStateMain::staticStateName); });
}

void PanelGameHistory::OnButtonClose() {
    sound->click();
    gameManager_->flags.selectedGameId.clear();
    ChangeStateNoFade(GameStateMain::staticStateName);
}

}  // namespace Quorvane::KVT
