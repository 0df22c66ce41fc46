#pragma once

#include <filesystem>
#include <functional>
#include <memory>

#include "engine/core/Engine.h"
#include "engine/draw/Renderer.h"
#include "engine/services/Configuration.h"
#include "engine/ui/Interface.h"

struct SDL_Window;

namespace engine {

// Chooses window, sound and clock. The same game runs with a window, with pictures but no window, or with
// neither.
struct HostOptions {
    // Stills paints only the frames that are saved, and decodes nothing on other threads, so runs repeat
    // exactly.
    enum class Picture { Window, Memory, Stills, None };
    Picture picture = Picture::Window;
    bool sound = true;
    std::unique_ptr<TimeSource> time;  // none: the machine's
    Configuration configuration;
    std::string language;  // of the device; empty: the desktop's
    // Called when a picture is due and its layout is final, even without a renderer. False skips the picture.
    std::function<bool(const std::filesystem::path&)> beforePicture;
    std::function<void(const Bitmap&)> watcher;  // is shown every frame that was drawn

    // Neither picture nor sound, and each frame takes a sixtieth of a second, however long it really takes.
    // The device is English, so that a run does not depend on the developer's desktop.
    static HostOptions unattended(const std::filesystem::path& dataFolder);
};

// Binds the engine's services and connects window, input, sound and network to them.
class Host {
    const bool waitsForDisk_;  // in stepped time, so that runs repeat exactly

public:
    explicit Host(HostOptions options);
    ~Host();

    Engine engine;

    void frame();
    void run();  // until the window closes or the game quits

    Renderer* renderer() { return renderer_.get(); }
    // Of what the next frame shows, at so many times the size of the window.
    void savePicture(const std::filesystem::path& file, int superSize = 1);

private:
    void openWindow(const Configuration& configuration);
    void bindServices(const HostOptions& options);
    void pollWindow();
    void sleepWhileHidden();
    void resize();
    void draw();
    void paint();
    void takePicture();
    void waitForNextFrame();

    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window_;
    std::unique_ptr<Renderer> renderer_;
    const bool paintsStillsOnly_;
    const std::function<bool(const std::filesystem::path&)> beforePicture_;
    const std::function<void(const Bitmap&)> watcher_;
    std::filesystem::path picture_;
    int pictureSuperSize_ = 1;
    double nextFrame_ = 0;
};

}  // namespace engine
