/*
 * Reads the text of a track and works out when, how high and how loud its notes sound. TrackReader
 * first gathers all lines into voices, settings and sections and only then plays the sections, so
 * the "play" line may stand before those it names. For each voice, steps() cuts the bars into
 * steps, play() turns these into notes and seconds() places them in time. A last pass drops notes
 * that rub against the tune, which needs every note in place.
 */
#include <algorithm>
#include <cmath>
#include <set>
#include <stdexcept>

#include "Filter.h"
#include "Harmony.h"
#include "Text.h"

namespace {

struct Section {
    std::vector<Words> chords;  // of each bar
    std::map<std::string, std::vector<Words>>
        lines;  // by voice: steps of each bar, repeated to fill the section
    Settings settings;
};

// One sounding step of a bar, in beats from the start of its section.
struct Step {
    double at, length;
    std::string what;
    const Chord* chord;  // none: silence
};

// Takes the mark of loudness off a step.
float takeForce(std::string& step) {
    // These two stay whole, for readPitches knows them by their letter.
    if (step == "X") return 0.9f;
    if (step == "o") return 0.4f;
    const char mark = step.back();
    if (mark != '!' && mark != '?') return 0.68f;
    step.pop_back();
    return mark == '!' ? 0.9f : 0.45f;
}

// Each ' raises by an octave and each , lowers by one: "3''" is degree 3 of the chord plus 24 half
// tones. A word that is no note has to be a number.
int readPitch(std::string word, const Chord& chord, int from) {
    int octaves = 0;
    for (; word.ends_with('\''); word.pop_back()) ++octaves;
    for (; word.ends_with(','); word.pop_back()) --octaves;
    const auto note = readNote(word);
    return 12 * octaves + (note ? *note : chord.degree(int(readNumber(word)), from));
}

// `from` is the lowest note that chords are built on, and the pitch of drums.
std::vector<int> readPitches(const std::string& step, const Chord& chord, int from) {
    if (step == "*") return chord.voicing(from);
    if (step == "b") return {chord.bassNote(from)};
    if (step == "x" || step == "X" || step == "o") return {from};
    std::vector<int> all;
    for (const std::string& word : split(step, '+')) all.push_back(readPitch(word, chord, from));
    return all;
}

// One note given by name makes the whole step a tune; a lone "b" is the chord's bass.
bool isTune(const std::string& step) {
    return step != "b" && step.find_first_of("abcdefg") != std::string::npos;
}

// The steps point into `chords`, which has to outlive them.
std::vector<Step> steps(const std::vector<Words>& line, const std::vector<std::vector<Chord>>& chords,
                        double beats) {
    // Gives a "-" at the very start something to lengthen; having no chord, it is erased at the
    // end.
    std::vector<Step> all{{0, 0, "", nullptr}};
    for (size_t bar = 0; bar < chords.size() && !line.empty(); ++bar) {
        const Words& words = line[bar % line.size()];
        // Steps have to fall on twelfths of a beat: 4 beats make 48, so 3 or 16 steps fit and 5
        // don't. An empty bar is refused too.
        if (words.empty() || std::fmod(beats * 12, double(words.size())) != 0)
            throw std::runtime_error("a bar can't be split into " + std::to_string(words.size()) + " steps");
        const double length = beats / double(words.size());
        for (size_t i = 0; i < words.size(); ++i) {
            // The chords share the bar evenly: with 2 chords and 8 steps, steps 0 to 3 take the
            // first and 4 to 7 the second.
            const Chord* chord = &chords[bar][i * chords[bar].size() / words.size()];
            if (words[i] == "-")
                all.back().length += length;
            else
                all.push_back({beats * double(bar) + length * double(i), length, words[i],
                               words[i] == "." ? nullptr : chord});
        }
    }
    std::erase_if(all, [](const Step& step) { return !step.chord; });
    return all;
}

// Whether a note of the chord lies a half tone below one of the tune, in whatever octave, or right above it,
// while both sound.
bool rubs(const Note& chord, const Note& tune) {
    const double end = std::min(chord.at + double(chord.tone.seconds), tune.at + double(tune.tone.seconds));
    // An octave doubles the frequency, so 12 * log2 of the ratio counts half tones. E right below
    // F gives 1 and rubs. Adding 120 keeps the remainder positive when the tune lies lower: -11
    // becomes 109, which leaves 1.
    const long halfTones = std::lround(12 * std::log2(tune.tone.hz / chord.tone.hz));
    return end - std::max(chord.at, tune.at) > 0.15 &&
           ((halfTones + 120) % 12 == 1 || halfTones == -1 || halfTones == -13);
}

// Good for one read: the score is moved out at the end, and start_ and seed_ are not reset.
class TrackReader {
public:
    Score read(const std::string& text) {
        eachLine(text, [&](const Words& words) { readLine(words); });
        if (order_.empty()) throw std::runtime_error("no line \"play\" says which sections to play");
        for (const std::string& name : order_) play(name);
        clearTheTune();
        return std::move(score_);
    }

private:
    // Before the first section, any other word is a setting of the score; after it, one of the
    // section. So a voice has to be declared above its bars, or they are taken for a setting.
    void readLine(const Words& words) {
        const std::string& first = words[0];
        if (first == "voice")
            score_.voices.push_back({words.at(1), instrument(words.at(2)), readSettings(words, 3)});
        else if (first == "section")
            begin(words);
        else if (first == "play")
            order_.assign(words.begin() + 1, words.end());
        else if (!section_)
            score_.settings[first] = readNumber(words.at(1));
        else if (first == "chords")
            readChords(words);
        else if (voiceCalled(first) < score_.voices.size())
            readBars(words);
        else
            section_->settings[first] = readNumber(words.at(1));
    }

