#include "engine/ui/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/host/WindowInput.h"

namespace engine {
namespace {

// What a frame sees, in short: v and ^ for a press and a release, then the keystrokes.
std::string frame(Input& input) {
    input.beginFrame();
    std::string seen = input.wentDown() ? "v" : input.wentUp() ? "^" : "";
    input.consumeKeystrokes([&](const Keystroke& keystroke) {
        const Key* key = std::get_if<Key>(&keystroke);
        seen += " " + (key ? std::string(nameOf(*key)) : std::get<std::string>(keystroke));
        return true;
    });
    return seen;
}

TEST(Input, KeysWaitForTheTapBeforeThem) {
    Input input;
    input.key(Key::Back), input.press({1, 1}), input.release({2, 2}), input.type("ab"), input.key(Key::Enter);
    EXPECT_EQ(frame(input), "v Back");
    EXPECT_EQ(input.position(), (Vec2{1, 1}));
    EXPECT_EQ(frame(input), "^");
    EXPECT_EQ(frame(input), " ab Enter");
    EXPECT_EQ(frame(input), "");
    input.press({}), input.key(Key::Back), input.key(Key::Enter);
    EXPECT_EQ(frame(input), "v Back") << "it closes what was seen with the tap";
}

TEST(Input, AMouseCountsAsAFingerAlsoAfterOne) {
    Input input;
    const auto touches = [&] { return input.beginFrame(), input.touchCount(); };
    input.setTouchCount(2), input.press({});
    EXPECT_EQ(touches(), 2);
    input.setTouchCount(0), input.release({});
    EXPECT_EQ(touches(), 0);
    input.press({});
    EXPECT_EQ(touches(), 1);
}

struct WindowInput : testing::Test {
    WindowInput() { SDL_Init(SDL_INIT_EVENTS); }
    ~WindowInput() override { SDL_Quit(); }

    static void press(SDL_Keycode symbol, SDL_Scancode code, int modifiers = 0, bool isRepeated = false) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym = {code, symbol, Uint16(modifiers), 0};
        event.key.repeat = isRepeated;
        SDL_PushEvent(&event);
    }
    static void type(const char* text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        SDL_PushEvent(&event);
    }
    std::string read() {
        readWindowEvents(input, {100, 100});
        return frame(input);
    }
    Input input;
};

TEST_F(WindowInput, ShortcutsWorkOnEveryKeyboardAndTypeNothing) {
    constexpr SDL_Keycode arabicReh = 0x631, russianEf = 0x444;
    press(arabicReh, SDL_SCANCODE_V, KMOD_LCTRL), type("\u0631");
    press(russianEf, SDL_SCANCODE_A, KMOD_LCTRL), type("\u0444");
    press(SDLK_c, SDL_SCANCODE_J, KMOD_RCTRL);  // where another Latin layout has it
    press(arabicReh, SDL_SCANCODE_V), type("\u0631");
    press(SDLK_q, SDL_SCANCODE_Q, KMOD_LCTRL | KMOD_RALT), type("@");
    EXPECT_EQ(read(), " Paste SelectAll Copy \u0631 @");
}

TEST_F(WindowInput, OnlyKeysThatEditATextRepeat) {
    for (const bool isRepeated : {false, true, true}) {
        press(SDLK_ESCAPE, SDL_SCANCODE_ESCAPE, 0, isRepeated);
        press(SDLK_RETURN, SDL_SCANCODE_RETURN, 0, isRepeated);
        press(SDLK_BACKSPACE, SDL_SCANCODE_BACKSPACE, 0, isRepeated);
    }
    EXPECT_EQ(read(), " Back Enter Backspace Backspace Backspace");
}

}  // namespace
}  // namespace engine
