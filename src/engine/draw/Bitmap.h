#pragma once

#include <cairo.h>

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>

#include "engine/core/Math.h"

namespace engine {

struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;  // rows count downwards
    bool operator==(const PixelRect&) const = default;
};

// A picture in memory, as cairo draws it: premultiplied ARGB, upper row first.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height);

    static Bitmap readPng(const std::filesystem::path& file);  // throws with the cause
    void writePng(const std::filesystem::path& file) const;    // throws with the cause

    explicit operator bool() const { return surface_ != nullptr; }
    int width() const { return cairo_image_surface_get_width(surface_.get()); }
    int height() const { return cairo_image_surface_get_height(surface_.get()); }
    std::span<std::uint32_t> row(int y);
    std::span<const std::uint32_t> row(int y) const;
    cairo_surface_t* surface() const { return surface_.get(); }

    Bitmap cut(const PixelRect& part) const;  // what lies outside is invisible
    PixelRect inked() const;                  // the smallest part that holds all visible pixels
    bool isOpaque() const;

private:
    struct Destroy {
        void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    };
    explicit Bitmap(cairo_surface_t* surface);

    std::unique_ptr<cairo_surface_t, Destroy> surface_;
};

// Draws on a bitmap with cairo; rows count downwards there too.
class Pen {
public:
    explicit Pen(const Bitmap& target) : cairo_(cairo_create(target.surface())) {}
    operator cairo_t*() const { return cairo_.get(); }

private:
    struct Destroy {
        void operator()(cairo_t* cairo) const { cairo_destroy(cairo); }
    };
    std::unique_ptr<cairo_t, Destroy> cairo_;
};

}  // namespace engine
