#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Plays a sound, also each time it is enabled if told so.
class AudioItemPlay : public CachedComponentsBehaviour {
public:
    std::string audioItemName;
    bool playWhenEnabled = false;
    REFLECT(AudioItemPlay, audioItemName, playWhenEnabled);

    void Play();
    void enabled() override;
};

}  // namespace Quorvane::Common
