#pragma once

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameController;

// Tells those who know no screens whether the splash screen shows.
class SplashScreen {
public:
    bool isVisible() const;

private:
    engine::Inject<GameController> gameController_;
};

}  // namespace Quorvane::KVT
