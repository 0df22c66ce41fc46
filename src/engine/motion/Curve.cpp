#include "engine/motion/Curve.h"

#include <algorithm>
#include <optional>

#include "engine/data/ParseText.h"

namespace engine {
namespace {

std::optional<Curve> named(std::string_view name) {
    if (name == "linear") return Curve({{0, 0, 1}, {1, 1, 1}});
    if (name == "out") return Curve({{0, 0, 3}, {1, 1, 0}});
    if (name == "in") return Curve({{0, 0, 0}, {1, 1, 3}});
    if (name == "inout") return Curve({{0, 0, 0}, {1, 1, 0}});
    return std::nullopt;
}

std::string_view cut(std::string_view& text, char separator) {
    const std::string_view head = text.substr(0, text.find(separator));
    text.remove_prefix(std::min(text.size(), head.size() + 1));
    return head;
}

std::string_view nextWord(std::string_view& text) {
    text.remove_prefix(std::min(text.size(), text.find_first_not_of(' ')));
    return cut(text, ' ');
}

bool parseKey(std::string_view text, Curve::Key& key) {
    const std::string_view time = nextWord(text), value = nextWord(text), slope = nextWord(text);
    return parseText(time, key.time) && parseText(value, key.value) &&
           (slope.empty() || parseText(slope, key.slope));
}

}  // namespace

float Curve::operator()(float time) const {
    if (keys_.empty()) return 0;
    if (time <= keys_.front().time) return keys_.front().value;
    if (time >= keys_.back().time) return keys_.back().value;
    const auto next = std::ranges::upper_bound(keys_, time, {}, &Key::time);
    const Key &a = *std::prev(next), &b = *next;
    const float length = b.time - a.time, t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.slope +
           (3 * t2 - 2 * t3) * b.value + (t3 - t2) * length * b.slope;
}

bool parseText(std::string_view text, Curve& curve) {
    if (const auto preset = named(text)) return curve = *preset, true;
    std::vector<Curve::Key> keys;
    while (!text.empty())
        if (!parseKey(cut(text, ','), keys.emplace_back())) return false;
    if (!std::ranges::is_sorted(keys, {}, &Curve::Key::time)) return false;
    curve = Curve(std::move(keys));
    return true;
}

}  // namespace engine
