#pragma once

#include <memory>
#include <vector>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelBankruptcy.h"

namespace Quorvane::KVT {

class Analytics;
class DecisionNotifications;
class GameConfig;
class GameManager;
struct Notification;

// Tells the end of a company page by page. Then the player restarts the level or the career.
class PanelBankruptcy final : public AbstractKVTPanel, public views::PanelBankruptcy {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUpdate() override;
    void OnUserClick(int clickCount) override;

private:
    using Pages = std::vector<std::shared_ptr<Notification>>;
    Pages WritePages();
    std::shared_ptr<Notification> WriteNews() const;
    void ShowCurrentPage();
    void EnableButtons(bool value);
    void OnButtonConfirm();
    void OnButtonRestartLevel();
    void OnButtonNewGame();
    void Leave(bool restarts);

    engine::Inject<Analytics> analytics_;
    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;

    Pages notifications_;
    std::size_t currentPage_ = 0;
    float timeInCurrentPage_ = 0;
};

}  // namespace Quorvane::KVT
