#include "engine/draw/PictureFile.h"

#include <librsvg/rsvg.h>

#include <array>
#include <cmath>
#include <fstream>
#include <stdexcept>

#include "engine/draw/Resample.h"

namespace engine {
namespace {

constexpr float pixelsPerUnit = PictureFile::ownScale;

class Drawing {
public:
    explicit Drawing(const std::filesystem::path& path) : path_(path) {
        GError* error = nullptr;
        handle_.reset(rsvg_handle_new_from_file(path.c_str(), &error));
        if (!handle_) fail(error);
    }

    Vec2 size() const {
        double width = 0, height = 0;
        if (!rsvg_handle_get_intrinsic_size_in_pixels(handle_.get(), &width, &height))
            throw std::runtime_error(path_.string() + ": the drawing states no width and height");
        return {float(width), float(height)};
    }

    Bitmap draw(int width, int height) const {
        Bitmap result(width, height);
        draw(Pen(result), {float(width), float(height)});
        return result;
    }

    // Keeps its proportions: in a box of others, it lies in the middle.
    void draw(cairo_t* pen, Vec2 size) const {
        const RsvgRectangle place{0, 0, size.x, size.y};
        GError* error = nullptr;
        if (!rsvg_handle_render_document(handle_.get(), pen, &place, &error)) fail(error);
    }

private:
    struct Release {
        void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    };

    [[noreturn]] void fail(GError* error) const {
        const std::string text = path_.string() + ": " + error->message;
        g_error_free(error);
        throw std::runtime_error(text);
    }