    void begin(const Words& words) {
        // Stays valid as sections are added, since a std::map doesn't move its elements.
        section_ = &sections_[words.at(1)];
        if (words.size() > 2) *section_ = sectionCalled(words.at(3));  // "section NAME like OTHER"
        ownLines_.clear();
    }

    void readChords(const Words& words) {
        // The first such line in a section replaces what was copied from another; later ones add
        // bars.
        if (ownLines_.insert(words[0]).second) section_->chords.clear();
        for (size_t i = 1; i < words.size(); ++i) section_->chords.push_back(split(words[i], '+'));
    }

    void readBars(const Words& words) {
        auto& bars = section_->lines[words[0]];
        if (ownLines_.insert(words[0]).second) bars.clear();
        // When this is the voice's first line here, its copied bars are gone by now and it stays
        // silent.
        if (words.size() == 2 && words[1] == "off") return;
        bars.emplace_back();
        for (size_t i = 1; i < words.size(); ++i) {
            if (words[i] == "|")
                bars.emplace_back();
            else if (words[i].find_first_not_of("xXo.-*") == std::string::npos)
                for (const char step : words[i]) bars.back().emplace_back(1, step);  // "x.x." needs no spaces
            else
                bars.back().push_back(words[i]);
        }
    }

    // Past the last voice when there is none of this name.
    size_t voiceCalled(const std::string& name) const {
        return size_t(std::ranges::find(score_.voices, name, &Voice::name) - score_.voices.begin());
    }

    const Section& sectionCalled(const std::string& name) const {
        const auto found = sections_.find(name);
        if (found == sections_.end()) throw std::runtime_error("there is no section " + name);
        return found->second;
    }

    void play(const std::string& name) {
        const Section& section = sectionCalled(name);
        std::vector<std::vector<Chord>> chords;
        for (const Words& bar : section.chords) chords.emplace_back(bar.begin(), bar.end());
        const double meter = score_.settings.get("meter", 4), beats = meter * double(chords.size());
        for (const auto& [voice, line] : section.lines) try {
                for (const Step& step : steps(line, chords, meter))
                    play(voiceCalled(voice), step, section, beats);
            } catch (const std::exception& error) {
                throw std::runtime_error("section " + name + ", " + voice + ": " + error.what());
            }
        start_ += seconds(section, beats, beats);
        score_.seconds = start_;
    }

    void play(size_t index, const Step& step, const Section& section, double beats) {
        const Settings& voice = score_.voices[index].settings;
        std::string what = step.what;
        const float offBeat = std::fmod(step.at, 1) == 0 ? 1 : 0.92f;
        // Has to come before isTune and readPitches, as it cuts the mark off: "b!" is only known
        // as the bass once it is "b".
        const float force = takeForce(what) * offBeat;
        double at = start_ + seconds(section, step.at, beats);
        // The difference of two warped times, so that swing and slowing change the length as well.
        const double length = start_ + seconds(section, step.at + step.length, beats) - at;
        const bool tune = isTune(what);
        for (const int pitch : readPitches(what, *step.chord, int(voice.get("from", 53)))) {
            Tone tone{hertz(pitch), hertz(pitch), float(length) * voice.get("hold", 95) / 100, force,
                      ++seed_};
            // Nobody plays like a clock, and a tune swells as it climbs.
            tone.force *=
                1 + 0.07f * chance_() + (tune ? std::clamp(0.012f * float(pitch - 74), -0.12f, 0.12f) : 0);
            const double loose = double(voice.get("loose", 5) / 1000 * chance_());
            score_.notes.push_back({index, std::max(0., at + loose), tone, tune});
            // Spreads a chord: a strum of 20 starts three pitches 0, 20 and 40 milliseconds after
            // the step.
            at += double(voice.get("strum", 0) / 1000);
        }
    }

    // From the start of the section. Off-beat eighths come late by the swing; a section may slow down.
    double seconds(const Section& section, double beat, double beats) const {
        // A swing of 20 makes `late` 0.1: beat 0.5 moves to 0.6 and 0.75 to 0.8, while whole beats
        // stay where they are.
        const double late = score_.settings.get("swing", 0) / 200, whole = std::floor(beat),
                     part = beat - whole;
        beat = whole + (part < 0.5 ? part * (1 + 2 * late) : 0.5 + late + (part - 0.5) * (1 - 2 * late));
        // The tempo changes evenly until it reaches `slow` percent at the section's end, and the
        // logarithm sums the time up to `beat`. With slow 80, 16 beats at tempo 100 take about
        // 10.7 seconds instead of 9.6. At 100 percent that formula would divide by zero.
        const double tempo = score_.settings.get("tempo", 100),
                     slower = section.settings.get("slow", 100) / 100 - 1;
        if (slower == 0) return beat * 60 / tempo;
        return 60 * beats / (tempo * slower) * std::log(1 + slower * beat / beats);
    }

    void clearTheTune() {
        // Copied, because erase_if shifts the notes while they are compared.
        std::vector<Note> tunes;
        std::ranges::copy_if(score_.notes, std::back_inserter(tunes), &Note::tune);
        std::erase_if(score_.notes, [&](const Note& note) {
            return !note.tune &&
                   std::ranges::any_of(tunes, [&](const Note& tune) { return rubs(note, tune); });
        });
    }

    Score score_;
    std::map<std::string, Section> sections_;
    // Null until the first section begins; points into sections_.
    Section* section_ = nullptr;
    std::set<std::string> ownLines_;  // that the section has begun itself, not taken from another
    std::vector<std::string> order_;
    double start_ = 0.05;  // a moment of silence, for the encoder smears what starts at once
    std::uint32_t seed_ = 0;
    Noise chance_{1};
};

}  // namespace

Score readTrack(const std::string& text) { return TrackReader().read(text); }
