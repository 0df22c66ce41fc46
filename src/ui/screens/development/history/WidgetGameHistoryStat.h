/*
 * Declares the kinds of figures a game's card can list and the widget that shows one of them.
 */
#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetGameHistoryStat.h"

namespace Quorvane::KVT {

class GameConfig;

// SelectionItemGameHistory keys a std::map by these values, so walking that map follows the order
// written here.
enum class GameHistoryStatType { UnitsSold, Costs, Income, Profit, Released, Fans, TopSalesRank };

// One line of figures on a game's card.
class WidgetGameHistoryStat final : public Common::CachedComponentsBehaviour,
                                    public views::WidgetGameHistoryStat {
public:
    void SetType(GameHistoryStatType statType);  // chooses the icon
    void SetLabel(std::string_view text);
    void SetValue(std::string_view text);
    void SetValueColor(engine::Color color);

private:
    // Supplies the sprites that SetType looks up by name.
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
