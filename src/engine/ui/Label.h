#pragma once

#include <optional>

#include "engine/draw/Text.h"
#include "engine/ui/Graphics.h"

namespace engine {

// A rich text on a canvas or in the world. It never leaves its box: a text that is too long shrinks, then
// takes further lines where they fit, and at last ends in three dots.
class Label : public Component, public Measured {
public:
    static constexpr float smallestReadable = 14;

    std::string text;
    Font font = Font::Body;
    float fontSize = 18.5f;
    float smallestFont = smallestReadable;  // where shrinking ends; smaller values count as that size
    Color color = Color::fromHex(0x2B1B45);
    Align align = Align::UpperLeft;
    bool wraps = true;
    int maxLines = 0;
    bool hasColumns = false;
    bool isExcerpt = false;  // meant to end in three dots, so it keeps its size
    bool isTight = false;    // a line ends where its letters do, which centres a sign on its badge
    float lineSpacing = 1;
    float paragraphGap = 0;
    bool isRightToLeft = false;  // also while the language is not
    bool hasShadow = false;
    int visibleCharacters = -1;  // the rest is hidden, so that lines keep their places

    REFLECT(Label, text, font, fontSize, smallestFont, color, align, wraps, maxLines, hasColumns, isExcerpt,
            isTight, lineSpacing, paragraphGap, isRightToLeft, hasShadow, visibleCharacters);

    std::string shorterText;                     // shown where the text would be cut
    std::optional<Align> originalTextAlignment;  // for code that restores it with each new text

    // As the text is drawn now: measuring, links, carets.
    const Text& shown();

    void draw(Painter& painter) override;
    float naturalWidth() override { return measure(0).x; }
    float widestLine(float width) { return measure(width).x; }  // of the lines it has within that width
    float naturalHeight(float width) override { return measure(width).y; }

private:
    TextStyle style() const;
    Vec2 measure(float width);
    void prepare(Text& drawn, const std::string& value) const;

    Text whole_, shorter_;
    std::string measuredText_;
    TextStyle measuredStyle_;
    struct Measure {
        float width;
        Vec2 size;
    };
    std::vector<Measure> measures_;  // of that text, by the width it had
};

}  // namespace engine
