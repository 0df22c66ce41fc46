#pragma once

#include <cstdint>
#include <random>
#include <string>

#include "engine/core/Math.h"

struct SDL_Window;

namespace engine {

// The machine the game runs on, as a phone would see itself.
class Device {
public:
    // Without a window the game has a clipboard of its own and the given size.
    explicit Device(SDL_Window* window = nullptr, Vec2 size = {1334, 750}, float dpi = 326);

    Vec2 pixelSize() const;
    float dpi() const { return dpi_; }

    std::string clipboard() const;
    void setClipboard(const std::string& text);
    // Hands an http, https or mailto address to the desktop; anything else is refused.
    bool openAddress(const std::string& address) const;
    void minimise();
    static void showPointer(bool isVisible, bool isLocked);  // a locked one tells only how far it moves

    static std::string model();
    static std::string system();    // "Debian GNU/Linux 12 (bookworm)"
    static std::string version();   // of the game
    static std::string language();  // "de-AT", as the desktop is set up

    // A random identifier (version 4, lower case).
    std::string guid();
    void seed(std::uint64_t seed) { random_.seed(seed); }

private:
    SDL_Window* window_;
    Vec2 size_;
    float dpi_;
    std::string ownClipboard_;
    std::mt19937_64 random_;
};

}  // namespace engine
