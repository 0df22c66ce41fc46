#pragma once

#include <functional>
#include <string_view>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelLoading.h"

namespace Quorvane::KVT {

class DataStore;
class GameManager;

// Covers the screen while the office changes. It lives outside of the game states: callers show and hide it.
class PanelLoading : public AbstractKVTPanel, public views::PanelLoading {
public:
    using Callback = std::function<void()>;

    void SetIsVisible(bool isVisible) override;  // hides two frames later
    // Covers the screen until `work` calls back, and leaves it covered for `done`. The player may leave the
    // wait with the back key: then `left` is called instead.
    void WaitFor(const std::function<void(Callback)>& work, Callback done, Callback left = {});
    // The same, until it is known what other machines have played.
    void WaitForCloud(Callback done, Callback left = {});
    void LeaveWait();
    // Until it is hidden, it shows how the company arrives at the office of that level.
    void ShowMove(int level, std::string_view company);

protected:
    void OnBack() override { LeaveWait(); }

private:
    void SetIsMoving(bool isMoving);

    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
    Callback leave_;  // set during a wait that the player may leave
};

}  // namespace Quorvane::KVT
