#include "office/stage/PingPongAnimation.h"

#include <cmath>

#include "app/Sound.h"
#include "engine/core/Engine.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

constexpr float strokesPerSecond = 1.6f, strokes = 4, height = 0.7f;

}  // namespace

void PingPongAnimation::Play() {
    end_ = std::ceil(time_) + strokes;
    object().setActive(true);
}

void PingPongAnimation::update() {
    const int stroke = int(time_);
    time_ += engine::clock().deltaTime * strokesPerSecond;
    if (int(time_) > stroke) int(time_) % 2 ? PlaySoundPong() : PlaySoundPing();
    if (time_ >= end_) return object().setActive(false);
    const float part = time_ - std::floor(time_), way = int(time_) % 2 ? 1 - part : part;
    object().transform.position =
        engine::lerp(ping, pong, way) + engine::Vec2{0, 4 * part * (1 - part) * height};
}

void PingPongAnimation::PlayWhenInZone(std::string_view name) {
    if (gameManager_->company->flags.currentZone == Zone::office && !gameManager_->isGamePaused())
        sound_->playSoundOnce(name, 0.5);
}

}  // namespace Quorvane::KVT
