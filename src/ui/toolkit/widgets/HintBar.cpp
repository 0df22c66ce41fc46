/*
 * Gives a hint the background, icon and ink colour of its mood, with the pictures found by the
 * mood's name.
 */
#include "ui/toolkit/widgets/HintBar.h"

#include <boost/algorithm/string.hpp>

#include "engine/core/Services.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

void HintBar::SetMood(HintMood value) {
    mood = value;
    // In the order of HintMood, whose value is the index.
    constexpr engine::Color ink[] = {engine::Color::fromHex(0x1D6B42), engine::Color::fromHex(0x7A5200),
                                     engine::Color::fromHex(0x8E2226)};
    // Bad, for instance, leads to hint_bad and badge_bad.
    const std::string name = boost::to_lower_copy(std::string(engine::nameOf(mood)));
    engine::Pictures& pictures = engine::service<engine::Pictures>();
    face->picture = &pictures.get("images/ui/hint_" + name, "HintBar");
    SetIcon(&pictures.get("images/ui/badge_" + name, "HintBar"));
    SetTextColor(ink[int(mood)]);
}

}  // namespace Quorvane::KVT
