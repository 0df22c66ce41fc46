#include "engine/audio/Audio.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <fstream>

#include "play/TemporaryFolder.h"

using engine::Audio;

namespace {

// "beep" and "hum" hold the constant 0.5 for 0.1 s and 1 s, so loudness can be read off any sample.
class AudioTest : public testing::Test {
protected:
    AudioTest() {
        std::filesystem::create_directories(folder.path / "sound");
        std::filesystem::create_directories(folder.path / "sounds");
        std::ofstream(folder.path / "sound/items.xml") << R"(<sounds>
            <category id="fx">
                <sound id="beep" maxInstances="2"/>
                <sound id="loud" gain="1.5" volume="0.2"/>
                <sound id="loop" loop="true"/>
            </category>
            <category id="music" volume="0.4"><sound id="hum"/><sound id="lost"/></category>
        </sounds>)";
        for (const char* id : {"beep", "loud", "loop"}) write(id, 0.1);
        write("hum", 1);
        audio.emplace(engine::Assets({folder.path}), Audio::Output::None);
        audio->record(&samples);
    }

    void write(const std::string& id, double seconds) const {
        const std::vector<float> tone(size_t(seconds * Audio::sampleRate) * 2, 0.5f);
        SF_INFO info{0, Audio::sampleRate, 2, SF_FORMAT_WAV | SF_FORMAT_FLOAT, 0, 0};
        SNDFILE* file = sf_open((folder.path / "sounds" / (id + ".wav")).c_str(), SFM_WRITE, &info);
        sf_write_float(file, tone.data(), sf_count_t(tone.size()));
        sf_close(file);
    }

    void run(double seconds) {
        for (int frame = 0; frame < std::lround(seconds * 50); ++frame) audio->update(0.02f);
    }
    void playOneByOne(int copies, float volume = 0.1f) {
        for (int i = 0; i < copies; ++i) audio->play("beep", volume, 0.001f * float(i));
    }
    float largestStep() const {
        float most = 0;
        for (size_t i = 2; i < samples.size(); ++i)
            most = std::max(most, std::abs(samples[i] - samples[i - 2]));
        return most;
    }
    float at(double seconds) const { return samples.at(size_t(seconds * Audio::sampleRate) * 2); }

    const TemporaryFolder folder;
    std::optional<Audio> audio;
    std::vector<float> samples;
};

TEST_F(AudioTest, PlaysAtTheAskedTimeForTheLengthOfTheClip) {
    audio->play("beep", 0.5f, 0.1f);
    audio->play("beep", 0.5f, 0.3f, 0.06f);
    run(0.5);
    EXPECT_EQ(at(0.099), 0);
    EXPECT_FLOAT_EQ(at(0.101), 0.25f);
    EXPECT_FLOAT_EQ(at(0.199), 0.25f);
    EXPECT_EQ(at(0.201), 0);
    EXPECT_FLOAT_EQ(at(0.339), 0.25f);
    EXPECT_EQ(at(0.341), 0);
}

TEST_F(AudioTest, MultipliesAllVolumes) {
    audio->setVolume(0.5f);
    audio->setCategoryVolume("fx", 0.8f);
    audio->play("loud");
    run(0.2);
    EXPECT_FLOAT_EQ(at(0.05), 0.5f * 0.2f * 1.5f * 0.8f * 0.5f);
}

TEST_F(AudioTest, PlaysOneOfSeveralCopiesThatStartTogether) {
    for (int i = 0; i < 2; ++i) audio->play("beep", 0.1f, 0.02f);
    audio->play("loud", 0.1f, 0.02f);
    run(0.1);
    EXPECT_FLOAT_EQ(at(0.05), 0.5f * (0.1f + 0.1f * 1.5f));
}

TEST_F(AudioTest, KeepsCopiesTooManySilent) {
    playOneByOne(5);
    audio->play("beep", 0.1f, 0.2f);
    run(0.3);
    EXPECT_FLOAT_EQ(at(0.05), 0.1f);
    EXPECT_FLOAT_EQ(at(0.25), 0.05f);

    EXPECT_TRUE(audio->setMaxInstances("beep", 4));
    EXPECT_FALSE(audio->setMaxInstances("nothing", 4));
    playOneByOne(5);
    run(0.1);
    EXPECT_FLOAT_EQ(at(0.35), 0.2f);
}

TEST_F(AudioTest, LoopsWithoutAGapUntilStopped) {
    audio->play("loop");
    run(1);
    EXPECT_EQ(std::ranges::count(samples, 0.5f), std::ssize(samples));
    audio->stop("loop");
    run(0.1);
    EXPECT_EQ(at(1.05), 0);
    EXPECT_LT(largestStep(), 0.005f) << "stopping clicks";
}

TEST_F(AudioTest, FadesForAPauseAndGoesOnWhereItStopped) {
    audio->playMusic("hum", 0.02f);
    run(0.5);
    audio->pause(true);
    run(2);
    EXPECT_EQ(at(1), 0);
    audio->pause(false);
    run(0.3);
    EXPECT_FLOAT_EQ(at(2.7), 0.2f);
    EXPECT_LT(largestStep(), 0.005f) << "pausing clicks";
}

TEST_F(AudioTest, BeginsALoopAnywhere) {
    audio->play("loop", 1, 0, 1000.05f);
    run(0.2);
    EXPECT_FLOAT_EQ(at(0.1), 0.5f);
}

TEST_F(AudioTest, FadesMusicOutWhileTheNextFadesIn) {
    EXPECT_FLOAT_EQ(audio->playMusic("hum").value(), 1);
    run(0.2);
    audio->stopMusic(0.4f);
    run(0.2);
    EXPECT_NEAR(at(0.399), 0.1f, 0.002);
    audio->playMusic("hum", 0.2f);
    run(0.5);
    EXPECT_NEAR(at(0.5), 0.05f + 0.1f, 0.002);
    EXPECT_FLOAT_EQ(at(0.7), 0.2f);
}

TEST_F(AudioTest, GivesNoLengthForMusicItCannotPlay) {
    EXPECT_FALSE(audio->playMusic("nothing"));
    EXPECT_FALSE(audio->playMusic("lost"));
    audio->enableMusic(false);
    EXPECT_FALSE(audio->playMusic("hum"));
}

TEST_F(AudioTest, StaysWithinFullScale) {
    audio->setMaxInstances("beep", 0);
    playOneByOne(20, 1);
    run(0.1);
    EXPECT_LE(std::ranges::max(samples), 1);
}

TEST_F(AudioTest, KeepsLimitsWhenNobodyListens) {
    audio->record(nullptr);
    playOneByOne(2);
    run(0.06);
    audio->play("beep", 0.1f);
    run(0.02);
    audio->record(&samples);
    run(0.1);
    EXPECT_FLOAT_EQ(at(0.01), 0.1f);
    EXPECT_EQ(at(0.03), 0);
}

}  // namespace
