#include "app/Sound.h"

#include <set>

#include "engine/audio/Audio.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"

using namespace Quorvane::KVT;

struct SoundTest : ApplicationTest {
    SoundTest() {
        untilScenesStand();
        driver.untilSeen("PanelSplashScreen/textTapToStart");
    }
    // The tracks that follow one another over some hours.
    std::set<std::string> listen(int officeLevel) {
        const auto company = std::make_shared<Company>();
        company->seedRandom(7);
        company->currentLevel = officeLevel;
        engine::service<GameManager>().company = company;
        std::set<std::string> heard;
        std::string last;
        for (int i = 0; i < 100; ++i) {
            host.engine.clock.realTime += 600;
            sound->update();
            EXPECT_NE(sound->LastBackgroundMusic(), last);
            heard.insert(last = sound->LastBackgroundMusic());
        }
        return heard;
    }
    engine::Inject<Sound> sound;
};

TEST_F(SoundTest, ALoopEndsWhenNobodyAsksForItAnyMore) {
    const auto soundsAfterAFrame = [&](bool isNeeded) {
        if (isNeeded) sound->keepLooping("pointCount", 0.7);
        driver.frames(1);
        return engine::service<engine::Audio>().loops().size();
    };
    for (int i = 0; i < 3; ++i) EXPECT_EQ(soundsAfterAFrame(true), 1u);
    EXPECT_EQ(soundsAfterAFrame(false), 0u);
    EXPECT_EQ(soundsAfterAFrame(true), 1u);
    sound->allowFx(false);
    EXPECT_EQ(soundsAfterAFrame(true), 0u);
}

TEST_F(SoundTest, TheMusicNeverRepeatsATrackAndGrowsWithTheOffice) {
    host.engine.clock.realTime += 600;
    sound->update();
    EXPECT_EQ(sound->LastBackgroundMusic(), "") << "the title tune stands alone";
    sound->playBackgroundMusic();
    for (int level = 1; level <= 4; ++level) EXPECT_EQ(listen(level).size(), 3u + std::size_t(level));
}
