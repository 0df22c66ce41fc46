/*
 * Measures the finished program from outside, by starting it as a process of its own, and the
 * memory of a Program that runs inside the benchmark.
 */
#include <sys/resource.h>

#include <cstdlib>
#include <stdexcept>

#include "Figure.h"
#include "Program.h"

namespace {

// The program that was built beside this one.
void play(int frames) {
    // The link leads to the running benchmark itself, so the working directory does not matter.
    const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "ludmora";
    const std::string command = program.string() + " --headless --frames " + std::to_string(frames) +
                                " --dataFolder=" + Program::folder().string() + " >/dev/null 2>&1";
    // Waits until the program has ended, so its shutdown is part of the measured time too.
    const int status = std::system(command.c_str());
    // Comes before the check of the status, so that a failed run leaves no data behind either.
    std::filesystem::remove_all(Program::folder());
    if (status != 0) throw std::runtime_error("cannot play: " + command);
}

const Figure start("start to the first picture", "s", 0.5,
                   [] { return milliseconds(5, [] { play(1); }) / 1000; });

const Figure memory("memory in the first screen", "MB", 200, [] {
    Program program(engine::HostOptions::Picture::Memory);
    program.driver.frames(300);
    rusage use{};
    getrusage(RUSAGE_SELF, &use);
    return double(use.ru_maxrss) / 1024;
});

}  // namespace
