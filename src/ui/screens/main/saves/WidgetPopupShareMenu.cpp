#include "ui/screens/main/saves/WidgetPopupShareMenu.h"

#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/screens/main/saves/ShareGameController.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/controls/RichTextLink.h"
#include "ui/toolkit/controls/UISpinWheel.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {
namespace {

using Common::SetTranslatedText;
using KVTExtensions::localize;

std::string descriptionOf(ShareMenuState state) {
    using enum ShareMenuState;
    switch (state) {
        case ConfirmUpload:
            return localize(
                "Upload your game to our servers and receive a short save-code which you can then use to "
                "continue playing on a different device.");
        case UploadSuccess:
            return localize("Hooray! The servers have generated this beautiful save-code for you.");
        case ConfirmDownload:
            return localize(
                "Enter a save-code to download the corresponding game into the selected save slot.");
        default:
            return {};
    }
}

std::string actionOf(ShareMenuState state, bool isSlotUsed) {
    using enum ShareMenuState;
    switch (state) {
        case ConfirmUpload:
            return localize("Upload");
        case ConfirmDownload:
            return localize("Download");
        case DownloadSuccess:
            return localize(isSlotUsed ? "Replace and load game" : "Import and load game");
        case IsUploading:
        case IsDownloading:
            return localize("OK");
        default:
            return localize("Close");
    }
}

std::string withoutPrefix(std::string code) {
    constexpr std::string_view codePrefix = ShareGameController::codePrefix;
    for (std::size_t at; (at = code.find(codePrefix)) != code.npos;) code.erase(at, codePrefix.size());
    return code;
}

}  // namespace

void WidgetPopupShareMenu::awake() {
    buttonOK->SetCallback([this] { OnButtonOK(); });
    CloseBy(*buttonClose, *buttonCloseBackground);
    textConfirmation->object().get<RichTextLink>()->linkUrl = configuration_->dataPolicyPage;
    toggleConfirmation->SetCallback([this] { OnToggleConfirmation(); });
}

// Each frame, since the code is typed meanwhile. A pasted code still has its prefix.
void WidgetPopupShareMenu::update() {
    if (menuState_ != ShareMenuState::ConfirmDownload) return;
    UpdateUIButtonOK();
    if (inputFieldCode->Text().starts_with(ShareGameController::codePrefix))
        inputFieldCode->SetText(withoutPrefix(inputFieldCode->Text()));
}

// --- the steps

void WidgetPopupShareMenu::Open(const SaveGameData& saveGame, ShareMenuState state) {
    settingsSlot_ = saveGame.slot;
    saveGame_ = saveGame;
    inputFieldCode->SetText("");
    SetMenuState(state);
}

void WidgetPopupShareMenu::SetMenuState(ShareMenuState state) {
    menuState_ = state;
    SetIsToggleOn(state == ShareMenuState::DownloadSuccess);
    UpdateUI();
}

void WidgetPopupShareMenu::ShowCode(const std::string& code) {
    SetMenuState(ShareMenuState::UploadSuccess);
    SetTranslatedText(*textCode, withoutPrefix(code));
    device_->setClipboard(code);
}

void WidgetPopupShareMenu::ShowError(ShareMenuState state, const std::string& error) {
    SetMenuState(state);
    SetTranslatedText(*textError, error);
}

void WidgetPopupShareMenu::ShowDownload(const SavegameBundle& bundle, const SaveGameData& header,
                                        const std::optional<SaveGameData>& existing) {
    savegameBundle_ = bundle;
    saveGame_ = header;
    existingSaveGame_ = existing;
    SetMenuState(ShareMenuState::DownloadSuccess);
}

// --- what shows

