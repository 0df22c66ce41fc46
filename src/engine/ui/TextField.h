#pragma once

#include <functional>

#include "engine/core/Event.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"

namespace engine {

// One line that the player types. Its label shows the text, its hint what belongs there while it is empty.
// Enter, the back key and a press anywhere else end the editing, before a button there gets its click.
class TextField : public Control, public ClickHandler, public KeyHandler {
public:
    Ref<Label> label, hint;
    int maxLength = 0;  // characters; 0: any number
    Color caretColor = Color::fromHex(0xE8327C);
    std::function<std::string(const std::string&)> adapt;  // what is typed or pasted; none: as it is

    Event<const std::string&> changed;  // also when code sets another text
    Event<> editingBegan;
    Event<const std::string&> editingEnded;

    REFLECT_DERIVED(TextField, Control, label, hint, maxLength, caretColor, text_);

    const std::string& text() const { return text_; }
    void setText(const std::string& text);
    bool isFocused() const;
    void focus();
    void endEditing();

    void enabled() override { show(); }
    void disabled() override { endEditing(); }
    void draw(Painter& painter) override;
    void pointerClicks(const Pointer& pointer) override;
    bool takes(const Keystroke& keystroke) override;
    void losesFocus() override;

private:
    void edit(int from, int to, std::string_view with);
    bool handleKey(Key key);
    void moveCaret(int character);
    void focusNext();
    void show();

    std::string text_, textBefore_;  // as editing began, for the back key
    int caret_ = 0;                  // the character behind it
    double caretMovedAt_ = 0;        // in real time
    bool isSelected_ = false;        // the whole text
};

}  // namespace engine
