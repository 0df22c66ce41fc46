#include "model/persistence/backends/DataStoreAndroid.h"

#include <utility>

#include "common/extensions/CommonExtensions.h"
#include "engine/services/GamesService.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

static std::string describe(const char* step, engine::SavedGameStatus status) {
    return std::string(step) + "(status: " + std::string(engine::nameOf(status)) + ")";
}

engine::SavedGamesClient* DataStoreAndroid::Client() const { return gamesService_->savedGames(); }

void DataStoreAndroid::Initialize(Callback callback, ErrorCallback) {
    isEnabled_ = true;
    InvokeSafeNoWarning(callback);
}

// The service may still answer after Disable() has given up on it; each step then finds nothing pending.

void DataStoreAndroid::readTextFromFile(const std::string& key, TextCallback callback,
                                        ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    if (load_) return InvokeSafeNoWarning(callbackError, "Another load attempt is already in progress.");
    const auto take = [callback = std::move(callback)](const Texts& texts) {
        InvokeSafeNoWarning(callback, texts.begin()->second);
    };
    load_ = {key, take, std::move(callbackError)};
    if (!Client()) return OnLoadError("savedGameClient == null");
    Client()->open(key, [this](Status status) {
        if (load_) OnSavedGameOpenedForLoad(status);
    });
}

void DataStoreAndroid::OnSavedGameOpenedForLoad(Status status) {
    if (status != Status::Success) return OnLoadError(describe("OnSavedGameOpenedForLoad", status));
    if (!Client()) return OnLoadError("LoadGameData(savedGameClient == null)");
    Client()->read(load_->key, [this](Status readStatus, const std::string& data) {
        if (!load_) return;
        if (readStatus == Status::Success && data.empty())
            return OnLoadError("dataAsString is null or empty.");
        OnSavedGameDataRead(readStatus, {{load_->key, data}});
    });
}

void DataStoreAndroid::OnSavedGameDataRead(Status status, const Texts& texts) {
    if (status != Status::Success) return OnLoadError(describe("OnSavedGameDataRead", status));
    InvokeSafeNoWarning(std::exchange(load_, {})->callback, texts);
}

void DataStoreAndroid::readAll(const std::string& pattern, TextsCallback callback,
                               ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    if (load_) return InvokeSafeNoWarning(callbackError, "Another load attempt is already in progress.");
    load_ = {pattern, std::move(callback), std::move(callbackError)};
    if (!Client()) return OnLoadError("savedGameClient == null");
    Client()->readAll(pattern, [this](Status status, const Texts& texts) {
        if (load_) OnSavedGameDataRead(status, texts);
    });
}

void DataStoreAndroid::OnLoadError(const std::string& message) {
    InvokeSafeNoWarning(std::exchange(load_, {})->callbackError, message);
}

void DataStoreAndroid::saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                                      ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    if (save_) return InvokeSafeNoWarning(callbackError, "Another save attempt is already in progress.");
    save_ = {key, {}, std::move(callback), std::move(callbackError)};
    if (!Client()) return OnSaveError("savedGameClient == null");
    save_->data = data;
    Client()->open(key, [this](Status status) {
        if (save_) OnSavedGameOpenedForSave(status);
    });
}

void DataStoreAndroid::OnSavedGameOpenedForSave(Status status) {
    if (status != Status::Success) return OnSaveError(describe("OnSavedGameOpenedForSave", status));
    if (!Client()) return OnSaveError("SaveGame(savedGameClient == null)");
    Client()->commit(save_->key, std::move(save_->data), [this](Status writeStatus) {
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
