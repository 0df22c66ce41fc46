// Draws a scene file as the game shows it, over all that stands at the start:
//
//     show_scene StyleBoard board.png
//     show_scene PanelResearch research.png de --windowWidth=1920 --windowHeight=1080 --dpi=200
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "app/Application.h"
#include "app/GameController.h"
#include "engine/core/RectTransform.h"
#include "engine/host/Host.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "ui/toolkit/AutoCanvasScaler.h"

namespace {

constexpr int top = 1000;  // above all canvases of the game

void show(const std::string& scene) {
    engine::Object& stage = engine::Engine::current().world.root().addChild("stage");
    stage.makeRect();
    auto& canvas = stage.add<engine::Canvas>();
    canvas.order = top;
    Quorvane::KVT::AutoCanvasScaler::CheckUIScale(canvas);
    engine::Object& shown = engine::scenes().make(scene, stage);
    for (engine::Canvas* layer : shown.all<engine::Canvas>()) layer->order += top + 1;
    if (shown.get<engine::Canvas>()) {
        shown.rect()->anchorMin = {0, 0};
        shown.rect()->anchorMax = {1, 1};
    }
    shown.setActive(true);
}

void draw(std::vector<std::string> arguments) {
    engine::HostOptions options;
    options.picture = engine::HostOptions::Picture::Memory;
    options.sound = false;
    options.time = std::make_unique<engine::SteppedTime>();
    options.configuration = engine::Configuration::load(arguments);
    if (arguments.size() < 2) throw std::runtime_error("usage: show_scene SCENE PICTURE.png [LANGUAGE]");
    const auto data = std::filesystem::temp_directory_path() / ("scene-" + std::to_string(getpid()));
    options.configuration.dataFolder = data;

    engine::Host host(std::move(options));
    Quorvane::KVT::StartApplication();
    const auto frames = [&host](int count) {
        for (int i = 0; i < count; ++i) host.frame();
    };
    frames(20);
    if (arguments.size() > 2) Quorvane::KVT::GameController::Instance()->SetLanguageKVT(arguments[2]);
    show(arguments[0]);
    frames(30);
    host.savePicture(arguments[1]);
    frames(1);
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
