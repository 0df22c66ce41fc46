// An impatient player: starts the whole game without a window and plays it at random, by pointer and keys.
// Run.h describes a run.
#include <cstdio>
#include <stdexcept>
#include <string>
#include <vector>

#include "Batch.h"
#include "Usage.h"

namespace {

constexpr auto usage = R"(Usage: monkey FIRST_SEED COUNT [MINUTES] [--jobs=NUMBER] [--trace]
Plays COUNT runs of so many MINUTES (10) of play. On the same build a seed always plays the same way.

  --jobs=NUMBER   runs at a time (1)
  --trace         print every input and change of screen

The exit status is 1 if a run crashed, was locked or had an error.
)";

monkey::BatchOptions parse(const std::vector<std::string>& arguments) {
    monkey::BatchOptions options;
    std::vector<std::string> numbers;
    for (const std::string& argument : arguments) {
        if (argument == "--trace")
            options.isTraced = true;
        else if (argument.starts_with("--jobs="))
            options.jobs = unsigned(std::stoul(argument.substr(argument.find('=') + 1)));
        else
            numbers.push_back(argument);
    }
    options.firstSeed = unsigned(std::stoul(numbers.at(0)));
    options.count = unsigned(std::stoul(numbers.at(1)));
    if (numbers.size() > 2) options.minutes = std::stod(numbers[2]);
    if (numbers.size() > 3 || options.count == 0 || options.jobs == 0) throw std::invalid_argument("usage");
    return options;
}

}  // namespace

extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1:halt_on_error=1"; }

// These take the place of the library's, so that no tap opens a browser or waits in a message box.
extern "C" int SDL_OpenURL(const char*) { return 0; }
extern "C" int SDL_ShowSimpleMessageBox(unsigned, const char*, const char*, struct SDL_Window*) { return 0; }

int main(int count, char** arguments) {
    if (isHelpAsked(count, arguments)) return std::fputs(usage, stdout) < 0;
    monkey::BatchOptions options;
    try {
        options = parse({arguments + 1, arguments + count});
    } catch (const std::logic_error&) {
        std::fputs(usage, stderr);
        return 2;
    }
    std::setvbuf(stdout, nullptr, _IOLBF,
                 0);  // a run that crashes must not lose its last lines
    return monkey::Batch(options).run() ? 0 : 1;
}
