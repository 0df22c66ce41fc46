#pragma once

#include <string_view>
#include <vector>

namespace engine {

// A value over time, as an animator draws it: keys joined by cubic Hermite pieces. Before the first key and
// after the last it stays level.
//
// As text: "0 1, 0.3 1.1, 1 1" gives times and values with smooth passages; a third number is a key's slope.
// "out" starts quick and lands softly, "in" the other way round, "inout" does both, "linear" neither; these
// run from (0, 0) to (1, 1).
class Curve {
public:
    struct Key {
        float time, value, slope = 0;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {}

    float operator()(float time) const;  // 0 without keys
    bool isEmpty() const { return keys_.empty(); }
    float length() const { return keys_.empty() ? 0 : keys_.back().time; }
    const std::vector<Key>& keys() const { return keys_; }

private:
    std::vector<Key> keys_;
};

bool parseText(std::string_view text, Curve& curve);

}  // namespace engine
