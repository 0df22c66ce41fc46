#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tone.h"

struct Settings : std::map<std::string, float> {
    float get(const std::string& name, float otherwise) const {
        const auto found = find(name);
        return found == end() ? otherwise : found->second;
    }
};

// One instrument of a track, or one line of an effect, and its settings in the mix.
struct Voice {
    std::string name;
    Instrument play = nullptr;
    Settings settings;
};

struct Note {
    size_t voice;
    double at;  // seconds
    Tone tone;
    bool tune = false;  // named in the score, not taken from the chord
};

struct Score {
    Settings settings;
    std::vector<Voice> voices;
    std::vector<Note> notes;
    double seconds = 0;  // without the decay after the last note
};

// Both throw an exception that names the error and its line. assets/sound/README.md explains the two formats.
Score readTrack(const std::string& text);
std::map<std::string, Score> readEffects(const std::string& text);
