#include <algorithm>
#include <array>
#include <map>
#include <stdexcept>

#include "Filter.h"
#include "Tone.h"

namespace {

// A polynomial, true to a thousandth: sines are most of the work.
float sine(float turns) {
    const float x = turns - std::floor(turns + 0.5f);  // -0.5 to 0.5
    const float arch = 8 * x - 16 * x * std::abs(x);
    return arch * (0.775f + 0.225f * std::abs(arch));
}

// Lower notes ring longer, as they do on real instruments.
float ring(float seconds, float hz, float dependence = 0.5f) {
    return seconds * std::pow(440 / hz, dependence);
}

// Rises in `attack`, holds, and falls after the tone is let go.
float held(float t, const Tone& tone, float attack, float release) {
    const float rise = t < attack ? 0.5f - 0.5f * std::cos(pi * t / attack) : 1;
    const float after = t - tone.seconds;
    if (after <= 0) return rise;
    return after < release ? rise * (0.5f + 0.5f * std::cos(pi * after / release)) : 0;
}

float rises(float t, float attack) { return std::min(1.f, t / attack); }

void fadeEnd(Samples& samples) {
    const size_t fade = std::min<size_t>(samples.size(), sampleRate / 40);
    for (size_t i = 0; i < fade; ++i) samples[samples.size() - 1 - i] *= float(i) / float(fade);
}

template <class Wave>
Samples render(float seconds, Wave wave) {
    Samples out(size_t(seconds * sampleRate));
    for (size_t i = 0; i < out.size(); ++i) out[i] = wave(float(i) / sampleRate);
    fadeEnd(out);
    return out;
}

// The phase of an oscillator whose pitch changes, accumulated sample by sample.
class Phase {
public:
    explicit Phase(float start = 0) : at_(start) {}
    float operator()(float hz) {
        at_ += hz / sampleRate;
        return at_ -= std::floor(at_);
    }

private:
    float at_;
};

// A band-limited sawtooth, to avoid aliasing.
float saw(float turns, float hz) {
    const float step = hz / sampleRate;
    float value = 2 * turns - 1;
    if (turns < step) {
        const float x = turns / step;
        value -= x + x - x * x - 1;
    } else if (turns > 1 - step) {
        const float x = (turns - 1) / step;
        value -= x * x + x + x + 1;
    }
    return value;
}

// --- struck things: a sum of partials that fade at their own pace

struct Partial {
    float ratio, loudness, seconds;
};

Samples struck(const Tone& tone, const std::vector<Partial>& partials, float knock, float tail = 1e9f) {
    const float longest = ring(partials[0].seconds, tone.hz) * 5;
    Samples out(size_t(std::min(longest, tone.seconds + tail * 5) * sampleRate));
    for (const Partial& p : partials) {
        const float hz = tone.hz * p.ratio, brightness = p.ratio > 1.5f ? 0.4f + 0.8f * tone.force : 1;
        if (hz > 14000) continue;
        // A phasor that rotates and decays with each sample.
        const float keep = std::exp(-1 / (ring(p.seconds, tone.hz) * sampleRate));
        const float along = keep * std::cos(2 * pi * hz / sampleRate),
                    across = keep * std::sin(2 * pi * hz / sampleRate);
        float x = p.loudness * brightness, y = 0;
        for (float& sample : out) {
            sample += y;
            const float turned = x * along - y * across;
            y = x * across + y * along;
            x = turned;
        }
    }
    Noise noise(tone.seed);
    OnePole dull(1800);
    for (size_t i = 0; i < out.size(); ++i) {
        const float t = float(i) / sampleRate;
        if (t < 0.06f) out[i] += knock * tone.force * dull(noise()) * std::exp(-t / 0.008f);
        const float off = t > tone.seconds && tail < 1 ? std::exp(-(t - tone.seconds) / tail) : 1;
        out[i] *= tone.force * 0.5f * rises(t, 0.0015f) * off;
    }
    fadeEnd(out);
    return out;
}

Samples marimba(const Tone& tone) {
    return struck(tone, {{1, 1, 0.35f}, {3.98f, 0.22f, 0.09f}, {9.6f, 0.05f, 0.03f}}, 0.5f);
}
Samples kalimba(const Tone& tone) {
    return struck(tone, {{1, 1, 0.55f}, {2, 0.12f, 0.3f}, {5.42f, 0.1f, 0.05f}, {8.3f, 0.03f, 0.03f}}, 0.35f);
}
Samples celesta(const Tone& tone) {
    return struck(tone, {{1, 1, 0.8f}, {2.002f, 0.1f, 0.5f}, {4.01f, 0.16f, 0.2f}, {6.8f, 0.03f, 0.06f}},
                  0.08f);
}
Samples vibes(const Tone& tone) {
    Samples out = struck(tone, {{1, 1, 1.4f}, {4, 0.14f, 0.35f}, {10.1f, 0.03f, 0.06f}}, 0.12f, 0.12f);
    for (size_t i = 0; i < out.size(); ++i) out[i] *= 0.85f + 0.15f * sine(4.6f * float(i) / sampleRate);
    return out;
}
Samples bell(const Tone& tone) {
    return struck(tone, {{1, 1, 1.1f}, {2.76f, 0.22f, 0.45f}, {5.4f, 0.08f, 0.18f}, {0.5f, 0.15f, 0.8f}},
                  0.05f);
}
Samples wood(const Tone& tone) { return struck(tone, {{1, 1, 0.035f}, {2.6f, 0.3f, 0.012f}}, 0.6f); }

// Two pairs of frequency-modulated sines: a soft bark on the strike, a round tone after it.
Samples epiano(const Tone& tone) {
    const float life = ring(1.3f, tone.hz, 0.45f);
    return render(std::min(tone.seconds + 0.5f, life * 6), [&](float t) {
        const float bark =
            (0.25f + 1.1f * tone.force * std::exp(-t / 0.35f)) * std::min(1.f, 500 / tone.hz + 0.25f);
        const float body = sine(tone.hz * t + bark / (2 * pi) * sine(tone.hz * t));
        const float tine =
            sine(tone.hz * 2 * t + 0.09f * tone.force * std::exp(-t / 0.05f) * sine(tone.hz * 14 * t));
        const float off = t > tone.seconds ? std::exp(-(t - tone.seconds) / 0.09f) : 1;
        return tone.force * 0.45f * (body + 0.13f * tine * std::exp(-t / 0.4f)) * rises(t, 0.002f) *
               std::exp(-t / life) * off;
    });
}

// --- plucked strings: a burst of noise that runs round a loop and loses its edge

struct String {
    float brightness;  // Hz of the pluck
    float damping;     // Hz of the loop
    float seconds;     // of ringing at 440 Hz
    float release;     // seconds after it is let go
};

Samples plucked(const Tone& tone, const String& string) {
    Noise noise(tone.seed);
    Filter pick(string.brightness * (0.5f + tone.force));
    // Short strings would fall silent at once if they lost their edge as fast as long ones.
    const float damping = std::min(18000.f, string.damping * std::pow(std::max(1.f, tone.hz / 220), 1.2f));
    const float filterDelay = 1 / (std::exp(2 * pi * damping / sampleRate) - 1);
    const float period = sampleRate / tone.hz - filterDelay;
    const int length = std::max(4, int(period));
    Samples loop(length);
    for (float& s : loop) s = noise();
    for (const float s : loop) pick(s);  // so that the loop's end leads into its start without a tick
    float mean = 0;
    for (float& s : loop) mean += s = pick(s).low;
    mean /= float(loop.size());
    for (float& s : loop) s -= mean;
    // Plucked at a fifth of its length, a string lacks every fifth overtone.
    Samples burst = loop;
    for (size_t i = 0; i < loop.size(); ++i)
        loop[i] -= 0.7f * burst[(i + loop.size() - length / 5) % loop.size()];

    OnePole dull(damping);
    for (const float s : loop) dull(s);  // as if the string had swung before: no tick after its first round
    const float life = ring(string.seconds, tone.hz, 0.6f);
    const float keep = std::exp(-1 / (tone.hz * life));
    const float part = period - float(length);
    float last = loop[size_t(length) - 1];
    size_t at = 0;
    OnePole air(5500);
    return render(std::min(life * 5, tone.seconds + string.release * 6), [&](float t) {
        const float now = loop[at];
        const float between = now + part * (last - now);
        last = now;
        loop[at] = keep * dull(between);
        at = (at + 1) % length;
        const float off = t > tone.seconds ? std::exp(-(t - tone.seconds) / string.release) : 1;
        return tone.force * 1.6f * air(now) * off * rises(t, 0.003f);
    });
}

Samples guitar(const Tone& tone) { return plucked(tone, {2200, 7000, 1.3f, 0.12f}); }
Samples ukulele(const Tone& tone) { return plucked(tone, {2800, 6000, 0.5f, 0.08f}); }
Samples harp(const Tone& tone) { return plucked(tone, {1800, 9000, 1.6f, 0.5f}); }
Samples pizzicato(const Tone& tone) { return plucked(tone, {1500, 3500, 0.16f, 0.08f}); }

// --- held tones

Samples pad(const Tone& tone) {
    Noise noise(tone.seed);
    std::array<Phase, 3> phases{Phase(noise() + 1), Phase(noise() + 1), Phase(noise() + 1)};
    const std::array detune{0.9965f, 1.f + 0.001f * noise(), 1.0035f};
    Filter soft(600, 0.6f);
    return render(tone.seconds + 1, [&](float t) {
        float sum = 0;
        for (size_t i = 0; i < phases.size(); ++i) sum += saw(phases[i](tone.hz * detune[i]), tone.hz);
        soft.tune(350 + tone.hz * 0.8f + 700 * tone.force * std::min(1.f, t / 1.5f));
        return tone.force * 0.22f * soft(sum).low * held(t, tone, 0.35f, 0.95f);
    });
}

Samples strings(const Tone& tone) {
    Noise noise(tone.seed);
    std::array<Phase, 4> phases{Phase(noise() + 1), Phase(noise() + 1), Phase(noise() + 1),
                                Phase(noise() + 1)};
    const std::array detune{0.994f, 0.998f, 1.002f, 1.006f};
    Filter soft(900 + tone.hz + 1200 * tone.force, 0.6f);
    return render(tone.seconds + 0.6f, [&](float t) {
        const float vibrato = 1 + 0.0025f * sine(5.1f * t) * std::min(1.f, t / 0.6f);
        float sum = 0;
        for (size_t i = 0; i < phases.size(); ++i)
            sum += saw(phases[i](tone.hz * detune[i] * vibrato), tone.hz);
        return tone.force * 0.15f * soft(sum).low * held(t, tone, 0.14f, 0.5f);
    });
}

// A pipe: few overtones, some breath, and a vibrato that sets in late.
struct Pipe {
    std::array<float, 5> overtones;
    float attack, breath, vibrato, scoop;
};

Samples blown(const Tone& tone, const Pipe& pipe) {
    Noise noise(tone.seed);
    Filter breath(tone.hz * 2, 2);
    Phase phase;
    return render(tone.seconds + 0.12f, [&](float t) {
        const float wave = pipe.vibrato * std::clamp((t - 0.22f) / 0.4f, 0.f, 1.f) * sine(5.3f * t);
        const float glide = std::pow(tone.toHz / tone.hz, std::min(1.f, t / std::max(0.01f, tone.seconds)));
        const float turns = phase(tone.hz * glide * (1 + wave - pipe.scoop * std::exp(-t / 0.035f)));
        float sum = 0;
        for (size_t i = 0; i < pipe.overtones.size(); ++i)
            sum += pipe.overtones[i] * sine(turns * float(i + 1)) * (i ? 0.5f + 0.6f * tone.force : 1);
        sum += pipe.breath * breath(noise()).band * (0.4f + 2 * std::exp(-t / 0.05f));
        return tone.force * 0.42f * sum * held(t, tone, pipe.attack, 0.1f) * (1 + 4 * wave);
    });
}

Samples flute(const Tone& tone) {
    return blown(tone, {{1, 0.22f, 0.07f, 0.02f, 0}, 0.055f, 0.06f, 0.006f, 0.008f});
}
Samples whistle(const Tone& tone) {
    return blown(tone, {{1, 0.03f, 0.01f, 0, 0}, 0.03f, 0.03f, 0.007f, 0.02f});
}
Samples clarinet(const Tone& tone) {
    return blown(tone, {{1, 0.05f, 0.38f, 0.03f, 0.14f}, 0.03f, 0.015f, 0.003f, 0.006f});
}
Samples organ(const Tone& tone) { return blown(tone, {{1, 0.45f, 0.12f, 0.16f, 0}, 0.012f, 0, 0.002f, 0}); }
Samples lead(const Tone& tone) {
    return blown(tone, {{1, 0.3f, 0.2f, 0.1f, 0.06f}, 0.012f, 0, 0.005f, 0.012f});
}

Samples bass(const Tone& tone) {
    Phase phase;
    return render(tone.seconds + 0.09f, [&](float t) {
        const float turns = phase(tone.hz);
        const float edge = 0.15f + 0.5f * tone.force * std::exp(-t / 0.12f);
        const float sum = sine(turns) + edge * (0.6f * sine(2 * turns) + 0.35f * sine(3 * turns));
        return tone.force * 0.6f * std::tanh(1.2f * sum) * held(t, tone, 0.006f, 0.08f) *
               (0.35f + 0.65f * std::exp(-t / 0.9f));
    });
}

// --- drums: each has a default pitch, which the score may override

Samples kick(const Tone& tone) {
    Phase phase;
    return render(0.4f, [&](float t) {
        return tone.force * 0.95f * sine(phase(54 + 80 * std::exp(-t / 0.028f))) * rises(t, 0.002f) *
               std::exp(-t / 0.095f);
    });
}

Samples tom(const Tone& tone) {
    Phase phase;
    return render(0.7f, [&](float t) {
        return tone.force * 0.8f * sine(phase(tone.hz * (1 + 0.5f * std::exp(-t / 0.025f)))) *
               rises(t, 0.002f) * std::exp(-t / 0.14f);
    });
}

// Noise in a band, with the time it takes to rise and to fade.
Samples hiss(const Tone& tone, float hz, float resonance, float attack, float fade, float loudness) {
    Noise noise(tone.seed);
    Filter band(hz, resonance);
    OnePole air(9000);
    return render(attack + fade * 7, [&](float t) {
        const float shape = t < attack ? t / attack : std::exp(-(t - attack) / fade);
        return tone.force * loudness * air(band(noise()).band) * shape;
    });
}

Samples brush(const Tone& tone) {
    Samples out = hiss(tone, 1900, 0.6f, 0.004f, 0.075f, 0.8f);
    Phase phase;
    for (size_t i = 0; i < out.size(); ++i) {
        const float t = float(i) / sampleRate;
        out[i] += tone.force * 0.3f * sine(phase(185 + 40 * std::exp(-t / 0.02f))) * rises(t, 0.002f) *
                  std::exp(-t / 0.05f);
    }
    return out;
}
Samples hat(const Tone& tone) { return hiss(tone, 7800, 0.9f, 0.001f, 0.022f, 0.6f); }
Samples openHat(const Tone& tone) { return hiss(tone, 7200, 0.9f, 0.002f, 0.11f, 0.5f); }
Samples shaker(const Tone& tone) { return hiss(tone, 5600, 1.2f, 0.028f, 0.025f, 0.7f); }
Samples clap(const Tone& tone) {
    Samples out = hiss(tone, 1250, 1.4f, 0.002f, 0.07f, 0.9f);
    for (const float late : {0.011f, 0.023f}) {
        const Samples again =
            hiss({tone.hz, tone.hz, 0, tone.force * 0.7f, tone.seed + 7}, 1350, 1.4f, 0.002f, 0.012f, 0.9f);
        for (size_t i = 0, at = size_t(late * sampleRate); i < again.size() && at + i < out.size(); ++i)
            out[at + i] += again[i];
    }
    return out;
}
Samples rim(const Tone& tone) {
    return struck({1650, 1650, 0.1f, tone.force, tone.seed},
                  {{1, 0.7f, 0.018f}, {0.5f, 0.6f, 0.03f}, {2.3f, 0.2f, 0.008f}}, 0.4f);
}

// --- for effects: a sine whose pitch slides, and a puff of air at the pitch asked for

Samples blip(const Tone& tone) {
    Phase phase;
    return render(tone.seconds * 1.3f, [&](float t) {
        const float along = std::min(1.f, t / tone.seconds);
        const float turns = phase(tone.hz * std::pow(tone.toHz / tone.hz, along));
        return tone.force * 0.6f * (sine(turns) + 0.08f * sine(2 * turns)) * rises(t, 0.003f) *
               std::exp(-4 * t / tone.seconds);
    });
}

Samples puff(const Tone& tone) {
    Noise noise(tone.seed);
    Filter band(tone.hz, 1.2f);
    return render(tone.seconds, [&](float t) {
        const float along = t / tone.seconds;
        band.tune(tone.hz * std::pow(tone.toHz / tone.hz, along));
        return tone.force * 0.8f * band(noise()).band * std::pow(std::sin(pi * std::sqrt(along)), 2.f);
    });
}

}  // namespace

Instrument instrument(const std::string& name) {
    static const std::map<std::string, Instrument> all{{"marimba", marimba},
                                                       {"kalimba", kalimba},
                                                       {"celesta", celesta},
                                                       {"vibes", vibes},
                                                       {"bell", bell},
                                                       {"wood", wood},
                                                       {"epiano", epiano},
                                                       {"guitar", guitar},
                                                       {"ukulele", ukulele},
                                                       {"harp", harp},
                                                       {"pizzicato", pizzicato},
                                                       {"pad", pad},
                                                       {"strings", strings},
                                                       {"flute", flute},
                                                       {"whistle", whistle},
                                                       {"clarinet", clarinet},
                                                       {"organ", organ},
                                                       {"lead", lead},
                                                       {"bass", bass},
                                                       {"kick", kick},
                                                       {"brush", brush},
                                                       {"hat", hat},
                                                       {"openHat", openHat},
                                                       {"shaker", shaker},
                                                       {"clap", clap},
                                                       {"tom", tom},
                                                       {"rim", rim},
                                                       {"blip", blip},
                                                       {"puff", puff}};
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("there is no instrument called " + name);
    return found->second;
}
