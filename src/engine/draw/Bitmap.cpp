#include "engine/draw/Bitmap.h"

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

constexpr std::uint32_t alphaMask = 0xff000000;

void check(cairo_status_t status, const std::filesystem::path& file) {
    if (status != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error(file.string() + ": " + cairo_status_to_string(status));
}

}  // namespace

Bitmap::Bitmap(int width, int height)
    : Bitmap(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)) {
    check(cairo_surface_status(surface()), "picture in memory");
}

Bitmap::Bitmap(cairo_surface_t* surface) : surface_(surface) {}

Bitmap Bitmap::readPng(const std::filesystem::path& file) {
    Bitmap read(cairo_image_surface_create_from_png(file.c_str()));
    check(cairo_surface_status(read.surface()), file);
    if (cairo_image_surface_get_format(read.surface()) == CAIRO_FORMAT_ARGB32) return read;
    if (cairo_image_surface_get_format(read.surface()) != CAIRO_FORMAT_RGB24)
        return read.cut({0, 0, read.width(), read.height()});

    // Files without transparency leave the alpha bits unset. They are set in place: an office is 20 MB.
    for (int y = 0; y < read.height(); ++y)
        for (std::uint32_t& pixel : read.row(y)) pixel |= alphaMask;
    Bitmap opaque(cairo_image_surface_create_for_data(cairo_image_surface_get_data(read.surface()),
                                                      CAIRO_FORMAT_ARGB32, read.width(), read.height(),
                                                      cairo_image_surface_get_stride(read.surface())));
    static const cairo_user_data_key_t ownerOfPixels{};
    const auto destroy = [](void* owner) { cairo_surface_destroy(static_cast<cairo_surface_t*>(owner)); };
    check(cairo_surface_set_user_data(opaque.surface(), &ownerOfPixels, read.surface(), destroy), file);
    static_cast<void>(read.surface_.release());
    return opaque;
}

void Bitmap::writePng(const std::filesystem::path& file) const {
    check(cairo_surface_write_to_png(surface(), file.c_str()), file);
}

std::span<std::uint32_t> Bitmap::row(int y) {
    cairo_surface_flush(surface());
    const auto start =
        cairo_image_surface_get_data(surface()) + y * cairo_image_surface_get_stride(surface());
    return {reinterpret_cast<std::uint32_t*>(start), std::size_t(width())};
}

std::span<const std::uint32_t> Bitmap::row(int y) const { return const_cast<Bitmap*>(this)->row(y); }

Bitmap Bitmap::cut(const PixelRect& part) const {
    Bitmap result(part.width, part.height);
    const Pen pen(result);
    cairo_set_source_surface(pen, surface(), -part.x, -part.y);
    cairo_set_operator(pen, CAIRO_OPERATOR_SOURCE);
    cairo_paint(pen);
    return result;
}

PixelRect Bitmap::inked() const {
    int left = width(), right = 0, top = height(), bottom = 0;
    for (int y = 0; y < height(); ++y) {
        const auto pixels = row(y);
        const auto visible = [](std::uint32_t pixel) { return pixel >= 1u << 24; };
        const auto first = std::find_if(pixels.begin(), pixels.end(), visible);
        if (first == pixels.end()) continue;
        const auto last = std::find_if(pixels.rbegin(), pixels.rend(), visible);
        left = std::min(left, int(first - pixels.begin()));
        right = std::max(right, int(pixels.rend() - last));
        top = std::min(top, y);
        bottom = y + 1;
    }
    return right == 0 ? PixelRect{} : PixelRect{left, top, right - left, bottom - top};
}

bool Bitmap::isOpaque() const {
    for (int y = 0; y < height(); ++y)
        for (std::uint32_t pixel : row(y))
            if ((pixel & alphaMask) != alphaMask) return false;
    return true;
}

}  // namespace engine
