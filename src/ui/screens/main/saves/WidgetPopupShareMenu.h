#pragma once

#include <optional>
#include <string>

#include "engine/core/Services.h"
#include "model/persistence/SaveSlots.h"
#include "ui/toolkit/panels/AbstractPopup.h"
#include "views/WidgetPopupShareMenu.h"

namespace engine {
struct Configuration;
class Device;
}  // namespace engine

namespace Quorvane::KVT {

class ShareGameController;
class WidgetSaveSlot;

enum class ShareMenuState {
    ConfirmUpload,
    IsUploading,
    UploadSuccess,
    UploadError,
    ConfirmDownload,
    IsDownloading,
    DownloadSuccess,
    DownloadError
};

// Leads through sending a game or fetching one, step by step.
class WidgetPopupShareMenu final : public AbstractPopup, public views::WidgetPopupShareMenu {
public:
    void Open(const SaveGameData& saveGame, ShareMenuState state);
    const std::string& SettingsSlot() const { return settingsSlot_; }  // the target of an import

    void SetMenuState(ShareMenuState state);
    void ShowCode(const std::string& code);  // and copies it
    void ShowError(ShareMenuState state, const std::string& error);
    void ShowDownload(const SavegameBundle& bundle, const SaveGameData& header,
                      const std::optional<SaveGameData>& existing);

    void awake() override;
    void update() override;

private:
    void SetIsToggleOn(bool isOn);
    void OnToggleConfirmation();
    void UpdateUI();
    void UpdateUIButtonOK();
    void UpdateSaveSlots();
    static void InitializeSaveSlot(WidgetSaveSlot& tile, const SaveGameData* saveGameData);  // none hides it
    bool IsButtonOKInteractable();
    void OnButtonOK();

    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Device> device_;
    engine::Inject<ShareGameController> shareGameController_;

    ShareMenuState menuState_ = ShareMenuState::ConfirmUpload;
    std::string settingsSlot_;
    SaveGameData saveGame_;                         // the game to send, or the one that was fetched
    std::optional<SaveGameData> existingSaveGame_;  // the game that the fetched one would replace
    SavegameBundle savegameBundle_;
    bool isToggleOn_ = false;
};

}  // namespace Quorvane::KVT
