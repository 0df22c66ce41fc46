#include "engine/audio/Mixer.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace engine {

namespace {

constexpr int blockFrames = 256;  // gain is ramped linearly from block to block, to avoid clicks

// A soft limiter: many effects at once can exceed full scale, while quiet samples pass unchanged.
float limited(float sample) {
    constexpr float knee = 0.8f;
    const float size = std::abs(sample);
    if (size <= knee) return sample;
    return std::copysign(knee + (1 - knee) * std::tanh((size - knee) / (1 - knee)), sample);
}

void fade(float* out, long frames, float from, float to) {
    for (long i = 0; i < frames * 2; ++i) out[i] *= std::lerp(from, to, float(i / 2) / float(frames));
}

void mix(Voice& voice, float* out, int frames, float from) {
    std::array<float, blockFrames * 2> samples;
    const long left = voice.clip.clip().frames() - voice.position;
    const int first = voice.item->loop ? int(std::min<long>(left, frames)) : frames;
    voice.clip.read(voice.position, samples.data(), first);
    if (first < frames) voice.clip.read(0, samples.data() + first * 2, frames - first);
    for (int i = 0; i < frames * 2; ++i)
        out[i] += samples[i] * std::lerp(from, voice.gain, float(i / 2) / float(frames));
}

}  // namespace

void Mixer::useDevice() {
    openDevice();
    usesDevice_ = true;
}

void Mixer::closeDevice() {
    if (!device_) return;
    SDL_CloseAudioDevice(std::exchange(device_, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Mixer::keepDevice(float seconds) {
    constexpr float pause = 5;  // a try takes some milliseconds
    if (device_ && SDL_GetAudioDeviceStatus(device_) != SDL_AUDIO_STOPPED) return;
    closeDevice();
    untilNextTry_ -= seconds;
    if (untilNextTry_ > 0) return;
    untilNextTry_ = pause;
    openDevice();
}

void Mixer::openDevice() {
    // While a sound server restarts, its card seems free. Another driver would take it, and then no other
    // program had sound.
    if (!driver_.empty()) SDL_SetHint(SDL_HINT_AUDIODRIVER, driver_.c_str());
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    // Some libraries complain on the terminal each time that they find none.
    if (usesDevice_ && SDL_GetNumAudioDevices(0) == 0) return SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_AudioSpec wanted{};
    wanted.freq = Audio::sampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = blockFrames;  // effects start on this grid, so a coarse one makes even ticks uneven
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* out, int bytes) {
        static_cast<Mixer*>(self)->advance(reinterpret_cast<float*>(out), bytes / long(2 * sizeof(float)));
    };
    device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device_) return SDL_QuitSubSystem(SDL_INIT_AUDIO);
    driver_ = SDL_GetCurrentAudioDriver();
    SDL_PauseAudioDevice(device_, paused_);
}

void Mixer::pause(bool paused) {
    {
        const auto locked = lock();
        paused_ = paused;
    }
    if (!device_) return;
    constexpr int longestFade = 30;  // milliseconds, for devices that ask for several blocks at a time
    if (paused) SDL_Delay(longestFade);
    SDL_PauseAudioDevice(device_, paused);
}

void Mixer::start(Voice voice) {
    const auto locked = lock();
    voices_.push_back(std::move(voice));
}

void Mixer::fadeOut(float seconds, const std::function<bool(const SoundItem&)>& which) {
    const auto locked = lock();
    const float slope = -1 / std::max(float(blockFrames), seconds * Audio::sampleRate);
    for (Voice& voice : voices_)
        if (!voice.ending() && which(*voice.item)) voice.slope = slope;
    std::erase_if(voices_, [](const Voice& voice) { return voice.ending() && !voice.started; });
}

std::vector<std::string> Mixer::loops() {
    const auto locked = lock();
    std::vector<std::string> ids;
    for (const Voice& voice : voices_)
        if (voice.item->loop && !voice.ending()) ids.push_back(voice.item->id);
    return ids;
}

void Mixer::update(float seconds) {
    if (usesDevice_) keepDevice(seconds);
    if (device_) return;
    pending_ += double(seconds) * Audio::sampleRate;
    const long frames = long(pending_);
    pending_ -= double(frames);
    if (!recording_) return advance(nullptr, frames);
    recording_->resize(recording_->size() + frames * 2);
    advance(recording_->data() + recording_->size() - frames * 2, frames);
}

// Without `out` the voices only advance.
void Mixer::advance(float* out, long frames) {
    const auto locked = lock();
    if (out) std::fill(out, out + frames * 2, 0.f);
    for (long done = 0; done < frames && !voices_.empty();) {
        const float from = std::exchange(opening_, paused_ ? 0.f : 1.f);
        if (from == 0 && paused_) break;
        const long step = out ? std::min<long>(frames - done, blockFrames) : frames;
        for (Voice& voice : voices_) advance(voice, out ? out + done * 2 : nullptr, step);
        std::erase_if(voices_, [](const Voice& voice) { return voice.done; });
        if (out && from != opening_) fade(out + done * 2, step, from, opening_);
        done += step;
        now_ += step;
    }
    if (out) std::transform(out, out + frames * 2, out, limited);
}

void Mixer::advance(Voice& voice, float* out, long frames) {
    const long silent = std::min(voice.wait, frames);
    voice.wait -= silent;
    frames -= silent;
    if (frames == 0) return;
    if (!voice.started) begin(voice, now_ + silent);
    const float from = voice.gain;
    voice.level = std::clamp(voice.level + voice.slope * float(frames), 0.f, 1.f);
    voice.gain = loudness(voice);
    if (voice.done) return;
    if (out && (from > 0 || voice.gain > 0)) mix(voice, out + silent * 2, int(frames), from);
    voice.position += frames;
    const long length = voice.clip.clip().frames();
    if (voice.item->loop) voice.position %= length;
    voice.done = voice.position >= length || (voice.ending() && voice.level <= 0);
}

// A copy that starts on the same sample as another would only be louder, so it is left out.
void Mixer::begin(Voice& voice, long now) const {
    int sounding = 0;
    for (const Voice& other : voices_) {
        if (other.item != voice.item || !other.started || other.done || other.ending()) continue;
        ++sounding;
        if (other.begun == now) voice.done = true;
    }
    if (voice.item->maxInstances > 0 && sounding >= voice.item->maxInstances) voice.done = true;
    voice.started = true;
    voice.begun = now;
    voice.gain = loudness(voice);
}

float Mixer::loudness(const Voice& voice) const {
    return voice.volume * voice.item->gain * *voice.categoryVolume * volume * voice.level;
}

}  // namespace engine
