/*
 * Fills one line of figures with an icon, a caption, a value and the value's colour, each through
 * its own setter, so a caller may set them in any order.
 */
#include "ui/screens/development/history/WidgetGameHistoryStat.h"

#include "app/GameConfig.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void WidgetGameHistoryStat::SetType(GameHistoryStatType statType) {
    using enum GameHistoryStatType;
    const bool hasIcon = statType != UnitsSold && statType != TopSalesRank;
    // UnitsSold and TopSalesRank also fall through to "icon_cash" here, but hasIcon keeps them
    // from using it.
    const char* name = statType == Released ? "icon_time" : statType == Fans ? "icon_fans" : "icon_cash";
    imageIcon->picture = hasIcon ? gameConfig_->GetSpriteByName(name) : nullptr;
    // The object is active only while it has a picture, so a line without an icon shows no blank
    // image.
    imageIcon->object().setActive(imageIcon->picture);
    // Other types leave imageResult with the picture it already has.
    if (statType == TopSalesRank) imageResult->picture = gameConfig_->GetSpriteByName("icon_rank");
}

void WidgetGameHistoryStat::SetLabel(std::string_view text) { Common::SetTranslatedText(*textLabel, text); }
void WidgetGameHistoryStat::SetValue(std::string_view text) { Common::SetTranslatedText(*textValue, text); }
void WidgetGameHistoryStat::SetValueColor(engine::Color color) { textValue->color = color; }

}  // namespace Quorvane::KVT
