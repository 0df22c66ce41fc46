#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Services.h"

namespace Quorvane::MVR {
class ReplayKitRecorder;
}

namespace Quorvane::KVT {

class GameManager;
class Sound;

// The game stands still while the screen recorder gets ready, and keeps silent while its film plays.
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
    bool wasPaused_ = false;
};

}  // namespace Quorvane::KVT
