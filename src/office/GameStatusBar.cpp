#include "office/GameStatusBar.h"

#include "simulation/GameManager.h"

namespace Quorvane::KVT {

void GameStatusBar::endDevelopment() { gameManager_->spawnedPoints = 0; }

}  // namespace Quorvane::KVT
