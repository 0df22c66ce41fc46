#pragma once

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

// A figure throws this, with the reason, where it cannot be measured.
struct NotMeasurable : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One line of the report. Any file of this folder can add one:
//
//     static const Figure walk("a frame with 2,000 objects", "ms", 0.1, [] {
//         ...
//         return milliseconds(100, [&] { engine.frame(); });
//     });
//
// Each figure is measured in a process of its own.
struct Figure {
    Figure(std::string name_, std::string unit_, std::optional<double> target_,
           std::function<double()> measure_);
    static std::vector<Figure>& all();

    std::string name, unit;
    std::optional<double> target;
    std::function<double()> measure;
};

// How long an action takes; of several runs the median counts. The set-up of each run is not timed.
double milliseconds(
    int runs, const std::function<void()>& action, const std::function<void()>& prepare = [] {});
