#include "app/root/DebugICloudSync.h"

#include "engine/services/GamesService.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void DebugICloudSync::awake() {
    Log("Console started", LogType::Info);
    Log("Signing in to the games service", LogType::Info);
    service_->signIn([self = engine::Ref<DebugICloudSync>(this)](engine::SignInStatus status) {
        if (self) self->HandleSignIn(status);
    });
}

void DebugICloudSync::Log(std::string_view message, LogType type) {
    textConsole->text += (type == LogType::Error ? "\n(E) " : "\n(I) ") + std::string(message);
}

void DebugICloudSync::HandleSignIn(engine::SignInStatus status) {
    if (status != engine::SignInStatus::Success) return Log("The sign-in has failed", LogType::Error);
    Log("The sign-in has succeeded", LogType::Info);
    FetchSaves();
}

void DebugICloudSync::FetchSaves() {
    auto* const savedGames = service_->savedGames();
    if (!savedGames)
        return Log("HandleActionSavesFetched failed. Error: nobody is signed in", LogType::Error);
    savedGames->readAll("*/*", [self = engine::Ref<DebugICloudSync>(this)](auto, const auto& texts) {
        std::string list = std::to_string(texts.size()) + " saves: ";
        for (const auto& [name, text] : texts) list += name + ", ";
        if (self) self->Log(list, LogType::Info);
    });
}

}  // namespace Quorvane::KVT
