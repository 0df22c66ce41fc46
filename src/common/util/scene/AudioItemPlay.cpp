/*
 * Asks the audio service for the named sound, on request or, if the flag is set, on being enabled.
 */
#include "common/util/scene/AudioItemPlay.h"

#include "engine/audio/Audio.h"
#include "engine/core/Services.h"

namespace Quorvane::Common {

void AudioItemPlay::Play() { engine::service<engine::Audio>().play(audioItemName); }

void AudioItemPlay::enabled() {
    if (playWhenEnabled) Play();
}

}  // namespace Quorvane::Common
