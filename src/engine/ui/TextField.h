#pragma once

#include <functional>

#include "engine/core/Event.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"

namespace engine {

// One line that the player types. Its label shows the text, its hint what belongs there while it is empty.
class TextField : public Control, public ClickHandler {
public:
    Ref<Label> label, hint;
    int maxLength = 0;  // characters; 0: any number
    Color caretColor = Color::fromHex(0xE8327C);
    std::function<bool(char32_t)> accepts;  // none: every character

    Event<const std::string&> changed;  // also when code sets another text
    Event<> editingBegan;
    Event<const std::string&> editingEnded;

    REFLECT_DERIVED(TextField, Control, label, hint, maxLength, caretColor, text_);

    const std::string& text() const { return text_; }
    void setText(const std::string& text);
    bool isFocused() const { return focused_; }
    void focus();
    void endEditing();

    void enabled() override { show(); }
    void disabled() override { endEditing(); }
    void update() override;
    void draw(Painter& painter) override;
    void pointerClicks(const Pointer& pointer) override;

private:
    void edit(std::size_t from, std::size_t to, std::string_view with);
    void handleKeys();
    void show();

    std::string text_;
    std::size_t caret_ = 0;  // byte
    bool focused_ = false;
    double focusedAt_ = 0;
};

}  // namespace engine
