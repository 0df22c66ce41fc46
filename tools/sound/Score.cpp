/*
 * Reads the text of tracks and of sound effects into scores, which are lists of voices and timed
 * notes. A track is read in two passes: its lines first fill voices, sections and the order of
 * play, then the sections are laid end to end and their steps become notes. Last, chord notes that
 * clash with the tune are taken out, which needs all notes to be there. Effects are simpler: each
 * line below a "sound" line is one voice with one note. Mistakes are thrown as exceptions that
 * name the line, or the section and voice in the second pass.
 */
#include "Score.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <sstream>
#include <stdexcept>

#include "Filter.h"
#include "Harmony.h"

namespace {

using Words = std::vector<std::string>;

Words split(const std::string& text) {
    std::istringstream in(text);
    Words words;
    for (std::string word; in >> word;) words.push_back(word);
    return words;
}

// Calls `read` with the words of each line that holds some, and adds the line's number to what it throws.
template <class Read>
void eachLine(const std::string& text, Read read) {
    std::istringstream in(text);
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        // Only a line that starts with the slashes is skipped as a comment. Skipped and empty
        // lines are still counted, so the numbers in errors match the text.
        const Words words = line.starts_with("//") ? Words{} : split(line);
        if (words.empty()) continue;
        try {
            read(words);
        } catch (const std::exception& error) {
            throw std::runtime_error("line " + std::to_string(number) + ": " + error.what());
        }
    }
}

float number(const std::string& word) {
    float value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    // The whole word has to be used up, so "3x" is refused rather than read as 3.
    if (error != std::errc() || end != word.data() + word.size())
        throw std::runtime_error(word + " is neither a number nor a note");
    return value;
}

// Pairs of a name and a number, from `first` on.
std::map<std::string, float> settings(const Words& words, size_t first) {
    std::map<std::string, float> all;
    for (size_t i = first; i + 1 < words.size(); i += 2) {
        // A note name is taken as its pitch number, so a setting such as "from" can be given
        // either way. If a name comes twice, the later value wins.
        const auto note = readNote(words[i + 1]);
        all[words[i]] = note ? float(*note) : number(words[i + 1]);
    }
    if ((words.size() - first) % 2) throw std::runtime_error("a setting has no value");
    return all;
}

// The map goes through its voices by name, not in the order of the text. That order decides which
// seed and which chance values a note gets, so renaming a voice can change how others sound.
struct Section {
    std::vector<Words> chords;  // of each bar
    std::map<std::string, std::vector<Words>>
        lines;  // by voice, the steps of each bar; repeated to fill the section
    std::map<std::string, float> settings;
};

// One sounding step of a bar, in beats from the start of its section.
struct Step {
    double at, length;
    std::string what;
    // Null marks a rest while steps() is at work. Otherwise it points into the chords held by
    // play(), so a step must not outlive them.
    const Chord* chord;
};

class TrackReader {
public:
    Score read(const std::string& text) {
        // Only collects; nothing is turned into notes until the last line is read. Lines that come
        // after "play" therefore still count for the sections it names.
        eachLine(text, [&](const Words& words) { line(words); });
        if (order_.empty()) throw std::runtime_error("no line \"play\" says which sections to play");
        for (const std::string& name : order_) play(name);
        clearTheTune();
        return std::move(score_);
    }

private:
    // The order of the tests matters: fixed words come first, then names of voices, and what is
    // left is a setting. A voice must thus be declared before its first line in a section. Before
    // the first section, settings belong to the whole track; after it, to the current section.
    void line(const Words& words) {
        const std::string& first = words[0];
        if (first == "voice") {
            if (words.size() < 3) throw std::runtime_error("a voice needs a name and an instrument");
            score_.voices.push_back({words[1], instrument(words[2]), settings(words, 3)});
        } else if (first == "section") {
            // The pointer stays good when more sections are added, because a map doesn't move its
            // elements.
            current_ = &sections_[words.at(1)];
            if (words.size() > 3 && words[2] == "like") *current_ = sections_.at(words[3]);
            fresh_.clear();
        } else if (first == "play") {
            for (size_t i = 1; i < words.size(); ++i) {
                if (!sections_.contains(words[i]))
                    throw std::runtime_error("there is no section " + words[i]);
                order_.push_back(words[i]);
            }
        } else if (!current_) {
            score_.settings[first] = number(words.at(1));
        } else if (first == "chords") {
            // The first such line replaces chords copied by "like", later ones add to them. After
            // copying, "chords C F" and then "chords G" leave C, F and G.
            if (!fresh_.contains(first)) current_->chords.clear();
            fresh_[first] = true;
            for (size_t i = 1; i < words.size(); ++i) current_->chords.push_back(bar(words[i]));
        } else if (voiceCalled(first) < score_.voices.size()) {
            bars(words);
        } else {
            current_->settings[first] = number(words.at(1));
        }
    }

