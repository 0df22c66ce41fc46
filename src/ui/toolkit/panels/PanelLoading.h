#pragma once

#include <string_view>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelLoading.h"

namespace Quorvane::KVT {

class GameManager;

// Covers the screen while the office changes. It lives outside of the game states: callers show and hide it.
class PanelLoading : public AbstractKVTPanel, public views::PanelLoading {
public:
    void SetIsVisible(bool isVisible) override;  // hides two frames later
    // Until it is hidden, it shows how the company arrives at the office of that level.
    void ShowMove(int level, std::string_view company);

private:
    void SetIsMoving(bool isMoving);

    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
