#include "engine/ui/TextField.h"

#include <unicode/utf8.h>

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/services/Device.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Painter.h"

namespace engine {
namespace {

bool isInsideCharacter(char c) { return (c & 0xC0) == 0x80; }

std::size_t before(const std::string& text, std::size_t place) {
    if (place > 0) --place;
    while (place > 0 && isInsideCharacter(text[place])) --place;
    return place;
}
std::size_t after(const std::string& text, std::size_t place) {
    if (place < text.size()) ++place;
    while (place < text.size() && isInsideCharacter(text[place])) ++place;
    return place;
}
int characters(std::string_view text) {
    return int(std::ranges::count_if(text, std::not_fn(isInsideCharacter)));
}

// Without control characters and what the field refuses, and no longer than the room that is left.
std::string admitted(std::string_view text, int room, const std::function<bool(char32_t)>& accepts) {
    std::string result;
    for (std::int32_t i = 0, size = std::int32_t(text.size()); i < size && room > 0;) {
        const std::int32_t start = i;
        UChar32 c;
        U8_NEXT(text.data(), i, size, c);
        if (c < 32 || c == 127 || (accepts && !accepts(char32_t(c)))) continue;
        result += text.substr(std::size_t(start), std::size_t(i - start));
        --room;
    }
    return result;
}

}  // namespace

void TextField::setText(const std::string& text) {
    if (text == text_) return;
    text_ = text;
    caret_ = text_.size();
    show();
    changed(text_);
}

void TextField::edit(std::size_t from, std::size_t to, std::string_view with) {
    std::string next = text_;
    next.erase(from, to - from);
    const int room = maxLength > 0 ? maxLength - characters(next) : std::numeric_limits<int>::max();
    const std::string added = admitted(with, room, accepts);
    next.insert(from, added);
    if (next == text_) return;
    text_ = next;
    caret_ = from + added.size();
    focusedAt_ = clock().realTime;
    show();
    changed(text_);
}

bool TextField::isFocused() const { return interface().focus() == this; }

void TextField::focus() {
    if (isFocused() || !interactable) return;
    interface().setFocus(this);
    focusedAt_ = clock().realTime;
    caret_ = text_.size();
    show();
    editingBegan();
}

void TextField::endEditing() {
    if (isFocused()) interface().setFocus(nullptr);
}

void TextField::losesFocus() {
    show();
    editingEnded(text_);
}

void TextField::pointerClicks(const Pointer& pointer) {
    focus();
    if (label) placeCaret(label->shown().characterAt(label->object().toLocal(pointer.position)));
}

void TextField::placeCaret(int character) {
    caret_ = 0;
    for (int i = 0; i < character; ++i) caret_ = after(text_, caret_);
}
int TextField::caretCharacter() const { return characters(std::string_view(text_).substr(0, caret_)); }

bool TextField::takes(const Keystroke& keystroke) {
    if (const Key* key = std::get_if<Key>(&keystroke)) return handleKey(*key);
    edit(caret_, caret_, std::get<std::string>(keystroke));
    return true;
}

bool TextField::handleKey(Key key) {
    if (key == Key::Paste)
        edit(caret_, caret_, service<Device>().clipboard());
    else if (key == Key::Copy)
        service<Device>().setClipboard(text_);
    else if (key == Key::Backspace)
        edit(before(text_, caret_), caret_, {});
    else if (key == Key::Delete)
        edit(caret_, after(text_, caret_), {});
    else if (key == Key::Left || key == Key::Right) {
        if (label) placeCaret(label->shown().gapBeside(caretCharacter(), key == Key::Left));
    } else if (key == Key::Home || key == Key::End)
        caret_ = key == Key::Home ? 0 : text_.size();
    else if (key == Key::Enter || key == Key::Back)
        endEditing();
    else
        return false;
    return true;
}

void TextField::show() {
    if (label) {
        label->text.clear();
        // What a player types is no markup.
        for (char c : text_) label->text += c == '<' ? "<\u200B" : std::string(1, c);
    }
    if (hint) hint->object().setActive(text_.empty() && !isFocused());
}

void TextField::draw(Painter& painter) {
    if (!isFocused() || !label || std::fmod(clock().realTime - focusedAt_, 1.0) > 0.5) return;
    const Rect place = label->shown().caret(caretCharacter());
    const Vec2 offset = label->object().transform.position;
    painter.renderer.fill({place.x + offset.x - 1, place.y + offset.y, 2, place.height},
                          caretColor.withAlpha(caretColor.a * painter.alpha));
}

}  // namespace engine
