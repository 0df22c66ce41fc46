#pragma once

#include <optional>
#include <string>

#include "engine/core/Services.h"
#include "model/persistence/backends/ICloudDataStore.h"

namespace engine {
class GamesService;
class SavedGamesClient;
enum class SavedGameStatus;
}  // namespace engine

namespace Quorvane::KVT {

// Keeps the texts as saved games of the games service. One may be read and one written at a time; a second
// request fails at once.
class DataStoreAndroid final : public ICloudDataStore {
public:
    void Initialize(Callback callback, ErrorCallback callbackError) override;
    void saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                        ErrorCallback callbackError) override;
    void readTextFromFile(const std::string& key, TextCallback callback,
                          ErrorCallback callbackError) override;
    void Disable() override;
    void readAll(const std::string& pattern, TextsCallback callback, ErrorCallback callbackError) override;
    bool IsEnabled() const { return isEnabled_; }

private:
    using Status = engine::SavedGameStatus;
    struct Save {
        std::string key, data;
        Callback callback;
        ErrorCallback callbackError;
    };
    struct Load {
        std::string key;
        TextsCallback callback;
        ErrorCallback callbackError;
    };

    void OnSavedGameOpenedForLoad(Status status);
    void OnSavedGameDataRead(Status status, const Texts& texts);
    void OnLoadError(const std::string& message);
    void OnSavedGameOpenedForSave(Status status);
    void OnSavedGameWritten(Status status);
    void OnSaveError(const std::string& message);
    engine::SavedGamesClient* Client() const;  // none before a sign-in has ended

    engine::Inject<engine::GamesService> gamesService_;
    std::optional<Save> save_;  // the pending ones
    std::optional<Load> load_;
    bool isEnabled_ = true;
};

}  // namespace Quorvane::KVT
