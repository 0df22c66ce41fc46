#include "engine/host/DesktopEnd.h"

#include <SDL.h>

#include <utility>

#include "engine/core/Log.h"

namespace engine {

static std::function<void()>& lastAct() {
    static std::function<void()> save;
    return save;
}

static int onConnectionLost(void* /*display*/) {
    guarded("the last save", std::exchange(lastAct(), {}));
    return 0;
}

// SDL has loaded the library if the desktop needs it.
void beforeDesktopEnds(std::function<void()> save) {
    using Handler = int (*)(void*);
    lastAct() = std::move(save);
    void* const library = SDL_LoadObject("libX11.so.6");
    void* const set = library ? SDL_LoadFunction(library, "XSetIOErrorHandler") : nullptr;
    if (set) reinterpret_cast<Handler (*)(Handler)>(set)(onConnectionLost);
}

}  // namespace engine