    // Past the last voice when there is none of this name.
    size_t voiceCalled(const std::string& name) const {
        return size_t(std::ranges::find(score_.voices, name, &Voice::name) - score_.voices.begin());
    }

    // "Dm7+G7" shares a bar between two chords.
    static Words bar(const std::string& word) {
        std::string text = word;
        std::ranges::replace(text, '+', ' ');
        return split(text);
    }

    // A word made only of step signs is split into single steps, while another word is one step:
    // "x.x." gives four, "e5" one. Each further line for the same voice starts a new bar. "off"
    // leaves the voice without bars, which silences one taken from another section.
    void bars(const Words& words) {
        auto& line = current_->lines[words[0]];
        if (!fresh_.contains(words[0])) line.clear();
        fresh_[words[0]] = true;
        if (words.size() == 2 && words[1] == "off") return;
        line.emplace_back();
        for (size_t i = 1; i < words.size(); ++i) {
            if (words[i] == "|")
                line.emplace_back();
            else if (words[i].find_first_not_of("xXo.-*") == std::string::npos)
                for (const char step : words[i]) line.back().push_back(std::string(1, step));
            else
                line.back().push_back(words[i]);
        }
    }

    void play(const std::string& name) {
        const Section& section = sections_.at(name);
        if (section.chords.empty()) throw std::runtime_error("section " + name + " has no chords");
        std::vector<std::vector<Chord>> chords;
        for (const Words& bar : section.chords) chords.emplace_back(bar.begin(), bar.end());
        // The chords alone set how long a section lasts; the voices' lines are repeated or cut to
        // fit.
        const double beats = beatsOfBar() * double(chords.size());
        for (const auto& [voice, line] : section.lines) try {
                const size_t index = voiceCalled(voice);
                for (const Step& step : steps(line, chords, beatsOfBar())) add(index, step, section, beats);
            } catch (const std::exception& error) {
                throw std::runtime_error("section " + name + ", " + voice + ": " + error.what());
            }
        // The next section starts where this one ends, with its slowing down counted in.
        start_ += seconds(section, beats, beats);
        score_.seconds = start_;
    }

    double beatsOfBar() const { return score_.get("meter", 4); }

    static std::vector<Step> steps(const std::vector<Words>& line,
                                   const std::vector<std::vector<Chord>>& chords, double beats) {
        std::vector<Step> all;
        for (size_t bar = 0; bar < chords.size() && !line.empty(); ++bar) {
            // A line of two bars under eight bars of chords is played four times.
            const Words& words = line[bar % line.size()];
            // A step must last a whole number of twelfths of a beat. Four beats have 48 of them,
            // so 16 or 3 steps fit and 5 don't.
            if (words.empty() || std::fmod(beats * 12, double(words.size())) != 0)
                throw std::runtime_error("a bar can't be split into " + std::to_string(words.size()) +
                                         " steps");
            const double length = beats / double(words.size());
            // Chords share the steps of a bar evenly: with two chords and eight steps, the first
            // four steps get the first chord. A "-" lengthens the step before it, even across a
            // bar line; at the very start it does nothing.
            for (size_t i = 0; i < words.size(); ++i) {
                // A rest is kept as a step for now, so that a "-" after it lengthens the rest and
                // not the note before it.
                if (words[i] == ".")
                    all.push_back({0, 0, ".", nullptr});
                else if (words[i] == "-")
                    all.empty() ? void() : void(all.back().length += length);
                else
                    all.push_back({beats * double(bar) + length * double(i), length, words[i],
                                   &chords[bar][i * chords[bar].size() / words.size()]});
            }
        }
        std::erase_if(all, [](const Step& step) { return !step.chord; });
        return all;
    }

