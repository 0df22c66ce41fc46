#include "engine/draw/TextLayout.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>

#ifdef __SANITIZE_ADDRESS__
// Fontconfig keeps its pointers as offsets, so the leak checker takes what they lead to for lost.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
#endif

namespace engine {
namespace {

// Noto Sans helps out where Quicksand lacks a letter; the system's other fonts follow.
const char* families(Font font) {
    return font == Font::Heading ? "Quicksand,Noto Sans,Noto Sans Arabic" : "Noto Sans,Noto Sans Arabic";
}

// Letters are spaced alike at every scale, so lines break at the same words on every screen.
PangoContext* makeContext(PangoDirection direction) {
    PangoContext* context = pango_font_map_create_context(pango_cairo_font_map_get_default());
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(context, options);
    cairo_font_options_destroy(options);
    pango_context_set_round_glyph_positions(context, false);
    pango_context_set_base_dir(context, direction);
    return context;
}

std::unique_ptr<PangoContext, GObjectRelease> contexts[2];

PangoContext* context(bool isRightToLeft) {
    auto& context = contexts[isRightToLeft];
    if (!context) context.reset(makeContext(isRightToLeft ? PANGO_DIRECTION_RTL : PANGO_DIRECTION_LTR));
    return context.get();
}

// The Arabic comma counts, too: it may stand between foreign names alone.
bool hasRightToLeftLetter(const std::string& text) {
    for (const char* letter = text.c_str(); *letter; letter = g_utf8_next_char(letter)) {
        if (g_utf8_get_char(letter) == U'\u060c') return true;
        const GUnicodeScript script = g_unichar_get_script(g_utf8_get_char(letter));
        if (script == G_UNICODE_SCRIPT_ARABIC || script == G_UNICODE_SCRIPT_HEBREW) return true;
    }
    return false;
}

int toPango(float units) { return int(std::lround(units * PANGO_SCALE)); }
float fromPango(int length) { return float(length) / PANGO_SCALE; }

// Counted from the baseline. The Arabic font asks for more than two font sizes, which would tear paragraphs
// apart, so its letters get the room of Latin ones.
PangoRectangle extentsOf(const PangoGlyphItem& run) {
    PangoRectangle area;
    pango_glyph_string_extents(run.glyphs, run.item->analysis.font, nullptr, &area);
    PangoFontDescription* font = pango_font_describe_with_absolute_size(run.item->analysis.font);
    const int size = pango_font_description_get_size(font);
    pango_font_description_free(font);
    constexpr float highest = 1.5f, below = .293f;  // in font sizes
    if (float(area.height) <= highest * float(size)) return area;
    return {area.x, -size, area.width, size + int(below * float(size))};
}

PangoRectangle extentsOf(PangoLayoutLine* line, bool isTight) {
    PangoRectangle ink, area;
    pango_layout_line_get_extents(line, &ink, &area);
    if (isTight) return {area.x, ink.y, area.width, ink.height};
    if (!line->runs) return area;
    int top = 0, bottom = 0;
    for (const GSList* next = line->runs; next; next = next->next) {
        const PangoRectangle run = extentsOf(*static_cast<const PangoGlyphItem*>(next->data));
        top = std::min(top, run.y);
        bottom = std::max(bottom, run.y + run.height);
    }
    return {area.x, top, area.width, bottom - top};
}

// Pango would take these names for the raw colours of web pages.
PangoAttribute* colorAttribute(const std::string& value) {
    const char* name = value == "green" ? "#1F8E50" : value == "red" ? "#E5383B" : value.c_str();
    PangoColor color{};
    if (!pango_color_parse(&color, name)) return nullptr;
    return pango_attr_foreground_new(color.red, color.green, color.blue);
}

// None if the value is no size. Texts also come from saves that players pass on, so there is a largest.
std::optional<float> sizeOf(const RichText::Span& span) {
    constexpr float largest = 200;
    float size = 0;
    std::from_chars(span.value.data(), span.value.data() + span.value.size(), size);
    return size > 0 ? std::optional(std::min(size, largest)) : std::nullopt;
}

PangoAttribute* toAttribute(const RichText::Span& span, float sizeFactor) {
    if (span.tag == "b") return pango_attr_weight_new(PANGO_WEIGHT_BOLD);
    if (span.tag == "i") return pango_attr_style_new(PANGO_STYLE_ITALIC);
    if (span.tag == "u") return pango_attr_underline_new(PANGO_UNDERLINE_SINGLE);
    if (span.tag == "color") return colorAttribute(span.value);
    if (span.tag != "size") return nullptr;
    const auto size = sizeOf(span);
    return size ? pango_attr_size_new_absolute(toPango(*size * sizeFactor)) : nullptr;
}

float sizeAt(std::size_t byte, const RichText& content, float fontSize, float sizeFactor) {
    for (const RichText::Span& span : content.spans)
        if (span.tag == "size" && span.start <= byte && byte < span.end)
            if (const auto size = sizeOf(span)) fontSize = *size * sizeFactor;
    return fontSize;
}

// Quicksand leaves twice as much room around its 4 as around other figures, which tears numbers apart.
void tightenFours(PangoAttrList* list, const RichText& content, float fontSize, float sizeFactor) {
    constexpr float surplus = .09f;  // in font sizes
    for (std::size_t at = content.plain.find('4'); at != std::string::npos;
         at = content.plain.find('4', at + 1)) {
        PangoAttribute* attribute =
            pango_attr_letter_spacing_new(-toPango(surplus * sizeAt(at, content, fontSize, sizeFactor)));
        attribute->start_index = guint(at);
        attribute->end_index = guint(at + 1);
        pango_attr_list_insert(list, attribute);
    }
}

void holdTogether(PangoAttrList* list, std::size_t start, std::size_t end) {
    PangoAttribute* attribute = pango_attr_allow_breaks_new(false);
    attribute->start_index = guint(start);
    attribute->end_index = guint(end);
    pango_attr_list_insert(list, attribute);
}

// A line may end between two plus signs, which would tear marks like "+++?".
void holdPluses(PangoAttrList* list, const std::string& text) {
    for (std::size_t start = text.find("++"); start != text.npos;) {
        const std::size_t end = std::min(text.find_first_not_of('+', start), text.size());
        holdTogether(list, start, end);
        start = text.find("++", end);
    }
}

// Between words that are read from the right, a name torn over two lines would be read backwards.
void holdNames(PangoAttrList* list, const std::string& text, std::size_t longest) {
    const auto isLatin = [](char letter) { return g_ascii_isalnum(letter); };
    const auto isForeign = [](char letter) { return !g_ascii_isprint(letter); };
    for (auto start = std::ranges::find_if(text, isLatin); start != text.end();) {
        const auto next = std::find_if(start, text.end(), isForeign);
        auto end = next;
        while (!isLatin(*std::prev(end))) --end;
        if (std::size_t(end - start) <= longest)
            holdTogether(list, std::size_t(start - text.begin()), std::size_t(end - text.begin()));
        start = std::find_if(next, text.end(), isLatin);
    }
}

void setAttributes(PangoLayout* layout, const RichText& content, const TextStyle& style, float fontSize,
                   std::size_t longestName) {
    const float sizeFactor = fontSize / style.size;
    PangoAttrList* list = pango_attr_list_new();
    for (const RichText::Span& span : content.spans)
        if (PangoAttribute* attribute = toAttribute(span, sizeFactor)) {
            attribute->start_index = guint(span.start);
            attribute->end_index = guint(span.end);
            pango_attr_list_insert(list, attribute);
        }
    if (style.font == Font::Heading) tightenFours(list, content, fontSize, sizeFactor);
    holdPluses(list, content.plain);
    if (longestName > 0) holdNames(list, content.plain, longestName);
    pango_layout_set_attributes(layout, list);
    pango_attr_list_unref(list);
}

void setFont(PangoLayout* layout, Font font, float size) {
    PangoFontDescription* description = pango_font_description_new();
    pango_font_description_set_family_static(description, families(font));
    pango_font_description_set_weight(description,
                                      font == Font::Heading ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_font_description_set_absolute_size(description, toPango(size));
    pango_layout_set_font_description(layout, description);
    pango_font_description_free(description);
}

}  // namespace

void TextLayout::setLanguage(const std::string& code) {
    for (bool isRightToLeft : {false, true})
        pango_context_set_language(context(isRightToLeft), pango_language_from_string(code.c_str()));
}

void TextLayout::renewFonts() {
    if (!contexts[0] && !contexts[1]) return;
    pango_cairo_font_map_set_default(nullptr);
    for (auto& context : contexts)
        if (context) pango_context_set_font_map(context.get(), pango_cairo_font_map_get_default());
}

TextLayout::TextLayout(const RichText& content, const TextStyle& style, Vec2 box) {
    // Figures like "-13K" keep their order in every language.
    const bool isRightToLeft = isMixed_ = style.isRightToLeft && hasRightToLeftLetter(content.plain);
    layout_.reset(pango_layout_new(context(isRightToLeft)));
    pango_layout_set_text(layout_.get(), content.plain.data(), int(content.plain.size()));
    // A sentence that begins with a name in another script keeps its own direction.
    const bool hasIsolatedName = content.plain.find("\u2068") != content.plain.npos;
    if (isRightToLeft || hasIsolatedName) pango_layout_set_auto_dir(layout_.get(), false);
    arrange(content, style, box.x, style.size);
    if (!fits(box) && style.smallestSize > 0) shrink(content, style, box);
    if (!fits(box) && !wrapInstead(content, style, box)) cut(style, box);
    if (!isCut_) fillLastLines(style);
    place(style, box);
}

void TextLayout::shrink(const RichText& content, const TextStyle& style, Vec2 box) {
    float low = style.smallestSize, high = style.size;
    while (high - low > .25f) {
        const float middle = (low + high) / 2;
        arrange(content, style, box.x, middle);
        (fits(box) ? low : high) = middle;
    }
    arrange(content, style, box.x, low);
}

// A single line that is too long even at its smallest may take more, if the box is high enough.
bool TextLayout::wrapInstead(const RichText& content, TextStyle style, Vec2 box) {
    if (style.wraps || style.smallestSize <= 0 || box.y <= 0) return false;
    style.wraps = true;
    shrink(content, style, box);
    return fits(box);
}

// The last resort: words are broken, and lines that find no room are left out.
void TextLayout::cut(TextStyle style, Vec2 box) {
    PangoLayout* layout = layout_.get();
    pango_layout_set_wrap(layout, PANGO_WRAP_WORD_CHAR);
    if (style.hasEllipsis && box.x > 0) pango_layout_set_width(layout, toPango(box.x));
    readLines(style);
    if (style.hasEllipsis) {
        const auto isShown = [&](const Line& line) { return endsWithin(line, box.y); };
        style.maxLines = style.wraps ? std::max(1, int(std::ranges::count_if(lines_, isShown))) : 1;
        pango_layout_set_ellipsize(layout, PANGO_ELLIPSIZE_END);
        pango_layout_set_height(layout, -style.maxLines);
        readLines(style);
    }
    isCut_ = true;
}

// Words stay whole here: one that sticks out shows that the text is too large.
void TextLayout::arrange(const RichText& content, const TextStyle& style, float width, float fontSize) {
    PangoLayout* layout = layout_.get();
    fontSize_ = fontSize;
    setFont(layout, style.font, fontSize);
    constexpr float letterWidth = .55f, largestShare = .4f;  // of a line
    setAttributes(layout, content, style, fontSize,
                  isMixed_ ? std::size_t(largestShare * width / (letterWidth * fontSize)) : 0);
    pango_layout_set_width(layout, style.wraps && width > 0 ? toPango(width) : -1);
    readLines(style);
}

void TextLayout::readLines(const TextStyle& style) {
    lines_.clear();
    PangoLayoutIter* iterator = pango_layout_get_iter(layout_.get());
    bool hasMore = true;
    while (hasMore && (style.maxLines == 0 || int(lines_.size()) < style.maxLines)) {
        PangoLayoutLine* line = pango_layout_iter_get_line_readonly(iterator);
        const PangoRectangle area = extentsOf(line, style.isTight);
        lines_.push_back({line, 0, 0, fromPango(-area.y), fromPango(area.width), fromPango(area.height)});
        hasMore = pango_layout_iter_next_line(iterator);
    }
    isCut_ = hasMore;
    pango_layout_iter_free(iterator);
    if (isMixed_) evenOut();
    columns_ = 1;
    if (style.hasColumns) divide(fromPango(pango_layout_get_width(layout_.get())));
    stack(style);
}

// A long list gets columns that are read across, so a text that types itself fills the box from the top.
void TextLayout::divide(float width) {
    constexpr std::size_t shortestList = 8;
    constexpr float gap = 24;
    if (lines_.size() <= shortestList) return;
    float widest = 0;
    for (const Line& line : lines_) {
        if (!line.line->is_paragraph_start) return;
        if (&line != &lines_.front()) widest = std::max(widest, line.width);
    }
    columns_ = std::max(1, int((width + gap) / (widest + gap)));
    columnWidth_ = (width + gap) / float(columns_);
}

int TextLayout::columnOf(const Line& line) const {
    const auto number = int(&line - &lines_.front());
    return number == 0 ? 0 : (number - 1) % columns_;
}

// Lines with letters of several fonts are higher than those with one.
void TextLayout::evenOut() {
    const Line highest = *std::ranges::max_element(lines_, {}, &Line::height);
    for (Line& line : lines_) {
        line.height = highest.height;
        line.baseline = highest.baseline;
    }
}

// A last line of one short word looks like a slip, so the words before it come down, too.
void TextLayout::fillLastLines(const TextStyle& style) {
    PangoAttrList* list = pango_attr_list_copy(pango_layout_get_attributes(layout_.get()));
    bool hasChanged = false;
    for (std::size_t i = 1; i < lines_.size(); ++i) {
        const Line &last = lines_[i], &above = lines_[i - 1];
        const bool isEnd = i + 1 == lines_.size() || lines_[i + 1].line->is_paragraph_start;
        if (!isEnd || last.line->is_paragraph_start) continue;
        const int word = firstWordToFill(last, above);
        if (word == last.line->start_index) continue;
        holdTogether(list, std::size_t(word), std::size_t(last.line->start_index + last.line->length));
        hasChanged = true;
    }
    if (hasChanged) {
        pango_layout_set_attributes(layout_.get(), list);
        readLines(style);
    }
    pango_attr_list_unref(list);
}

// As few words as will do, and never so many that the last line becomes the longer one.
int TextLayout::firstWordToFill(const Line& last, const Line& above) const {
    constexpr float lonely = .2f;  // of the line above
    const bool isFromRight = pango_layout_line_get_resolved_direction(above.line) == PANGO_DIRECTION_RTL;
    const char* text = pango_layout_get_text(layout_.get());
    float taken = 0;
    int word = last.line->start_index;
    while (last.width + taken < lonely * above.width) {
        do --word;
        while (word > above.line->start_index && text[word - 1] != ' ');
        if (word <= above.line->start_index) return last.line->start_index;
        int x = 0;
        pango_layout_line_index_to_x(above.line, word, false, &x);
        taken = isFromRight ? fromPango(x) : above.width - fromPango(x);
        if (last.width + taken > above.width - taken) return last.line->start_index;
    }
    return word;
}

// Whether a gap lies above the line. One long entry parts all those of its list, so that none of them seems
// to belong to something else.
bool TextLayout::isParted(const Line& line) const {
    const Line *first = &lines_.front(), *last = &lines_.back(), *above = &line - 1, *below = &line;
    if (below == first || !line.line->is_paragraph_start) return false;
    if (columns_ > 1) return above == first;
    if (std::min(line.width, above->width) == 0) return false;
    const auto isEntry = [&](const Line* one) {  // a whole paragraph
        return one->width > 0 && one->line->is_paragraph_start &&
               (one == last || (one + 1)->line->is_paragraph_start);
    };
    if (!isEntry(above) || !isEntry(below)) return true;
    while (above > first && isEntry(above - 1)) --above;
    while (below < last && isEntry(below + 1)) ++below;
    const float isLong = fromPango(pango_layout_get_width(layout_.get())) / 2;
    return std::any_of(above, below + 1, [&](const Line& entry) { return entry.width > isLong; });
}

void TextLayout::stack(const TextStyle& style) {
    size_ = {};
    for (Line& line : lines_) {
        // Where paragraphs have gaps, an empty line stands for one.
        if (style.paragraphGap > 0 && columns_ == 1 && line.line->length == 0 && &line != &lines_.front())
            line.height = style.paragraphGap / style.lineSpacing;
        const int column = columnOf(line);
        if (column == 0) {
            if (&line != &lines_.front()) size_.y += line.height * (style.lineSpacing - 1);
            if (isParted(line)) size_.y += style.paragraphGap;
            size_.y += line.height;
        }
        line.top = size_.y - line.height;
        line.baseline += line.top;
        size_.x = std::max(size_.x, float(column) * columnWidth_ + line.width);
    }
}

// The blank above the first line's letters and below the last one's may lie outside. A first line always
// counts.
bool TextLayout::endsWithin(const Line& line, float height) const {
    return height <= 0 || line.top == 0 || line.top + line.height <= height + .3f * fontSize_;
}

bool TextLayout::fits(Vec2 box) const {
    return !isCut_ && (box.x <= 0 || size_.x <= box.x + .5f) && endsWithin(lines_.back(), box.y);
}

// Pango's own alignment knows only the width, and flips in right-to-left texts. Where the layout around is
// not mirrored, only their paragraphs begin at the right edge; a single line stays beside what it belongs to.
void TextLayout::place(const TextStyle& style, Vec2 box) {
    const float across = float(int(style.align) % 3) / 2, down = float(int(style.align) / 3) / 2;
    // A text that has shrunk keeps its baseline at the lower edge, in line with its neighbours.
    const Line& last = lines_.back();
    const float descent = last.top + last.height - last.baseline;
    const float lift = down == 1 ? descent * (style.size / fontSize_ - 1) : 0;
    const float top = (box.y - size_.y) * down - lift;
    const bool isParagraph = !style.isMirrored && lines_.size() > 1 && box.x > 0 && across == 0;
    for (Line& line : lines_) {
        const bool isFromRight =
            isParagraph && pango_layout_line_get_resolved_direction(line.line) == PANGO_DIRECTION_RTL;
        const float side = isFromRight ? 1 : across;
        line.x = (box.x - line.width) * side + float(columnOf(line)) * columnWidth_ * (1 - 2 * side);
        line.top += top;
        line.baseline += top;
    }
}

const TextLayout::Line& TextLayout::lineAt(float y) const {
    const auto below =
        std::find_if(lines_.begin(), lines_.end(), [&](const Line& l) { return y < l.top + l.height; });
    return below == lines_.end() ? lines_.back() : *below;
}

// --- carets

const TextLayout::Line& TextLayout::lineOf(int byte) const {
    const auto line = std::ranges::find_if(
        lines_, [&](const Line& l) { return byte <= l.line->start_index + l.line->length; });
    return line == lines_.end() ? lines_.back() : *line;
}

// Pango knows them: there is none inside an emoji, or between a letter and its marks.
std::vector<TextLayout::Gap> TextLayout::gapsIn(const Line& line) const {
    const PangoLogAttr* place = pango_layout_get_log_attrs_readonly(layout_.get(), nullptr);
    const char *text = pango_layout_get_text(layout_.get()), *letter = text;
    const int start = line.line->start_index, end = start + line.line->length;
    std::vector<Gap> gaps;
    for (int byte = 0; byte <= end; ++place, letter = g_utf8_next_char(letter), byte = int(letter - text))
        if (byte >= start && place->is_cursor_position) gaps.push_back({byte, caretAt(line, byte)});
    return gaps;
}

// Where the text changes its direction, a gap has two edges that lie apart. The caret stands where a letter
// of the line's own direction would go, so that no two gaps share a place.
float TextLayout::caretAt(const Line& line, int byte) const {
    const char* text = pango_layout_get_text(layout_.get());
    const PangoDirection direction = pango_layout_line_get_resolved_direction(line.line);
    const auto goesOn = [&](int letter) {
        return pango_layout_get_direction(layout_.get(), letter) == direction;
    };
    const int start = line.line->start_index;
    if (byte >= start + line.line->length)
        return line.x + (direction == PANGO_DIRECTION_RTL ? 0 : line.width);
    const int before = byte > start ? int(g_utf8_prev_char(text + byte) - text) : byte;
    const bool isBehind = before < byte && goesOn(before) && !goesOn(byte);
    int x = 0;
    pango_layout_line_index_to_x(line.line, isBehind ? before : byte, isBehind, &x);
    return line.x + fromPango(x);
}

// --- drawing

namespace {

// Cairo puts letters on whole pixels, which spaces them unevenly. So texts are drawn this much wider, then
// narrowed.
constexpr int finer = 4;

Bitmap narrowed(const Bitmap& wide) {
    Bitmap result(wide.width() / finer, wide.height());
    for (int y = 0; y < result.height(); ++y) {
        const auto from = wide.row(y);
        const auto to = result.row(y);
        for (std::size_t x = 0; x < to.size(); ++x) {
            std::uint32_t even = 0x20002, odd = 0x20002;  // two parts each, rounded
            for (std::size_t i = 0; i < finer; ++i) {
                even += from[x * finer + i] & 0xff00ff;
                odd += from[x * finer + i] >> 8 & 0xff00ff;
            }
            to[x] = (even / finer & 0xff00ff) | (odd / finer & 0xff00ff) << 8;
        }
    }
    cairo_surface_mark_dirty(result.surface());
    return result;
}

void drawLine(cairo_t* pen, const TextLayout::Line& line, std::size_t visibleBytes) {
    const int start = line.line->start_index;
    if (visibleBytes <= std::size_t(start)) return;
    if (visibleBytes < std::size_t(start + line.line->length)) {
        int *ranges = nullptr, count = 0;
        pango_layout_line_get_x_ranges(line.line, start, int(visibleBytes), &ranges, &count);
        for (int i = 0; i < count; ++i)
            cairo_rectangle(pen, fromPango(ranges[2 * i]), -line.height,
                            fromPango(ranges[2 * i + 1] - ranges[2 * i]), 2 * line.height);
        g_free(ranges);
        cairo_clip(pen);
    }
    cairo_move_to(pen, 0, 0);
    pango_cairo_show_layout_line(pen, line.line);
}

}  // namespace

Rect TextLayout::lineArea() const {
    float left = lines_[0].x, right = left;
    for (const Line& line : lines_) {
        left = std::min(left, line.x);
        right = std::max(right, line.x + line.width);
    }
    const float top = lines_.front().top, bottom = lines_.back().top + lines_.back().height;
    return {left, top, right - left, bottom - top};
}

Rect TextLayout::inkArea(float margin) const {
    margin += fontSize_ * .3f;
    const Rect area = lineArea();
    return {area.x - margin, area.y - margin, area.width + 2 * margin, area.height + 2 * margin};
}

Bitmap TextLayout::draw(const Rect& area, float scale, Color color, std::size_t visibleBytes) const {
    const Bitmap wide(int(std::ceil(area.width * scale)) * finer, int(std::ceil(area.height * scale)));
    const Pen pen(wide);
    cairo_set_source_rgba(pen, color.r, color.g, color.b, color.a);
    for (const Line& line : lines_) {
        cairo_save(pen);
        // A baseline on whole pixels keeps the letters sharp.
        cairo_translate(pen, (line.x - area.x) * scale * finer, std::round((line.baseline - area.y) * scale));
        cairo_scale(pen, scale * finer, scale);
        drawLine(pen, line, visibleBytes);
        cairo_restore(pen);
    }
    return narrowed(wide);
}

}  // namespace engine
