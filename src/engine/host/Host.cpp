#include "engine/host/Host.h"

#include <SDL.h>
#include <malloc.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <stdexcept>
#include <string_view>
#include <thread>

#include "engine/audio/Audio.h"
#include "engine/core/Log.h"
#include "engine/draw/PictureFile.h"
#include "engine/draw/Pictures.h"
#include "engine/host/ComponentList.h"
#include "engine/host/WindowInput.h"
#include "engine/motion/Motion.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Assets.h"
#include "engine/services/Device.h"
#include "engine/services/Files.h"
#include "engine/services/GamesService.h"
#include "engine/services/Http.h"
#include "engine/services/Settings.h"
#include "engine/services/WriteBehind.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Painter.h"
#include "engine/world/WorldView.h"

namespace engine {
namespace {

// Decoding pictures takes much memory for a moment. These settings make malloc return it at once and
// limit its arenas. Writing a saved game stays below both thresholds, or each time the system would have to
// find the memory anew: beyond the second one that takes ten times as long.
void returnMemoryEarly() {
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
    mallopt(M_MMAP_THRESHOLD, 2 << 20);
    mallopt(M_ARENA_MAX, 2);
}

void setIcon(SDL_Window* window) {
    const auto path = Assets().find("images/icon");
    if (!path) return;
    constexpr int side = 128;
    PictureFile file;
    file.path = *path;
    const Bitmap icon = file.draw(side, side);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
        cairo_image_surface_get_data(icon.surface()), side, side, 32,
        cairo_image_surface_get_stride(icon.surface()), SDL_PIXELFORMAT_ARGB8888);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

// The vector library ends the program when it meets such a value.
void dropUnreadableLocales() {
    for (const char* variable : {"LANGUAGE", "LC_ALL", "LC_CTYPE", "LC_MESSAGES", "LC_NUMERIC", "LC_TIME",
                                 "LC_COLLATE", "LC_MONETARY", "LANG"}) {
        const std::string_view value = std::getenv(variable) ? std::getenv(variable) : "";
        if (!std::ranges::all_of(value, [](char c) { return c > ' ' && c <= '~'; })) unsetenv(variable);
    }
}

// At the usual size, a window would be tiny on a large display.
Vec2 startSize(const Configuration& configuration) {
    constexpr float share = 0.7f;
    const Vec2 size = configuration.windowSizeOrDefault();
    SDL_Rect room;
    const bool isChosen = configuration.windowWidth || configuration.windowHeight;
    if (isChosen || SDL_GetDisplayUsableBounds(0, &room) != 0) return size;
    return size * std::max(1.f, share * std::min(float(room.w) / size.x, float(room.h) / size.y));
}

// The title bar counts, too: its height is only known once the window manager has drawn it.
void fitIntoDisplay(SDL_Window* window) {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(std::max(0, SDL_GetWindowDisplayIndex(window)), &room) != 0) return;
    SDL_PumpEvents();
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const int widest = room.w - left - right, highest = room.h - top - bottom;
    if (width <= widest && height <= highest) return;
    width = std::min(width, widest);
    height = std::min(height, highest);
    SDL_SetWindowSize(window, width, height);
    SDL_SetWindowPosition(window, room.x + left + (widest - width) / 2,
                          room.y + top + (highest - height) / 2);
}

bool isHidden(SDL_Window* window) {
    return SDL_GetWindowFlags(window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

}  // namespace

HostOptions HostOptions::unattended(const std::filesystem::path& dataFolder) {
    HostOptions options;
    options.picture = Picture::None;
    options.sound = false;
    options.language = "en";
    options.time = std::make_unique<SteppedTime>();
    options.configuration.dataFolder = dataFolder;
    return options;
}

Host::Host(HostOptions options)
    : waitsForDisk_(options.time != nullptr),
      engine(options.time ? std::move(options.time) : machineTime()),
      window_(nullptr, SDL_DestroyWindow),
      paintsStillsOnly_(options.picture == HostOptions::Picture::Stills),
      beforePicture_(options.beforePicture),
      watcher_(options.watcher) {
    returnMemoryEarly();
    dropUnreadableLocales();
    const Configuration& configuration = options.configuration;
    if (options.picture == HostOptions::Picture::Window) openWindow(configuration);
    const Vec2 size = configuration.windowSizeOrDefault();
    if (options.picture == HostOptions::Picture::Memory || paintsStillsOnly_)
        renderer_ = std::make_unique<Renderer>(int(size.x), int(size.y));
    bindServices(options);
    interface().screen = {size, configuration.dpi};
    engine.devices.push_back([this] { pollWindow(); });
    engine.dispatchInput = [this] {
        interface().dispatch();
        if (engine.world.hasNewcomers()) interface().layOut();  // their first update may ask for sizes
    };
    engine.settle = [] { interface().settle(); };
    engine.draw = [this] { draw(); };
}

Host::~Host() = default;

void Host::openWindow(const Configuration& configuration) {
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // or some desktops lose their effects
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("No window: ") + SDL_GetError());
    // Where there is no display, SDL opens windows that nobody sees.
    if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        throw std::runtime_error("there is no display");
    const Vec2 size = startSize(configuration);
    window_.reset(SDL_CreateWindow("Ludmora", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x),
                                   int(size.y), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
    if (!window_) throw std::runtime_error(std::string("No window: ") + SDL_GetError());
    renderer_ = std::make_unique<Renderer>(window_.get());
    SDL_SetWindowMinimumSize(window_.get(), Configuration::leastWindowWidth,
                             Configuration::leastWindowHeight);
    fitIntoDisplay(window_.get());
    setIcon(window_.get());
    // SDL turns Ctrl-C and SIGTERM into a request to close; a terminal that is closed should do the same.
    std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
}

void Host::bindServices(const HostOptions& options) {
    Services& services = engine.services;
    const Configuration& configuration = options.configuration;
    const auto assets = std::make_shared<Assets>();
    const auto files = std::make_shared<Files>(configuration.dataFolderOrDefault());
    const auto writes = std::make_shared<WriteBehind>(files->folder());
    const auto settings = std::make_shared<Settings>(*files);
    const auto http = std::make_shared<Http>();
    const auto games = std::make_shared<GamesService>(configuration.cloudFolder, settings->machineId());
    const auto audio =
        std::make_shared<Audio>(*assets, options.sound ? Audio::Output::Device : Audio::Output::None);

    services.instance("Configuration", std::make_shared<Configuration>(configuration));
    services.instance("Assets", assets);
    services.instance("Files", files);
    services.instance("WriteBehind", writes);
    services.instance("Settings", settings);
    services.instance("Http", http);
    services.instance("GamesService", games);
    services.instance("Audio", audio);
    services.instance(
        "Device", std::make_shared<Device>(window_.get(), options.language.empty() ? Device::desktopLanguage()
                                                                                   : options.language));
    services.instance("Pictures", std::make_shared<Pictures>(*assets, renderer_ && !paintsStillsOnly_));
    services.instance("Scenes", std::make_shared<Scenes>(assets->folders().front() / "scenes"));
    services.instance("Motions", std::make_shared<Motions>(assets->folders().front() / "motion"));
    services.single<Interface>("Interface");
    services.single<WorldView>("WorldView");
    services.instance("Afterimage", std::make_shared<Afterimage>(
                                        paintsStillsOnly_ ? nullptr : renderer_.get(), [this] { paint(); }));
    listComponents(scenes().types);

    engine.devices.push_back([this, http = http.get(), writes = writes.get(), games = games.get(),
                              settings = settings.get(), audio = audio.get()] {
        http->update();
        if (waitsForDisk_) writes->finish();
        writes->update();
        if (waitsForDisk_) games->finish();  // the answers above may have given it work
        games->update();
        settings->update(engine.clock.realTime);
        audio->update(engine.clock.deltaTime);
    });
}

void Host::pollWindow() {
    if (!window_) return;
    if (!readWindowEvents(interface().input, renderer_->size())) engine.quit();
    resize();
}

// A phone suspends a game that is out of sight; here the frames stop instead.
void Host::sleepWhileHidden() {
    if (!window_ || !isHidden(window_.get())) return;
    Audio& audio = engine.services.get<Audio>();
    audio.pause(true);
    engine.withClocksStopped([this] {
        while (engine.isRunning() && isHidden(window_.get())) {
            std::this_thread::sleep_for(
                std::chrono::milliseconds(100));  // SDL's own wait polls far more often
            pollWindow();
            // A server does not wait until the player comes back.
            guarded("network", [this] { engine.services.get<Http>().update(); });
        }
    });
    audio.pause(!engine.isRunning());
}

// The renderer notices a new size of the window when it begins the next picture, too late for the layout.
void Host::resize() {
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(window_.get(), &width, &height);
    interface().screen.size = {float(width), float(height)};
}

void Host::draw() {
    worldView().askForBlur();
    interface().layOut();
    const bool isSkipped = !picture_.empty() && beforePicture_ && !beforePicture_(picture_);
    if (isSkipped || !renderer_) picture_.clear();
    if (!renderer_ || (paintsStillsOnly_ && picture_.empty())) return;
    // Pictures and texts only get sharp once their size has been the same for some frames.
    for (unsigned passes = paintsStillsOnly_ ? settledFrames + 1 : 1; passes > 0; --passes) {
        renderer_->begin();
        paint();
    }
    if (watcher_) watcher_(renderer_->read());
    if (!picture_.empty()) takePicture();
    renderer_->present();
    engine.services.get<Pictures>().dropUnused(*renderer_);
}

void Host::paint() {
    Painter painter(*renderer_);
    worldView().draw(painter);
    interface().draw(painter);
    service<Afterimage>().draw();
}

void Host::savePicture(const std::filesystem::path& file, int superSize) {
    picture_ = file;
    pictureSuperSize_ = superSize;
}

// A larger picture is drawn anew, as if the window had that size and finer pixels.
void Host::takePicture() {
    const std::filesystem::path file = std::exchange(picture_, {});
    if (pictureSuperSize_ <= 1) return renderer_->savePng(file);
    const auto scale = float(pictureSuperSize_);
    const Vec2 size = renderer_->size() * scale;
    const Screen screen = std::exchange(interface().screen, {size, interface().screen.dpi * scale});
    interface().layOut();
    Bitmap shown;
    renderer_->drawInto(renderer_->createTarget(int(size.x), int(size.y)), [&] {
        paint();
        shown = renderer_->read();
    });
    interface().screen = screen;
    interface().layOut();
    shown.writePng(file);
}

void Host::frame() {
    engine.frame();
    if (engine.targetFrameRate > 0 && window_) waitForNextFrame();
    sleepWhileHidden();
}

void Host::waitForNextFrame() {
    const auto now = [] {
        return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency());
    };
    nextFrame_ = std::max(nextFrame_ + 1.0 / engine.targetFrameRate, now() - 1.0 / engine.targetFrameRate);
    std::this_thread::sleep_for(std::chrono::duration<double>(std::max(0.0, nextFrame_ - now())));
}

void Host::run() {
    while (engine.isRunning()) frame();
}

}  // namespace engine
