#pragma once

#include <limits>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Routine.h"
#include "engine/core/Services.h"

namespace engine {
class Audio;
}

namespace Quorvane::KVT {

class Analytics;
class GameController;
class GameManager;
class SettingsGameplay;
struct GameFlags;

// All of the game's audio: effects, the title tune and the background music, whose choice of tracks grows
// with the office. It is silent until init.
class Sound : public Common::CachedComponentsBehaviour {
public:
    static constexpr std::string_view categoryMusic = "music", categoryFx = "fx", INTERRUPT_LATE = "late";
    static constexpr bool SOUND_DISABLED = false;

    void init();

    // --- settings, kept over runs; the volume is a percentage
    float getMasterVolume() const;
    void setMasterVolume(float percent, bool isInternal);
    bool getFxAllowed();
    bool getMusicAllowed() const;
    void allowFx(bool allow);
    void allowMusic(bool allow);
    void SetIsBackgroundMusicMuted(bool isMuted);
    void UpdateDataProperty(std::string_view id, int value);  // how many instances may play at once

    // --- effects
    virtual void click();
    void playNewNotification();
    virtual void playSoundOnce(std::string_view name, double volume = 1, double delay = 0);
    // Call it in each frame: a loop ends with the first frame in which nobody asks for it.
    void keepLooping(std::string_view name, double volume);
    void playSpawnSound(std::string_view type, bool endSound);  // of a bubble that carries a point
    void stopSound(std::string_view name);
    // Whether it loops is up to the sound's own definition, and a new instance never interrupts an older one.
    void play(std::string_view name, std::string_view interrupt, float delay, float offset, bool loop,
              float volume);
    engine::Routine PlayDelayed(std::string source, float delay);  // in real seconds

    // --- music
    void playJingle();
    void playBackgroundMusic();  // from then on one track follows the other
    const std::string& LastBackgroundMusic() const { return lastBackgroundMusic_; }

    void update() override;

private:
    void StoreDefaults();
    void LimitInstances();
    bool IsSplashScreenVisible() const;
    std::vector<std::string> TracksOfOffice() const;
    void stopLoopsNobodyNeeds();
    void changeBackgroundMusic(bool withoutDelay);
    void startBackgroundMusic(const std::string& name, float delay);

    static inline const Common::Logger log_{"Quorvane.KVT.Sound"};
    engine::Inject<engine::Audio> audio_;
    engine::Inject<Analytics> analytics_;
    engine::Inject<SettingsGameplay> settings_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameManager> gameManager_;

    bool isLoaded_ = false, backgroundMusicIsPlaying_ = false;
    double timeNextBackgroundMusicSwitch_ = std::numeric_limits<double>::max();
    std::optional<double> previousSpawnSound_;
    std::set<std::string, std::less<>> neededLoops_;  // since the last update
    std::uint64_t frameOfLastClick_ = 0;
    float musicVolume_ = 0.3f;
    std::string lastBackgroundMusic_;
};

}  // namespace Quorvane::KVT
