#include "engine/audio/Audio.h"

#include <SDL.h>

#include <cmath>
#include <functional>
#include <map>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/audio/Clip.h"
#include "engine/audio/Mixer.h"

namespace engine {

namespace {

constexpr std::string_view musicCategory = "music";

template <class T>
using ById = std::map<std::string, T, std::less<>>;

}  // namespace

struct Audio::Library {
    std::filesystem::path folder;
    ById<SoundItem> items;
    ById<SoundCategory> categories;
    ById<std::shared_ptr<const Clip>> clips;

    void load(const std::filesystem::path& file);
    void load(const pugi::xml_node& category);
    std::shared_ptr<const Clip> clip(const SoundItem& item);
};

void Audio::Library::load(const std::filesystem::path& file) {
    pugi::xml_document document;
    const auto result = document.load_file(file.c_str());
    if (!result)
        throw std::runtime_error(file.string() + ", byte " + std::to_string(result.offset) + ": " +
                                 result.description());
    for (const auto& category : document.child("sounds").children("category")) load(category);
}

void Audio::Library::load(const pugi::xml_node& category) {
    const std::string name = category.attribute("id").value();
    categories[name] = {category.attribute("volume").as_float(1), category.attribute("files").value()};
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
    if (!clip) clip = std::make_shared<Clip>(folder / (item.id + categories[item.category].extension));
    return clip;
}

Audio::Audio(const std::filesystem::path& items, const std::filesystem::path& clips, Output output)
    : library_(std::make_unique<Library>()), mixer_(std::make_unique<Mixer>()) {
    library_->folder = clips;
    library_->load(items);
    if (output == Output::Device) mixer_->openDevice();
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
    const auto found = library_->categories.find(category);
    return found == library_->categories.end() ? 0 : found->second.volume;
}

void Audio::setCategoryVolume(std::string_view category, float volume) {
    const auto locked = mixer_->lock();
    const auto found = library_->categories.find(category);
    if (found != library_->categories.end()) found->second.volume = volume;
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
    });
}

void Audio::stop(std::string_view id) {
    mixer_->fadeOut(0, [&](const SoundItem& item) { return item.id == id; });
}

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
        Voice voice{item, &library_->categories[item->category], ClipReader(clip)};
        prepare(voice);
        mixer_->start(std::move(voice));
        return float(clip->frames()) / sampleRate;
    } catch (const std::runtime_error& error) {
        SDL_LogError(SDL_LOG_CATEGORY_AUDIO, "%s", error.what());
        return std::nullopt;
    }
}

void Audio::update(float seconds) { mixer_->update(seconds); }

void Audio::record(std::vector<float>* samples) { mixer_->record(samples); }

}  // namespace engine
