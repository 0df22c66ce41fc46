#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tone.h"

// One instrument of a score, or one line of an effect, and how it stands in the mix.
struct Voice {
    std::string name;
    Instrument play = nullptr;
    std::map<std::string, float> settings;

    float get(const std::string& setting, float otherwise) const {
        const auto found = settings.find(setting);
        return found == settings.end() ? otherwise : found->second;
    }
};

struct Note {
    size_t voice;
    double at;  // seconds
    Tone tone;
    bool tune = false;  // named in the score, not taken from the chord
};

struct Score {
    std::map<std::string, float> settings;
    std::vector<Voice> voices;
    std::vector<Note> notes;
    double seconds = 0;  // without what rings on

    float get(const std::string& setting, float otherwise) const {
        const auto found = settings.find(setting);
        return found == settings.end() ? otherwise : found->second;
    }
};

// Both throw what is wrong and in which line. assets/sound/README.md explains the two formats.
Score readTrack(const std::string& text);
std::map<std::string, Score> readEffects(const std::string& text);
