#include "engine/ui/TextField.h"

#include <unicode/utf8.h>

#include <algorithm>
#include <limits>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/services/Device.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Painter.h"

namespace engine {
namespace {

std::size_t byteAt(const std::string& text, int character) {
    std::int32_t byte = 0;
    U8_FWD_N(text.data(), byte, std::int32_t(text.size()), character);
    return std::size_t(byte);
}
int characters(const std::string& text) {
    int count = 0;
    for (std::int32_t byte = 0; byte < std::int32_t(text.size()); ++count)
        U8_FWD_1(text.data(), byte, std::int32_t(text.size()));
    return count;
}

// What may be added: no control characters, and at most that many others.
std::string admitted(std::string_view text, int room) {
    std::string result;
    for (std::int32_t i = 0, size = std::int32_t(text.size()); i < size && room > 0;) {
        const std::int32_t start = i;
        UChar32 c;
        U8_NEXT(text.data(), i, size, c);
        if (c < 32 || c == 127) continue;
        result += text.substr(std::size_t(start), std::size_t(i - start));
        --room;
    }
    return result;
}

}  // namespace

void TextField::setText(const std::string& text) {
    if (text == text_) return;
    text_ = text;
    moveCaret(characters(text_));
    show();
    changed(text_);
}

// Replaces that part of the text, or all of it if it is selected.
void TextField::edit(int from, int to, std::string_view with) {
    if (isSelected_) {
        from = 0;
        to = characters(text_);
    }
    std::string next = text_;
    const std::size_t start = byteAt(text_, from);
    next.erase(start, byteAt(text_, to) - start);
    const int room = maxLength > 0 ? maxLength - characters(next) : std::numeric_limits<int>::max();
    const std::string added = admitted(adapt ? adapt(std::string(with)) : with, room);
    next.insert(start, added);
    if (next == text_) return;
    text_ = next;
    moveCaret(from + characters(added));
    show();
    changed(text_);
}

bool TextField::isFocused() const { return interface().focus() == this; }

void TextField::focus() {
    if (isFocused() || !interactable) return;
    interface().setFocus(this);
    textBefore_ = text_;
    moveCaret(characters(text_));
    show();
    editingBegan();
}

void TextField::endEditing() {
    if (isFocused()) interface().setFocus(nullptr);
}

void TextField::losesFocus() {
    isSelected_ = false;
    show();
    editingEnded(text_);
}

void TextField::pointerClicks(const Pointer& pointer) {
    focus();
    if (!label) return;
    const RectTransform& place = *label->object().rect();
    const Vec2 local = label->object().toLocal(pointer.position);
    const bool isBehindText = place.mirrored(local).x > place.box().right();  // where a sign may stand
    moveCaret(isBehindText ? characters(text_) : label->shown().characterAt(local));
}

// The caret blinks anew from here, so that it is visible at its new place.
void TextField::moveCaret(int character) {
    caret_ = character;
    isSelected_ = false;
    caretMovedAt_ = clock().realTime;
}

bool TextField::takes(const Keystroke& keystroke) {
    if (const Key* key = std::get_if<Key>(&keystroke)) return handleKey(*key);
    edit(caret_, caret_, std::get<std::string>(keystroke));
    return true;
}

bool TextField::handleKey(Key key) {
    using enum Text::Side;
    const auto beside = [this](Text::Side side) {
        return label ? label->shown().gapBeside(caret_, side) : caret_;
    };
    switch (key) {
        case Key::Paste:
            edit(caret_, caret_, service<Device>().clipboard());
            return true;
        case Key::Copy:
            service<Device>().setClipboard(text_);
            return true;
        case Key::SelectAll:
            moveCaret(characters(text_));
            isSelected_ = !text_.empty();
            return true;
        case Key::Backspace:
            edit(beside(Before), caret_, {});
            return true;
        case Key::Delete:
            edit(caret_, beside(After), {});
            return true;
        case Key::Left:
        case Key::Right:
            moveCaret(beside(key == Key::Left ? Left : Right));
            return true;
        case Key::Home:
        case Key::End:
            moveCaret(key == Key::Home ? 0 : characters(text_));
            return true;
        case Key::Tab:
            focusNext();
            return true;
        case Key::Back:
            setText(textBefore_);
            [[fallthrough]];
        case Key::Enter:
            endEditing();
            return true;
        default:
            return false;
    }
}

// Only among those that a finger could choose, too.
void TextField::focusNext() {
    std::vector<TextField*> fields = sceneRoot().all<TextField>();
    std::ranges::rotate(fields, std::ranges::find(fields, this));
    const auto next = std::find_if(fields.begin() + 1, fields.end(), [](const TextField* field) {
        return field->isActiveAndEnabled() && interface().canTouch(field->object());
    });
    if (next != fields.end()) (*next)->focus();
}

void TextField::show() {
    if (label) label->text = RichText::literal(text_);
    if (hint) hint->object().setActive(text_.empty() && !isFocused());
}

void TextField::draw(Painter& painter) {
    if (!isFocused() || !label) return;
    const Vec2 offset = label->object().transform.position;
    const auto fill = [&](const Rect& box, float alpha) {
        painter.renderer.fill({box.x + offset.x, box.y + offset.y, box.width, box.height},
                              caretColor.withAlpha(caretColor.a * painter.alpha * alpha));
    };
    if (isSelected_) return fill(label->shown().lineArea(), 0.25f);
    const Rect place = label->shown().caret(caret_);
    if (std::fmod(clock().realTime - caretMovedAt_, 1.0) <= 0.5)
        fill({place.x - 1, place.y, 2, place.height}, 1);
}

}  // namespace engine
