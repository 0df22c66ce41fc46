#include "app/ReplayKitRecorder.h"

#include "support/HostTest.h"

namespace Quorvane::MVR {
namespace {

struct ReplayKitRecorderTest : HostTest {
    ReplayKitRecorder& recorder = root.addChild("recorder").add<ReplayKitRecorder>();
    std::string events;

    ReplayKitRecorderTest() {
        const auto note = [this](engine::Event<>& event, char letter) {
            event.add(&recorder, [this, letter] { events += letter; });
        };
        note(recorder.PreStop, 'p');
        note(recorder.Stopped, 's');
        note(recorder.PreShowPreview, 'v');
    }
};

TEST_F(ReplayKitRecorderTest, ShowsOnePreviewWhenTheRecordingHasStopped) {
    recorder.StopRecordingAndShowPreview();
    EXPECT_EQ(std::exchange(events, ""), "v");
    for (const bool isOverlay : {true, false}) {
        recorder.UseNativeOverlay = isOverlay;
        recorder.OnStartRecordingSuccess();
        recorder.StopRecordingAndShowPreview();
        recorder.OnStopRecordingSuccess();
        EXPECT_EQ(std::exchange(events, ""), "psv");
        EXPECT_FALSE(recorder.IsRecording || recorder.ShowPreviewImmediately);
    }
}

TEST_F(ReplayKitRecorderTest, TellsWhyARecordingDidNotStart) {
    ReplayKitError error{};
    recorder.StartFailed.add(&recorder, [&](ReplayKitError code) { error = code; });
    recorder.IsRecording = true;
    recorder.OnStartRecordingFailure("-5801");
    EXPECT_EQ(error, ReplayKitError::RPRecordingErrorUserDeclined);
    EXPECT_FALSE(recorder.IsRecording);
}

TEST_F(ReplayKitRecorderTest, PlacesItsButtonInACorner) {
    engine::interface().screen.size = {1920, 1080};
    recorder.Anchor = WidgetAnchor::BottomRight;
    recorder.WidgetPosition = {-10, -10};
    EXPECT_EQ(recorder.CalculateFinalWidgetSize(), 108);
    EXPECT_EQ(recorder.CalculateFinalWidgetPosition(), (engine::Vec2{1802, 962}));
}

}  // namespace
}  // namespace Quorvane::MVR
