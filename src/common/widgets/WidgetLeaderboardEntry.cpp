/*
 * Fills a leaderboard row from an entry and blanks it when there is none. FromIntScore() turns a
 * number into the score text beforehand, so the row shows that text as it is.
 */
#include "common/widgets/WidgetLeaderboardEntry.h"

#include "common/localisation/Loca.h"
#include "engine/services/Locale.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::Common {

LeaderboardEntry LeaderboardEntry::FromIntScore(std::int64_t rank, std::string_view nickname,
                                                std::int32_t score, bool useThousandsSeparator) {
    return {rank, std::string(nickname),
            useThousandsSeparator ? Loca::CurrentLocale().grouped(score, 0) : std::to_string(score)};
}

void WidgetLeaderboardEntry::SetValues(const LeaderboardEntry* entry, int rankDisplayOffset) {
    // With the default offset of 1, rank 0 shows as 1; a negative rank shows a dash whatever the
    // offset.
    textRank->text = !entry ? "" : entry->Rank < 0 ? "-" : std::to_string(entry->Rank + rankDisplayOffset);
    textName->text = entry ? entry->Nickname : "";
    if (textScore) textScore->text = entry ? entry->Score : "";
}

void WidgetLeaderboardEntry::SetTextColor(engine::Color color) {
    for (const auto& label : {textRank, textName, textScore})
        if (label) label->color = color;
}

void WidgetLeaderboardEntryFlag::SetFlag(const engine::Picture* flag) { imageFlag->picture = flag; }
// Writes to the label that SetValues() fills with the nickname, so the later call wins.
void WidgetLeaderboardEntryFlag::SetCountryName(std::string_view name) { textName->text = name; }

}  // namespace Quorvane::Common
