#pragma once

#include <string>

struct SDL_Window;

namespace engine {

// The machine that the game runs on: clipboard, browser, language and identity.
class Device {
public:
    // Without a window the game has a clipboard of its own.
    explicit Device(SDL_Window* window = nullptr, std::string language = "en");

    const std::string& language() const { return language_; }  // a tag such as "de-AT"
    static std::string desktopLanguage();                      // from the environment

    std::string clipboard() const;
    void setClipboard(const std::string& text);
    // Hands an http, https or mailto address to the desktop; anything else is refused.
    bool openAddress(const std::string& address) const;
    void showWindow(bool isVisible);
    static void showPointer(bool isVisible, bool isLocked);  // locked: reports only relative motion

    static std::string name();  // the host name
    static std::string model();
    static std::string system();   // "Debian GNU/Linux 12 (bookworm)"
    static int memory();           // in megabytes
    static std::string version();  // of the game

private:
    SDL_Window* window_;
    std::string language_;
    std::string ownClipboard_;
};

}  // namespace engine
