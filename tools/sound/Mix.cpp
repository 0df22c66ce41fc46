/*
 * Renders a score to interleaved stereo samples at a wanted loudness. Each voice is played into a
 * buffer of its own, brought to a common loudness plus its level, and added to a dry sum and to
 * what feeds the echo and the room. The echoes go into the room as well, so they must be made
 * before it. The sum is then brightened or worn if asked, closed to a loop or trimmed, measured,
 * scaled and limited. Those steps change the loudness, so measuring has to follow them, and the
 * limiter has to follow the gain.
 */
#include "Mix.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <functional>

#include "Filter.h"
#include "Loudness.h"

namespace {

// Both sides must keep the same length, since frames() asks only the left one. What is passed to
// add has to be at least as long as this sound.
struct Stereo {
    explicit Stereo(size_t frames) : left(frames), right(frames) {}
    size_t frames() const { return left.size(); }
    void add(const Stereo& other, float gain) {
        for (size_t i = 0; i < frames(); ++i) {
            left[i] += gain * other.left[i];
            right[i] += gain * other.right[i];
        }
    }
    Samples left, right;
};

// A delay line with interpolated reads.
class Delay {
public:
    // The two extra places let read() go back the full `frames` and still find the older neighbour
    // that it blends with.
    explicit Delay(size_t frames) : line_(frames + 2) {}
    void write(float sample) {
        line_[at_] = sample;
        at_ = (at_ + 1) % line_.size();
    }
    // Counts back from the newest sample: read(0) gives what was written last, and read(2.25)
    // takes three quarters of the sample two before it and one quarter of the one three before.
    // The line's length is added twice to keep the unsigned sum from dropping below zero.
    float read(float frames) const {
        const auto whole = size_t(frames);
        const float part = frames - float(whole);
        const size_t first = (at_ + 2 * line_.size() - 1 - whole) % line_.size();
        return line_[first] + part * (line_[(first + line_.size() - 1) % line_.size()] - line_[first]);
    }

private:
    Samples line_;
    size_t at_ = 0;
};

// A reverb of eight delay lines that feed each other.
void addRoom(const Stereo& in, Stereo& out, float seconds) {
    // The lengths share no common factor, so echoes from different lines seldom coincide, which
    // would be heard as a ringing tone.
    constexpr std::array lengths{1187, 1399, 1613, 1831, 2081, 2293, 2557, 2803};
    std::vector<Delay> lines;
    std::vector<OnePole> walls;
    std::array<float, 8> keep{};
    for (size_t i = 0; i < 8; ++i) {
        lines.emplace_back(lengths[i] + 32);
        walls.emplace_back(4200.f);
        // A trip through the line keeps just so much that 0.001 of the sound, 60 dB less, is left
        // after `seconds`. If that time is ten trips long, each keeps 0.001 to the power 0.1,
        // about 0.5.
        keep[i] = std::pow(0.001f, float(lengths[i]) / (seconds * sampleRate));
    }
    Delay before(900);
    OnePole dullLeft(6000), dullRight(6000);
    Filter rumbleLeft(180), rumbleRight(180);
    for (size_t t = 0; t < in.frames(); ++t) {
        std::array<float, 8> heard{};
        float sum = 0;
        for (size_t i = 0; i < 8; ++i) {
            const float sway =
                i % 3 ? 0 : 6 + 6 * std::sin(2 * pi * (0.31f + 0.07f * float(i)) * float(t) / sampleRate);
            sum += heard[i] = keep[i] * walls[i](lines[i].read(float(lengths[i]) + sway));
        }
        const float left = rumbleLeft(dullLeft(in.left[t])).high,
                    right = rumbleRight(dullRight(in.right[t])).high;
        before.write(left);
        // Taking a quarter of the sum from each of the eight lines mixes them without changing
        // their total energy: a lone 1 comes back as 0.75 and seven times -0.25, whose squares add
        // up to 1. The decay is thus left to `keep` and `walls`. All lines must be read before the
        // first is written, because each needs the full sum.
        for (size_t i = 0; i < 8; ++i)
            lines[i].write((i % 2 ? right : before.read(700)) * 0.35f + heard[i] - sum / 4);
        out.left[t] += heard[0] - heard[2] + heard[4] - heard[7];
        out.right[t] += heard[1] - heard[3] + heard[5] - heard[6];
    }
}

// Echoes that wander between the sides and grow duller.
void addEcho(const Stereo& in, Stereo& out, float seconds) {
    const float length = seconds * sampleRate;
    Delay left(size_t(length) + 1), right(size_t(length) + 1);
    OnePole dullLeft(2600), dullRight(2600);
    for (size_t t = 0; t < in.frames(); ++t) {
        // Read before this frame is written, when the newest sample is already one frame old;
        // hence length - 1 for a delay of `length`.
        const float fromLeft = left.read(length - 1), fromRight = right.read(length - 1);
        // The two lines feed each other in a ring. Before dulling, a 1 on both sides is heard as 1
        // on the left after one length, as 0.62 on the right after two and as 0.26 on the left
        // after three.
        left.write(dullLeft(0.5f * (in.left[t] + in.right[t]) + 0.42f * fromRight));
        right.write(dullRight(0.62f * fromLeft));
        out.left[t] += fromLeft;
        out.right[t] += fromRight;
    }
}

// Doubles a voice with a copy whose pitch sways, differently on each side.
void chorus(Stereo& voice, float amount) {
    Delay left(1400), right(1400);
    for (size_t t = 0; t < voice.frames(); ++t) {
        const float sway = std::sin(2 * pi * 0.6f * float(t) / sampleRate);
        // The lines take the voice before the copy is added to it; otherwise the copy would feed
        // back into itself. The sway has opposite signs, so one side's pitch rises while the
        // other's falls.
        left.write(voice.left[t]);
        right.write(voice.right[t]);
        voice.left[t] += amount * left.read(700 + 130 * sway);
        voice.right[t] += amount * right.read(820 - 130 * sway);
    }
}

// An old tape: unsteady, dull, with a little dust.
void wear(Stereo& sound, float amount) {
    Delay left(2000), right(2000);
    OnePole dullLeft(11000 - 6000 * amount), dullRight(11000 - 6000 * amount), dust(2500);
    Noise noise(77);
    for (size_t t = 0; t < sound.frames(); ++t) {
        const float seconds = float(t) / sampleRate;
        // The changing delay bends the pitch, by a slow wave and a small quick one. It swings
        // around 600 frames, so the whole sound comes out that much later.
        const float sway =
            600 + amount * (90 * std::sin(2 * pi * 0.55f * seconds) + 7 * std::sin(2 * pi * 5.7f * seconds));
        left.write(sound.left[t]);
        right.write(sound.right[t]);
        const float crackle =
            dust(std::abs(noise()) > 0.99985f ? noise() * 0.25f : 0.0012f * noise()) * amount;
        sound.left[t] = std::tanh(dullLeft(left.read(sway))) + crackle;
        sound.right[t] = std::tanh(dullRight(right.read(sway))) + crackle;
    }
}

// Makes room for each beat of the drum: down at once, up again over a third of a second.
Samples duckedBy(const Score& score, size_t frames) {
    Samples gain(frames, 1.f);
    for (const Note& note : score.notes) {
        if (score.voices[note.voice].name != "kick") continue;
        const auto start = size_t(note.at * sampleRate);
        for (size_t i = 0; i < sampleRate * 3 / 10 && start + i < frames; ++i) {
            const float up = float(i) / (0.3f * sampleRate);
            // Falls over 200 frames rather than in one step, which would click, then follows a
            // smooth curve back to 1; halfway through the 0.3 s it is at 0.5. Where beats overlap,
            // the lower gain wins.
            gain[start + i] = std::min(gain[start + i], std::max(1 - float(i) / 200, up * up * (3 - 2 * up)));
        }
    }
    return gain;
}

// Turns a pan of -1 to 1 into a quarter circle, so the squares of both factors add up to 1 and a
// sound keeps its power wherever it stands; in the middle each is 0.71. What would run past the
// end of `out` is dropped.
void place(const Samples& note, size_t start, float pan, Stereo& out) {
    const float left = std::cos((pan + 1) * pi / 4), right = std::sin((pan + 1) * pi / 4);
    for (size_t i = 0; i < note.size() && start + i < out.frames(); ++i) {
        out.left[start + i] += left * note[i];
        out.right[start + i] += right * note[i];
    }
}

// Plays a note; a voice with a "damp" stops ringing that many milliseconds after it is let go.
Samples playNote(const Voice& voice, const Tone& tone) {
    Samples samples = voice.play(tone);
    const float damp = voice.settings.get("damp", 0) / 1000 * sampleRate;
    if (damp <= 0) return samples;
    const auto end = size_t(tone.seconds * sampleRate);
    // After `damp` frames the note is down to 0.37, after five times that to less than 0.01, where
    // it is cut. A note that ended sooner by itself keeps its length.
    samples.resize(std::min(samples.size(), end + size_t(5 * damp)));
    for (size_t i = end; i < samples.size(); ++i) samples[i] *= std::exp(-float(i - end) / damp);
    return samples;
}

Stereo playVoice(const Score& score, size_t index, size_t frames) {
    const Voice& voice = score.voices[index];
    const float pan = voice.settings.get("pan", 0) / 100, wide = voice.settings.get("wide", 0) / 100;
    Stereo out(frames);
    for (const Note& note : score.notes) {
        if (note.voice != index) continue;
        const auto start = size_t(note.at * sampleRate);
        place(playNote(voice, note.tone), start, pan - wide, out);
        if (wide == 0) continue;
        Tone other = note.tone;
        // The second take needs another seed to differ from the first. The track reader numbers
        // its notes upwards from 1, so the large step keeps clear of the seeds of other notes.
        other.seed += 100000;
        place(playNote(voice, other), start, pan + wide, out);
    }
    if (const float cut = voice.settings.get("cut", 0)) {
        OnePole left(cut), right(cut);
        for (float& sample : out.left) sample = left(sample);
        for (float& sample : out.right) sample = right(sample);
    }
    if (const float amount = voice.settings.get("chorus", 0)) chorus(out, amount / 100);
    return out;
}

// A look-ahead limiter, slow enough not to be heard.
void limit(Stereo& sound, float most) {
    constexpr size_t ahead = sampleRate / 200;
    const size_t frames = sound.frames();
    Samples needed(frames);
    for (size_t i = 0; i < frames; ++i)
        needed[i] =
            std::min(1.f, most / std::max({std::abs(sound.left[i]), std::abs(sound.right[i]), 1e-6f}));
    // Holds indexes whose needed gains grow towards the back, so the front is the lowest of the
    // last 2 * ahead + 1 frames without searching them. A new frame drops those before it that
    // need no less reduction.
    std::deque<size_t> least;  // of the window, growing from front to back
    Samples lowest(frames + ahead, 1.f);
    for (size_t i = 0; i < frames + ahead; ++i) {
        while (i < frames && !least.empty() && needed[least.back()] >= needed[i]) least.pop_back();
        if (i < frames) least.push_back(i);
        while (!least.empty() && least.front() + 2 * ahead < i) least.pop_front();
        if (!least.empty()) lowest[i] = needed[least.front()];
    }
    // Averages the lowest gains over `ahead` steps, starting as if all had been 1, and applies the
    // result `ahead` frames back. Every value in that average comes from a window that holds the
    // frame itself, so the gain is never above what the frame needs, yet it moves gradually.
    double sum = double(ahead);
    for (size_t i = 0; i < frames + ahead; ++i) {
        sum += double(lowest[i]) - (i >= ahead ? double(lowest[i - ahead]) : 1.);
        if (i < ahead) continue;
        const float gain = float(sum / double(ahead));
        sound.left[i - ahead] *= gain;
        sound.right[i - ahead] *= gain;
    }
}

// What rings on past the end of a loop is heard at its start.
void closeLoop(Stereo& sound, size_t frames) {
    for (Samples* side : {&sound.left, &sound.right}) {
        for (size_t i = frames; i < side->size(); ++i) (*side)[i % frames] += (*side)[i];
        side->resize(frames);
    }
}

// Lifts what lies above the voices: clearer, and still soft.
void addAir(Stereo& sound) {
    Filter left(2600), right(2600);
    for (size_t i = 0; i < sound.frames(); ++i) {
        sound.left[i] += 0.8f * left(sound.left[i]).high;
        sound.right[i] += 0.8f * right(sound.right[i]).high;
    }
}

// Cuts the silence after the sound and fades both ends.
void trim(Stereo& sound, float silentShare, float fadeOut) {
    // Measured against the louder side. In full silence this is 0, nothing lies below it, and the
    // sound keeps its length.
    const float silence = silentShare * std::max(peak(sound.left), peak(sound.right));
    size_t end = sound.frames();
    while (end > 1 && std::abs(sound.left[end - 1]) < silence && std::abs(sound.right[end - 1]) < silence)
        --end;
    end = std::min(sound.frames(), end + sampleRate / 100);
    const size_t last = std::min(end, size_t(fadeOut * sampleRate));
    for (Samples* side : {&sound.left, &sound.right}) {
        side->resize(end);
        for (size_t i = 0; i < last; ++i)
            (*side)[end - 1 - i] *= std::pow(std::sin(pi / 2 * float(i) / float(last)), 2.f);
        (*side)[0] = 0;
    }
}

Samples interleaved(const Stereo& sound) {
    Samples out;
    out.reserve(sound.frames() * 2);
    for (size_t i = 0; i < sound.frames(); ++i) {
        out.push_back(sound.left[i]);
        out.push_back(sound.right[i]);
    }
    return out;
}

// Every voice is brought to this before its level counts, so levels compare what is heard.
constexpr float commonLoudness = -26;

float loudnessOf(const Samples& samples, const Target& target) {
    return target.moment ? loudestMoment(samples) : loudness(samples);
}

// Calls `gain` twice for each frame, so it must give the same answer both times.
void scale(Stereo& sound, const std::function<float(size_t)>& gain) {
    for (size_t i = 0; i < sound.frames(); ++i) {
        sound.left[i] *= gain(i);
        sound.right[i] *= gain(i);
    }
}

Stereo addVoices(const Score& score, size_t frames, const Target& target) {
    Stereo dry(frames), toRoom(frames), toEcho(frames), echoes(frames);
    const Samples ducked = duckedBy(score, frames);
    for (size_t i = 0; i < score.voices.size(); ++i) {
        const Settings& voice = score.voices[i].settings;
        Stereo sound = playVoice(score, i, frames);
        // Done before the voice is measured, so its level counts for the ducked sound. A depth of
        // 0.5 halves the voice at the bottom of a beat.
        if (const float depth = voice.get("duck", 0) / 100)
            scale(sound, [&](size_t t) { return 1 - depth + depth * ducked[t]; });
        // A voice measured at -20 with a level of 3 gets 3 - 26 + 20 = -3 dB, a gain of 0.71. The
        // room and echo shares are taken after this gain, so they follow the level.
        const float gain =
            gainOf(voice.get("level", 0) + commonLoudness - loudnessOf(interleaved(sound), target));
        dry.add(sound, gain);
        toRoom.add(sound, gain * voice.get("room", 0) / 100);
        toEcho.add(sound, gain * voice.get("echo", 0) / 100);
    }
    // Beats become seconds: at tempo 100 a beat lasts 0.6 s, so 0.75 beats give echoes 0.45 s
    // apart.
    addEcho(toEcho, echoes, 60 / score.settings.get("tempo", 100) * score.settings.get("echoBeats", 0.75f));
    dry.add(echoes, 1);
    toRoom.add(echoes, 0.3f);
    addRoom(toRoom, dry, score.settings.get("roomSize", 160) / 100);
    return dry;
}

}  // namespace

Samples mix(const Score& score, const Target& target) {
    // Extra time for notes, echoes and room to die away; with the default room it is 4.6 s.
    const float tail = 3 + score.settings.get("roomSize", 160) / 100;
    Stereo all = addVoices(score, size_t((score.seconds + double(tail)) * sampleRate), target);
    if (!target.moment) addAir(all);
    if (const float amount = score.settings.get("tape", 0)) wear(all, amount / 100);
    // A loop needs exactly its own length to stay in time, so its end is folded onto its start
    // instead of being trimmed.
    if (const float loop = score.settings.get("loop", 0))
        closeLoop(all, size_t(loop / 1000 * sampleRate));
    else
        trim(all, target.silence, target.fade);
    const float gain = gainOf(target.loudness - loudnessOf(interleaved(all), target));
    scale(all, [gain](size_t) { return gain; });
    limit(all, target.peak);
    return interleaved(all);
}
