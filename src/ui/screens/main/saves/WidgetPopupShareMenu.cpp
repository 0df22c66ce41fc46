#include "ui/screens/main/saves/WidgetPopupShareMenu.h"

#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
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

using enum ShareMenuState;
using Common::SetTranslatedText;
using KVTExtensions::localize;

std::string describe(ShareMenuState state) {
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
    for (std::size_t at; (at = code.find(codePrefix)) != code.npos;) code.erase(at, codePrefix.size());
    return code;
}

}  // namespace

void WidgetPopupShareMenu::awake() {
    buttonOK->SetCallback([this] { OnButtonOK(); });
    buttonClose->Button()->SetCallback([this] { Close(); });
    buttonCloseBackground->SetCallback([this] { Close(); });
    textConfirmation->object().get<RichTextLink>()->linkUrl = configuration_->dataPolicyPage;
    toggleConfirmation->SetCallback([this] {
        sound_->click();
        SetIsToggleOn(!isToggleOn_);
    });
}

void WidgetPopupShareMenu::Open(const SaveGameData& saveGame, ShareMenuState state) {
    ++visit_;
    saveGame_ = saveGame;
    SetIsEnabled(true);
    inputFieldCode->SetText("");
    SetMenuState(state);
}

void WidgetPopupShareMenu::SetMenuState(ShareMenuState state) {
    menuState_ = state;
    SetIsToggleOn(state == DownloadSuccess);
    UpdateUI();
}
void WidgetPopupShareMenu::SetIsToggleOn(bool isOn) {
    isToggleOn_ = isOn;
    toggleConfirmation->SetIsSelected(isOn);
}

// Each frame, since the code is typed meanwhile. Players paste codes with the prefix that stands before the
// field.
void WidgetPopupShareMenu::update() {
    buttonOK->SetIsInteractable(IsButtonOKInteractable());
    if (menuState_ == ConfirmDownload && inputFieldCode->Text().starts_with(codePrefix))
        inputFieldCode->SetText(withoutPrefix(inputFieldCode->Text()));
}

// What shows
// ------------------------------------------------------------------------------------------------------

void WidgetPopupShareMenu::UpdateUI() {
    const auto is = [this](auto... states) { return ((menuState_ == states) || ...); };
    SetTranslatedText(*textTitle, localize(menuState_ < ConfirmDownload ? "Upload" : "Download"));
    const std::string description = describe(menuState_);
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
    ShowSaveGames();
    buttonOK->SetText(actionOf(menuState_, widgetSaveSlot->object().isActive() && is(DownloadSuccess)));
}

// The slot's own game, and the one that would take its place.
void WidgetPopupShareMenu::ShowSaveGames() {
    const bool isDownloaded = menuState_ == DownloadSuccess;
    const auto existing = shareGameController_->ReadSummary(saveGame_.slot);
    const bool isShown = existing && (isDownloaded || menuState_ == ConfirmUpload);
    widgetSaveSlot->SetIsEnabled(isShown);
    if (isShown) widgetSaveSlot->Initialize(*existing);
    saveSlotNew->SetIsEnabled(isDownloaded);
    textModsNotSupported->object().setActive(false);
    if (!isDownloaded) return;
    const SaveGameData header = ShareGameController::GetHeader(download_);
    saveSlotNew->Initialize(header);
    textModsNotSupported->object().setActive(header.HasMods());
}

// What happens
// ----------------------------------------------------------------------------------------------------

bool WidgetPopupShareMenu::IsButtonOKInteractable() {
    std::string code = inputFieldCode->Text();
    switch (menuState_) {
        case IsUploading:
        case IsDownloading:
            return false;
        case ConfirmUpload:
            return isToggleOn_;
        case ConfirmDownload:
            return isToggleOn_ && ShareGameController::ValidateCode(code);
        default:
            return true;
    }
}

void WidgetPopupShareMenu::OnButtonOK() {
    if (!IsButtonOKInteractable()) return buttonOK->Shake();
    switch (menuState_) {
        case ConfirmUpload:
            return Upload();
        case ConfirmDownload:
            return Download();
        case DownloadSuccess:
            return Import();
        default:
            return Close();
    }
}

void WidgetPopupShareMenu::Fail(ShareMenuState state, const std::string& message) {
    SetMenuState(state);
    SetTranslatedText(*textError, message);
}

void WidgetPopupShareMenu::Upload() {
    sound_->click();
    SetMenuState(IsUploading);
    const auto succeed = [this, visit = visit_](const std::string& code) {
        if (visit != visit_) return;
        SetMenuState(UploadSuccess);
        SetTranslatedText(*textCode, withoutPrefix(code));
        device_->setClipboard(code);
    };
    const auto fail = [this, visit = visit_](const std::string& message) {
        if (visit == visit_) Fail(UploadError, message);
    };
    shareGameController_->Upload(saveGame_.slot, succeed, fail);
}

void WidgetPopupShareMenu::Download() {
    sound_->click();
    SetMenuState(IsDownloading);
    const auto succeed = [this, visit = visit_](const SavegameBundle& bundle) {
        if (visit == visit_) OnDownloadSuccess(bundle);
    };
    const auto fail = [this, visit = visit_](const std::string& message) {
        if (visit == visit_) Fail(DownloadError, message);
    };
    shareGameController_->Download(inputFieldCode->Text(), succeed, fail);
}

void WidgetPopupShareMenu::OnDownloadSuccess(const SavegameBundle& bundle) {
    try {
        ShareGameController::GetHeader(bundle);
    } catch (const std::exception& problem) {
        return Fail(DownloadError, problem.what());
    }
    download_ = bundle;
    SetMenuState(DownloadSuccess);
}

void WidgetPopupShareMenu::Import() {
    const bool enableAchievements = isToggleOn_;
    Close();
    shareGameController_->Import(saveGame_.slot, download_, enableAchievements,
                                 [this](const std::string& message) {
                                     SetIsEnabled(true);
                                     Fail(DownloadError, message);
                                 });
}

void WidgetPopupShareMenu::Close() {
    ++visit_;
    sound_->click();
    SetIsEnabled(false);
}

}  // namespace Quorvane::KVT
