#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"
#include "views/WidgetCostDisplay.h"

namespace Quorvane::KVT {

// One amount of a price, behind the icon of its currency.
class WidgetCostDisplay final : public Common::CachedComponentsBehaviour, public views::WidgetCostDisplay {
public:
    std::string textWrap;  // if not empty, the amount reads "Costs: ..."
    REFLECT(WidgetCostDisplay, textWrap);

    void SetText(std::string_view amount);
    void SetColor(engine::Color color);
    engine::Color DefaultColor() const;  // the one from the scene file

private:
    std::optional<engine::Color> defaultColor_;  // kept before the first change, which may precede awake
};

}  // namespace Quorvane::KVT
