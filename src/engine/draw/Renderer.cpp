#include "engine/draw/Renderer.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <array>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {

constexpr float leastAlpha = .5f / 255;

std::uint8_t toByte(float part) { return std::uint8_t(std::lround(std::clamp(part, 0.f, 1.f) * 255)); }

template <class Handle>
Handle* checked(Handle* handle) {
    if (!handle) throw std::runtime_error(std::string("Drawing: ") + SDL_GetError());
    return handle;
}

std::shared_ptr<SDL_Renderer> own(SDL_Renderer* renderer) { return {checked(renderer), SDL_DestroyRenderer}; }

// Without a graphics card OpenGL is computed by the processor, several times slower than SDL draws by itself.
bool isGlComputed() { return Renderer::graphicsCard().find("llvmpipe") != std::string::npos; }

std::shared_ptr<SDL_Renderer> makeRenderer(SDL_Window* window) {
    const auto make = [window](Uint32 flags) { return SDL_CreateRenderer(window, -1, flags); };
    auto renderer = own(make(SDL_RENDERER_TARGETTEXTURE));
    if (!isGlComputed()) return renderer;
    renderer.reset();
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // or SDL would show each frame through OpenGL
    if (SDL_Renderer* const direct = make(SDL_RENDERER_SOFTWARE)) return own(direct);
    return own(make(SDL_RENDERER_TARGETTEXTURE));  // SDL may know no other way to a Wayland display
}

// Straight colours multiplied by a tint, from premultiplied ones.
class Converter {
public:
    explicit Converter(Color tint)
        : factors_{tint.b, tint.g, tint.r}, isWhite_(tint.r >= 1 && tint.g >= 1 && tint.b >= 1) {}

    bool isWhite() const { return isWhite_; }
    std::uint32_t operator()(std::uint32_t pixel) const {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255 && isWhite_) return pixel;
        std::uint32_t result = alpha << 24;
        for (int i = 0; i < 3; ++i) {
            const float part = float(pixel >> 8 * i & 255) * factors_[i] * 255 / float(alpha);
            result |= std::uint32_t(std::min(part + .5f, 255.f)) << 8 * i;
        }
        return result;
    }

private:
    std::array<float, 3> factors_;
    bool isWhite_;
};

// Invisible pixels take their neighbour's colour, else dark seams would show where a texture is stretched.
void convertRow(std::span<const std::uint32_t> from, std::span<std::uint32_t> to, const Converter& convert) {
    std::uint32_t previous = 0, previousResult = 0;
    const auto first = std::find_if(from.begin(), from.end(), [](auto pixel) { return pixel >> 24; });
    if (first != from.end()) previousResult = convert(*first);
    for (std::size_t x = 0; x < from.size(); ++x) {
        if (from[x] >> 24 == 0) {
            to[x] = previousResult & 0xffffff;
            continue;
        }
        if (from[x] != previous) previousResult = convert(previous = from[x]);
        to[x] = previousResult;
    }
}

// In bands that stay in the processor's cache.
void uploadConverted(SDL_Texture& texture, const Bitmap& bitmap, const PixelRect& part,
                     const Converter& convert) {
    constexpr int bandHeight = 16;
    std::vector<std::uint32_t> band(std::size_t(part.width) * bandHeight);
    for (int top = 0; top < part.height; top += bandHeight) {
        const SDL_Rect place{0, top, part.width, std::min(bandHeight, part.height - top)};
        for (int y = 0; y < place.h; ++y)
            convertRow(bitmap.row(part.y + top + y).subspan(part.x, part.width),
                       std::span(band).subspan(std::size_t(y) * part.width, part.width), convert);
        SDL_UpdateTexture(&texture, &place, band.data(), part.width * 4);
    }
}

PixelRect intersect(const PixelRect& a, const PixelRect& b) {
    const int left = std::max(a.x, b.x), top = std::max(a.y, b.y);
    return {left, top, std::max(0, std::min(a.x + a.width, b.x + b.width) - left),
            std::max(0, std::min(a.y + a.height, b.y + b.height) - top)};
}

