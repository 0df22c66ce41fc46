#include <chrono>

#include "Career.h"
#include "Figure.h"
#include "Program.h"

static const Figure garageYears("five garage years without a window", "s", 1, [] {
    using namespace Quorvane::KVT;
    engine::Host host(engine::HostOptions::unattended(Program::folder()));
    Career career(host, sensible, 1);
    const auto start = std::chrono::steady_clock::now();
    career.play(5 * 48);
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    std::filesystem::remove_all(Program::folder());
    return time.count();
});
