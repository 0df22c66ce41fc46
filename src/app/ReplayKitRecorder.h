#pragma once

#include <string>
#include <string_view>

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace engine {
class Picture;
}

// Recording the game as a video or broadcasting it. Machines without such a service only keep the options and
// the state; a service reports to the On... functions.
namespace Quorvane::MVR {

enum class ReplayKitError {
    RPRecordingErrorUnknown = -5800,
    RPRecordingErrorUserDeclined = -5801,
    RPRecordingErrorDisabled = -5802,
    RPRecordingErrorFailedToStart = -5803,
    RPRecordingErrorFailed = -5804,
    RPRecordingErrorInsufficientStorage = -5805,
    RPRecordingErrorInterrupted = -5806,
    RPRecordingErrorContentResize = -5807,
    RPRecordingErrorBroadcastInvalidSession = -5808,
    RPRecordingErrorSystemDormancy = -5809,
};

enum class PreviewPresentationStyle {
    FullScreen,
    PageSheet,
    FormSheet,
    CurrentContext,
    Custom,
    OverFullScreen,
    OverCurrentContext
};
ENUM_NAMES(PreviewPresentationStyle, FullScreen, PageSheet, FormSheet, CurrentContext, Custom, OverFullScreen,
           OverCurrentContext);

enum class WidgetAnchor { TopLeft, TopRight, BottomLeft, BottomRight, Custom };
ENUM_NAMES(WidgetAnchor, TopLeft, TopRight, BottomLeft, BottomRight, Custom);

// Plays the microphone into the game.
class MicrophoneLoopback : public engine::Component {
public:
    float Volume = 1;
    int lengthSec = 10, frequency = 44100;
    std::string DeviceName;
    REFLECT(MicrophoneLoopback, Volume, lengthSec, frequency, DeviceName);

    void StartMicrophone() {}
    void StopMicrophone() {}

    void awake() override;
};

class ReplayKitRecorder : public engine::Component {
public:
    // --- options
    bool DoNotDestroyOnLoad = true;
    bool UseMicrophone = true, UseCamera = true;
    bool UseNativeOverlay = true, DisableNativeOverlayInEditor = false;
    bool ShowPreviewImmediately = false;  // once the recording has stopped
    PreviewPresentationStyle PreviewStyle = PreviewPresentationStyle::FullScreen;

    // The game's own button for it, in pixels from the top left of the screen.
    WidgetAnchor Anchor = WidgetAnchor::TopRight;
    engine::Vec2 WidgetPosition;  // from the anchor
    float WidgetSize = 100;
    float WidgetSizeRelative = 0.1f;  // of the screen's height
    bool IsWidgetSizeRelative = true;
    const engine::Picture* textureWidgetIcon = nullptr;
    const engine::Picture* textureMicrophone = nullptr;
    const engine::Picture* textureCamera = nullptr;
    const engine::Picture* textureBanner = nullptr;

    REFLECT(ReplayKitRecorder, DoNotDestroyOnLoad, UseMicrophone, UseCamera, UseNativeOverlay,
            DisableNativeOverlayInEditor, ShowPreviewImmediately, PreviewStyle, Anchor, WidgetPosition,
            WidgetSize, WidgetSizeRelative, IsWidgetSizeRelative, textureWidgetIcon, textureMicrophone,
            textureCamera, textureBanner);

    // --- state
    bool IsReplayKitNativeUIVisible = false;
    bool IsRecording = false, IsBroadcasting = false, IsBroadcastPaused = false;
    engine::Ref<MVR::MicrophoneLoopback> MicrophoneLoopback;  // on the same object

    static ReplayKitRecorder* Instance() { return instance_.get(); }
    bool IsReplayKitAvailable() const { return false; }
    bool IsBroadcastAvailable() const { return false; }

    engine::Event<> PreStart, Started, PreStop, Stopped, PreShowPreview, PreviewCompleted, PreDiscard,
        Discarded;
    engine::Event<> BroadcastServiceSelected, BroadcastStarted, BroadcastStopped, BroadcastFinished;
    engine::Event<ReplayKitError> StartFailed, StopFailed;
    engine::Event<ReplayKitError> BroadcastServiceSelectionFailed, BroadcastStartFailed, BroadcastStopFailed,
        BroadcastFinishFailed;

    // --- for the screens
    void StartRecording() { PreStart(); }
    void StopRecording() { PreStop(); }
    void StopRecordingAndShowPreview();
    void ShowPreview() { PreShowPreview(); }
    void Discard() { PreDiscard(); }
    void SelectBroadcastingService() {}
    void StartBroadcast() {}
    void StopBroadcast() {}
    void PauseBroadcast() { IsBroadcastPaused = true; }
    void ResumeBroadcast() { IsBroadcastPaused = false; }
    void UpdateWidgetPositionAndSize() {}
    float CalculateFinalWidgetSize() const;
    engine::Vec2 CalculateFinalWidgetPosition() const;

    // --- for the service; errors come as the digits of their codes
    static ReplayKitError GetErrorFromString(std::string_view text);
    void OnPreStartRecording() { PreStart(); }
    void OnStartRecordingSuccess();
    void OnStartRecordingFailure(std::string_view error);
    void OnPreStopRecording() { PreStop(); }
    void OnStopRecordingSuccess();
    void OnStopRecordingFailure(std::string_view error);
    void OnDiscardRecordingSuccess() { Discarded(); }
    void OnPreviewRecordingCompleted();
    void OnSelectBroadcastServiceSuccess() { BroadcastServiceSelected(); }
    void OnSelectBroadcastServiceFailure(std::string_view error);
    void OnStartBroadcastSuccess() { SetBroadcasting(true, BroadcastStarted); }
    void OnStartBroadcastFailure(std::string_view error) { EndBroadcast(error, BroadcastStartFailed); }
    void OnStopBroadcastSuccess() { SetBroadcasting(false, BroadcastStopped); }
    void OnStopBroadcastFailure(std::string_view error) { EndBroadcast(error, BroadcastStopFailed); }
    void OnBroadcastFinishedSuccess() { SetBroadcasting(false, BroadcastFinished); }
    void OnBroadcastFinishedFailure(std::string_view error) { EndBroadcast(error, BroadcastFinishFailed); }

    void awake() override;

private:
    void SetBroadcasting(bool isBroadcasting, engine::Event<>& event);
    void EndBroadcast(std::string_view error, engine::Event<ReplayKitError>& event);

    static inline engine::Ref<ReplayKitRecorder> instance_;
};

}  // namespace Quorvane::MVR
