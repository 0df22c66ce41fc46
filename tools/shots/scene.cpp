// Shows a scene file as the game does, over the office: in a window, where changes of the file show at once,
// or as a picture.
//
//     show_scene Demonstration
//     show_scene StyleBoard board.png
//     show_scene PanelResearch research.png de --windowWidth=1920 --windowHeight=1080 --dpi=200
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "app/Application.h"
#include "app/GameController.h"
#include "engine/host/Host.h"
#include "showScene.h"

namespace {

constexpr int framesBetweenLooks = 30;  // at the scene files on the disk

void watch(engine::Host& host) {
    for (int frame = 0; host.engine.isRunning(); ++frame) {
        if (frame % framesBetweenLooks == 0) engine::scenes().applyChanges();
        host.frame();
    }
}

void draw(std::vector<std::string> arguments) {
    engine::HostOptions options;
    options.configuration = engine::Configuration::load(arguments);
    if (arguments.empty()) throw std::runtime_error("usage: show_scene SCENE [PICTURE.png [LANGUAGE]]");
    const bool hasWindow = arguments.size() == 1;
    if (!hasWindow) {
        options.picture = engine::HostOptions::Picture::Memory;
        options.time = std::make_unique<engine::SteppedTime>();
    }
    options.sound = hasWindow;
    const auto data = std::filesystem::temp_directory_path() / ("scene-" + std::to_string(getpid()));
    options.configuration.dataFolder = data;

    engine::Host host(std::move(options));
    Quorvane::KVT::StartApplication();
    const auto frames = [&host](int count) {
        for (int i = 0; i < count; ++i) host.frame();
    };
    frames(20);
    if (arguments.size() > 2) Quorvane::KVT::GameController::Instance()->SetLanguageKVT(arguments[2]);
    showScene(arguments[0]);
    if (hasWindow) {
        watch(host);
    } else {
        frames(30);
        host.savePicture(arguments[1]);
        frames(1);
    }
    std::filesystem::remove_all(data);
}

}  // namespace

int main(int count, char** arguments) {
    try {
        draw({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
