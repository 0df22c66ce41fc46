#pragma once

#include <cstdint>
#include <string>
#include <vector>

constexpr int sampleRate = 44100;

using Samples = std::vector<float>;

// What an instrument is asked to play.
struct Tone {
    float hz = 440;
    float toHz = 440;     // where its pitch glides to, for the instruments that can
    float seconds = 0.5;  // until it is let go; it may ring on
    float force = 0.7;    // 0 to 1, changes colour as well as loudness
    std::uint32_t seed = 1;
};

using Instrument = Samples (*)(const Tone&);

// Throws when there is no instrument of this name.
Instrument instrument(const std::string& name);
