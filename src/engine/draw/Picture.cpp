#include "engine/draw/Picture.h"

#include <algorithm>
#include <chrono>
#include <limits>

#include "engine/core/Log.h"

namespace engine {
namespace {

constexpr std::size_t keptCopies = 8;
constexpr float anyScale = 0;
constexpr int slowArea = 1'000'000;  // in pixels; such a picture takes a good part of a second at 4K
constexpr std::uint32_t white = 0xffffff;

std::uint32_t toRgb(Color c) {
    const auto part = [](float value) {
        return std::uint32_t(std::lround(std::clamp(value, 0.f, 1.f) * 255));
    };
    return part(c.r) << 16 | part(c.g) << 8 | part(c.b);
}

bool isReady(const std::future<Bitmap>& bitmap) {
    return bitmap.valid() && bitmap.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Bitmap placeholder(int width, int height) {
    Bitmap result(width, height);
    const Pen pen(result);
    cairo_set_source_rgb(pen, 1, 0, 1);
    cairo_paint(pen);
    cairo_set_source_rgb(pen, 1, 1, 1);
    cairo_move_to(pen, 0, 0);
    cairo_line_to(pen, width, height);
    cairo_move_to(pen, width, 0);
    cairo_line_to(pen, 0, height);
    cairo_stroke(pen);
    return result;
}

}  // namespace

Picture::Picture(std::string key, PictureFile file) : key_(std::move(key)), file_(std::move(file)) {}

Picture::Picture(const Picture& sheet, const SheetCell& cell)
    : key_(sheet.key_),
      file_(sheet.file_),
      sheet_(&sheet),
      cell_(cell),
      size_{float(cell.width), float(cell.height)} {
    const std::lock_guard lock(sheet.mutex_);
    sheet.cells_.push_back(this);
}

Vec2 Picture::size() const {
    if (size_ == Vec2{}) {
        size_ = {64, 64};
        const Edges& m = file_.margin;
        if (!file_.path.empty())
            guarded("Picture " + key_, [&] {
                size_ = file_.size() - Vec2{m.left + m.right, m.top + m.bottom};
            });
    }
    return size_;
}

Rect Picture::box() const {
    if (sheet_) return {float(cell_.left), float(-cell_.top - cell_.height), size_.x, size_.y};
    return {-size().x / 2, -size().y / 2, size().x, size().y};
}

// --- pixels

Bitmap Picture::takePrepared(int width, int height, float scale) const {
    const std::lock_guard lock(mutex_);
    const bool fits = prepared_ && (scale == anyScale ||
                                    (sheet_ ? std::abs(preparedScale_ / scale - 1) < .01f
                                            : prepared_.width() == width && prepared_.height() == height));
    Bitmap taken = std::move(prepared_);  // those of another size are dropped
    return fits ? std::move(taken) : Bitmap();
}

void Picture::setPrepared(Bitmap bitmap, float scale) const {
    const std::lock_guard lock(mutex_);
    prepared_ = std::move(bitmap);
    preparedScale_ = scale;
}

Bitmap Picture::pixels(int width, int height, float scale) const {
    Bitmap result = file_.isSliced() ? stretched(width, height, scale) : takePrepared(width, height, scale);
    if (!result && !file_.path.empty())
        guarded("Picture " + key_, [&] {
            if (sheet_) sheet_->prepareCells(scale);
            result = sheet_ ? takePrepared(width, height, scale) : file_.draw(width, height);
        });
    return result ? std::move(result) : placeholder(width, height);
}

// While the window is resized, nothing is decoded and scaled for each size that passes.
Bitmap Picture::inAnySize() const {
    if (file_.isSliced()) return {};
    Bitmap result = takePrepared(0, 0, anyScale);
    if (!result && !sheet_ && file_.path.extension() == ".png")
        guarded("Picture " + key_, [&] { result = file_.draw(PictureFile::ownScale); });
    return result;
}

// Another thread draws what would take long, and this tells whether it is ready.
bool Picture::isDrawnAhead(int width, int height, float scale) const {
    if (isReady(ahead_)) {
        Bitmap drawn = ahead_.get();
        if (drawn.width() == width && drawn.height() == height)
            return setPrepared(std::move(drawn), scale), true;
    }
    if (!ahead_.valid())
        ahead_ = std::async(std::launch::async, [=, this] { return pixels(width, height, scale); });
    return false;
}

// Keeps the unstretched drawing, since boxes of many sizes are cut from it.
Bitmap Picture::stretched(int width, int height, float scale) const {
    std::unique_lock lock(mutex_);
    if (!prepared_ || preparedScale_ != scale) {
        lock.unlock();
        prepare(scale);
        lock.lock();
    }
    return prepared_ ? file_.stretch(prepared_, preparedScale_, width, height) : Bitmap();
}

void Picture::prepare(float scale) const {
    if (file_.path.empty()) return;
    guarded("Picture " + key_, [&] {
        if (sheet_) return sheet_->prepareCells(scale);
        std::unique_lock lock(mutex_);
        const bool isSheet = !cells_.empty();
        lock.unlock();
        isSheet ? prepareCells(scale) : setPrepared(file_.draw(scale), scale);
    });
}

// A sheet is decoded once for all its cells. Each gets the pixels that its outline will cover.
void Picture::prepareCells(float scale) const {
    std::vector<const Picture*> cells;
    {
        const std::lock_guard lock(mutex_);
        cells = cells_;
    }
    const Bitmap sheet = Bitmap::readPng(file_.path);
    for (const Picture* picture : cells) {
        const Rect covered = picture->outline(picture->box(), {scale, scale});
        picture->setPrepared(drawCell(sheet, picture->cell_, covered, scale), scale);
    }
}

void Picture::dropCopies(unsigned unusedSince, unsigned resizedIn) const {
    constexpr int largeArea = 200'000, areaOfStandIn = 5'000'000;
    const auto area = [](const Copy& c) {
        return c.texture ? c.width * c.height : std::numeric_limits<int>::max();
    };
    const auto smallest = std::ranges::min_element(copies_, {}, area);
    const Copy* standIn = isHeld_ && smallest != copies_.end() ? &*smallest : nullptr;
    std::erase_if(copies_, [&](const Copy& c) {
        const bool isKept = &c == standIn && area(c) < areaOfStandIn;  // shown while the window is resized
        const bool isLarge = area(c) > largeArea;
        return c.lastUse < unusedSince && !isKept &&
               (c.since < resizedIn || (isLarge && !isHeld_ && !sheet_));
    });
    const bool isShown =
        std::ranges::any_of(copies_, [&](const Copy& c) { return c.lastUse >= unusedSince; });
    if (!isShown && isReady(ahead_)) ahead_.get();  // frees what was drawn too late
}

void Picture::release() const {
    isHeld_ = false;
    copies_.clear();
    pie_ = {};
    setPrepared({}, 0);
}

// --- copies

// While something grows or changes colour, a copy that is close enough is stretched or tinted; what has come
// to rest gets a copy of its own, which is sharper and faster to draw.
const Picture::Copy& Picture::copyFor(const Renderer& renderer, const Rect& place, const Rect& whole,
                                      Color tint) const {
    const Vec2 pixels = whole.size() * renderer.transform().scale();
    const Vec2 box = file_.isSliced() ? place.size() : Vec2{};
    const int width = std::max(1, int(std::lround(pixels.x))),
              height = std::max(1, int(std::lround(pixels.y)));
    const unsigned frame = renderer.frame();
    // Whatever grows asks for a new size in each frame. Old requests go, or it would never get a sharp copy.
    if (copies_.size() > keptCopies) forgetOldCopies(frame);
    Copy* copy = &wish({width, height, box, toRgb(tint), frame, frame, {}});
    if (copy->texture) return *copy;
    const bool isCrowded = copies_.size() > keptCopies, makesDo = renderer.makesDo();
    const bool isPassing = isCrowded || makesDo || frame - copy->since < settledFrames;
    const bool isSlow = renderer.resizedIn() > 0 && width * height > slowArea && !file_.isSliced() && !sheet_;
    const float scale = pixelsPerUnit(renderer, place);
    if (isPassing || isSlow) {
        Copy* near = standIn(*copy, isCrowded || makesDo || isSlow, makesDo);
        if (near && (isPassing || !isDrawnAhead(width, height, scale))) {
            near->lastUse = frame;
            return *near;
        }
    }
    if (isPassing) {
        // Another colour of the same size hints at a change of colour, for which a white copy can be tinted.
        const bool isRecoloured = std::any_of(copies_.begin(), copies_.end(), [&](const Copy& c) {
            return c.texture && c.width == width && c.height == height && c.box == box;
        });
        if (isRecoloured) copy = &wish({width, height, box, white, frame, frame, {}});
    }
    if (const Bitmap any = makesDo ? inAnySize() : Bitmap()) {
        copy = &wish({any.width(), any.height(), {}, white, frame, frame, {}});
        copy->texture = renderer.upload(any);
        return *copy;
    }
    copy->texture = renderer.upload(this->pixels(width, height, scale), copy->rgb == white ? Color{} : tint);
    return *copy;
}

Picture::Copy& Picture::wish(Copy wanted) const {
    const auto known =
        std::find_if(copies_.begin(), copies_.end(), [&](const Copy& c) { return c.isLike(wanted); });
    if (known != copies_.end()) {
        known->lastUse = wanted.lastUse;
        return *known;
    }
    forgetOldCopies(wanted.lastUse);
    return copies_.emplace_back(std::move(wanted));
}

Picture::Copy* Picture::standIn(const Copy& wanted, bool maySeeIt, bool anyBox) const {
    const auto stretch = [&](const Copy& c) {
        const float x = float(c.width) / float(wanted.width), y = float(c.height) / float(wanted.height);
        return std::max({x, 1 / x, y, 1 / y});
    };
    const float limit = maySeeIt || file_.isSliced() ? 1e9f : visibleStretch;
    Copy* best = nullptr;
    for (Copy& copy : copies_)
        if (copy.texture && (anyBox || copy.box == wanted.box) &&
            (copy.rgb == wanted.rgb || copy.rgb == white) && stretch(copy) < (best ? stretch(*best) : limit))
            best = &copy;
    return best;
}

void Picture::forgetOldCopies(unsigned frame) const {
    std::erase_if(copies_, [&](const Copy& copy) { return !copy.texture && copy.lastUse + 1 < frame; });
    while (copies_.size() >= keptCopies) {
        const auto oldest =
            std::min_element(copies_.begin(), copies_.end(),
                             [](const Copy& a, const Copy& b) { return a.lastUse < b.lastUse; });
        if (oldest->lastUse + 1 >= frame) return;
        copies_.erase(oldest);
    }
}

// --- drawing

// What the pixels cover. A cell's are aligned with its figure's origin, so that the layers of a figure never
// shift against one another, whatever the scale.
Rect Picture::outline(const Rect& box, Vec2 scale) const {
    if (sheet_) {
        const float left = std::floor(box.x * scale.x + .01f),
                    right = std::ceil(box.right() * scale.x - .01f);
        const float bottom = std::floor(box.y * scale.y + .01f), top = std::ceil(box.top() * scale.y - .01f);
        return {left / scale.x, bottom / scale.y, (right - left) / scale.x, (top - bottom) / scale.y};
    }
    const Edges m = file_.marginAt(scale);
    return {box.x - m.left, box.y - m.bottom, box.width + m.left + m.right, box.height + m.top + m.bottom};
}

// A sprite's box may be in units of the world, so its scale follows from the size of its picture.
float Picture::pixelsPerUnit(const Renderer& renderer, const Rect& box) const {
    const Vec2 scale = renderer.transform().scale();
    return sheet_ ? box.width * scale.x / size_.x : std::min(scale.x, scale.y);
}

void Picture::draw(Renderer& renderer, const Rect& box, Color tint, const Rect& part) const {
    const Rect whole = outline(box, renderer.transform().scale());
    if (box.width <= 0 || box.height <= 0 || !renderer.shows(whole, tint)) return;
    const Copy& copy = copyFor(renderer, box, whole, tint);
    const auto left = part.x <= 0 ? 0 : (box.x + part.x * box.width - whole.x) / whole.width;
    const auto right = part.right() >= 1 ? 1 : (box.x + part.right() * box.width - whole.x) / whole.width;
    const auto bottom = part.y <= 0 ? 0 : (box.y + part.y * box.height - whole.y) / whole.height;
    const auto top = part.top() >= 1 ? 1 : (box.y + part.top() * box.height - whole.y) / whole.height;
    renderer.draw(copy.texture, whole, copy.rgb == white ? tint : Color{1, 1, 1, tint.a},
                  {left, bottom, right - left, top - bottom});
}

void Picture::drawPie(Renderer& renderer, const Rect& box, float amount, Color tint) const {
    if (amount >= 1) return draw(renderer, box, tint);
    const Rect whole = outline(box, renderer.transform().scale());
    if (amount <= 0 || !renderer.shows(whole, tint)) return;
    const Vec2 scale = renderer.transform().scale(), size = whole.size() * scale;
    const int width = std::max(1, int(std::lround(size.x))), height = std::max(1, int(std::lround(size.y)));
    if (!pie_ || pie_.width() != width || pie_.height() != height)
        pie_ = pixels(width, height, pixelsPerUnit(renderer, box));
    const Bitmap slice(width, height);
    const Pen pen(slice);
    const double x = width / 2., y = height / 2.;
    cairo_move_to(pen, x, y);
    cairo_arc(pen, x, y, x + y, -M_PI / 2, (2 * amount - .5) * M_PI);
    cairo_clip(pen);
    cairo_set_source_surface(pen, pie_.surface(), 0, 0);
    cairo_paint(pen);
    renderer.draw(renderer.upload(slice, tint), whole, {1, 1, 1, tint.a});
}

}  // namespace engine
