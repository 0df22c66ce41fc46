#include "app/ReplayKitRecorder.h"

#include <charconv>
#include <stdexcept>
#include <utility>

#include "engine/core/Log.h"
#include "engine/ui/Interface.h"

namespace Quorvane::MVR {

void MicrophoneLoopback::awake() {
    engine::report(engine::Severity::Warning, "MicrophoneLoopback not supported on this platform.");
}

void ReplayKitRecorder::awake() {
    instance_ = this;
    object().name = "replay_kit_recorder";
    MicrophoneLoopback = object().get<MVR::MicrophoneLoopback>();
}

void ReplayKitRecorder::StopRecordingAndShowPreview() {
    if (!IsRecording) return PreShowPreview();
    PreStop();
    ShowPreviewImmediately = true;
}

float ReplayKitRecorder::CalculateFinalWidgetSize() const {
    return IsWidgetSizeRelative ? WidgetSizeRelative * engine::interface().screen.size.y : WidgetSize;
}

engine::Vec2 ReplayKitRecorder::CalculateFinalWidgetPosition() const {
    if (Anchor == WidgetAnchor::Custom) return WidgetPosition;
    const float size = CalculateFinalWidgetSize();
    const engine::Vec2 room = engine::interface().screen.size - engine::Vec2{size, size};
    const bool isRight = Anchor == WidgetAnchor::TopRight || Anchor == WidgetAnchor::BottomRight;
    const bool isBottom = Anchor == WidgetAnchor::BottomLeft || Anchor == WidgetAnchor::BottomRight;
    return WidgetPosition + engine::Vec2{isRight ? room.x : 0, isBottom ? room.y : 0};
}

// --- callbacks of the service

ReplayKitError ReplayKitRecorder::GetErrorFromString(std::string_view text) {
    int code = 0;
    if (std::from_chars(text.begin(), text.end(), code).ptr != text.end() || text.empty())
        throw std::invalid_argument("not an error code: " + std::string(text));
    return ReplayKitError(code);
}

void ReplayKitRecorder::OnStartRecordingSuccess() {
    IsRecording = true;
    Started();
}
void ReplayKitRecorder::OnStartRecordingFailure(std::string_view error) {
    IsRecording = false;
    StartFailed(GetErrorFromString(error));
}

void ReplayKitRecorder::OnStopRecordingSuccess() {
    IsRecording = false;
    Stopped();
    const bool isPreviewWanted = std::exchange(ShowPreviewImmediately, false);
    if (UseNativeOverlay) IsReplayKitNativeUIVisible = false;
    if (UseNativeOverlay || isPreviewWanted) PreShowPreview();
}
void ReplayKitRecorder::OnStopRecordingFailure(std::string_view error) {
    IsRecording = ShowPreviewImmediately = false;
    StopFailed(GetErrorFromString(error));
}

void ReplayKitRecorder::OnPreviewRecordingCompleted() {
    if (UseNativeOverlay) IsReplayKitNativeUIVisible = true;
    PreviewCompleted();
}

void ReplayKitRecorder::OnSelectBroadcastServiceFailure(std::string_view error) {
    BroadcastServiceSelectionFailed(GetErrorFromString(error));
}

void ReplayKitRecorder::SetBroadcasting(bool isBroadcasting, engine::Event<>& event) {
    IsBroadcasting = isBroadcasting;
    IsBroadcastPaused = false;
    event();
}
void ReplayKitRecorder::EndBroadcast(std::string_view error, engine::Event<ReplayKitError>& event) {
    IsBroadcasting = IsBroadcastPaused = false;
    event(GetErrorFromString(error));
}

}  // namespace Quorvane::MVR
