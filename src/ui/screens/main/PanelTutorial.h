#pragma once

#include <memory>
#include <vector>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
struct Notification;

// The office cat's notes: tips over everything else, one after the other. The game waits for them.
class PanelTutorial : public AbstractKVTPanel, public views::PanelTutorial {
public:
    using Notes = std::vector<std::shared_ptr<Notification>>;

    bool IsVisible() const override { return !notes_.empty(); }
    virtual void ShowMessageDelayed(const Notes& notes);
    void update() override;

protected:
    void OnInitOnce() override;

private:
    void Show(const Notes& notes);
    void ShowFirst();
    void Next();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    Notes notes_;
    bool wasPaused_ = false;  // before the first note
};

}  // namespace Quorvane::KVT
