#pragma once

#include <string_view>

#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace engine {
class GamesService;
class Label;
enum class SignInStatus;
}  // namespace engine

namespace Quorvane::KVT {

// Lists the games that the player's machines share, on a label of its scene.
class DebugICloudSync : public engine::Component {
public:
    enum class LogType { Info, Error };

    engine::Ref<engine::Label> textConsole;
    REFLECT(DebugICloudSync, textConsole);

    void Log(std::string_view message, LogType type);
    void FetchSaves();

    void awake() override;

private:
    void HandleSignIn(engine::SignInStatus status);

    engine::Inject<engine::GamesService> service_;
};

}  // namespace Quorvane::KVT
