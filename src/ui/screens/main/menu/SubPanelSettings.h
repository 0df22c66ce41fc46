#pragma once

#include <functional>

#include "common/logging/Logger.h"
#include "ui/screens/main/office/RecordingInterlude.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "views/SubPanelSettings.h"

namespace Quorvane::KVT {

class Analytics;
class DataStore;
class GameConfig;
class GameManager;
class KVTToggleContainer;
class PanelPromptYesNo;
class SettingsGameplay;
class Sound;

// The settings of this installation. Each takes effect at once; leaving the page saves them.
class SubPanelSettings final : public AbstractSubPanel, public views::SubPanelSettings {
public:
    std::string_view Id() const override { return "SubPanelSettings"; }

    std::function<void()> OpenLanguageSelectionAction, OpenNotificationSettingsAction;

protected:
    void OnInit() override;
    void OnEnter() override;
    void OnLeave() override;
    void OnInitializeLoca() override;

private:
    using IsOn = std::function<bool()>;
    using SetOn = std::function<void(bool)>;
    void Offer(KVTToggleContainer& toggle, IsOn isOn, SetOn setOn);
    void ShowTutorialMode();
    std::vector<KVTToggleContainer*> TutorialToggles() const;
    void OfferRecordingControls();
    void OnButtonPrivacy();
    void OnButtonPrivacyYes();

    engine::Inject<Analytics> analytics_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<MVR::ReplayKitRecorder> recorder_;
    engine::Inject<SettingsGameplay> settingsGameplay_;
    engine::Inject<Sound> sound_;

    static inline const Common::Logger log_{"Quorvane.KVT.SubPanelSettings"};
    RecordingInterlude recordingInterlude_;
    std::vector<std::function<void()>> refreshes_;  // of the toggles
};

}  // namespace Quorvane::KVT
