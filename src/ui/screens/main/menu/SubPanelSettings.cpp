#include "ui/screens/main/menu/SubPanelSettings.h"

#include <algorithm>

#include "app/Analytics.h"
#include "app/GameConfig.h"
#include "app/ReplayKitRecorder.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/Loca.h"
#include "engine/services/Device.h"
#include "engine/ui/Graphics.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void SubPanelSettings::OnInit() {
    buttonLanguage->SetCallback([this] {
        sound_->click();
        OpenLanguageSelectionAction();
    });
    buttonNotificationSettings->SetCallback([this] {
        sound_->click();
        OpenNotificationSettingsAction();
    });
    Offer(
        *toggleGameplayHints, [this] { return gameManager_->areHintsEnabled(); },
        [this](bool on) { gameManager_->setHintsEnabled(on); });
    Offer(
        *toggleAudioSoundEffects, [this] { return sound_->getFxAllowed(); },
        [this](bool on) { sound_->allowFx(on); });
    Offer(
        *toggleAudioMusic, [this] { return sound_->getMusicAllowed(); },
        [this](bool on) { sound_->allowMusic(on); });
    OfferRecordingControls();
    int index = 0;
    for (KVTToggleContainer* toggle : TutorialToggles())
        toggle->SetCallback([this, index = index++] {
            sound_->click();
            settingsGameplay_->setTutorialMode(index);
            ShowTutorialMode();
        });
    buttonPrivacy->SetCallback([this] { OnButtonPrivacy(); });
}

void SubPanelSettings::OfferRecordingControls() {
    recorder_->UseNativeOverlay = true;
    recordingInterlude_.Attach();
    goGameplayRecordingControls->object().setActive(recorder_->IsReplayKitAvailable());
    Offer(
        *toggleGameplayRecordingControls, [this] { return recorder_->IsReplayKitNativeUIVisible; },
        [this](bool on) { recorder_->IsReplayKitNativeUIVisible = on && recorder_->IsReplayKitAvailable(); });
}

void SubPanelSettings::Offer(KVTToggleContainer& toggle, IsOn isOn, SetOn setOn) {
    const auto refresh = [&toggle, isOn] {
        toggle.SetIsSelected(isOn());
        toggle.SetText(localize(isOn() ? "On" : "Off"));
    };
    refreshes_.push_back(refresh);
    toggle.SetCallback([this, refresh, isOn, setOn = std::move(setOn)] {
        sound_->click();
        setOn(!isOn());
        refresh();
    });
}

std::vector<KVTToggleContainer*> SubPanelSettings::TutorialToggles() const {
    return {toggleTutorialOnlyNew.get(), toggleTutorialAlways.get(), toggleTutorialNever.get()};
}

void SubPanelSettings::OnInitializeLoca() {
    const auto toggles = TutorialToggles();
    for (std::size_t i = 0; i < toggles.size(); ++i)
        toggles[i]->SetText(localize(SettingsGameplay::tutorialModes[i]));
    buttonPrivacy->SetText(localize("Opt-Out"));
}

void SubPanelSettings::OnEnter() {
    const auto& languages = gameConfig_->languageTypes;
    const auto current = std::ranges::find(languages, Common::Loca::CurrentLanguage, &LanguageType::language);
    buttonLanguage->SetText(current == languages.end() ? "English" : current->nativeLanguageEntry);
    buttonNotificationSettings->SetText(localize("Messages", "heading for settings"));
    for (const auto& refresh : refreshes_) refresh();
    ShowTutorialMode();
    goOptedOut->setActive(false);
}

void SubPanelSettings::ShowTutorialMode() {
    const int index = settingsGameplay_->isTutorialOff()         ? 2
                      : settingsGameplay_->alwaysShowTutorials() ? 1
                                                                 : 0;
    TutorialToggles()[std::size_t(index)]->SetIsSelected(true);
}

void SubPanelSettings::OnButtonPrivacy() {
    goOptedOut->setActive(false);
    panelPromptYesNo_->ShowNotification(
        localize("Analytics Opt-Out"),
        localize("This game collects no data about how you play, and it sends no analytics or performance "
                 "reports.\n\nDo you want to opt out all the same?"),
        "", [this] { OnButtonPrivacyYes(); }, [] {}, true);
}

// Opens the page that tells more, if there is one. Without it a yes is enough, since nothing is collected.
void SubPanelSettings::OnButtonPrivacyYes() {
    buttonPrivacy->SetInteractive(false);
    buttonPrivacy->SetIsInteractable(false);
    const auto answered = [this] {
        buttonPrivacy->SetInteractive(true);
        buttonPrivacy->SetIsInteractable(true);
    };
    analytics_->FetchPrivacyUrl(
        [=](const std::string& url) {
            answered();
            engine::service<engine::Device>().openAddress(url);
        },
        [=, this](const std::string& reason) {
            answered();
            goOptedOut->setActive(true);
            log_.Warn("Failed to get data privacy url: " + reason);
        });
}

void SubPanelSettings::OnLeave() { dataStore_->commit({}, true); }

}  // namespace Quorvane::KVT
