#include <algorithm>
#include <stdexcept>

#include "Harmony.h"
#include "Text.h"

namespace {

float readPitch(const std::string& word) {
    const auto note = readNote(word);
    return note ? hertz(*note) : readNumber(word);
}

void add(const Words& words, Score& score) {
    Voice voice{words[0], instrument(words[0]), readSettings(words, 2)};
    voice.settings.emplace("damp", 60.f);
    const Words glide = split(words.at(1), '>');

    Tone tone;
    tone.hz = readPitch(glide.at(0));
    tone.toHz = readPitch(glide.back());
    tone.seconds = voice.settings.get("for", 0.2f);
    tone.force = voice.settings.get("force", 70) / 100;
    tone.seed = std::uint32_t(score.voices.size() + 1);

    const double at = voice.settings.get("at", 0);
    score.notes.push_back({score.voices.size(), at, tone});
    score.voices.push_back(std::move(voice));
    score.seconds = std::max(score.seconds, at + double(tone.seconds));
}

}  // namespace

std::map<std::string, Score> readEffects(const std::string& text) {
    std::map<std::string, Score> all;
    Score* score = nullptr;
    eachLine(text, [&](const Words& words) {
        if (words[0] == "sound") {
            score = &all[words.at(1)];
            score->settings = readSettings(words, 2);
            score->settings.emplace("roomSize", 60.f);
        } else if (score) {
            add(words, *score);
        } else {
            throw std::runtime_error("a tone before the first sound");
        }
    });
    return all;
}
