/*
 * Shows the company's games as a row of tiles, page by page, and lets the player choose one while
 * flags.selectGameActive is set. OnEnter resets the panel, showGameHistory collects and sorts the
 * games, and PopulateCurrentPage displays a slice of them. The choice is kept in
 * flags.selectedGameId rather than in the panel, so it has to be final before the state changes:
 * OnLeave runs the callback.
 */
#include "ui/screens/development/history/PanelGameHistory.h"

#include <algorithm>

#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/history/WidgetGameHistorySwitchPage.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelGameHistory::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    widgetPagePrev->ButtonSwitch().SetCallback([this] { OnButtonSwitchPage(-1); });
    widgetPageNext->ButtonSwitch().SetCallback([this] { OnButtonSwitchPage(1); });
    // The two page tiles live in the same row as the games; OnPopulateFinished puts them in place
    // after each population.
    for (const auto& tile : {widgetPagePrev, widgetPageNext}) tile->object().setParent(*scrollView->content);
}

void PanelGameHistory::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    currentPage_ = 0;
    // Both stay hidden until OnPopulateFinished knows which neighboring pages exist.
    widgetPagePrev->SetIsEnabled(false);
    widgetPageNext->SetIsEnabled(false);
    games_.clear();
    enterParams_ = Unpack<EnterParams>(onEnterParams);
    if (onEnterParams.has_value())
        showGameHistory();
    else
        log_.Error("enterParams == null");
    PopulateCurrentPage(itemFadeDelay);
}

void PanelGameHistory::showGameHistory() {
    // Forgets the choice of an earlier visit. If no game is found below, a choice therefore ends
    // with an empty id.
    Select({});
    games_ = FindGames();
    if (games_.empty()) return ChangeStateNoFade(GameStateMain::staticStateName);
    const bool isChoice = gameManager_->flags.selectGameActive;
    PanelHeader()->SetTextNoLoca(isChoice ? localize("Select Game", "heading") : localize("Game History"));
    buttonConfirm->SetText(isChoice ? localize("Select", "button") : localize("OK"));
}

void PanelGameHistory::OnLeave() {
    AbstractKVTPanel::OnLeave();
    if (enterParams_.callback) enterParams_.callback();
}

PanelGameHistory::Games PanelGameHistory::FindGames() const {
    const Company& company = *gameManager_->company;
    Games games = company.gameLog;
    if (enterParams_.forSequel)
        games = gameManager_->flags.createPack ? company.getPossibleGamesForPack()
                                               : company.getPossibleGamesForSequel();
    // For a post-mortem, only games that allow one remain. In the other cases, including sequels
    // and packs, extension packs are dropped.
    std::erase_if(games, [this](const auto& game) {
        return enterParams_.forPostMortem ? !game->canDoPostMortem() : game->flags.isExtensionPack;
    });
    // Games released in the same week keep their order.
    std::ranges::stable_sort(games, std::ranges::greater(), &Game::releaseWeek);
    return games;
}

// --- pages

void PanelGameHistory::PopulateCurrentPage(float fadeDelay) {
    // With 32 games there are (32 - 1) / 15 + 1 = 3 pages; the last has currentPage_ 2 and runs
    // from 30 to min(45, 32) = 32.
    const std::size_t first = currentPage_ * pageSize;
    // The content parameter tells a tile whether it is the only game of the whole list. The 16th
    // game, alone on the second page, still gets the narrow layout.
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content,
        KVTExtensions::slice(games_, first, std::min(first + pageSize, games_.size())), fadeDelay,
        [this](SelectionItemGameHistory& item) { OnItemSelected(&item); },
        {.setContentParams = games_.size() == 1, .OnPopulateFinished = [this] { OnPopulateFinished(); }});
}

// The page tiles go to both ends of the row.
void PanelGameHistory::OnPopulateFinished() {
    widgetPagePrev->SetIsEnabled(currentPage_ > 0);
    widgetPageNext->SetIsEnabled(currentPage_ + 1 < TotalPageCount());
    widgetPagePrev->object().setSiblingIndex(0);
    widgetPageNext->object().setSiblingIndex(int(scrollView->content->children().size()));
}

void PanelGameHistory::OnButtonSwitchPage(int direction) {
    // Calculated as int, because currentPage_ is unsigned: on the first page, 0 - 1 gives -1,
    // which is clamped to 0 instead of wrapping round.
    const auto target = std::size_t(std::clamp(int(currentPage_) + direction, 0, int(TotalPageCount()) - 1));
    if (target == currentPage_) return;
    // A chosen game would no longer be in view, so the choice is cleared with the page. This also
    // plays the click.
    OnItemSelected(nullptr);
    currentPage_ = target;
    PopulateCurrentPage(0);
    // The new page opens at the end that adjoins the old one.
    engine::interface().layOut();
    // The position is relative to the width of the row, so the new tiles must be laid out before
    // it is set.
    scrollView->setNormalizedPosition({direction > 0 ? 0.f : 1.f, 0});
}

// --- choosing

void PanelGameHistory::OnItemSelected(const SelectionItemGameHistory* item) {
    sound->click();
    Select(item ? item->Content()->id : std::string());
}

void PanelGameHistory::Select(const std::string& gameId) {
    GameManagerFlags& flags = gameManager_->flags;
    // Outside a choice the id is left untouched.
    if (flags.selectGameActive) flags.selectedGameId = gameId;
    UpdateButtonConfirm();
}

void PanelGameHistory::UpdateButtonConfirm() {
    const GameManagerFlags& flags = gameManager_->flags;
    // Plain viewing can be confirmed at any time, a choice only with a game selected.
    buttonConfirm->SetIsInteractable(!flags.selectGameActive || !flags.selectedGameId.empty());
}

void PanelGameHistory::OnButtonConfirm() {
    sound->click();
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { ChangeStateNoFade(GameStateMain::staticStateName); });
}

void PanelGameHistory::OnButtonClose() {
    sound->click();
    // Closing cancels the choice. The id is cleared before the state changes, so that the callback
    // in OnLeave finds it empty.
    gameManager_->flags.selectedGameId.clear();
    ChangeStateNoFade(GameStateMain::staticStateName);
}

}  // namespace Quorvane::KVT
