#pragma once

#include "Tone.h"

// Loudness as ears weigh it (ITU-R BS.1770), in LUFS; samples of left and right in turn.
float loudness(const Samples& stereo);       // of the whole, without its silences
float loudestMoment(const Samples& stereo);  // of the loudest 0.4 s, for short sounds
float peak(const Samples& stereo);           // 0 to 1

float decibels(float gain);
float gainOf(float decibels);