    // Leaves out what rubs against the tune: notes of the chord a half tone below it, in whatever octave.
    void clearTheTune() {
        const auto rubs = [](const Note& chord, const Note& tune) {
            const double both =
                std::min(chord.at + double(chord.tone.seconds), tune.at + double(tune.tone.seconds)) -
                std::max(chord.at, tune.at);
            // Counts half tones from the chord's note up to the tune's and drops the octaves.
            // Adding 120, ten octaves, keeps the remainder positive when the tune is lower: 11
            // half tones below gives 109, which leaves 1 just as one above does. Notes that share
            // 0.15 s or less are let be.
            return both > 0.15 && std::lround(12 * std::log2(tune.tone.hz / chord.tone.hz) + 120) % 12 == 1;
        };
        // A copy, because erase_if moves the notes about while it is still testing them.
        std::vector<Note> tunes;
        std::ranges::copy_if(score_.notes, std::back_inserter(tunes), &Note::tune);
        std::erase_if(score_.notes, [&](const Note& note) {
            return !note.tune &&
                   std::ranges::any_of(tunes, [&](const Note& tune) { return rubs(note, tune); });
        });
    }

    // Off-beat eighths come late by the swing, and a section may slow down towards its end.
    double seconds(const Section& section, double beat, double beats) const {
        const double late = score_.get("swing", 0) / 200, whole = std::floor(beat), part = beat - whole;
        // Stretches the first half of a beat and squeezes the second, so whole beats stay in
        // place. With a swing of 20, 0.25 becomes 0.3, 0.5 becomes 0.6 and 0.75 becomes 0.8.
        beat = whole + (part < 0.5 ? part * (1 + 2 * late) : 0.5 + late + (part - 0.5) * (1 - 2 * late));
        const auto slow = section.settings.find("slow");
        const double tempo = score_.get("tempo", 100);
        // "slow" is the tempo at the section's end in percent, and has to be above 0 for the
        // logarithm.
        const double change = slow == section.settings.end() ? 0 : double(slow->second) / 100 - 1;
        if (change == 0) return beat * 60 / tempo;
        // The tempo changes evenly from beat to beat, and this adds up the time they take. Sixteen
        // beats at tempo 120 with "slow 80" last 8.9 s instead of 8. A change of 0 would divide by
        // zero, so it is dealt with above.
        return 60 * beats / (tempo * change) * std::log(1 + change * beat / beats);
    }

    void add(size_t index, const Step& step, const Section& section, double beats) {
        const Voice& voice = score_.voices[index];
        // The mark for force is taken off here, since pitches() doesn't know it.
        std::string what = step.what;
        float force = 0.68f;
        if (what.ends_with('!'))
            force = 0.9f, what.pop_back();
        else if (what.ends_with('?'))
            force = 0.45f, what.pop_back();
        else if (what == "X")
            force = 0.9f;
        else if (what == "o")
            force = 0.4f;
        if (std::fmod(step.at, 1) != 0) force *= 0.92f;
        const auto level = section.settings.find("level");
        if (level != section.settings.end()) force *= std::pow(10.f, level->second / 20);

        // Both ends go through seconds(), so swing and slowing shape a note's length as well as
        // its start.
        const double at = start_ + seconds(section, step.at, beats);
        const double end = start_ + seconds(section, step.at + step.length, beats);
        const float held = float(end - at) * voice.get("hold", 95) / 100;
        // Steps with named notes are the tune, which clearTheTune() leaves alone. A lone "b" means
        // the bass, not the note of that name.
        const bool tune = what.find_first_of("cdefgab") != std::string::npos && what != "b";
        float strum = 0;
        for (const int pitch : pitches(what, *step.chord, voice)) {
            // The tune grows louder as it climbs: pitch 74 is left as it is, and from ten half
            // tones above or below it the factor stays at 1.12 or 0.88.
            const float swell = tune ? std::clamp(1 + 0.012f * float(pitch - 74), 0.88f, 1.12f) : 1;
            const float hz = hertz(float(pitch));
            const float loose = voice.get("loose", 5) / 1000;
            // Chance may pull a note before the start, but the mixer turns the time into an
            // unsigned frame, so it is held at 0 or later.
            score_.notes.push_back(
                {index,
                 std::max(0., at + double(strum + loose * chance_())),
                 {hz, hz, held, std::min(1.f, force * swell * (1 + 0.07f * chance_())), ++seed_},
                 tune});
            strum += voice.get("strum", 0) / 1000;
        }
    }

