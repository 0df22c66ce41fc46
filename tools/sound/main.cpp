// Makes every sound of the game from the scores in assets/sound.
#include <sndfile.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <functional>
#include <set>
#include <sstream>
#include <thread>

#include "../Usage.h"
#include "Loudness.h"
#include "Mix.h"
#include "Score.h"

namespace fs = std::filesystem;

namespace {

constexpr auto usage = R"(Usage:
  make_sounds SCORES OUTPUT [NAME...]          makes all sounds, or those named; keeps what has not changed
  make_sounds --table SCORES OUTPUT [NAME...]  lists what was made, with its length and loudness
)";

constexpr Target track{-16, false, 0.84f, 0.0006f, 1.5f};
constexpr Target effect{-23, true, 0.84f, 0.01f, 0.04f};

// A track's `read` parses its text when called, while an effect's hands out a score that was
// parsed beforehand.
struct Sound {
    std::string name;
    bool isTrack;
    std::string source;  // what it is made from; a change means that it has to be made again
    std::function<Score()> read;

    std::string file() const { return name + (isTrack ? ".ogg" : ".wav"); }
};

std::string textOf(const fs::path& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("can't read " + file.string());
    std::ostringstream text;
    text << in.rdbuf();
    return text.str();
}

// Adds the file's name to any error in it.
template <class Read>
auto inFile(const fs::path& file, Read read) {
    try {
        return read();
    } catch (const std::exception& error) {
        throw std::runtime_error(file.string() + ", " + error.what());
    }
}

std::vector<Sound> sounds(const fs::path& scores) {
    std::vector<Sound> all;
    for (const auto& entry : fs::directory_iterator(scores / "tracks")) {
        const std::string text = textOf(entry.path());
        // The text and path are copied into the function, which outlives this loop and may run on
        // a thread of makeAll.
        all.push_back({entry.path().stem(), true, text, [text, path = entry.path()] {
                           return inFile(path, [&] { return readTrack(text); });
                       }});
    }
    // The order of a directory is unspecified, so sorting keeps the table steady.
    std::ranges::sort(all, {}, &Sound::name);
    const fs::path effects = scores / "effects.txt";
    const std::string text = textOf(effects);
    // Effects are parsed here, so an error in one stops the whole run. Each carries the full text
    // of the file as its source, so a change to one remakes them all.
    for (const auto& [name, score] : inFile(effects, [&] { return readEffects(text); }))
        all.push_back({name, false, text, [score] { return score; }});
    return all;
}

void write(const fs::path& file, const Samples& samples, bool isTrack) {
    SF_INFO info{0, sampleRate,
                 2, isTrack ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_WAV | SF_FORMAT_PCM_16,
                 0, 0};
    SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!out) throw std::runtime_error("can't write " + file.string());
    // On a scale from 0 to 1, and only of use for the Ogg files.
    double quality = 0.4;
    sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // Has to stay even, as libsndfile takes whole frames and each holds two samples.
    constexpr size_t step = 8192;  // the encoder can't take a whole track at once
    for (size_t at = 0; at < samples.size(); at += step)
        sf_write_float(out, &samples[at], sf_count_t(std::min(step, samples.size() - at)));
    sf_close(out);
}

bool make(const Sound& sound, const fs::path& output) {
    const fs::path file = output / sound.file(), mark = output / ".made" / sound.name;
    const std::string digest = std::to_string(std::hash<std::string>{}(SOURCES_DIGEST + sound.source));
    if (fs::exists(file) && fs::exists(mark) && textOf(mark) == digest) return false;
    write(file, mix(sound.read(), sound.isTrack ? track : effect), sound.isTrack);
    // The mark comes last: if reading, mixing or writing throws, it keeps its old digest or stays
    // absent, and the next run tries again.
    std::ofstream(mark) << digest;
    return true;
}

