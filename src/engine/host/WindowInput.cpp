#include "engine/host/WindowInput.h"

#include <SDL.h>

#include <optional>

#include "engine/ui/Input.h"

namespace engine {
namespace {

bool isShortcut(int modifiers) { return (modifiers & KMOD_CTRL) && !(modifiers & (KMOD_ALT | KMOD_MODE)); }

// By the Latin letters that keyboards for other scripts show, too.
std::optional<Key> shortcutOf(const SDL_Keysym& key) {
    constexpr SDL_Keycode lastLatin = 0x24f;
    const bool isOtherScript = key.sym > lastLatin && !(key.sym & SDLK_SCANCODE_MASK);
    switch (isOtherScript ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym) {
        case SDLK_a:
            return Key::SelectAll;
        case SDLK_c:
            return Key::Copy;
        case SDLK_v:
            return Key::Paste;
        default:
            return std::nullopt;
    }
}

std::optional<Key> keyOf(const SDL_Keysym& key) {
    switch (key.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_TAB:
            return Key::Tab;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        case SDLK_F9:
            return Key::F9;
        case SDLK_F1:
            return Key::Console;
        default:
            return isShortcut(key.mod) ? shortcutOf(key) : std::nullopt;
    }
}

bool switchesFullScreen(const SDL_KeyboardEvent& event) {
    const bool withAlt = event.keysym.mod & KMOD_ALT;
    return event.keysym.sym == SDLK_F11 || (event.keysym.sym == SDLK_RETURN && withAlt);
}

void switchFullScreen(SDL_Window* window) {
    const bool isFull = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN_DESKTOP;
    SDL_SetWindowFullscreen(window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

// Those that edit a text. Any other one that is held down counts once.
bool mayRepeat(Key key) {
    return key == Key::Backspace || key == Key::Delete || key == Key::Left || key == Key::Right ||
           key == Key::Paste;
}

// Window coordinates count from the top and may be fewer than the pixels.
Vec2 pixelOf(int x, int y, Uint32 window, Vec2 screenSize) {
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
    return {float(x) * screenSize.x / float(width), screenSize.y - float(y) * screenSize.y / float(height)};
}

}  // namespace

bool readWindowEvents(Input& input, Vec2 screenSize) {
    int modifiers = KMOD_NONE;  // of the key that a text comes from
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
            case SDL_QUIT:
                return false;
            case SDL_MOUSEMOTION:
                input.move(pixelOf(event.motion.x, event.motion.y, event.motion.windowID, screenSize));
                break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP: {
                if (event.button.button != SDL_BUTTON_LEFT) break;
                const Vec2 place = pixelOf(event.button.x, event.button.y, event.button.windowID, screenSize);
                event.type == SDL_MOUSEBUTTONDOWN ? input.press(place) : input.release(place);
                break;
            }
            case SDL_FINGERDOWN:
            case SDL_FINGERUP:
                input.setTouchCount(SDL_GetNumTouchFingers(event.tfinger.touchId));
                break;
            case SDL_MOUSEWHEEL:
                input.scroll(event.wheel.preciseY);
                break;
            case SDL_TEXTINPUT:
                if (!isShortcut(modifiers)) input.type(event.text.text);
                break;
            case SDL_KEYDOWN: {
                modifiers = event.key.keysym.mod;
                const auto key = keyOf(event.key.keysym);
                if (event.key.repeat && !(key && mayRepeat(*key))) break;
                if (switchesFullScreen(event.key))
                    switchFullScreen(SDL_GetWindowFromID(event.key.windowID));
                else if (key)
                    input.key(*key);
                break;
            }
            default:
                break;
        }
    }
    return true;
}

}  // namespace engine
