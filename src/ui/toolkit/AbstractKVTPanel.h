#pragma once

#include "common/AbstractUIPanel.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameController;
class Sound;

// Base of all screens and overlays of the game.
class AbstractKVTPanel : public Common::AbstractUIPanel {
public:
    virtual bool IsVisible() const { return object().isActive(); }
    virtual void SetIsVisible(bool isVisible) { object().setActive(isVisible); }

    virtual void OnButtonMainMenu();
    virtual void OnButtonClose() {}

protected:
    void OnInitOnce() override;
    virtual void OnInitializeLoca() {}  // the language has changed

    engine::Inject<GameController> gameController;
    engine::Inject<Sound> sound;
};

}  // namespace Quorvane::KVT
