#include "model/persistence/LogConsole.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

void LogConsole(const std::string& message, bool isError) {
    static const Common::Logger log("Quorvane.KVT.DataStore");
    isError ? log.Error(message) : log.Info(message);
    GameController* const controller = GameController::Instance();
    if (!controller) return;
    if (isError) controller->LogInMemoryConsole(message);
    if (!engine::service<GameConfig>().isRelease) controller->LogEventsConsole(message);
}

}  // namespace Quorvane::KVT
