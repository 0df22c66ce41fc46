#pragma once

#include "engine/ui/Layout.h"

namespace Quorvane::KVT {

// Arranges two children, a picture and its caption: side by side in a low tile, and as a card with a large
// picture on top once there is the height for it. So a choice looks right however many share the room.
class PictureAndCaption final : public engine::Row {
public:
    float cardHeight = 120;  // from this height on it is a card
    float smallPicture = 62, largestPicture = 192;
    float captionHeight = 50;                // on a card
    float smallFont = 20, largestFont = 30;  // of the caption's first label, which grows with the picture

    REFLECT_DERIVED(PictureAndCaption, engine::Group, cardHeight, smallPicture, largestPicture, captionHeight,
                    smallFont, largestFont);

    void arrange(int axis) override;

private:
    void arrangeWidths(engine::Object& picture, engine::Object& caption);
    void arrangeHeights(engine::Object& picture, engine::Object& caption);

    bool isCard_ = false;
};

}  // namespace Quorvane::KVT
