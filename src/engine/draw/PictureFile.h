#pragma once

#include <filesystem>

#include "engine/draw/Bitmap.h"

namespace engine {

// A part of a sprite sheet: its place in the sheet and, from left and top, its place around the figure's
// origin. Units of length; rows count downwards.
struct SheetCell {
    int x = 0, y = 0, width = 0, height = 0, left = 0, top = 0;
    auto operator<=>(const SheetCell&) const = default;
};

// A picture on disk: a vector drawing (.svg), or pixels (.png).
struct PictureFile {
    // Pixels per unit of length in a .png; SCALE in tools/art/make.py.
    static constexpr float ownScale = 1.5f;

    std::filesystem::path path;
    Edges border;             // what is not stretched, when the picture is cut into nine parts
    Edges margin;             // room for the shadow, outside the picture's own box
    bool isRepeated = false;  // the middle parts are a pattern: repeated to fill their room, not stretched
    bool isGray = false;      // drawn without its colours
    bool isDirected = false;  // points aside, like an arrow, and turns round in a mirrored layout

    bool isSliced() const { return border != Edges{}; }
    Vec2 size() const;  // in units, margin included; throws when the file cannot be read
    Bitmap draw(int width, int height) const;  // safe on any thread
    Bitmap draw(float pixelsPerUnit) const;    // at its own size
    Edges marginAt(Vec2 pixelsPerUnit) const;  // as drawn: around a sliced picture, whole pixels
    // Takes the picture as drawn for this scale; only its middle parts change.
    Bitmap stretch(const Bitmap& drawn, float pixelsPerUnit, int width, int height) const;

private:
    Bitmap drawSliced(float pixelsPerUnit) const;
};

// A cell out of the decoded sheet. Outline, in units around the figure's origin, is what the result covers.
Bitmap drawCell(const Bitmap& sheet, const SheetCell& cell, const Rect& outline, float scale);

}  // namespace engine
