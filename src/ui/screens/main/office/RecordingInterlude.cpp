#include "ui/screens/main/office/RecordingInterlude.h"

#include "app/ReplayKitRecorder.h"
#include "app/Sound.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void RecordingInterlude::Attach() {
    recorder_->PreStart.add<&RecordingInterlude::Pause>(this);
    recorder_->Started.add<&RecordingInterlude::Resume>(this);
    recorder_->StartFailed.add(this, [this](MVR::ReplayKitError) { Resume(); });
    recorder_->PreShowPreview.add(this, [this] {
        Pause();
        SetIsMuted(true);
    });
    recorder_->PreviewCompleted.add(this, [this] {
        Resume();
        SetIsMuted(false);
    });
}

void RecordingInterlude::Pause() { gameManager_->pause(true); }
void RecordingInterlude::Resume() { gameManager_->resume(true); }

void RecordingInterlude::SetIsMuted(bool isMuted) {
    sound_->setMasterVolume(isMuted ? 0 : sound_->getMasterVolume(), true);
    if (sound_->getMusicAllowed()) sound_->SetIsBackgroundMusicMuted(isMuted);
}

}  // namespace Quorvane::KVT
