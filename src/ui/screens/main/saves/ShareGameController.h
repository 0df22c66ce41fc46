#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "model/persistence/DataStore.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "views/ShareGameController.h"

namespace Quorvane::KVT {

inline constexpr std::string_view codePrefix = "KVT-";  // of every share code

class GameManager;
class PanelLoading;
class PanelPromptYesNo;
class PanelSaveGamesView;
class Sound;

// What a player can do to a slot beside loading it: send its game to another device, fetch one from there,
// or delete it.
class ShareGameController final : public Common::CachedComponentsBehaviour,
                                  public views::ShareGameController {
public:
    using Callback = std::function<void()>;
    using ErrorCallback = std::function<void(const std::string& message)>;

    void ShowSettings(const SaveGameData& saveGameData, bool isEmptySlot);

    // For the share popup.
    void Upload(const std::string& slot, std::function<void(const std::string& code)> success,
                ErrorCallback error);
    void Download(std::string shareCode, std::function<void(const SavegameBundle&)> success,
                  ErrorCallback error);
    // Nothing in the slot changes before the whole bundle has proved readable.
    void Import(const std::string& slot, const SavegameBundle& bundle, bool enableAchievements,
                ErrorCallback error);
    std::optional<SaveGameData> ReadSummary(const std::string& slot) const;
    static SaveGameData GetHeader(const SavegameBundle& bundle);  // throws when there is none

    // Brings a typed code into its full form, such as "KVT-12AB34CD", and tells whether it can be one.
    static bool ValidateCode(std::string& code);

    void awake() override;

private:
    using Bundled = std::function<void(const SavegameBundle&)>;
    std::string GetTitleString() const;
    void OnButtonDelete();
    void DeleteSaveSlot(const std::string& slot);
    void Collect(const std::string& slot, const Bundled& complete, const ErrorCallback& error);
    void CollectLevels(const std::string& slot, std::size_t level, SavegameBundle bundle,
                       MismatchResolution used, const Bundled& complete);
    void Write(const std::string& slot, SavegameBundle bundle, std::size_t level, const Callback& complete,
               const ErrorCallback& error);

    static inline const Common::Logger log_{"Quorvane.KVT.ShareGameController"};
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<KvtWebservice> webservice_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<PanelSaveGamesView> panelSaveGamesView_;
    engine::Inject<Sound> sound_;

    SaveGameData saveGame_;  // whose settings are open
};

}  // namespace Quorvane::KVT
