#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/services/Assets.h"

namespace engine {

class Mixer;
struct Voice;

// One named sound. Its clip is the generated sound file of that name.
struct SoundItem {
    std::string id;
    std::string category;
    float gain = 1;        // levels the clip against the others; may exceed 1
    float volume = 1;      // used when a call names no volume
    bool loop = false;     // repeats until it is stopped
    int maxInstances = 0;  // instances that may play at once; 0: any number. Further ones are dropped.
};

// Plays the sounds that sound/items.xml lists by category. The loudness of an instance is the product of its
// own volume, the item's gain, the category's volume and the overall volume.
//
// Without a device everything goes on silently: delays, lengths and limits then follow update().
class Audio {
public:
    enum class Output { Device, None };

    // Throws when the list of sounds can't be read. Without a working device, Output::Device behaves as None.
    Audio(Assets assets, Output output);
    ~Audio();

    const SoundItem* find(std::string_view id) const;
    bool setMaxInstances(std::string_view id, int most);  // false: no such item

    float volume() const;
    void setVolume(float volume);
    float categoryVolume(std::string_view category) const;
    void setCategoryVolume(std::string_view category, float volume);

    // Times are in seconds; the offset skips the start of the clip.
    void play(std::string_view id);
    void play(std::string_view id, float volume, float delay = 0, float offset = 0);
    void stop(std::string_view id);
    std::vector<std::string> loops() const;  // that sound now

    // Gives the clip's length in seconds, or none when it can't be played. What already plays goes on until
    // stopMusic() fades it out, so stop first, then play.
    std::optional<float> playMusic(std::string_view id, float fadeIn = 0);
    void stopMusic(float fadeOut);
    // While disabled, playMusic() gives none.
    bool musicEnabled() const { return musicEnabled_; }
    void enableMusic(bool enabled) { musicEnabled_ = enabled; }

    void update(float seconds);
    void pause(bool paused);  // playing sounds resume where they stopped

    // From now on update() mixes into `samples` (left and right in turn) what a device would have played.
    void record(std::vector<float>* samples);

    static constexpr int sampleRate = 44100;

private:
    struct Library;
    std::optional<float> start(std::string_view id, const std::function<void(Voice&)>& prepare);

    std::unique_ptr<Library> library_;
    std::unique_ptr<Mixer> mixer_;  // its voices use the library
    bool musicEnabled_ = true;
};

}  // namespace engine
