#include "engine/draw/Curve.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>

namespace engine {
namespace {

// Reads numbers parted by blanks; none when there is anything else.
std::vector<float> readNumbers(std::string_view text) {
    std::vector<float> numbers;
    for (const char *at = text.data(), *end = at + text.size(); at != end;) {
        if (*at == ' ') {
            ++at;
            continue;
        }
        const auto [next, error] = std::from_chars(at, end, numbers.emplace_back());
        if (error != std::errc{} || !std::isfinite(numbers.back())) return {};
        at = next;
    }
    return numbers;
}

}  // namespace

float Curve::operator()(float time) const {
    const auto next =
        std::upper_bound(keys_.begin(), keys_.end(), time, [](float t, const Key& k) { return t < k.time; });
    if (next == keys_.begin()) return keys_.empty() ? 0 : next->value;
    const Key& from = *std::prev(next);
    if (next == keys_.end()) return from.value;
    const float length = next->time - from.time, t = (time - from.time) / length, u = 1 - t;
    return u * u * ((1 + 2 * t) * from.value + t * length * from.slopeOut) +
           t * t * ((1 + 2 * u) * next->value - u * length * next->slopeIn);
}

bool parseText(std::string_view text, Curve& value) {
    static const std::map<std::string_view, Curve> named{{"linear", Curve::linear()},
                                                         {"softLanding", Curve::softLanding()},
                                                         {"smooth", Curve::smooth()},
                                                         {"overshoot", Curve::overshoot()}};
    if (const auto known = named.find(text); known != named.end()) {
        value = known->second;
        return true;
    }
    std::vector<Curve::Key> keys;
    for (std::size_t start = 0; start <= text.size();) {
        const std::size_t end = std::min(text.find(',', start), text.size());
        const std::vector<float> n = readNumbers(text.substr(start, end - start));
        if (n.size() < 2 || n.size() > 4 || (!keys.empty() && n[0] <= keys.back().time)) return false;
        keys.push_back({n[0], n[1], n.size() > 2 ? n[2] : 0, n.size() > 2 ? n.back() : 0});
        start = end + 1;
    }
    value = Curve(std::move(keys));
    return true;
}

}  // namespace engine
