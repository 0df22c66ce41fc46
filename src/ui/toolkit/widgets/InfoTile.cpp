/*
 * Sets the two extra texts of a tile, and switches a label's object off for an empty text and on
 * again for any other.
 */
#include "ui/toolkit/widgets/InfoTile.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

static void show(engine::Label& label, std::string_view text) {
    Common::SetTranslatedText(label, text);
    label.object().setActive(!text.empty());
}

void InfoTile::SetDetails(std::string_view text) { show(*details, text); }
void InfoTile::SetValue(std::string_view text) { show(*value, text); }

}  // namespace Quorvane::KVT
