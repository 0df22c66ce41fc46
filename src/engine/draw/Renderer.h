#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/draw/Affine.h"
#include "engine/draw/Texture.h"

struct SDL_Surface;
struct SDL_Window;

namespace engine {

// Puts textures and plain shapes on the screen, or on a picture in memory when there is no window.
//
// Boxes are in local units; the transform carries them to pixels, counted from the lower left corner. What
// is not rotated is snapped to whole pixels, so that letters and edges stay sharp.
class Renderer {
public:
    explicit Renderer(SDL_Window* window);
    Renderer(int width, int height);
    ~Renderer();
    Renderer(const Renderer&) = delete;

    static std::string graphicsCard();  // as OpenGL calls it; "none" if SDL draws by itself

    void begin(Color background = {0, 0, 0, 1});
    void present();
    unsigned frame() const { return frame_; }          // counts the calls of begin
    Vec2 size() const;                                 // in pixels
    unsigned resizedIn() const { return resizedIn_; }  // the frame in which that last changed
    // Whether pictures and texts are only stretched for now: while the window is resized, and then until
    // their turn comes, since drawing all of them anew in one frame would take a second on a large screen.
    bool makesDo() const;

    void setTransform(const Affine& toPixels) { transform_ = toPixels; }
    const Affine& transform() const { return transform_; }

    // Only what lies inside all pushed boxes is drawn.
    void pushClip(const Rect& box);
    void popClip();

    // Whether anything of it would be seen; drawing tests this itself.
    bool shows(const Rect& box, Color tint) const;
    void fill(const Rect& box, Color color);
    void fillRounded(const Rect& box, float radius, Color color);
    void fillPolygon(std::span<const Vec2> corners, Color color);

    // The tint's colour becomes part of the texture: in software, that draws four times faster than tinting
    // each copy.
    Texture upload(const Bitmap& bitmap, Color tint = {}) const;
    // Box is the place of the whole texture; part, in fractions of it, says how much is shown.
    void draw(const Texture& texture, const Rect& box, Color tint = {}, const Rect& part = {0, 0, 1, 1});

    // A target is opaque: what is drawn into it starts on black.
    Texture createTarget(int width, int height) const;
    void drawInto(const Texture& target, const std::function<void()>& drawing);
    Bitmap read() const;  // the pixels drawn so far; before present, or a window may have lost them
    void savePng(const std::filesystem::path& file) const { read().writePng(file); }

private:
    PixelRect toPixels(const Rect& box) const;
    void applyClip();
    void copyAligned(const Texture& texture, const Rect& box, const PixelRect& shown);
    void copyTurned(const Texture& texture, const Rect& box, const PixelRect& shown);
    const Texture& disc(int radius);

    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface_;
    std::shared_ptr<SDL_Renderer> renderer_;
    std::uint32_t
        opaqueFormat_;  // that of the window, if it differs only in the alpha: copying needs no work
    Affine transform_;
    int width_ = 0, height_ = 0;
    unsigned resizedIn_ = 0;
    mutable int uploaded_ = 0;  // pixels in this frame
    std::vector<PixelRect> clips_;
    std::map<int, Texture> discs_;  // by radius, for round corners
    unsigned frame_ = 0;
};

}  // namespace engine
