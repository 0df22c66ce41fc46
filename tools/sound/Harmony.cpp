#include "Harmony.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

namespace {

const std::map<std::string, std::vector<int>> kinds{{"", {0, 4, 7}},
                                                    {"m", {0, 3, 7}},
                                                    {"dim", {0, 3, 6}},
                                                    {"aug", {0, 4, 8}},
                                                    {"sus4", {0, 5, 7}},
                                                    {"sus2", {0, 2, 7}},
                                                    {"6", {0, 4, 7, 9}},
                                                    {"m6", {0, 3, 7, 9}},
                                                    {"7", {0, 4, 7, 10}},
                                                    {"maj7", {0, 4, 7, 11}},
                                                    {"m7", {0, 3, 7, 10}},
                                                    {"m7b5", {0, 3, 6, 10}},
                                                    {"dim7", {0, 3, 6, 9}},
                                                    {"7sus4", {0, 5, 7, 10}},
                                                    {"add9", {0, 4, 7, 14}},
                                                    {"madd9", {0, 3, 7, 14}},
                                                    {"9", {0, 4, 7, 10, 14}},
                                                    {"maj9", {0, 4, 7, 11, 14}},
                                                    {"m9", {0, 3, 7, 10, 14}},
                                                    {"69", {0, 4, 7, 9, 14}},
                                                    {"9sus4", {0, 5, 7, 10, 14}},
                                                    {"13", {0, 4, 10, 14, 21}},
                                                    {"m11", {0, 3, 10, 14, 17}},
                                                    {"7b9", {0, 4, 7, 10, 13}},
                                                    {"maj7#11", {0, 4, 7, 11, 18}},
                                                    {"mmaj7", {0, 3, 7, 11}}};

// Reads a letter with its sharp or flat and moves `at` past it.
std::optional<int> readClass(const std::string& text, size_t& at) {
    static const std::string letters = "c d ef g a b";
    if (at >= text.size()) return std::nullopt;
    const size_t found = letters.find(char(std::tolower(text[at])));
    if (found == std::string::npos || text[at] == ' ') return std::nullopt;
    ++at;
    int pitch = int(found);
    if (at < text.size() && text[at] == '#')
        ++pitch, ++at;
    else if (at < text.size() && text[at] == 'b')
        --pitch, ++at;
    return pitch;
}

int above(int pitch, int from) { return from + ((pitch - from) % 12 + 12) % 12; }

}  // namespace

float hertz(int pitch) { return 440 * std::pow(2.f, float(pitch - 69) / 12); }

std::optional<int> readNote(const std::string& text) {
    size_t at = 0;
    const auto pitch = readClass(text, at);
    if (!pitch || at + 1 != text.size() || !std::isdigit(text[at])) return std::nullopt;
    return *pitch + 12 * (text[at] - '0' + 1);
}

Chord::Chord(const std::string& name) {
    size_t at = 0;
    const auto root = readClass(name, at);
    const size_t slash = name.find('/');
    const auto kind = kinds.find(name.substr(at, slash == std::string::npos ? slash : slash - at));
    if (!root || kind == kinds.end()) throw std::runtime_error("there is no chord called " + name);
    root_ = bass_ = *root;
    tones_ = kind->second;
    if (slash == std::string::npos) return;
    at = slash + 1;
    bass_ = readClass(name, at).value_or(root_);
}

int Chord::degree(int number, int from) const {
    const int root = above(root_, from);
    if (number >= 8 && number != 9) return root + 12 + (degree(number - 7, from) - root);
    // Half tones that count as this degree, whatever the chord makes of it: a fourth stands in for the third.
    static const std::map<int, std::pair<int, int>> spans{
        {1, {0, 0}}, {3, {2, 5}}, {5, {6, 8}}, {7, {9, 11}}, {9, {13, 14}}};
    const auto span = spans.find(number);
    if (span == spans.end()) throw std::runtime_error("a chord has no degree " + std::to_string(number));
    const auto [low, high] = span->second;
    for (const int tone : tones_)
        if (tone >= low && tone <= high) return root + tone;
    return number == 5 ? root + 7 : root + 12;
}

int Chord::bassNote(int from) const { return above(bass_, from); }

std::vector<int> Chord::voicing(int from) const {
    std::vector<int> notes;
    for (const int tone : tones_) notes.push_back(above(root_ + tone, from));
    if (notes.size() > 4) notes.erase(notes.begin());  // the bass has the root
    std::ranges::sort(notes);
    const auto rub = std::ranges::adjacent_find(notes, [](int low, int high) { return high - low == 1; });
    if (rub != notes.end()) {
        *rub += 12;
        std::ranges::sort(notes);
    }
    return notes;
}
