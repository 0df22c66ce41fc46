#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "model/persistence/SaveGameData.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "views/WidgetPopupShareMenu.h"

namespace engine {
class Device;
}

namespace Quorvane::KVT {

class ShareGameController;
class Sound;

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
class WidgetPopupShareMenu final : public Common::CachedComponentsBehaviour,
                                   public views::WidgetPopupShareMenu {
public:
    void Open(const SaveGameData& saveGame, ShareMenuState state);

    void awake() override;
    void update() override;

private:
    void SetMenuState(ShareMenuState state);
    void SetIsToggleOn(bool isOn);
    void UpdateUI();
    void ShowSaveGames();
    bool IsButtonOKInteractable();
    void OnButtonOK();
    void Upload();
    void Download();
    void OnDownloadSuccess(const SavegameBundle& bundle);
    void Import();
    void Fail(ShareMenuState state, const std::string& message);
    void Close();

    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Device> device_;
    engine::Inject<ShareGameController> shareGameController_;
    engine::Inject<Sound> sound_;

    ShareMenuState menuState_ = ShareMenuState::ConfirmUpload;
    SaveGameData saveGame_;    // in the slot that the popup was opened for
    SavegameBundle download_;  // to be taken over
    bool isToggleOn_ = false;
    int visit_ = 0;  // answers for an earlier one come too late
};

}  // namespace Quorvane::KVT
