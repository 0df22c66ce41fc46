#pragma once

#include <future>
#include <list>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/PictureFile.h"
#include "engine/draw/Renderer.h"

namespace engine {

// One picture of the game. It lives as long as its store, so pictures are compared by address; its pixels
// are loaded when it is first drawn and may be freed at any time.
class Picture {
public:
    Picture(std::string key, PictureFile file);
    Picture(const Picture& sheet, const SheetCell& cell);
    Picture(const Picture&) = delete;

    const std::string& key() const { return key_; }  // like images/icons/icon_cash
    std::string_view name() const { return std::string_view(key_).substr(key_.rfind('/') + 1); }
    bool isDirected() const { return file_.isDirected; }
    Vec2 size() const;  // of its box in reference units, without the shadow around it
    Rect box()
        const;  // its natural place around its origin, which is the middle unless a sheet says otherwise

    // Part, in fractions of the box, says how much is shown: {0, 0, .3, 1} fills the left third.
    void draw(Renderer& renderer, const Rect& box, Color tint = {}, const Rect& part = {0, 0, 1, 1}) const;
    // Shows a slice that starts at the top and grows clockwise.
    void drawPie(Renderer& renderer, const Rect& box, float amount, Color tint = {}) const;

    void prepare(float pixelsPerUnit) const;  // decodes ahead for this scale; safe on any thread
    void release() const;                     // frees the pixels until the next draw
    void hold() const { isHeld_ = true; }     // until release(), large copies stay while they are not drawn
    // Of the copies unused since that frame, the large ones go, and all from before the window was resized.
    void dropCopies(unsigned unusedSince, unsigned resizedIn) const;
    void dropPrepared() const { setPrepared({}, 0); }

private:
    // The picture as drawn for one size and colour. Without a texture it only records the request.
    struct Copy {
        int width, height;
        Vec2 box;  // of a sliced picture, whose middle is stretched to fit
        std::uint32_t rgb;
        unsigned since, lastUse;  // frames
        Texture texture;

        bool isLike(const Copy& other) const {
            return width == other.width && height == other.height && box == other.box && rgb == other.rgb;
        }
    };

    Rect outline(const Rect& box, Vec2 scale) const;
    float pixelsPerUnit(const Renderer& renderer, const Rect& box) const;
    const Copy& copyFor(const Renderer& renderer, const Rect& place, const Rect& whole, Color tint) const;
    Copy& wish(Copy wanted) const;
    Copy* standIn(const Copy& wanted, bool maySeeIt, bool anyBox) const;
    void forgetOldCopies(unsigned frame) const;
    Bitmap pixels(int width, int height, float scale) const;
    Bitmap takePrepared(int width, int height, float scale) const;
    void setPrepared(Bitmap bitmap, float scale) const;
    Bitmap inAnySize() const;
    bool isDrawnAhead(int width, int height, float scale) const;
    Bitmap stretched(int width, int height, float scale) const;
    void prepareCells(float scale) const;

    const std::string key_;
    const PictureFile file_;
    const Picture* const sheet_ = nullptr;
    const SheetCell cell_;
    mutable Vec2 size_;
    mutable std::list<Copy> copies_;
    mutable bool isHeld_ = false;
    mutable Bitmap pie_;
    mutable std::mutex mutex_;  // guards what prepare touches
    mutable Bitmap prepared_;
    mutable float preparedScale_ = 0;
    mutable std::vector<const Picture*> cells_;
    mutable std::future<Bitmap> ahead_;  // destroyed first: its thread uses the others
};

}  // namespace engine
