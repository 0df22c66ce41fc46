#include "engine/audio/Audio.h"

#include <cmath>
#include <functional>
#include <map>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/audio/Clip.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Log.h"

namespace engine {

namespace {

constexpr std::string_view musicCategory = "music";

template <class T>
using ById = std::map<std::string, T, std::less<>>;

}  // namespace

struct Audio::Library {
    Assets assets;
    ById<SoundItem> items;
    ById<float> volumes;  // of the categories
    ById<std::shared_ptr<const Clip>> clips;

    void load();
    void load(const pugi::xml_node& category);
    std::shared_ptr<const Clip> clip(const SoundItem& item);
};

void Audio::Library::load() {
    const auto file = assets.find("sound/items");
    if (!file) throw std::runtime_error("There is no list of sounds, sound/items.xml");
    pugi::xml_document document;
    const auto result = document.load_file(file->c_str());
    if (!result)
        throw std::runtime_error(file->string() + ", byte " + std::to_string(result.offset) + ": " +
                                 result.description());
    for (const auto& category : document.child("sounds").children("category")) load(category);
}

void Audio::Library::load(const pugi::xml_node& category) {
    const std::string name = category.attribute("id").value();
    volumes[name] = category.attribute("volume").as_float(1);
    for (const auto& sound : category.children("sound")) {
        SoundItem item{sound.attribute("id").value(), name};
        item.gain = sound.attribute("gain").as_float(1);
        item.volume = sound.attribute("volume").as_float(1);
        item.loop = sound.attribute("loop").as_bool();
        item.maxInstances = sound.attribute("maxInstances").as_int();
        items[item.id] = item;
    }
}

std::shared_ptr<const Clip> Audio::Library::clip(const SoundItem& item) {
    auto& clip = clips[item.id];
    if (clip) return clip;
    const auto file = assets.find("sounds/" + item.id);
    if (!file) throw std::runtime_error("The sound " + item.id + " has no file");
    clip = std::make_shared<Clip>(*file);
    return clip;
}

Audio::Audio(Assets assets, Output output)
    : library_(std::make_unique<Library>()), mixer_(std::make_unique<Mixer>()) {
    library_->assets = std::move(assets);
    library_->load();
    if (output == Output::Device) mixer_->useDevice();
}

Audio::~Audio() = default;

const SoundItem* Audio::find(std::string_view id) const {
    const auto found = library_->items.find(id);
    return found == library_->items.end() ? nullptr : &found->second;
}

bool Audio::setMaxInstances(std::string_view id, int most) {
    const auto locked = mixer_->lock();
    const auto found = library_->items.find(id);
    if (found == library_->items.end()) return false;
    found->second.maxInstances = most;
    return true;
}

float Audio::volume() const { return mixer_->volume; }

void Audio::setVolume(float volume) {
    const auto locked = mixer_->lock();
    mixer_->volume = volume;
}

float Audio::categoryVolume(std::string_view category) const {
    const auto found = library_->volumes.find(category);
    return found == library_->volumes.end() ? 0 : found->second;
}

void Audio::setCategoryVolume(std::string_view category, float volume) {
    const auto locked = mixer_->lock();
    const auto found = library_->volumes.find(category);
    if (found != library_->volumes.end()) found->second = volume;
}

void Audio::play(std::string_view id) {
    const SoundItem* item = find(id);
    play(id, item ? item->volume : 1);
}

void Audio::play(std::string_view id, float volume, float delay, float offset) {
    start(id, [&](Voice& voice) {
        voice.volume = volume;
        voice.wait = std::lround(delay * sampleRate);
        voice.position = std::lround(offset * sampleRate);
        if (voice.item->loop) voice.position %= voice.clip.clip().frames();
    });
}

void Audio::stop(std::string_view id) {
    mixer_->fadeOut(0, [&](const SoundItem& item) { return item.id == id; });
}

std::vector<std::string> Audio::loops() const { return mixer_->loops(); }

std::optional<float> Audio::playMusic(std::string_view id, float fadeIn) {
    if (!musicEnabled_) return std::nullopt;
    return start(id, [&](Voice& voice) {
        if (fadeIn <= 0) return;
        voice.level = 0;
        voice.slope = 1 / (fadeIn * sampleRate);
    });
}

void Audio::stopMusic(float fadeOut) {
    mixer_->fadeOut(fadeOut, [](const SoundItem& item) { return item.category == musicCategory; });
}

std::optional<float> Audio::start(std::string_view id, const std::function<void(Voice&)>& prepare) {
    try {
        const SoundItem* item = find(id);
        if (!item) throw std::runtime_error("No sound is called " + std::string(id));
        const auto clip = library_->clip(*item);
        Voice voice{item, &library_->volumes[item->category], ClipReader(clip)};
        prepare(voice);
        mixer_->start(std::move(voice));
        return float(clip->frames()) / sampleRate;
    } catch (const std::runtime_error& error) {
        reportFault(error.what());
        return std::nullopt;
    }
}

void Audio::pause(bool paused) { mixer_->pause(paused); }

void Audio::update(float seconds) { mixer_->update(seconds); }

void Audio::record(std::vector<float>* samples) { mixer_->record(samples); }

}  // namespace engine
