#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/GameController.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace engine {
class TextField;
}

namespace Quorvane::KVT {

class GameConfig;
class MainPanels;
class Tutorial;
struct Notification;
struct TutorialSubject;

// Explains the game page by page at the lower edge of any screen, while the game is paused. Callers show it
// directly; the game never enters its state.
class PanelTutorial final : public AbstractKVTPanel, public views::PanelTutorial, public engine::HitArea {
public:
    using Messages = std::vector<std::shared_ptr<Notification>>;

    void ShowMessageDelayed(const Messages& pages);  // once the screen is free
    void ShowMessage(const Messages& pages);
    void ShowSample();  // for developers
    void Dismiss();
    void DropPendingMessages() { pendingMessages_.clear(); }
    bool IsMessagePending() const { return !pendingMessages_.empty(); }
    Messages UnreadPages() const;
    float CoveredHeight(const engine::Object& panel) const;  // at its lower edge, 0 without a note

    // Leaves only the name that a page asks for to the screen below, since most taps just mean to go on.
    Answer test(engine::Vec2 local) const override;
    void lateUpdate() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override { Dismiss(); }

private:
    void ShowWhenFree(const Messages& pages, const std::string& screen);
    void ShowPendingMessage(const Messages& pages);
    void MakeRoomForTallestPage();
    void ShowHead(const Notification& page);
    void ShowPage(std::size_t page);
    std::vector<const TutorialSubject*> Subjects() const;  // what the page speaks of, as far as it shows
    engine::Rect SubjectBox() const;
    engine::TextField* NameAskedFor() const;
    void LightUpSubject();
    void SetTextFinished(bool isFinished);
    void OnButtonContinue();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<MainPanels> panels_;
    engine::Inject<Tutorial> tutorial_;

    Messages notifications_;
    std::vector<Messages> pendingMessages_;  // shown one after the other
    std::size_t currentPage_ = 0;
    bool textFinished_ = false;
    FrameRate frameRateOnShow_ = FrameRate::Default;
    std::string screenOnShow_;
};

}  // namespace Quorvane::KVT