    const std::filesystem::path& path_;
    std::unique_ptr<RsvgHandle, Release> handle_;
};

// Width and height are at a fixed offset, so nothing need be decoded.
Vec2 pngSize(const std::filesystem::path& path) {
    std::array<unsigned char, 24> head{};
    std::ifstream file(path, std::ios::binary);
    if (!file.read(reinterpret_cast<char*>(head.data()), head.size()) || head[1] != 'P' || head[12] != 'I')
        throw std::runtime_error(path.string() + ": not a PNG picture");
    const auto number = [&](std::size_t at) {
        return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    return {float(number(16)), float(number(20))};
}

// Where the four cuts lie along one side; a box too short for both ends squeezes them.
std::array<int, 4> cuts(float first, float last, int length) {
    const float squeeze = std::min(1.f, float(length) / std::max(first + last, 1.f));
    return {0, int(std::lround(first * squeeze)), length - int(std::lround(last * squeeze)), length};
}

void fill(cairo_t* pen, const PixelRect& target, const Bitmap& bitmap, bool isRepeated) {
    const auto stretch = [&](int length, int own) {
        const double copies = isRepeated ? std::max(std::round(double(length) / own), 1.) : 1;
        return length / (copies * own);
    };
    cairo_save(pen);
    cairo_rectangle(pen, target.x, target.y, target.width, target.height);
    cairo_clip(pen);
    cairo_translate(pen, target.x, target.y);
    cairo_scale(pen, stretch(target.width, bitmap.width()), stretch(target.height, bitmap.height()));
    cairo_set_source_surface(pen, bitmap.surface(), 0, 0);
    cairo_pattern_set_extend(cairo_get_source(pen), isRepeated ? CAIRO_EXTEND_REPEAT : CAIRO_EXTEND_PAD);
    cairo_set_operator(pen, CAIRO_OPERATOR_SOURCE);
    cairo_paint(pen);
    cairo_restore(pen);
}

}  // namespace

Vec2 PictureFile::size() const {
    return path.extension() == ".svg" ? Drawing(path).size() : pngSize(path) / pixelsPerUnit;
}

static Bitmap withoutColour(Bitmap bitmap) {
    for (int y = 0; y < bitmap.height(); ++y)
        for (std::uint32_t& pixel : bitmap.row(y)) {
            const std::uint32_t red = pixel >> 16 & 255, green = pixel >> 8 & 255, blue = pixel & 255;
            const std::uint32_t light = (red * 54 + green * 183 + blue * 19) >> 8;
            pixel = (pixel & 0xFF000000) | light << 16 | light << 8 | light;
        }
    return bitmap;
}

Bitmap PictureFile::draw(int width, int height) const {
    if (isGray) return withoutColour(PictureFile{path, border, margin}.draw(width, height));
    if (path.extension() == ".svg") return Drawing(path).draw(width, height);
    Bitmap pixels = Bitmap::readPng(path);
    if (pixels.width() == width && pixels.height() == height) return pixels;
    return resample(pixels, {0, 0, float(pixels.width()), float(pixels.height())}, width, height);
}

Edges PictureFile::marginAt(Vec2 scale) const {
    if (!isSliced()) return margin;
    const auto aligned = [](float length, float pixelsPerUnit) {
        return pixelsPerUnit > 0 ? std::round(length * pixelsPerUnit) / pixelsPerUnit : length;
    };
    return {aligned(margin.left, scale.x), aligned(margin.top, scale.y), aligned(margin.right, scale.x),
            aligned(margin.bottom, scale.y)};
}

// The box inside the margin fills whole pixels. Otherwise it would show behind another of the same size.
Bitmap PictureFile::drawSliced(float scale) const {
    const Drawing drawing(path);
    const Edges room = marginAt({scale, scale});
    const Vec2 whole = drawing.size(),
               box = whole - Vec2{margin.left + margin.right, margin.top + margin.bottom};
    const auto pixels = [scale](float length) { return int(std::lround(length * scale)); };
    const int left = pixels(room.left), top = pixels(room.top);
    const int width = std::max(1, pixels(box.x)), height = std::max(1, pixels(box.y));
    Bitmap result(left + width + pixels(room.right), top + height + pixels(room.bottom));
    const Pen pen(result);
    cairo_translate(pen, left, top);
    cairo_scale(pen, width / double(box.x), height / double(box.y));
    cairo_translate(pen, -margin.left, -margin.top);
    drawing.draw(pen, whole);
    return result;
}

Bitmap PictureFile::draw(float scale) const {
    if (isSliced() && path.extension() == ".svg")
        return isGray ? withoutColour(drawSliced(scale)) : drawSliced(scale);
    const Vec2 pixels = size() * scale;
    return draw(std::max(1, int(std::lround(pixels.x))), std::max(1, int(std::lround(pixels.y))));
}

Bitmap PictureFile::stretch(const Bitmap& drawn, float scale, int width, int height) const {
    const auto fromX = cuts(border.left * scale, border.right * scale, drawn.width());
    const auto fromY = cuts(border.top * scale, border.bottom * scale, drawn.height());
    const auto toX = cuts(border.left * scale, border.right * scale, width);
    const auto toY = cuts(border.top * scale, border.bottom * scale, height);
    // The ends are rounded and may leave no pixel between them. Then the middle takes the one beside it.
    const auto part = [](const std::array<int, 4>& cuts, int i) {
        const int length = cuts[i + 1] - cuts[i];
        return length > 0 ? std::pair(cuts[i], length) : std::pair(std::max(cuts[i] - 1, 0), 1);
    };
    Bitmap result(width, height);
    const Pen pen(result);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const auto [x, sourceWidth] = part(fromX, column);
            const auto [y, sourceHeight] = part(fromY, row);
            const PixelRect source{x, y, sourceWidth, sourceHeight};
            const PixelRect target{toX[column], toY[row], toX[column + 1] - toX[column],
                                   toY[row + 1] - toY[row]};
            if (target.width > 0 && target.height > 0) fill(pen, target, drawn.cut(source), isRepeated);
        }
    return result;
}

Bitmap drawCell(const Bitmap& sheet, const SheetCell& cell, const Rect& outline, float scale) {
    const float x = float(cell.x) * pixelsPerUnit, y = float(cell.y) * pixelsPerUnit;
    // With a transparent border around it, since cells lie a little apart.
    const int left = int(x) - 1, top = int(y) - 1;
    const PixelRect area{left, top, int(std::ceil(x + float(cell.width) * pixelsPerUnit)) + 1 - left,
                         int(std::ceil(y + float(cell.height) * pixelsPerUnit)) + 1 - top};
    const Rect shown{(outline.x - float(cell.left)) * pixelsPerUnit + x - float(left),
                     (-outline.top() - float(cell.top)) * pixelsPerUnit + y - float(top),
                     outline.width * pixelsPerUnit, outline.height * pixelsPerUnit};
    return resample(sheet.cut(area), shown, int(std::lround(outline.width * scale)),
                    int(std::lround(outline.height * scale)));
}

}  // namespace engine
