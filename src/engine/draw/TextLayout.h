#pragma once

#include <pango/pangocairo.h>

#include <memory>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Text.h"

namespace engine {

struct GObjectRelease {
    void operator()(void* object) const { g_object_unref(object); }
};

// Where each line of a text lies. Lengths are in units, counted rightwards and downwards from the box's upper
// left corner.
class TextLayout {
public:
    struct Line {
        PangoLayoutLine* line;
        float x, top, baseline, width, height;
    };

    // A side of 0 sets no limit.
    TextLayout(const RichText& content, const TextStyle& style, Vec2 box);

    static void setLanguage(const std::string& code);
    static void
    renewFonts();  // for a forked process, since Pango may find fonts in a thread that stays behind

    const std::vector<Line>& lines() const { return lines_; }
    Vec2 size() const { return size_; }
    float fontSize() const { return fontSize_; }
    bool isCut() const { return isCut_; }

    const Line& lineAt(float y) const;  // the nearest one
    const Line& lineOf(int byte) const;

    struct Gap {
        int byte;
        float x;
    };
    std::vector<Gap> gapsIn(const Line& line) const;  // where a caret may stand, as the text is read
    float caretAt(const Line& line, int byte) const;

    Rect lineArea() const;
    Rect inkArea(float margin) const;  // holds all letters, also those that reach beyond their lines
    Bitmap draw(const Rect& area, float scale, Color color, std::size_t visibleBytes) const;

private:
    void arrange(const RichText& content, const TextStyle& style, float width, float fontSize);
    void shrink(const RichText& content, const TextStyle& style, Vec2 box);
    bool wrapInstead(const RichText& content, TextStyle style, Vec2 box);
    void cut(TextStyle style, Vec2 box);
    void readLines(const TextStyle& style);
    void evenOut();
    void divide(float width);
    int columnOf(const Line& line) const;
    void stack(const TextStyle& style);
    bool isParted(const Line& line) const;
    void fillLastLines(const TextStyle& style);
    int firstWordToFill(const Line& last, const Line& above) const;
    bool endsWithin(const Line& line, float height) const;
    void place(const TextStyle& style, Vec2 box);
    bool fits(Vec2 box) const;

    std::unique_ptr<PangoLayout, GObjectRelease> layout_;
    std::vector<Line> lines_;
    Vec2 size_;
    float fontSize_ = 0;
    int columns_ = 1;
    float columnWidth_ = 0;
    bool isCut_ = false;
    bool isMixed_ = false;  // Arabic letters come from another font than Latin ones and figures
};

}  // namespace engine
