#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetPopupPirateMode.h"

namespace Quorvane::KVT {

class GameController;
class GameManager;
class Sound;

// Explains pirate mode and switches it. It is open while it is enabled.
class WidgetPopupPirateMode : public Common::CachedComponentsBehaviour, public views::WidgetPopupPirateMode {
public:
    static std::string GetStateString(bool isPirateMode);

    void Close();

    void awake() override;
    void enabled() override { OnInitializeLoca(); }

private:
    void OnInitializeLoca();

    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
