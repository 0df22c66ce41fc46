#pragma once

#include <filesystem>
#include <memory>
#include <string>

struct sf_private_tag;

namespace engine {

// A stereo sound file, held in memory as it is stored, so that the mixing thread never waits for the disk.
class Clip {
public:
    explicit Clip(const std::filesystem::path& file);  // throws when it is no sound of the game's format

    long frames() const { return frames_; }

private:
    friend class ClipReader;
    std::string bytes_;
    long frames_ = 0;
};

// Decodes one clip bit by bit.
class ClipReader {
public:
    explicit ClipReader(std::shared_ptr<const Clip> clip) : clip_(std::move(clip)) {}

    const Clip& clip() const { return *clip_; }
    // Fills `out` with `frames` pairs of samples from `position` on, and with silence past the end.
    void read(long position, float* out, int frames);

private:
    struct Memory {
        const std::string* bytes;
        long at = 0;
    };
    friend class Clip;
    using File = std::unique_ptr<sf_private_tag, int (*)(sf_private_tag*)>;
    static File open(Memory& memory, void* info);

    std::shared_ptr<const Clip> clip_;
    std::unique_ptr<Memory> memory_;  // the open file keeps its address
    File file_{nullptr, nullptr};
    long at_ = 0;
};

}  // namespace engine
