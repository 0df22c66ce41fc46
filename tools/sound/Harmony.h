#pragma once

#include <optional>
#include <string>
#include <vector>

// Pitches are counted in half tones, with 69 for the a of 440 Hz.
float hertz(int pitch);

// Reads "c#5" or "eb3"; none when it is no note.
std::optional<int> readNote(const std::string& text);

// A chord by its usual name, such as "Dm9", "F#7" or "C/E".
struct Chord {
    explicit Chord(const std::string& name);

    // The chord's own third, fifth and so on, above a root at or above `from`. 8 is the octave.
    int degree(int number, int from) const;
    int bassNote(int from) const;
    // At most four notes, as close together as they get, at or above `from`: so hands move little between
    // chords. Of two neighbours a half tone apart, which would rub, the lower one moves up an octave.
    std::vector<int> voicing(int from) const;

private:
    int root_, bass_;
    std::vector<int> tones_;  // above the root
};