    static std::vector<int> pitches(const std::string& what, const Chord& chord, const Voice& voice) {
        const int from = int(voice.get("from", 53));
        if (what == "*") return chord.voicing(from);
        if (what == "b") return {chord.bassNote(from)};
        if (what == "x" || what == "X" || what == "o") return {from};
        std::vector<int> all;
        std::string text = what;
        std::ranges::replace(text, '+', ' ');
        for (std::string word : split(text)) {
            // Each ' lifts by an octave and each , lowers by one, and they must be gone before the
            // rest is read. In "1+5'" the first degree stays and the fifth goes up by 12. What
            // isn't a note name counts as a degree of the chord.
            int octaves = 0;
            for (; word.ends_with('\''); word.pop_back()) ++octaves;
            for (; word.ends_with(','); word.pop_back()) --octaves;
            const auto note = readNote(word);
            all.push_back(12 * octaves + (note ? *note : chord.degree(int(number(word)), from)));
        }
        return all;
    }

    Score score_;
    std::map<std::string, Section> sections_;
    Section* current_ = nullptr;
    std::map<std::string, bool> fresh_;  // lines that this section has begun itself, not taken from another
    std::vector<std::string> order_;
    double start_ = 0.05;  // a moment of silence, for the encoder smears what starts at once
    std::uint32_t seed_ = 0;
    Noise chance_{1};
};

// "e5" or a number of Hz; "e5>a5" glides.
std::pair<float, float> readGlide(const std::string& word) {
    const auto pitch = [](const std::string& text) {
        const auto note = readNote(text);
        return note ? hertz(float(*note)) : number(text);
    };
    // Without an arrow, substr takes the whole word and both ends are equal, so the pitch stays
    // put.
    const size_t arrow = word.find('>');
    const float from = pitch(word.substr(0, arrow));
    return {from, arrow == std::string::npos ? from : pitch(word.substr(arrow + 1))};
}

}  // namespace

// A new reader for each track, because read() gives its score away and can't be used again.
Score readTrack(const std::string& text) { return TrackReader().read(text); }

std::map<std::string, Score> readEffects(const std::string& text) {
    std::map<std::string, Score> all;
    Score* score = nullptr;
    eachLine(text, [&](const Words& words) {
        if (words[0] == "sound") {
            score = &all[words.at(1)];
            score->settings = settings(words, 2);
            // emplace leaves a value from the text alone, so this is only a default; the same goes
            // for "damp" below.
            score->settings.emplace("roomSize", 60.f);
            return;
        }
        if (!score) throw std::runtime_error("a line before the first sound");
        Voice voice{words[0], instrument(words[0]), settings(words, 2)};
        voice.settings.emplace("damp", 60.f);
        const auto [from, to] = readGlide(words.at(1));
        const float length = voice.get("for", 0.2f);
        const float at = voice.get("at", 0);
        // The note must be added before its voice: until then the number of voices is the index
        // that the voice will get.
        score->notes.push_back(
            {score->voices.size(),
             at,
             {from, to, length, voice.get("force", 70) / 100, std::uint32_t(score->voices.size() + 1)}});
        score->voices.push_back(voice);
        score->seconds = std::max(score->seconds, double(at + length));
    });
    return all;
}
