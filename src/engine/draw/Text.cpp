#include "engine/draw/Text.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <tuple>
#include <utility>

#include "engine/draw/Blur.h"
#include "engine/draw/TextLayout.h"

namespace engine {
namespace {

constexpr std::size_t mostKnownSizes = 20000;  // some 4 MB
constexpr Color shadowColor = Color::fromHex(0x3A1F5C, .5f);

std::string valid(std::string_view text) {
    if (g_utf8_validate(text.data(), gssize(text.size()), nullptr)) return std::string(text);
    char* repaired = g_utf8_make_valid(text.data(), gssize(text.size()));
    std::string result = repaired;
    g_free(repaired);
    return result;
}

// Counters run through the same numbers again and again, and each would have to be laid out to be measured.
// Besides these keys, a size depends on the language alone.
std::map<std::tuple<RichText, TextStyle, float>, Vec2> knownSizes;

bool isSameHue(Color a, Color b) { return a.withAlpha(1) == b.withAlpha(1); }

}  // namespace

// The text as it was last drawn.
struct Text::Drawn {
    Texture texture;
    Rect place;  // in units
    Color color;
    float scale = 0, newScale = 0;
    unsigned newSince = 0;  // the frame in which newScale was first asked for
};

Text::Text() = default;
Text::~Text() = default;
Text::Text(Text&&) noexcept = default;
Text& Text::operator=(Text&&) noexcept = default;

void Text::setText(std::string_view text) {
    if (text == text_) return;
    text_ = text;
    content_ = RichText::parse(valid(text));
    layout_ = nullptr;
}

void Text::setStyle(const TextStyle& style) {
    if (style == style_) return;
    style_ = style;
    layout_ = nullptr;
}

void Text::setBox(const Rect& box) {
    if (box.size() != box_.size()) layout_ = nullptr;
    if (drawn_)
        drawn_->place = {drawn_->place.x + box.x - box_.x, drawn_->place.y + box.top() - box_.top(),
                         drawn_->place.width, drawn_->place.height};
    box_ = box;
}

void Text::setVisibleCharacters(int count) {
    if (count == visible_) return;
    visible_ = count;
    drawn_ = nullptr;
}

int Text::characterCount() const {
    return int(g_utf8_strlen(content_.plain.data(), gssize(content_.plain.size())));
}

std::size_t Text::byteAt(int character) const {
    const char* start = content_.plain.data();
    return std::size_t(g_utf8_offset_to_pointer(start, std::clamp(character, 0, characterCount())) - start);
}

int Text::characterOf(int byte) const { return int(g_utf8_strlen(content_.plain.data(), byte)); }

const TextLayout& Text::layout() const {
    if (!layout_) {
        layout_ = std::make_unique<TextLayout>(content_, style_, box_.size());
        drawn_ = nullptr;
    }
    return *layout_;
}

Vec2 Text::preferredSize(float maxWidth) const {
    TextStyle style = style_;
    style.smallestSize = 0;
    auto key = std::tuple(content_, style, maxWidth);
    if (const auto known = knownSizes.find(key); known != knownSizes.end()) return known->second;
    const Vec2 size = TextLayout(content_, style, {maxWidth, 0}).size();
    if (knownSizes.size() >= mostKnownSizes) knownSizes.clear();
    knownSizes.emplace(std::move(key), size);
    return size;
}

float Text::shownSize() const { return layout().fontSize(); }

bool Text::isCut() const { return layout().isCut(); }

Rect Text::lineArea() const {
    const Rect area = layout().lineArea();
    return {box_.x + area.x, box_.top() - area.y - area.height, area.width, area.height};
}

// --- places

Rect Text::caret(int character) const {
    const int byte = int(byteAt(character));
    const TextLayout::Line& line = layout().lineOf(byte);
    return {box_.x + layout().caretAt(line, byte), box_.top() - line.top - line.height, 0, line.height};
}

int Text::characterAt(Vec2 point) const {
    const auto gaps = layout().gapsIn(layout().lineAt(box_.top() - point.y));
    const auto way = [&](const TextLayout::Gap& gap) { return std::abs(box_.x + gap.x - point.x); };
    return characterOf(std::ranges::min_element(gaps, {}, way)->byte);
}

int Text::gapBeside(int character, Side side) const {
    constexpr float none = std::numeric_limits<float>::max();
    const int byte = int(byteAt(character));
    const TextLayout::Line& line = layout().lineOf(byte);
    const float here = layout().caretAt(line, byte);
    const auto way = [&](const TextLayout::Gap& gap) {
        const float along =
            side == Side::Before || side == Side::After ? float(gap.byte - byte) : gap.x - here;
        const float distance = side == Side::Before || side == Side::Left ? -along : along;
        return distance > 0 ? distance : none;
    };
    const auto gaps = layout().gapsIn(line);
    const auto nearest = std::ranges::min_element(gaps, {}, way);
    return way(*nearest) < none ? characterOf(nearest->byte) : character;
}

int Text::linkAt(Vec2 point) const {
    const TextLayout::Line& line = layout().lineAt(box_.top() - point.y);
    int byte = 0, trailing = 0;
    if (box_.top() - point.y < line.top || box_.top() - point.y >= line.top + line.height ||
        !pango_layout_line_x_to_index(line.line, int((point.x - box_.x - line.x) * PANGO_SCALE), &byte,
                                      &trailing))
        return -1;
    int index = -1;
    for (const RichText::Span& span : content_.spans) {
        if (span.tag != "link") continue;
        ++index;
        if (std::size_t(byte) >= span.start && std::size_t(byte) < span.end) return index;
    }
    return -1;
}

const std::string& Text::link(int index) const {
    for (const RichText::Span& span : content_.spans)
        if (span.tag == "link" && index-- == 0) return span.value;
    static const std::string none;
    return none;
}

// --- drawing

// While a text grows or shrinks its old pixels are stretched, as long as that is not seen.
bool Text::isStale(const Renderer& renderer, float scale, Color color) const {
    if (!drawn_ || !isSameHue(drawn_->color, color)) return true;
    if (scale == drawn_->scale || renderer.makesDo()) return false;
    if (scale != drawn_->newScale) {
        drawn_->newScale = scale;
        drawn_->newSince = renderer.frame();
    }
    const float stretch = std::max(scale / drawn_->scale, drawn_->scale / scale);
    return stretch > visibleStretch || renderer.frame() - drawn_->newSince >= settledFrames;
}

void Text::redraw(const Renderer& renderer, float scale, Color color) const {
    const std::size_t visibleBytes = visible_ < 0 ? std::string::npos : byteAt(visible_);
    Rect area = layout().inkArea(style_.hasShadow ? 6.f : 0.f);
    // Whole pixels from the box, so that baselines of equal height are rounded alike.
    const float beyond = area.y - std::floor(area.y * scale) / scale;
    area = {area.x, area.y - beyond, area.width, area.height + beyond};
    Bitmap letters = layout().draw(area, scale, color.withAlpha(1), visibleBytes);
    if (style_.hasShadow) {
        Bitmap shadow = layout().draw(area, scale, shadowColor, visibleBytes);
        blur(shadow, 1.5f * scale);
        const Pen pen(shadow);
        cairo_set_source_surface(pen, letters.surface(), 0, -std::round(2 * scale));
        cairo_paint(pen);
        letters = std::move(shadow);
    }
    drawn_ = std::make_unique<Drawn>();
    drawn_->texture = renderer.upload(letters);
    const float width = float(letters.width()) / scale, height = float(letters.height()) / scale;
    drawn_->place = {box_.x + area.x, box_.top() - area.y - height, width, height};
    if (style_.hasShadow) drawn_->place.y -= std::round(2 * scale) / scale;
    drawn_->color = color;
    drawn_->scale = drawn_->newScale = scale;
}

void Text::draw(Renderer& renderer, Color color) const {
    const Vec2 size = layout().size(), room{std::max(size.x, box_.width), std::max(size.y, box_.height)};
    const Rect around{box_.center().x - room.x, box_.center().y - room.y, 2 * room.x, 2 * room.y};
    if (content_.plain.empty() || visible_ == 0 || !renderer.shows(around, color)) return;
    const Vec2 scale = renderer.transform().scale();
    const float smaller = std::min(scale.x, scale.y);
    if (smaller <= 0) return;
    if (isStale(renderer, smaller, color)) redraw(renderer, smaller, color);
    renderer.draw(drawn_->texture, drawn_->place, {1, 1, 1, color.a});
}

void Text::setLanguage(const std::string& code) {
    TextLayout::setLanguage(code);
    knownSizes.clear();
}

}  // namespace engine
