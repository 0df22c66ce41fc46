/*
 * Plays effects and keeps music going, with volume and permissions taken from the settings. init
 * prepares the limits and starts the title tune or the background music, depending on the splash
 * screen. From the first background track on, update compares the clock with
 * timeNextBackgroundMusicSwitch_ and picks the next track when it is due. Effects pass through
 * playSoundOnce, which drops them when the player has turned them off; music that is turned off
 * keeps running at volume 0. Loops live from frame to frame: keepLooping notes a need, and update
 * stops those without one.
 */
#include "app/Sound.h"

#include <array>

#include "app/Analytics.h"
#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "engine/audio/Audio.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "model/Company.h"
#include "model/Date.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/career/PanelSplashScreen.h"

namespace Quorvane::KVT {
namespace {

constexpr float musicTransitionSpeed = 4;  // seconds in which the old track fades out
constexpr float secondsWithoutClip = 10;
constexpr int longestGap = 8;                 // seconds between two tracks
constexpr double shortestSpawnInterval = 30;  // milliseconds

// How many instances of a sound may play at once: few applies when LIMIT_SOUND_INSTANCE is set,
// many otherwise.
struct InstanceLimit {
    std::string_view sound;
    int few, many;
};
constexpr InstanceLimit instanceLimits[] = {
    {"designSpawn", 2, 4},  {"researchSpawn", 2, 4},  {"techSpawn", 2, 4},
    {"bugSpawn", 2, 4},     {"designSpawnEnd", 2, 4}, {"researchSpawnEnd", 2, 4},
    {"techSpawnEnd", 2, 4}, {"bugSpawnEnd", 2, 4},    {"levelUp", 1, 3},
    {"tack", 2, 3},         {"bugDecrease", 1, 8},    {"trainingProgress", 1, 6},
    {"flipflap", 4, 20},    {"reviewTack", 3, 15},    {"boost", 1, 7},
};

// The sounds of a bubble by the type it carries: one for its appearance and one for the end of its
// flight, each with its own volume.
struct SpawnSound {
    std::string_view type, spawn;
    double spawnVolume;
    std::string_view end;
    double endVolume;
};
constexpr SpawnSound spawnSounds[] = {
    {"t", "techSpawn", 0.2, "techSpawnEnd", 0.5},     {"e", "techSpawn", 0.2, "techSpawnEnd", 0.5},
    {"d", "designSpawn", 0.2, "designSpawnEnd", 0.5}, {"r", "researchSpawn", 0.2, "researchSpawnEnd", 0.5},
    {"b", "bugSpawn", 0.6, "bugSpawnEnd", 0.12},
};

// What each office adds to the choice; TracksOfOffice joins the rows up to the current office.
const std::vector<std::string> tracksByOffice[] = {
    {"doing-my-best", "miss-management", "new-adventure", "the-winning-strategy"},
    {"getting-to-success"},
    {"startup"},
    {"fly-like-a-butterfly"},
};

std::string onOrOff(bool value) { return value ? "on" : "off"; }
}  // namespace

void Sound::init() {
    // Read before playJingle, which may mute the category: otherwise 0 would be remembered as the
    // volume to return to.
    musicVolume_ = audio_->categoryVolume(categoryMusic);
    StoreDefaults();
    LimitInstances();
    isLoaded_ = true;
    playJingle();
}

void Sound::StoreDefaults() {
    settings_->masterVolume();
    settings_->muted();
    settings_->musicAllowed();
    settings_->fxAllowed();
}

void Sound::LimitInstances() {
    for (const InstanceLimit& limit : instanceLimits)
        UpdateDataProperty(limit.sound, gameFlags_->LIMIT_SOUND_INSTANCE ? limit.few : limit.many);
}

void Sound::UpdateDataProperty(std::string_view id, int value) {
    if (!audio_->setMaxInstances(id, value))
        log_.Error(Common::Logger::Channel4, "Failed to find audio item with id " + std::string(id));
}

// --- settings

float Sound::getMasterVolume() const { return settings_->masterVolume(); }
// Changes what is heard, 50 becoming 0.5 for the audio engine. With isInternal the setting stays
// as it was, so a temporary change does not overwrite the player's choice.
void Sound::setMasterVolume(float percent, bool isInternal) {
    audio_->setVolume(percent / 100);
    if (!isInternal) settings_->masterVolume.set(percent);
}

bool Sound::getFxAllowed() { return settings_->fxAllowed(); }
bool Sound::getMusicAllowed() const { return settings_->musicAllowed(); }

void Sound::allowFx(bool allow) {
    settings_->fxAllowed.set(allow);
    analytics_->tagEvent("change soundfx settings", {{"setting", onOrOff(allow)}});
}
void Sound::allowMusic(bool allow) {
    settings_->musicAllowed.set(allow);
    SetIsBackgroundMusicMuted(!allow);
    analytics_->tagEvent("change music settings", {{"setting", onOrOff(allow)}});
}
// Muting touches only the volume of the category, so tracks go on and follow each other unheard,
// and unmuting lets the current one be heard from where it is.
void Sound::SetIsBackgroundMusicMuted(bool isMuted) {
    audio_->setCategoryVolume(categoryMusic, isMuted ? 0 : musicVolume_);
}

// --- effects

// Once a frame at most: a button plays the click, and often its handler does too.
void Sound::click() {
    const std::uint64_t frame = engine::clock().frame;
    // exchange stores the current frame and returns the former one, so a second click in the same
    // frame finds them equal and stays silent.
    if (std::exchange(frameOfLastClick_, frame) != frame) playSoundOnce("clickSound", 0.5);
}
void Sound::playNewNotification() { playSoundOnce("newNotification", 0.5); }

void Sound::playSoundOnce(std::string_view name, double volume, double delay) {
    if (getFxAllowed()) play(name, INTERRUPT_LATE, float(delay), 0, false, float(volume));
}

void Sound::keepLooping(std::string_view name, double volume) {
    if (!getFxAllowed()) return;
    // Noted even if the loop is already playing, since each update clears the set. With effects
    // turned off nothing is noted, and the next update ends the loop.
    neededLoops_.emplace(name);
    if (std::ranges::count(audio_->loops(), name) == 0) playSoundOnce(name, volume);
}

void Sound::stopLoopsNobodyNeeds() {
    for (const std::string& loop : audio_->loops())
        if (!neededLoops_.contains(loop)) stopSound(loop);
    // Cleared after the check, so that a need counts for one update only and must be declared
    // anew.
    neededLoops_.clear();
}

void Sound::play(std::string_view name, std::string_view, float delay, float offset, bool loop,
                 float volume) {
    audio_->play(name, volume, delay, offset);
    if (loop)
        log_.Error(
            "The loop flag is currently not supported. The sound will play the way it is defined in the "
            "database.");
}

engine::Routine Sound::PlayDelayed(std::string source, float delay) {
    co_await engine::realSeconds(delay);
    audio_->play(source);
}

void Sound::playSpawnSound(std::string_view type, bool endSound) {
    if (gameFlags_->LIMIT_SPAWN_SOUNDS) {
        const double now = Date::now();
        // The interval is shared by all types. A dropped call does not renew the time: of calls at
        // 0, 20 and 35 ms, the first and the third get through, as 35 is measured against 0.
        if (previousSpawnSound_ && now - *previousSpawnSound_ < shortestSpawnInterval) return;
        previousSpawnSound_ = now;
    }
    const bool isWanted =
        endSound ? gameFlags_->BUBBLE_SOUND_AT_END_OF_ANIMATION : gameFlags_->BUBBLE_SOUND_AT_SPAWN_TIME;
    const auto* sound = std::ranges::find(spawnSounds, type, &SpawnSound::type);
    // A type without a row in the table is silent, as is the moment, start or end, that the flags
    // do not ask for.
    if (!isWanted || sound == std::end(spawnSounds)) return;
    playSoundOnce(endSound ? sound->end : sound->spawn, endSound ? sound->endVolume : sound->spawnVolume);
}

void Sound::stopSound(std::string_view name) { audio_->stop(name); }

// --- music

bool Sound::IsSplashScreenVisible() const {
    const auto* panel = gameController_->GetUIPanel<PanelSplashScreen>();
    return panel && panel->IsVisible();
}

void Sound::playJingle() {
    isLoaded_ = true;
    gameController_->LogEventsConsole(
        "_backgroundMusicIsPlaying: " + Common::StringExtensions::trueOrFalse(backgroundMusicIsPlaying_) +
        ", getMasterVolume(): " + KVTExtensions::textOf(getMasterVolume()) +
        ", IsSplashScreenVisible: " + Common::StringExtensions::trueOrFalse(IsSplashScreenVisible()));
    // Once background music has begun, the title tune no longer replaces it.
    if (backgroundMusicIsPlaying_) return;
    setMasterVolume(getMasterVolume(), false);
    // Without a visible splash screen the title tune is skipped and the background music starts at
    // once.
    if (!IsSplashScreenVisible()) return playBackgroundMusic();
    audio_->playMusic("LudmoraTitle");
    if (!getMusicAllowed()) SetIsBackgroundMusicMuted(true);
}

void Sound::playBackgroundMusic() {
    // A request before loading is dropped, not queued; init later starts the music through
    // playJingle.
    if (!isLoaded_) return;
    setMasterVolume(getMasterVolume(), false);
    // Only the first call starts a track. Later ones just apply the master volume again, and
    // update takes care of the following tracks.
    if (!std::exchange(backgroundMusicIsPlaying_, true)) changeBackgroundMusic(true);
}

std::vector<std::string> Sound::TracksOfOffice() const {
    const int level = gameManager_->company ? gameManager_->company->currentLevel : 1;
    std::vector<std::string> tracks;
    // Without a company office 1 counts, which gives four tracks. Office 2 gives 4 + 1 = 5, and a
    // level outside 1 to 3 takes all four rows, seven tracks.
    for (int i = 0; i < (level >= 1 && level <= 3 ? level : 4); ++i)
        tracks = KVTExtensions::concat(tracks, tracksByOffice[i]);
    return tracks;
}

void Sound::changeBackgroundMusic(bool withoutDelay) {
    const std::vector<std::string> tracks = TracksOfOffice();
    std::string track;
    // Draws again until the track differs from the last one. This ends only if the list holds more
    // than one track, which the four of office 1 ensure.
    do track = KVTExtensions::pickRandom(tracks);
    while (track == lastBackgroundMusic_);
    lastBackgroundMusic_ = track;
    startBackgroundMusic(track, withoutDelay ? 0 : float(engine::randomRange(0, longestGap + 1)));
}

void Sound::startBackgroundMusic(const std::string& name, float delay) {
    // Must come before playMusic, so that the fade applies to the old track and not to the new
    // one.
    audio_->stopMusic(musicTransitionSpeed);
    const std::optional<float> length = audio_->playMusic(name);
    gameController_->LogEventsConsole("Playing background music " + name);
    if (!length) log_.Error("Failed to get audioObject for clip " + name);
    // The delay is a pause after this track, not before it: started at 100 s with a length of 180
    // s and a delay of 5 s, it is followed at 285 s. A clip that cannot be played counts as 10 s,
    // so the music moves on to another.
    timeNextBackgroundMusicSwitch_ = engine::clock().realTime + length.value_or(secondsWithoutClip) + delay;
    if (!getMusicAllowed()) SetIsBackgroundMusicMuted(true);
}

void Sound::update() {
    stopLoopsNobodyNeeds();
    // The switch time starts at the largest double, so nothing is picked here before the first
    // background track has set it.
    if (audio_->musicEnabled() && engine::clock().realTime >= timeNextBackgroundMusicSwitch_)
        changeBackgroundMusic(false);
}

}  // namespace Quorvane::KVT
