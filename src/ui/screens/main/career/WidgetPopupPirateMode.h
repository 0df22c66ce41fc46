#pragma once

#include <string>

#include "engine/core/Services.h"
#include "ui/toolkit/panels/AbstractPopup.h"
#include "views/WidgetPopupPirateMode.h"

namespace Quorvane::KVT {

class GameController;
class GameManager;

// Explains pirate mode and switches it.
class WidgetPopupPirateMode : public AbstractPopup, public views::WidgetPopupPirateMode {
public:
    static std::string GetStateString(bool isPirateMode);

    void awake() override;
    void enabled() override { OnInitializeLoca(); }

private:
    void OnInitializeLoca();

    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
