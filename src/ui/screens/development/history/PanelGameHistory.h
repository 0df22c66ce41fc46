#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "common/logging/Logger.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/development/history/SelectionItemGameHistory.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/PanelGameHistory.h"

namespace Quorvane::KVT {

// Lists the released games with their results, the newest first. With selectGameActive among the game
// manager's flags, the player chooses one of them; the callback finds its id in selectedGameId.
class PanelGameHistory final : public AbstractKVTPanel, public views::PanelGameHistory {
public:
    using EnterParams = GameHistoryEnterParams;
    static constexpr std::size_t pageSize = 15;

    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;

private:
    static constexpr float itemFadeDelay = 0.02f;

    using Games = std::vector<std::shared_ptr<Game>>;

    void showGameHistory();
    Games FindGames() const;
    std::size_t TotalPageCount() const { return games_.empty() ? 1 : (games_.size() - 1) / pageSize + 1; }
    void PopulateCurrentPage(float fadeDelay);
    void OnPopulateFinished();
    void OnButtonSwitchPage(int direction);
    void OnItemSelected(const SelectionItemGameHistory* item);  // null clears the selection
    void Select(const std::string& gameId);
    void UpdateButtonConfirm();
    void OnButtonConfirm();

    engine::Inject<GameManager> gameManager_;
    SelectionListController<SelectionItemGameHistory> widgetSelectionList_;
    EnterParams enterParams_;
    Games games_;
    std::size_t currentPage_ = 0;
    static inline const Common::Logger log_{"Quorvane.KVT.PanelGameHistory"};
};

}  // namespace Quorvane::KVT