int makeAll(const std::vector<Sound>& all, const fs::path& output) {
    fs::create_directories(output / ".made");
    std::atomic<size_t> next = 0, made = 0, failed = 0;
    const auto work = [&] {
        // Each thread takes the next index from the shared counter, so no sound is made twice.
        // Errors are caught per sound: the others go on, whereas an exception that left the thread
        // would end the program.
        for (size_t i; (i = next++) < all.size();) try {
                made += make(all[i], output);
            } catch (const std::exception& error) {
                std::fprintf(stderr, "%s: %s\n", all[i].name.c_str(), error.what());
                ++failed;
            }
    };
    {
        // A jthread joins when destroyed, so the end of this block waits for all workers and the
        // counts below are final.
        std::vector<std::jthread> workers;
        // hardware_concurrency returns 0 when it can't tell, and one worker is needed at least.
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
            workers.emplace_back(work);
    }
    std::printf("%zu of %zu sounds made\n", made.load(), all.size());
    return failed ? 1 : 0;
}

Samples read(const fs::path& file) {
    SF_INFO info{};
    SNDFILE* in = sf_open(file.c_str(), SFM_READ, &info);
    if (!in) throw std::runtime_error("can't read " + file.string());
    // Counts on two channels, as write() makes them; a frame is one sample of each.
    Samples samples(size_t(info.frames) * 2);
    sf_read_float(in, samples.data(), sf_count_t(samples.size()));
    sf_close(in);
    return samples;
}

// A loop clicks when its last sample and its first differ by more than neighbours do elsewhere.
float seam(const Samples& samples) {
    float most = 0;
    // Samples of the two channels alternate, so the neighbour in the same channel is two back.
    for (size_t i = 2; i < samples.size(); ++i) most = std::max(most, std::abs(samples[i] - samples[i - 2]));
    // Compares the first channel only. A jump of 0.02 where the largest step is 0.1 gives 0.2,
    // printed as 20 %.
    return std::abs(samples[0] - samples[samples.size() - 2]) / most;
}

void printTable(const std::vector<Sound>& all, const fs::path& output) {
    std::printf("%-24s %7s %7s %7s %9s %9s\n", "sound", "seconds", "LUFS", "peak dB", "start dB", "end dB");
    for (const Sound& sound : all) {
        // Measures the files on disk, so they must have been made before; the first that can't be
        // read ends the table.
        const Samples samples = read(output / sound.file());
        std::printf("%-24s %7.2f %7.1f %7.1f ", sound.name.c_str(), double(samples.size()) / 2 / sampleRate,
                    double(sound.isTrack ? loudness(samples) : loudestMoment(samples)),
                    double(decibels(peak(samples))));
        // Whether a sound loops stands only in its score, so that is read again.
        if (sound.read().settings.get("loop", 0) > 0)
            std::printf("loops, its seam is %.0f %% of its largest step\n", double(100 * seam(samples)));
        else
            std::printf("%9.0f %9.0f\n", double(decibels(std::abs(samples[0]))),
                        double(decibels(std::abs(samples.back()))));
    }
}

}  // namespace

int main(int count, char** words) try {
    // fputs returns a negative number when it fails, so the exit code is 0 if the help was printed
    // and 1 otherwise.
    if (isHelpAsked(count, words)) return std::fputs(usage, stdout) < 0;
    std::vector<std::string> arguments(words + 1, words + count);
    // Taken out wherever it stands, so that the two folders come first in what is left.
    const bool table = std::erase(arguments, "--table") > 0;
    if (arguments.size() < 2) return std::fputs(usage, stderr), 2;
    std::vector<Sound> all = sounds(arguments[0]);
    const std::set<std::string> wanted(arguments.begin() + 2, arguments.end());
    if (!wanted.empty()) std::erase_if(all, [&](const Sound& sound) { return !wanted.contains(sound.name); });
    if (!table) return makeAll(all, arguments[1]);
    printTable(all, arguments[1]);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
