#include "model/persistence/backends/DataStoreAndroid.h"

#include <algorithm>
#include <utility>

#include "common/extensions/CommonExtensions.h"
#include "engine/services/GamesService.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;
using engine::SavedGame;
using engine::SavedGames;

static std::string describe(const char* step, engine::SavedGameStatus status) {
    return std::string(step) + "(status: " + std::string(engine::nameOf(status)) + ")";
}

engine::SavedGamesClient* DataStoreAndroid::Client() const { return gamesService_->savedGames(); }

void DataStoreAndroid::Initialize(Callback callback, ErrorCallback) { InvokeSafeNoWarning(callback); }

// The service may still answer after Disable() has given up on it; each step then finds nothing pending.

void DataStoreAndroid::readTextFromFile(const std::string& key, TextCallback callback,
                                        ErrorCallback callbackError) {
    readAll(
        key, [=](const auto& texts) { InvokeSafeNoWarning(callback, texts.front()); },
        std::move(callbackError));
}

void DataStoreAndroid::readAll(const std::string& key, TextsCallback callback, ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    if (load_) return InvokeSafeNoWarning(callbackError, "Another load attempt is already in progress.");
    load_ = {std::move(callback), std::move(callbackError)};
    if (!Client()) return OnLoadError("savedGameClient == null");
    Client()->openAll(key, [this](Status status, const SavedGames& states) {
        if (load_) OnSavedGameOpenedForLoad(status, states);
    });
}

void DataStoreAndroid::OnSavedGameOpenedForLoad(Status status, const SavedGames& states) {
    if (status != Status::Success) return OnLoadError(describe("OnSavedGameOpenedForLoad", status));
    if (!Client()) return OnLoadError("LoadGameData(savedGameClient == null)");
    std::vector<std::string> texts;
    for (const SavedGame& state : states)
        if (!state.data.empty()) texts.push_back(state.data);
    Client()->read(states.empty() ? SavedGame() : states.front(), [=, this](Status readStatus, const auto&) {
        if (load_) OnSavedGameDataRead(readStatus, texts);
    });
}

void DataStoreAndroid::OnSavedGameDataRead(Status status, const std::vector<std::string>& texts) {
    if (status != Status::Success) return OnLoadError(describe("OnSavedGameDataRead", status));
    if (texts.empty()) return OnLoadError("dataAsString is null or empty.");
    InvokeSafeNoWarning(std::exchange(load_, {})->callback, texts);
}

void DataStoreAndroid::OnLoadError(const std::string& message) {
    InvokeSafeNoWarning(std::exchange(load_, {})->callbackError, message);
}

void DataStoreAndroid::saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                                      ErrorCallback callbackError) {
    saveBeside(
        key, data, [](const std::string&) { return true; }, std::move(callback), std::move(callbackError));
}

void DataStoreAndroid::saveBeside(const std::string& key, const std::string& data, Replaces replaces,
                                  Callback callback, ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    if (save_) return InvokeSafeNoWarning(callbackError, "Another save attempt is already in progress.");
    save_ = {key, {}, std::move(replaces), std::move(callback), std::move(callbackError)};
    if (!Client()) return OnSaveError("savedGameClient == null");
    save_->data = data;
    Client()->openAll(key, [this](Status status, const SavedGames& states) {
        if (save_) OnSavedGameOpenedForSave(status, states);
    });
}

void DataStoreAndroid::OnSavedGameOpenedForSave(Status status, SavedGames states) {
    if (status != Status::Success) return OnSaveError(describe("OnSavedGameOpenedForSave", status));
    if (!Client()) return OnSaveError("SaveGame(savedGameClient == null)");
    std::erase_if(states, [this](const SavedGame& state) { return !save_->replaces(state.data); });
    Client()->commit(save_->key, states, save_->data, [this](Status writeStatus) {
        if (save_) OnSavedGameWritten(writeStatus);
    });
}

void DataStoreAndroid::OnSavedGameWritten(Status status) {
    if (status != Status::Success) return OnSaveError(describe("OnSavedGameWritten", status));
    InvokeSafeNoWarning(std::exchange(save_, {})->callback);
}

void DataStoreAndroid::OnSaveError(const std::string& message) {
    InvokeSafeNoWarning(std::exchange(save_, {})->callbackError, message);
}

void DataStoreAndroid::Disable() {
    isEnabled_ = false;
    if (load_) OnLoadError(messageDisabled);
    if (save_) OnSaveError(messageDisabled);
}

}  // namespace Quorvane::KVT