SDL_Rect toSdl(const PixelRect& r) { return {r.x, r.y, r.width, r.height}; }

}  // namespace

void Texture::Destroy::operator()(SDL_Texture* texture) const {
    if (!owner.expired()) SDL_DestroyTexture(texture);
}

std::string Renderer::graphicsCard() {
    constexpr unsigned rendererName = 0x1F01;  // GL_RENDERER
    const auto getString = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const char* name = getString && SDL_GL_GetCurrentContext() ? getString(rendererName) : nullptr;
    return name ? name : "none";
}

Renderer::Renderer(SDL_Window* window)
    : surface_(nullptr, SDL_FreeSurface),
      renderer_(makeRenderer(window)),
      opaqueFormat_(SDL_GetWindowPixelFormat(window) == SDL_PIXELFORMAT_RGB888 ? SDL_PIXELFORMAT_RGB888
                                                                               : SDL_PIXELFORMAT_ARGB8888) {
    begin();
}

Renderer::Renderer(int width, int height)
    : surface_(checked(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)),
               SDL_FreeSurface),
      renderer_(own(SDL_CreateSoftwareRenderer(surface_.get()))),
      opaqueFormat_(SDL_PIXELFORMAT_ARGB8888) {
    begin();
}

Renderer::~Renderer() = default;

void Renderer::begin(Color background) {
    ++frame_;
    transform_ = {};
    clips_.clear();
    uploaded_ = 0;
    const int width = width_, height = height_;
    SDL_GetRendererOutputSize(renderer_.get(), &width_, &height_);
    if (width > 0 && (width != width_ || height != height_)) resizedIn_ = frame_;
    applyClip();
    SDL_SetRenderDrawColor(renderer_.get(), toByte(background.r), toByte(background.g), toByte(background.b),
                           255);
    SDL_RenderClear(renderer_.get());
}

void Renderer::present() { SDL_RenderPresent(renderer_.get()); }

Vec2 Renderer::size() const { return {float(width_), float(height_)}; }

bool Renderer::makesDo() const {
    constexpr unsigned catchingUp = 60;  // frames
    constexpr int enough = 1'000'000;    // pixels a frame
    const unsigned passed = frame_ - resizedIn_;
    return resizedIn_ > 0 && (passed < settledFrames || (passed < catchingUp && uploaded_ > enough));
}

// --- clipping

PixelRect Renderer::toPixels(const Rect& box) const {
    const std::array corners{transform_(box.position()), transform_({box.right(), box.y}),
                             transform_({box.x, box.top()}), transform_({box.right(), box.top()})};
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    const int x = int(std::lround(left)), y = height_ - int(std::lround(top));
    return {x, y, int(std::lround(right)) - x, height_ - int(std::lround(bottom)) - y};
}

void Renderer::pushClip(const Rect& box) {
    const PixelRect place = toPixels(box);
    clips_.push_back(clips_.empty() ? place : intersect(clips_.back(), place));
    applyClip();
}

void Renderer::popClip() {
    clips_.pop_back();
    applyClip();
}

void Renderer::applyClip() {
    const SDL_Rect clip = clips_.empty() ? SDL_Rect{} : toSdl(clips_.back());
    SDL_RenderSetClipRect(renderer_.get(), clips_.empty() ? nullptr : &clip);
}

bool Renderer::shows(const Rect& box, Color tint) const {
    if (tint.a < leastAlpha) return false;
    const PixelRect screen{0, 0, width_, height_};
    const PixelRect seen =
        intersect(toPixels(box), clips_.empty() ? screen : intersect(screen, clips_.back()));
    return seen.width > 0 && seen.height > 0;
}

// --- shapes

