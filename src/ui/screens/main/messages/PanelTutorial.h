#pragma once

#include <memory>
#include <vector>

#include "app/GameController.h"
#include "engine/core/Event.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class PanelMainMenu;
class PanelNotifications;
struct Notification;

// Explains the game page by page, over whatever shows. The game waits. It belongs to no state: whoever has
// something to explain shows it.
class PanelTutorial : public AbstractKVTPanel, public views::PanelTutorial {
public:
    using Messages = std::vector<std::shared_ptr<Notification>>;

    void ShowMessageDelayed(const Messages& pages);  // once the screen is free
    void ShowMessage(const Messages& pages);
    void Dismiss();
    bool IsMessagePending() const { return isMessagePending_; }
    engine::Event<> OnDismiss;

    void update() override;

protected:
    void OnInitOnce() override;

private:
    void ShowPage(std::size_t page);
    void OnButtonContinue();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelMainMenu> panelMainMenu_;
    engine::Inject<PanelNotifications> panelNotifications_;

    Messages pages_;
    std::size_t currentPage_ = 0;
    bool isMessagePending_ = false, wasPaused_ = false;
    FrameRate frameRateOnShow_ = FrameRate::Default;
};

}  // namespace Quorvane::KVT
