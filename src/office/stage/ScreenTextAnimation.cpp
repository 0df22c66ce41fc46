#include "office/stage/ScreenTextAnimation.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Painter.h"

namespace Quorvane::KVT {
namespace {

constexpr float thickness = 0.03f;
const engine::Color wordColors[] = {engine::Color::fromHex(0x7FE3C4), engine::Color::fromHex(0xFFF8EC),
                                    engine::Color::fromHex(0xFFD37A), engine::Color::fromHex(0xF58BB4)};

engine::Rect areaOf(const OfficeData::Screen& screen) {
    if (screen.lines.empty()) return {};
    engine::Vec2 low = screen.lines.front().at(), high = low;
    for (const auto& line : screen.lines) {
        const float width = float(line.text.size()) * screen.letterWidth;
        low = {std::min(low.x, line.x), std::min(low.y, line.y)};
        high = {std::max(high.x, line.x + width), std::max(high.y, line.y + width * screen.slope)};
    }
    const engine::Vec2 margin{thickness, thickness}, size = high - low + margin * 2;
    return {low.x - margin.x, low.y - margin.y, size.x, size.y};
}

}  // namespace

void ScreenTextAnimation::Initialize(const OfficeData::Screen& screen, int pictureFrames) {
    screen_ = screen;
    area_ = areaOf(screen);
    for (const auto& line : screen.lines) length_ += int(line.text.size());
    frameCountMax_ = std::max(1, 2 * pictureFrames);
}

void ScreenTextAnimation::ShowFrame(int frame) {
    if (frame == frameLastUpdate_ && frameCounter_ <= frameCountMax_) return;
    const int counted = frameCounter_ <= frameCountMax_ ? frameCounter_ : 0;
    frameCounter_ = counted + std::max(0, frame - frameLastUpdate_);
    frameLastUpdate_ = frame;
    UpdateProgress(double(frameCounter_) / frameCountMax_);
}

void ScreenTextAnimation::UpdateProgress(double fraction) {
    visible_ = std::min(length_, int(length_ * fraction));
}

void ScreenTextAnimation::paint(engine::Painter& painter) {
    if (visible_ == 0) return;
    const float scale = painter.renderer.transform().scale().x;
    if (visible_ != drawn_ || scale != drawnScale_) texture_ = DrawText(painter.renderer, scale);
    drawn_ = visible_;
    drawnScale_ = scale;
    painter.renderer.draw(texture_, area_);
}

// Too small to read: each word is a dash.
engine::Texture ScreenTextAnimation::DrawText(const engine::Renderer& renderer, float scale) const {
    const engine::Bitmap bitmap(int(std::ceil(area_.width * scale)), int(std::ceil(area_.height * scale)));
    const engine::Pen pen(bitmap);
    cairo_scale(pen, scale, -scale);
    cairo_translate(pen, -area_.x, -area_.top());
    cairo_set_line_width(pen, thickness);
    std::size_t left = std::size_t(visible_), word = 0;
    for (const auto& line : screen_.lines) {
        const std::string_view text = std::string_view(line.text).substr(0, left);
        const auto goTo = [&](auto move, double letter) {
            const double x = letter * screen_.letterWidth;
            move(pen, line.x + x, line.y + x * screen_.slope);
        };
        for (std::size_t start = 0, end; start < text.size(); start = end + 1, ++word) {
            end = std::min(text.find(' ', start), text.size());
            const engine::Color color = wordColors[word % std::size(wordColors)];
            cairo_set_source_rgb(pen, color.r, color.g, color.b);
            goTo(cairo_move_to, double(start));
            goTo(cairo_line_to, double(end) - 0.3);
            cairo_stroke(pen);
        }
        left -= text.size();
    }
    return renderer.upload(bitmap);
}

}  // namespace Quorvane::KVT