void Renderer::fill(const Rect& box, Color color) {
    if (!shows(box, color)) return;
    if (transform_.x.y != 0 || transform_.y.x != 0) {
        const std::array corners{box.position(), Vec2{box.right(), box.y}, Vec2{box.right(), box.top()},
                                 Vec2{box.x, box.top()}};
        return fillPolygon(corners, color);
    }
    const SDL_Rect target = toSdl(toPixels(box));
    SDL_SetRenderDrawBlendMode(renderer_.get(), color.a >= 1 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetRenderDrawColor(renderer_.get(), toByte(color.r), toByte(color.g), toByte(color.b),
                           toByte(color.a));
    SDL_RenderFillRect(renderer_.get(), &target);
}

const Texture& Renderer::disc(int radius) {
    Texture& texture = discs_[radius];
    if (!texture) {
        const Bitmap bitmap(2 * radius, 2 * radius);
        const Pen pen(bitmap);
        cairo_set_source_rgb(pen, 1, 1, 1);
        cairo_arc(pen, radius, radius, radius, 0, 7);
        cairo_fill(pen);
        texture = upload(bitmap);
    }
    return texture;
}

void Renderer::fillRounded(const Rect& box, float radius, Color color) {
    const Affine before = transform_;
    Rect b = box;
    if (transform_.isUpright()) {
        const PixelRect place = toPixels(box);
        b = {float(place.x), float(height_ - place.y - place.height), float(place.width),
             float(place.height)};
        radius = std::round(radius * transform_.scale().x);
        transform_ = {};
    }
    const float r = std::min({radius, std::floor(b.width / 2), std::floor(b.height / 2)});
    if (r < 1) {
        fill(b, color);
    } else {
        const Texture& corner = disc(int(std::ceil(r * transform_.scale().x)));
        const float d = 2 * r;
        draw(corner, {b.x, b.y, d, d}, color, {0, 0, .5, .5});
        draw(corner, {b.right() - d, b.y, d, d}, color, {.5, 0, .5, .5});
        draw(corner, {b.x, b.top() - d, d, d}, color, {0, .5, .5, .5});
        draw(corner, {b.right() - d, b.top() - d, d, d}, color, {.5, .5, .5, .5});
        fill({b.x + r, b.y, b.width - d, r}, color);
        fill({b.x, b.y + r, b.width, b.height - d}, color);
        fill({b.x + r, b.top() - r, b.width - d, r}, color);
    }
    transform_ = before;
}

void Renderer::fillPolygon(std::span<const Vec2> corners, Color color) {
    if (corners.size() < 3) return;
    Vec2 low = transform_(corners[0]), high = low;
    for (Vec2 corner : corners) {
        const Vec2 p = transform_(corner);
        low = {std::min(low.x, std::floor(p.x)), std::min(low.y, std::floor(p.y))};
        high = {std::max(high.x, std::ceil(p.x)), std::max(high.y, std::ceil(p.y))};
    }
    const Affine before = std::exchange(transform_, {});
    const Rect place{low.x, low.y, high.x - low.x, high.y - low.y};
    if (shows(place, color)) {
        const Bitmap bitmap(int(place.width), int(place.height));
        const Pen pen(bitmap);
        for (Vec2 corner : corners) {
            const Vec2 p = before(corner);
            cairo_line_to(pen, p.x - low.x, high.y - p.y);
        }
        cairo_set_source_rgb(pen, color.r, color.g, color.b);
        cairo_fill(pen);
        draw(upload(bitmap), place, {1, 1, 1, color.a});
    }
    transform_ = before;
}

// --- textures

Texture Renderer::upload(const Bitmap& bitmap, Color tint) const {
    Texture result;
    result.texture_ = {nullptr, {renderer_}};
    result.width_ = bitmap.width();
    result.height_ = bitmap.height();
    uploaded_ += result.width_ * result.height_;
    const PixelRect inked = bitmap.inked();
    if (inked.width == 0) return result;
    // One invisible pixel stays on each side: it softens the edge when the texture is turned or stretched.
    const PixelRect kept = result.kept_ =
        intersect({inked.x - 1, inked.y - 1, inked.width + 2, inked.height + 2},
                  {0, 0, bitmap.width(), bitmap.height()});
    result.isOpaque_ = bitmap.isOpaque();
    std::uint32_t format = SDL_PIXELFORMAT_ARGB8888;
    if (result.isOpaque_) format = opaqueFormat_;
    result.texture_ = {checked(SDL_CreateTexture(renderer_.get(), format, SDL_TEXTUREACCESS_STATIC,
                                                 kept.width, kept.height)),
                       {renderer_}};
    const Converter convert(tint);
    if (result.isOpaque_ && convert.isWhite())
        SDL_UpdateTexture(result.texture_.get(), nullptr, bitmap.row(0).data(),
                          cairo_image_surface_get_stride(bitmap.surface()));
    else
        uploadConverted(*result.texture_, bitmap, kept, convert);
    SDL_SetTextureScaleMode(result.texture_.get(), SDL_ScaleModeLinear);
    SDL_SetTextureBlendMode(result.texture_.get(),
                            result.isOpaque_ ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    return result;
}

void Renderer::draw(const Texture& texture, const Rect& box, Color tint, const Rect& part) {
    if (!texture || !texture.texture_ || !shows(box, tint)) return;
    const float width = float(texture.width_), height = float(texture.height_);
    const int left = int(std::lround(part.x * width)), top = int(std::lround((1 - part.top()) * height));
    const PixelRect shown =
        intersect(texture.kept_, {left, top, int(std::lround(part.right() * width)) - left,
                                  int(std::lround((1 - part.y) * height)) - top});
    if (shown.width == 0 || shown.height == 0) return;
    SDL_SetTextureColorMod(texture.texture_.get(), toByte(tint.r), toByte(tint.g), toByte(tint.b));
    SDL_SetTextureAlphaMod(texture.texture_.get(), toByte(tint.a));
    if (tint.a < 1 && texture.isOpaque_) SDL_SetTextureBlendMode(texture.texture_.get(), SDL_BLENDMODE_BLEND);
    if (transform_.x.y == 0 && transform_.y.x == 0)
        copyAligned(texture, box, shown);
    else
        copyTurned(texture, box, shown);
    if (tint.a < 1 && texture.isOpaque_) SDL_SetTextureBlendMode(texture.texture_.get(), SDL_BLENDMODE_NONE);
}

// SDL scales all of a copy before it finds out that most of it lies outside the picture.
static void cutOff(int& from, int& length, float& to, float& size, int room, bool isFlipped) {
    constexpr int margin = 2;  // pixels that the visible ones mix with
    const float pixel = size / float(length);
    const int before = std::clamp(int(-to / pixel) - margin, 0, length - 1),
              after = std::clamp(int((to + size - float(room)) / pixel) - margin, 0, length - 1 - before);
    from += isFlipped ? after : before;
    length -= before + after;
    to += float(before) * pixel;
    size -= float(before + after) * pixel;
}

// Between the pieces of a background, a gap of a part of a pixel would show as a dark line.
static SDL_FRect toWholePixels(const SDL_FRect& place) {
    const float x = std::round(place.x), y = std::round(place.y);
    return {x, y, std::round(place.x + place.w) - x, std::round(place.y + place.h) - y};
}

void Renderer::copyAligned(const Texture& texture, const Rect& box, const PixelRect& shown) {
    const bool mirrored = transform_.x.x < 0, upsideDown = transform_.y.y < 0;
    const Vec2 corner = transform_({mirrored ? box.right() : box.x, upsideDown ? box.y : box.top()});
    const float width = box.width * std::abs(transform_.x.x), height = box.height * std::abs(transform_.y.y);
    const int x = mirrored ? texture.width_ - shown.x - shown.width : shown.x;
    const int y = upsideDown ? texture.height_ - shown.y - shown.height : shown.y;
    SDL_Rect from{shown.x - texture.kept_.x, shown.y - texture.kept_.y, shown.width, shown.height};
    const auto flip =
        SDL_RendererFlip((mirrored ? SDL_FLIP_HORIZONTAL : 0) | (upsideDown ? SDL_FLIP_VERTICAL : 0));
    if (std::abs(width - float(texture.width_)) < 1 && std::abs(height - float(texture.height_)) < 1) {
        const SDL_Rect to{int(std::lround(corner.x)) + x, height_ - int(std::lround(corner.y)) + y,
                          shown.width, shown.height};
        if (flip == SDL_FLIP_NONE)
            SDL_RenderCopy(renderer_.get(), texture.texture_.get(), &from, &to);
        else
            SDL_RenderCopyEx(renderer_.get(), texture.texture_.get(), &from, &to, 0, nullptr, flip);
    } else {
        const float sx = width / float(texture.width_), sy = height / float(texture.height_);
        SDL_FRect to{corner.x + float(x) * sx, float(height_) - corner.y + float(y) * sy,
                     float(shown.width) * sx, float(shown.height) * sy};
        cutOff(from.x, from.w, to.x, to.w, width_, mirrored);
        cutOff(from.y, from.h, to.y, to.h, height_, upsideDown);
        if (texture.isOpaque_) to = toWholePixels(to);
        SDL_RenderCopyExF(renderer_.get(), texture.texture_.get(), &from, &to, 0, nullptr, flip);
    }
}

void Renderer::copyTurned(const Texture& texture, const Rect& box, const PixelRect& shown) {
    const Vec2 unit{box.width / float(texture.width_), box.height / float(texture.height_)};
    const Vec2 middle = transform_({box.x + (float(shown.x) + float(shown.width) / 2) * unit.x,
                                    box.top() - (float(shown.y) + float(shown.height) / 2) * unit.y});
    const Vec2 size = Vec2{float(shown.width), float(shown.height)} * unit * transform_.scale();
    const SDL_Rect from{shown.x - texture.kept_.x, shown.y - texture.kept_.y, shown.width, shown.height};
    const SDL_FRect to{middle.x - size.x / 2, float(height_) - middle.y - size.y / 2, size.x, size.y};
    const double clockwise = -std::atan2(transform_.x.y, transform_.x.x) * 180 / M_PI;
    const bool mirrored = transform_.x.x * transform_.y.y < transform_.x.y * transform_.y.x;
    SDL_RenderCopyExF(renderer_.get(), texture.texture_.get(), &from, &to, clockwise, nullptr,
                      mirrored ? SDL_FLIP_VERTICAL : SDL_FLIP_NONE);
}

// --- targets

Texture Renderer::createTarget(int width, int height) const {
    Texture result;
    result.texture_ = {
        checked(SDL_CreateTexture(renderer_.get(), opaqueFormat_, SDL_TEXTUREACCESS_TARGET, width, height)),
        {renderer_}};
    result.width_ = width;
    result.height_ = height;
    result.kept_ = {0, 0, width, height};
    result.isOpaque_ = true;
    SDL_SetTextureScaleMode(result.texture_.get(), SDL_ScaleModeLinear);
    SDL_SetTextureBlendMode(result.texture_.get(), SDL_BLENDMODE_NONE);
    return result;
}

void Renderer::drawInto(const Texture& target, const std::function<void()>& drawing) {
    const Affine transform = std::exchange(transform_, {});
    const auto clips = std::exchange(clips_, {});
    const int width = std::exchange(width_, target.width_), height = std::exchange(height_, target.height_);
    SDL_Texture* before = SDL_GetRenderTarget(renderer_.get());
    SDL_SetRenderTarget(renderer_.get(), target.texture_.get());
    applyClip();
    SDL_SetRenderDrawColor(renderer_.get(), 0, 0, 0, 255);
    SDL_RenderClear(renderer_.get());
    drawing();
    SDL_SetRenderTarget(renderer_.get(), before);
    transform_ = transform;
    clips_ = clips;
    width_ = width;
    height_ = height;
    applyClip();
}

Bitmap Renderer::read() const {
    Bitmap result(width_, height_);
    SDL_RenderReadPixels(renderer_.get(), nullptr, SDL_PIXELFORMAT_ARGB8888, result.row(0).data(),
                         cairo_image_surface_get_stride(result.surface()));
    for (int y = 0; y < height_; ++y)
        for (std::uint32_t& pixel : result.row(y)) pixel |= 0xff000000;
    cairo_surface_mark_dirty(result.surface());
    return result;
}

}  // namespace engine
