#pragma once

#include "engine/core/Align.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

// How boxes share room. Sizes that a scene leaves at 0 follow the content.
namespace engine {

// Lays out this object's subtree now. The engine does it for all canvases before each drawing, which is too
// late for whoever measures what has just changed.
void layOut(Object& object);

// A component whose content has a size of its own, like a text or a picture.
class Measured {
public:
    virtual ~Measured() = default;
    virtual float naturalWidth() = 0;
    virtual float naturalHeight(float width) = 0;
};

// What an object asks of the group that arranges it, where its own size does not say it.
struct LayoutElement : Component {
    Vec2 preferred{-1, -1};  // below 0: its own size
    float flex = 0;          // share of the room that is left over
    float ratio = 0;         // above 0: in a row, its width is this many times its height
    bool ignored = false;    // lies by its anchors, as if there were no group

    REFLECT(LayoutElement, preferred, flex, ratio, ignored);
};

class Group : public Component {
public:
    Edges padding;
    float spacing = 0;
    Align align = Align::UpperLeft;
    bool fill = false;  // children take the whole width of a column or height of a row; cells widen
    // For a list that takes the room of its parent. From 1 on: while all members fit in there, they are
    // centred and drawn up to this much larger.
    float enlarge = 0;
    std::size_t plannedCount = 0;  // while members arrive one by one, room is kept for this many

    REFLECT(Group, padding, spacing, align, fill, enlarge);

    bool isShort() const { return shortScale_ > 0; }
    float shortScale() const { return shortScale_; }
    bool fitInto(Vec2 room);  // settles the scale of a short list; true if it has changed

    virtual float naturalSize(int axis) = 0;
    virtual void arrange(int axis) = 0;

protected:
    virtual float largestScaleIn(Vec2 room) = 0;  // below 1: the members do not fit
    Vec2 alignment() const { return fractionOf(isShort() ? Align::MiddleCenter : align); }
    const std::vector<Object*>& members() const;  // until the next call
    float paddingAlong(int axis) const {
        return axis ? padding.top + padding.bottom : padding.left + padding.right;
    }
    float room(int axis) const;  // inside the padding
    // Offset counts from the left or the top inside the padding.
    void place(Object& member, int axis, float offset, float size) const;

private:
    float shortScale_ = 0;
    mutable std::vector<Object*> members_;
    mutable int countedIn_ = 0;  // the layout that found them
};

class Row : public Group {
public:
    float widen = 1;  // members of a short list may get this much longer along it, or a little shorter

    REFLECT_DERIVED(Row, Group, widen);

    explicit Row(int axis = 0) : axis_(axis) {}
    float naturalSize(int axis) override;
    void arrange(int axis) override;

private:
    float largestScaleIn(Vec2 room) override;
    void arrangeAlong();
    void followHeights();
    int axis_;
    std::vector<float> sizes_;  // of the members, as naturalSize() found them last
};

class Column : public Row {
public:
    Column() : Row(1) {}
};

class Grid : public Group {
public:
    Vec2 cell{100, 100}, gap;
    int columns = 0;                // 0: as many as fit
    int rows = 0;                   // above 0: fills columns of so many cells, one after the other
    bool wholeLines = false;        // in a list that scrolls, cells grow in height until no line is cut
    float widen = 1, heighten = 1;  // cells of a short list may get this much wider and higher

    REFLECT_DERIVED(Grid, Group, cell, gap, columns, rows, wholeLines, widen, heighten);

    float naturalSize(int axis) override;
    void arrange(int axis) override;

private:
    float largestScaleIn(Vec2 room) override;
    int cellCount() const;
    int columnCount(int cells) const;
    int lineCount() const;
    float span(int axis, int cells) const;  // of so many cells with their gaps
    float lineHeight() const;

    int shortColumns_ = 1;  // the number that lets a short list grow most
};

// Gives a box outside of groups the size of its content; switched off, it keeps the last one.
struct SizeFitter : Component {
    bool width = true, height = true;
    bool fills = false;  // never less than the room between its anchors

    REFLECT(SizeFitter, width, height, fills);
};

}  // namespace engine
