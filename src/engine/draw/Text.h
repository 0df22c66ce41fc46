#pragma once

#include <compare>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Align.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/RichText.h"

namespace engine {

class TextLayout;

enum class Font { Heading, Body };
ENUM_NAMES(Font, Heading, Body);

struct TextStyle {
    Font font = Font::Body;
    float size = 18.5f;
    float smallestSize = 0;  // above 0: a text too large for its box shrinks down to this, then wraps
    Align align = Align::UpperLeft;
    bool wraps = true;
    int maxLines = 0;          // 0: as many as it takes
    bool hasColumns = false;   // long lists of short lines share the width; not for centred texts
    bool hasEllipsis = false;  // cuts what goes beyond the box or the last line, and says so with three dots
    bool isTight = false;      // a line ends where its letters do, which centres a sign on its badge
    float lineSpacing = 1;
    float paragraphGap = 0;      // around long paragraphs, not between the short lines of a list
    bool isRightToLeft = false;  // the base direction, unless the text has no letter of such a script
    bool isMirrored =
        false;  // align is already meant for that direction; otherwise paragraphs turn by themselves
    bool hasShadow = false;

    auto operator<=>(const TextStyle&) const = default;
};

// A text on the screen, with the tags of RichText. It is laid out and drawn anew only when something changed.
// Characters count without tags; points and boxes are in the same local units as the text's own box.
class Text {
public:
    Text();
    ~Text();
    Text(Text&&) noexcept;
    Text& operator=(Text&&) noexcept;

    void setText(std::string_view text);
    const std::string& text() const { return text_; }
    const std::string& plainText() const { return content_.plain; }  // without tags
    int characterCount() const;

    void setStyle(const TextStyle& style);
    const TextStyle& style() const { return style_; }
    void setBox(const Rect& box);
    const Rect& box() const { return box_; }

    // The rest is hidden, not left out, so that lines keep their places. Below 0: all are seen.
    void setVisibleCharacters(int count);
    int visibleCharacters() const { return visible_; }

    Vec2 preferredSize(float maxWidth = 0) const;  // 0: no limit
    float shownSize() const;                       // the letters' size after shrinking
    bool isCut() const;                            // something is left out, or a word is broken
    Rect lineArea() const;                         // what its lines cover

    int linkAt(Vec2 point) const;  // counts from 0; -1: none
    const std::string& link(int index) const;
    // A caret stands in a gap, which is named by the character that follows it.
    Rect caret(int character) const;                 // without width
    int characterAt(Vec2 point) const;               // of the nearest gap
    enum class Side { Left, Right, Before, After };  // as it is seen, or read
    int gapBeside(int character, Side side) const;   // the next one in its line; at the end the same

    void draw(Renderer& renderer, Color color) const;

    // For scripts that several languages share but write differently; two letters, as in "ja".
    static void setLanguage(const std::string& code);

private:
    struct Drawn;

    const TextLayout& layout() const;
    std::size_t byteAt(int character) const;
    int characterOf(int byte) const;
    bool isStale(const Renderer& renderer, float scale, Color color) const;
    void redraw(const Renderer& renderer, float scale, Color color) const;

    std::string text_;
    RichText content_;
    TextStyle style_;
    Rect box_;
    int visible_ = -1;
    mutable std::unique_ptr<TextLayout> layout_;  // none: must be made anew
    mutable std::unique_ptr<Drawn> drawn_;
};

}  // namespace engine
