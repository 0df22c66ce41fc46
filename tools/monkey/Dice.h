#pragma once

#include <cstddef>
#include <iterator>
#include <random>

namespace monkey {

// The random numbers of one run. They avoid the standard distributions, whose results differ between
// libraries.
class Dice {
public:
    explicit Dice(unsigned seed) : generator_(seed) {}

    unsigned next() { return unsigned(generator_()); }
    double between(double low, double high) { return low + (high - low) * (next() / 4294967296.0); }
    bool chance(double probability) { return between(0, 1) < probability; }
    int below(std::size_t end) { return int(next() % end); }

    template <class Range>
    const auto& oneOf(const Range& range) {
        return std::begin(range)[below(std::size(range))];
    }

    // An element, with a probability proportional to its weight; null if all weigh nothing.
    template <class Range, class Weight>
    const typename Range::value_type* weighted(const Range& range, Weight weightOf) {
        const typename Range::value_type* picked = nullptr;
        double sum = 0;
        for (const auto& element : range) {
            const double weight = weightOf(element);
            sum += weight;
            if (weight > 0 && chance(weight / sum)) picked = &element;
        }
        return picked;
    }

private:
    std::mt19937 generator_;
};

}  // namespace monkey
