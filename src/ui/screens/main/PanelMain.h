#pragma once

#include <vector>

#include "ui/screens/main/StudioIdeas.h"
#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelMain.h"

namespace Quorvane::KVT {

class GameCamera;
class GameManager;
class PanelNotifications;
class WidgetIdeaCard;

// The studio at work. A tap on the room pins up what is worth doing now; the game waits meanwhile.
class PanelMain : public AbstractKVTPanel, public views::PanelMain {
public:
    virtual bool isMenuOpen() const { return isMenuOpen_; }
    // Whether a touch there means the office and nothing that lies above it.
    virtual bool IsOfficeAt(engine::Vec2 pixel) const;
    // The player may end the development of a game that is ready.
    virtual void UpdateReleaseReadyButton(bool forceStateUpdate);

    void ShowSaving();  // for a moment

    void update() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;

private:
    void OnTapOffice();
    void ShowIdeas();
    void HideIdeas();
    void OnFinishGame();
    bool IsGameReady() const;

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelNotifications> panelNotifications_;
    StudioIdeas studioIdeas_;
    std::vector<engine::Ref<WidgetIdeaCard>> cards_;
    bool isMenuOpen_ = false;
};

}  // namespace Quorvane::KVT
