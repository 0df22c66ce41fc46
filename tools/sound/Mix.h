#pragma once

#include "Score.h"

// Plays a score: left and right in turn, at the asked loudness, without a click at either end.
struct Target {
    float loudness;  // LUFS
    bool moment;     // whether that counts for the loudest moment or for the whole
    float peak;      // 0 to 1, held by a limiter
    float silence;   // below this share of the peak, the end is cut off
    float fade;      // seconds that the end fades
};
Samples mix(const Score& score, const Target& target);
