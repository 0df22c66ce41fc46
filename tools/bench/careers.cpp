#include <chrono>
#include <stdexcept>

#include "Figure.h"
#include "Program.h"
#include "model/Company.h"
#include "play/career/Career.h"

namespace Quorvane::KVT {
namespace {

constexpr int weeksPerYear = 48;

struct Machine {
    Program::Folder files;
    engine::Host host{engine::HostOptions::unattended(Program::folder())};
};

double secondsFor(Career& career, int years) {
    const auto start = std::chrono::steady_clock::now();
    career.play(years * weeksPerYear);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

const Figure garageYears("five garage years without a window", "s", 1, [] {
    Machine machine;
    Career career(machine.host, sensible, 1);
    return secondsFor(career, 5);
});

// Good players spend most of it in the last office.
const Figure fullCareer("a full career without a window", "s", 10, [] {
    Machine machine;
    Career career(machine.host, expert, 1);
    const double time = secondsFor(career, 35);
    if (career.company().currentLevel < 4)
        throw std::runtime_error("the company never reached the last office");
    return time;
});

}  // namespace
}  // namespace Quorvane::KVT
