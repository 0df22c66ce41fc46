#pragma once

#include <array>
#include <optional>
#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "views/WidgetPegiRating.h"

namespace Quorvane::KVT {

// How well something suits each audience, as far as the player has found out.
class WidgetPegiRating : public Common::CachedComponentsBehaviour, public views::WidgetPegiRating {
public:
    using Texts = std::array<std::optional<std::string>, 3>;  // young, everyone, mature

    void ApplyRating(const std::optional<Texts>& texts);  // none: hides
    void Disable() { SetIsEnabled(false); }

private:
    static void SetHint(const std::optional<std::string>& text, KVTTextContainer& mark);
};

}  // namespace Quorvane::KVT
