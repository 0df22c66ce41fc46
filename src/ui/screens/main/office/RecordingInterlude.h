#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Services.h"

namespace Quorvane::MVR {
class ReplayKitRecorder;
}

namespace Quorvane::KVT {

class GameManager;
class Sound;

// Pauses the game while the screen recorder starts, and mutes it while the recording is previewed.
class RecordingInterlude : public engine::Tracked {
public:
    void Attach();

private:
    void Pause();
    void Resume();
    void SetIsMuted(bool isMuted);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<MVR::ReplayKitRecorder> recorder_;
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
