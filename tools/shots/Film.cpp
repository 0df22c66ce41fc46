#include "Film.h"

#include <algorithm>
#include <array>
#include <cstdlib>

namespace {

constexpr std::size_t longestFlash = 3;  // frames; what lasts longer may be meant
constexpr std::ptrdiff_t calm = 4;       // frames at rest before it
constexpr int side = 8, columns = 83, rows = 46;
constexpr int alike = 6, different = 20;  // of 255
constexpr int smallestCore = 3;           // blocks that flash together with all their neighbours
constexpr double mostMoving = 0.15;       // of the screen; a sheet that rises is no flash
constexpr double wholePicture = 0.3;      // of the screen, since a card may come or go at the same time

}  // namespace

std::vector<Film::Tone> Film::tonesOf(const engine::Bitmap& shown) {
    std::vector<Tone> tones(std::size_t(columns * rows));
    const int width = shown.width() / columns, height = shown.height() / rows;
    for (int y = 0; y < rows * height; ++y) {
        const auto line = shown.row(y);
        for (int x = 0; x < columns * width; ++x) {
            const std::uint32_t pixel = line[std::size_t(x)];
            Tone& tone = tones[std::size_t(y / height * columns + x / width)];
            tone.red += int(pixel >> 16 & 255);
            tone.green += int(pixel >> 8 & 255);
            tone.blue += int(pixel & 255);
        }
    }
    for (Tone& tone : tones)
        for (int Tone::*part : {&Tone::red, &Tone::green, &Tone::blue}) tone.*part /= width * height;
    return tones;
}

int Film::distance(const Tone& a, const Tone& b) {
    return std::max({std::abs(a.red - b.red), std::abs(a.green - b.green), std::abs(a.blue - b.blue)});
}

bool Film::isEmpty(const Frame& frame) {
    const auto isSame = [&](const Tone& tone) { return distance(tone, frame.tones.front()) <= alike; };
    return std::ranges::count_if(frame.tones, isSame) > columns * rows * 97 / 100;
}

// What flies past also changes the places where it was before and will be next.
bool Film::passesBy(const std::vector<char>& isFlashing, const std::vector<char>& hasMoved) {
    int left = columns, right = 0, top = rows, bottom = 0, flashing = 0, moved = 0;
    for (int y = 0; y < rows; ++y)
        for (int x = 0; x < columns; ++x) {
            if (!isFlashing[std::size_t(y * columns + x)]) continue;
            ++flashing;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    const int width = right - left, height = bottom - top;
    for (int y = std::max(0, top - height); y < std::min(rows, bottom + height); ++y)
        for (int x = std::max(0, left - width); x < std::min(columns, right + width); ++x)
            moved += hasMoved[std::size_t(y * columns + x)];
    return moved > flashing / 2;
}

// Whether a part of the screen was at rest, then different for that many frames, and is now as before. Thin
// strips are the edges of something that moves.
bool Film::flashes(std::size_t frames) const {
    const auto last = frames_.end() - 1, before = last - std::ptrdiff_t(frames) - 1;
    const auto isMeant = [&](const Frame& between) {
        return between.mayFlicker || between.screen != last->screen;
    };
    if (std::any_of(before + 1, last, isMeant)) return false;
    std::vector<char> isFlashing(std::size_t(columns * rows)), hasMoved(isFlashing.size());
    for (std::size_t i = 0; i < isFlashing.size(); ++i) {
        const auto isDifferent = [&](const Frame& frame, int by) {
            return distance(before->tones[i], frame.tones[i]) > by;
        };
        hasMoved[i] = isDifferent(*last, alike);
        isFlashing[i] = !hasMoved[i] && std::all_of(before + 1, last, [&](const Frame& frame) {
            return isDifferent(frame, different);
        }) && std::none_of(before - calm + 1, before, [&](const Frame& frame) {
            return isDifferent(frame, alike);
        });
    }
    if (std::ranges::count(hasMoved, 1) > mostMoving * columns * rows) return false;
    int cores = 0;
    for (int y = 1; y + 1 < rows; ++y)
        for (int x = 1; x + 1 < columns; ++x) {
            bool isCore = true;
            for (int dy = -1; dy <= 1; ++dy)
                for (int dx = -1; dx <= 1; ++dx)
                    isCore = isCore && isFlashing[std::size_t((y + dy) * columns + x + dx)];
            cores += isCore;
        }
    return cores >= smallestCore && !passesBy(isFlashing, hasMoved);
}

// Also between two screens, where nothing that is meant lasts so short.
bool Film::flashesAsAWhole(std::size_t frames) const {
    const auto last = frames_.end() - 1, before = last - std::ptrdiff_t(frames) - 1;
    int flashing = 0;
    for (std::size_t i = 0; i < last->tones.size(); ++i) {
        const auto isOther = [&](const Frame& frame) {
            return distance(last->tones[i], frame.tones[i]) > different;
        };
        flashing +=
            distance(last->tones[i], before->tones[i]) <= alike && std::all_of(before + 1, last, isOther);
    }
    return flashing > wholePicture * columns * rows;
}

void Film::report(const Frame& frame, std::string_view what) {
    const std::string number = std::to_string(frame.number);
    faults_.push_back("frame " + number + " (" + frame.screen + "): " + std::string(what));
    std::filesystem::create_directories(folder_);
    frame.picture.writePng(folder_ / (number + ".png"));
    frames_.back().picture.writePng(folder_ / (number + "-after.png"));
}

void Film::watch(const engine::Bitmap& shown, const std::string& screen, bool mayFlicker) {
    frames_.push_back(
        {++count_, screen, mayFlicker, shown.cut({0, 0, shown.width(), shown.height()}), tonesOf(shown)});
    if (frames_.size() > longestFlash + calm + 1) frames_.pop_front();
    if (isEmpty(frames_.back())) {
        if (hasBegun_) report(frames_.back(), "it is empty");
        return;
    }
    hasBegun_ = true;
    for (std::size_t length = 1; length + calm + 1 <= frames_.size(); ++length) {
        const bool isWhole = flashesAsAWhole(length);
        if (!isWhole && !flashes(length)) continue;
        report(*(frames_.end() - 2), isWhole ? "the whole picture flashes" : "a part of it flashes");
        frames_.erase(frames_.begin(), frames_.end() - 1);  // or longer flashes would report it again
    }
}
