#include "engine/services/Device.h"

#include <SDL.h>
#include <sys/utsname.h>
#include <unicode/locid.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <fstream>
#include <memory>

namespace engine {
namespace {

std::string firstLine(const char* file) {
    std::string line;
    std::ifstream in(file);
    std::getline(in, line);
    return line;
}

// As POSIX says, an empty variable counts as unset; ICU's default locale would stop at it.
std::string environmentLocale() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(variable); value && *value) return value;
    return "en";
}

}  // namespace

Device::Device(SDL_Window* window, std::string language) : window_(window), language_(std::move(language)) {}

std::string Device::clipboard() const {
    if (!window_) return ownClipboard_;
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text.get();
}

void Device::setClipboard(const std::string& text) {
    ownClipboard_ = text;
    if (window_) SDL_SetClipboardText(text.c_str());
}

bool Device::openAddress(const std::string& address) const {
    const bool known =
        address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
    const bool clean = std::all_of(address.begin(), address.end(), [](char c) { return c > ' ' && c < 127; });
    return known && clean && SDL_OpenURL(address.c_str()) == 0;
}

void Device::showWindow(bool isVisible) {
    if (window_) isVisible ? SDL_ShowWindow(window_) : SDL_HideWindow(window_);
}

void Device::showPointer(bool isVisible, bool isLocked) {
    SDL_ShowCursor(isVisible ? SDL_ENABLE : SDL_DISABLE);
    SDL_SetRelativeMouseMode(isLocked ? SDL_TRUE : SDL_FALSE);
}

std::string Device::name() {
    utsname kernel{};
    uname(&kernel);
    return kernel.nodename;
}

std::string Device::model() {
    const std::string name = firstLine("/sys/devices/virtual/dmi/id/product_name");
    return name.empty() ? "PC" : name;
}

std::string Device::system() {
    std::ifstream facts("/etc/os-release");
    for (std::string line; std::getline(facts, line);)
        if (line.starts_with("PRETTY_NAME=\"")) return line.substr(13, line.size() - 14);
    utsname kernel{};
    uname(&kernel);
    return std::string(kernel.sysname) + " " + kernel.release;
}

int Device::memory() { return SDL_GetSystemRAM(); }

std::string Device::version() { return GAME_VERSION; }

std::string Device::desktopLanguage() {
    const icu::Locale locale = icu::Locale::createCanonical(environmentLocale().c_str());
    const std::string country = locale.getCountry();
    return locale.getLanguage() + (country.empty() ? "" : "-" + country);
}

}  // namespace engine
