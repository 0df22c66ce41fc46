#pragma once

#include <string_view>
#include <vector>

namespace engine {

// A value that changes over time, mostly over 0 to 1, in cubic pieces between keys. Before the first key and
// after the last it keeps still.
class Curve {
public:
    struct Key {
        float time, value;
        float slopeIn = 0, slopeOut = 0;  // change of value over time on arrival and on leaving
    };

    Curve() : Curve(softLanding()) {}
    explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {}  // in order of time

    static Curve linear() { return Curve({{0, 0, 1, 1}, {1, 1, 1, 1}}); }
    static Curve softLanding() {
        return Curve({{0, 0, 3, 3}, {1, 1}});
    }  // starts fast: for what a player sets off
    static Curve smooth() { return Curve({{0, 0}, {1, 1}}); }
    static Curve overshoot() {
        return Curve({{0, 0, 5, 5}, {1, 1}});
    }  // goes a little too far and comes back

    float operator()(float time) const;
    const std::vector<Key>& keys() const { return keys_; }

private:
    std::vector<Key> keys_;
};

// A name from above, or keys: "time value, time value slope, time value slopeIn slopeOut".
bool parseText(std::string_view text, Curve& value);

}  // namespace engine