void WidgetPopupShareMenu::UpdateUI() {
    using enum ShareMenuState;
    const auto is = [this](auto... states) { return ((menuState_ == states) || ...); };
    SetTranslatedText(*textTitle, localize(menuState_ < ConfirmDownload ? "Upload" : "Download"));
    const std::string description = descriptionOf(menuState_);
    SetTranslatedText(*textDescription, description);
    textDescription->object().setActive(!description.empty());
    textError->object().setActive(is(UploadError, DownloadError));
    textCode->object().setActive(is(UploadSuccess));
    textCodeCopied->object().setActive(is(UploadSuccess));
    inputFieldCode->SetIsEnabled(is(ConfirmDownload));
    goProcessing->object().setActive(is(IsUploading, IsDownloading));
    goConfirmation->object().setActive(is(ConfirmUpload, ConfirmDownload, DownloadSuccess));
    SetTranslatedText(
        *textConfirmation,
        is(DownloadSuccess)
            ? localize("Enable achievements on this save.")
            : KVTExtensions::format(localize("I agree to the {0}"),
                                    "<link=policy><u>" + localize("Game Data Policy") + "</u></link>"));
    textModsNotSupported->object().setActive(is(DownloadSuccess) && saveGame_.HasMods());
    UpdateSaveSlots();
    buttonOK->SetText(actionOf(menuState_, existingSaveGame_.has_value()));
    UpdateUIButtonOK();
}

void WidgetPopupShareMenu::UpdateUIButtonOK() {
    const bool isInteractable = IsButtonOKInteractable();
    if (isInteractable != buttonOK->IsInteractable()) buttonOK->SetIsInteractable(isInteractable);
}

// The slot's own game, and beside it the one that would take its place.
void WidgetPopupShareMenu::UpdateSaveSlots() {
    const bool isDownloaded = menuState_ == ShareMenuState::DownloadSuccess;
    const SaveGameData* own = menuState_ == ShareMenuState::ConfirmUpload ? &saveGame_ : nullptr;
    if (isDownloaded && existingSaveGame_) own = &*existingSaveGame_;
    InitializeSaveSlot(*widgetSaveSlot, own);
    imageReplacedBy->object().setActive(isDownloaded && own);
    InitializeSaveSlot(*saveSlotNew, isDownloaded ? &saveGame_ : nullptr);
}

void WidgetPopupShareMenu::InitializeSaveSlot(WidgetSaveSlot& tile, const SaveGameData* saveGameData) {
    tile.SetIsEnabled(saveGameData);
    if (!saveGameData) return;
    tile.Initialize(*saveGameData);
    tile.button->SetInteractive(false);
}

// --- the controls

void WidgetPopupShareMenu::SetIsToggleOn(bool isOn) {
    isToggleOn_ = isOn;
    toggleConfirmation->SetIsSelected(isOn);
}

void WidgetPopupShareMenu::OnToggleConfirmation() {
    sound_->click();
    SetIsToggleOn(!isToggleOn_);
    UpdateUIButtonOK();
}

bool WidgetPopupShareMenu::IsButtonOKInteractable() {
    using enum ShareMenuState;
    std::string code = inputFieldCode->Text();
    if (menuState_ == ConfirmUpload) return isToggleOn_;
    if (menuState_ == ConfirmDownload) return isToggleOn_ && ShareGameController::ValidateCode(code);
    return menuState_ != IsUploading && menuState_ != IsDownloading;
}

void WidgetPopupShareMenu::OnButtonOK() {
    using enum ShareMenuState;
    if (!IsButtonOKInteractable()) return buttonOK->Shake();
    if (menuState_ == ConfirmUpload || menuState_ == ConfirmDownload)
        sound_->click();
    else
        Close();
    if (menuState_ == ConfirmUpload)
        shareGameController_->Upload(saveGame_);
    else if (menuState_ == ConfirmDownload)
        shareGameController_->Download(inputFieldCode->Text());
    else if (menuState_ == DownloadSuccess)
        shareGameController_->Import(settingsSlot_, existingSaveGame_, savegameBundle_, isToggleOn_);
}

}  // namespace Quorvane::KVT
