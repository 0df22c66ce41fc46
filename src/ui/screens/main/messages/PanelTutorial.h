#pragma once

#include <memory>
#include <vector>

#include "app/GameController.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class PanelMainMenu;
class PanelNotifications;
class Tutorial;
struct Notification;

// Explains the game page by page at the lower edge of any screen, while the game is paused. Callers show it
// directly; the game never enters its state.
class PanelTutorial final : public AbstractKVTPanel, public views::PanelTutorial {
public:
    using Messages = std::vector<std::shared_ptr<Notification>>;

    void ShowMessageDelayed(const Messages& pages);  // once the screen is free
    void ShowMessage(const Messages& pages);
    void ShowSample();  // for developers
    void Dismiss();
    bool IsMessagePending() const { return !pendingNotifications_.empty(); }
    Messages UnreadPages() const;

    void update() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;

private:
    void ShowPage(std::size_t page);
    engine::Rect SubjectBox() const;
    void LightUpSubject();
    void SetTextFinished(bool isFinished);
    void OnButtonContinue();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelMainMenu> panelMainMenu_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<Tutorial> tutorial_;

    Messages notifications_, pendingNotifications_;
    std::size_t currentPage_ = 0;
    bool textFinished_ = false, wasPaused_ = false;
    FrameRate frameRateOnShow_ = FrameRate::Default;
};

}  // namespace Quorvane::KVT
