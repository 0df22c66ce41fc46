#pragma once

#include <deque>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Bitmap.h"

// Watches every frame of a run for what a player notices as a flicker: an empty frame, or a part of the
// screen or all of it that changes for a moment and is then as before. Pictures of both are left in a folder.
class Film {
public:
    explicit Film(std::filesystem::path folder) : folder_(std::move(folder)) {}

    void begin() { frames_.clear(), hasBegun_ = false; }  // the game starts, with a plain loading bar
    // What is under a finger changes as long as that is down, and a score that rolls until it is out.
    void watch(const engine::Bitmap& shown, const std::string& screen, bool mayFlicker);
    const std::vector<std::string>& faults() const { return faults_; }

private:
    struct Tone {
        int red, green, blue;
    };
    struct Frame {
        int number;
        std::string screen;
        bool mayFlicker;
        engine::Bitmap picture;
        std::vector<Tone> tones;  // of each block
    };

    static std::vector<Tone> tonesOf(const engine::Bitmap& shown);
    static bool isEmpty(const Frame& frame);
    static int distance(const Tone& a, const Tone& b);
    bool flashes(std::size_t frames) const;
    bool flashesAsAWhole(std::size_t frames) const;
    static bool passesBy(const std::vector<char>& isFlashing, const std::vector<char>& hasMoved);
    void report(const Frame& frame, std::string_view what);

    const std::filesystem::path folder_;
    std::deque<Frame> frames_;
    std::vector<std::string> faults_;
    int count_ = 0;
    bool hasBegun_ = false;
};
