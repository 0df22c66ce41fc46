#include <SDL.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <optional>
#include <string>

#include "app/GameController.h"
#include "app/root/Application.h"
#include "app/root/Closing.h"
#include "engine/core/Log.h"
#include "engine/host/DesktopEnd.h"
#include "engine/host/Host.h"
#include "engine/services/Device.h"
#include "engine/services/Files.h"

namespace {

constexpr auto help = R"(Usage: ludmora [OPTION]...
Found a game company in a garage and run it for 35 years.

  --help                    this text
  --version                 the version of the game
  --verbose                 log to the terminal instead of console.txt in the data folder
  --headless                play without window and sound
  --frames NUMBER           end after so many frames
  --configuration=FILE      read this file instead of ~/.config/ludmora/configuration.json

Each key of the configuration file is an option too:
  --windowWidth=1334 --windowHeight=750
                            the window at the start; by default it is larger on a large display
  --dpi=326                 pixels per inch; a large window shows the larger offices from further away
  --dataFolder=FOLDER       saved games, settings and log; by default ~/.local/share/ludmora
  --cloudFolder=FOLDER      a synced folder that takes games and achievements to other machines
  --serviceAddress=URL --serviceAccessCode=CODE --newsletterList=NAME
                            a web service for share codes and the newsletter
  --storePage=URL --dataPolicyPage=URL --emailPolicyPage=URL --privacyPolicyPage=URL
  --supportEmail=ADDRESS    where links and feedback lead
  --settingsPassphrase=TEXT part of the key that scrambles settings
)";

bool take(std::vector<std::string>& arguments, std::string_view name) {
    return std::erase(arguments, name) > 0;
}

std::optional<int> takeNumber(std::vector<std::string>& arguments, std::string_view name) {
    const auto found = std::ranges::find(arguments, name);
    if (found == arguments.end()) return std::nullopt;
    const std::string text = found + 1 == arguments.end() ? "nothing" : *(found + 1);
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::runtime_error(std::string(name) + " takes a number, not " + text);
    arguments.erase(found, found + 2);
    return number;
}

int play(std::vector<std::string> arguments) {
    if (take(arguments, "--help")) return std::fputs(help, stdout) < 0;
    if (take(arguments, "--version"))
        return std::printf("Ludmora %s\n", engine::Device::version().c_str()) < 0;

    engine::HostOptions options;
    options.configuration = engine::Configuration::load(arguments);
    if (take(arguments, "--headless")) {
        options.picture = engine::HostOptions::Picture::Memory;
        options.sound = false;
    }
    const std::optional<int> frames = takeNumber(arguments, "--frames");
    const bool verbose = take(arguments, "--verbose");
    if (!arguments.empty())
        throw std::runtime_error("unknown argument " + arguments.front() + "; --help lists the options");

    // Two copies of the game would overwrite each other's saves. One that was closed just now may take some
    // seconds to end (Closing.h).
    constexpr double longestEnd = 7;
    engine::FolderLock lock(options.configuration.dataFolderOrDefault(), longestEnd);
    std::optional<engine::ConsoleFile> console;
    if (!verbose) console.emplace(options.configuration.dataFolderOrDefault() / "console.txt");
    engine::Host host(std::move(options));
    Quorvane::KVT::StartApplication();
    engine::beforeDesktopEnds(Quorvane::KVT::SaveAtOnce);
    Quorvane::KVT::GameController::Instance()->saveScreenshot = [&](const auto& file, int superSize) {
        host.savePicture(file, superSize);
    };
    if (!frames) host.run();
    for (int i = 0; i < frames.value_or(0) && host.engine.isRunning(); ++i) host.frame();
    lock.endsSoon();
    Quorvane::KVT::SaveBeforeClosing([&] { host.frame(); }, !frames);
    return 0;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        return play({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        const std::string reason = std::string("Ludmora cannot go on: ") + error.what();
        std::fprintf(stderr, "%s\n", reason.c_str());
        // Who starts the game from an icon sees no terminal.
        if (!isatty(STDERR_FILENO))
            SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Ludmora", reason.c_str(), nullptr);
        return 1;
    }
}
