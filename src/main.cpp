#include <algorithm>
#include <cstdio>
#include <optional>
#include <string>

#include "app/GameController.h"
#include "app/root/Application.h"
#include "engine/host/Host.h"

namespace {

bool take(std::vector<std::string>& arguments, std::string_view name) {
    return std::erase(arguments, name) > 0;
}

std::optional<int> takeNumber(std::vector<std::string>& arguments, std::string_view name) {
    const auto found = std::ranges::find(arguments, name);
    if (found == arguments.end() || found + 1 == arguments.end()) return std::nullopt;
    const int number = std::stoi(*(found + 1));
    arguments.erase(found, found + 2);
    return number;
}

int play(std::vector<std::string> arguments) {
    engine::HostOptions options;
    options.configuration = engine::Configuration::load(arguments);
    if (take(arguments, "--headless")) {
        options.picture = engine::HostOptions::Picture::Memory;
        options.sound = false;
    }
    const std::optional<int> frames = takeNumber(arguments, "--frames");
    if (!arguments.empty()) throw std::runtime_error("unknown argument " + arguments.front());

    engine::Host host(std::move(options));
    Quorvane::KVT::StartApplication();
    Quorvane::KVT::GameController::Instance()->saveScreenshot = [&](const auto& file, int superSize) {
        host.savePicture(file, superSize);
    };
    if (!frames) host.run();
    for (int i = 0; i < frames.value_or(0) && host.engine.isRunning(); ++i) host.frame();
    return 0;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        return play({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "Ludmora cannot go on: %s\n", error.what());
        return 1;
    }
}
