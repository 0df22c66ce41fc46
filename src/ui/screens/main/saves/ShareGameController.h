#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "model/persistence/SaveSlots.h"
#include "views/ShareGameController.h"

namespace Quorvane::KVT {

class GameManager;
class KVTButtonContainer;
class KvtWebservice;
class PanelLoading;
class PanelPromptYesNo;
class PanelSaveGamesView;
class Sound;
enum class ShareMenuState;

// What a player can do to a slot beside loading it: send its game to another device, fetch one from there,
// or delete it. This class runs the popups; SaveSlots and KvtWebservice do the work.
class ShareGameController final : public Common::CachedComponentsBehaviour,
                                  public views::ShareGameController {
public:
    static constexpr std::string_view codePrefix = "KVT-";  // of every share code
    static constexpr std::size_t codeLength = 12;

    void ShowSettings(const SaveGameData& saveGameData, bool isEmptySlot);
    bool IsAnyPopupEnabled() const;
    void ClosePopups();    // a running request goes on
    void ShowShareMenu();  // again, as it was

    // --- for the share popup
    void Upload(const SaveGameData& saveGame);
    void Download(std::string shareCode);
    void Import(const std::string& slot, const std::optional<SaveGameData>& replaced,
                const SavegameBundle& savegameBundle, bool enableAchievements);
    // Brings a typed code into its full form, such as "KVT-12AB34CD", and tells whether it can be one.
    static bool ValidateCode(std::string& code);

    void awake() override;

private:
    // Throws unless the bundle's game can be played.
    static SaveGameData GetHeader(const SavegameBundle& bundle) { return SaveSlots::checkBundle(bundle); }
    std::string GetTitleString() const;

    void OnButtonShare();
    void OnButtonDownloadShare();
    void OpenShareMenu(KVTButtonContainer& button, ShareMenuState state);
    void OnButtonDelete();
    void DeleteSaveSlot();

    // The handler is not called once the share popup has been opened for something else.
    template <class Result>
    std::function<void(const Result&)> Report(void (ShareGameController::*handler)(const Result&));
    void OnUploadSuccess(const std::string& code);
    void OnUploadError(const std::string& error);
    void OnDownloadSuccess(const SavegameBundle& bundle);
    void OnDownloadError(const std::string& error);

    static inline const Common::Logger log_{"Quorvane.KVT.ShareGameController"};
    engine::Inject<GameManager> gameManager_;
    engine::Inject<KvtWebservice> webservice_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<PanelSaveGamesView> panelSaveGamesView_;
    engine::Inject<SaveSlots> saveSlots_;
    engine::Inject<Sound> sound_;

    SaveGameData saveGame_;  // whose settings are open
    int timesOpened_ = 0;    // of the share popup
};

}  // namespace Quorvane::KVT
