#pragma once

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameController;

// Lets code outside the interface ask whether the splash screen is visible.
class SplashScreen {
public:
    bool isVisible() const;

private:
    engine::Inject<GameController> gameController_;
};

}  // namespace Quorvane::KVT
