#pragma once

#include <functional>
#include <list>
#include <mutex>
#include <string>
#include <vector>

#include "engine/audio/Audio.h"
#include "engine/audio/Clip.h"

namespace engine {

// One instance of a sound, delayed or playing. Times are in frames: pairs of samples.
struct Voice {
    const SoundItem* item;
    const float* categoryVolume;
    ClipReader clip;
    float volume = 1;
    long wait = 0;
    long position = 0;
    float level = 1;  // of the fade, moving by `slope` each frame
    float slope = 0;
    float gain = 0;  // reached at the end of the last block
    long begun = 0;  // on the mixer's clock
    bool started = false;
    bool done = false;

    bool ending() const { return slope < 0; }
};

// Mixes voices for a device, which pulls them on a thread of its own, or for update().
class Mixer {
public:
    ~Mixer() { closeDevice(); }
    // If the device is lost, since it is unplugged or its server ends, update() looks for the next one.
    void useDevice();
    void pause(bool paused);

    void start(Voice voice);
    void fadeOut(float seconds, const std::function<bool(const SoundItem&)>& which);
    std::vector<std::string> loops();  // that play or are about to
    void update(float seconds);
    void record(std::vector<float>* samples) { recording_ = samples; }

    // Hold this lock while changing an item or a volume that voices may use.
    [[nodiscard]] std::unique_lock<std::mutex> lock() { return std::unique_lock(mutex_); }
    float volume = 1;

private:
    void openDevice();
    void closeDevice();
    void keepDevice(float seconds);
    void advance(float* out, long frames);
    void advance(Voice& voice, float* out, long frames);
    void begin(Voice& voice, long now) const;
    float loudness(const Voice& voice) const;

    std::mutex mutex_;
    std::list<Voice> voices_;
    std::vector<float>* recording_ = nullptr;
    double pending_ = 0;  // frames that update() still owes
    long now_ = 0;        // frames mixed so far
    bool paused_ = false;
    float opening_ = 1;  // 0 once a pause has faded everything out
    unsigned device_ = 0;
    bool usesDevice_ = false;
    float untilNextTry_ = 0;  // seconds
    std::string driver_;      // that had the last device
};

}  // namespace engine
