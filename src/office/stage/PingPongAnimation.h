#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameManager;
class Sound;

// The ball of the ping-pong table.
class PingPongAnimation : public Common::CachedComponentsBehaviour {
public:
    engine::Vec2 ping, pong;  // where it hits the table

    void Play();  // for a few more strokes
    void update() override;

private:
    void PlaySoundPing() { PlayWhenInZone("ping"); }
    void PlaySoundPong() { PlayWhenInZone("pong"); }
    void PlayWhenInZone(std::string_view name);

    float time_ = 0, end_ = 0;  // in strokes
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
