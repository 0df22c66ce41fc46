/*
 * Builds rows by copying a template for the entries, up to the limit, and fits the height of their
 * root. Entries and PlayerEntry must be filled before GenerateUI(). Clear() empties Entries but
 * keeps PlayerEntry.
 */
#include "common/widgets/AbstractWidgetLeaderboard.h"

#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"

namespace Quorvane::Common {

void AbstractWidgetLeaderboard::GenerateUI() {
    // The template itself stays hidden; AddRow() activates the copies.
    widgetLeaderboardEntryPrototype->object().setActive(false);
    if (widgetPlayerEntry) widgetPlayerEntry->SetValues(PlayerEntry ? &*PlayerEntry : nullptr);
    const std::size_t limit = entriesCountMax > 0 ? std::size_t(entriesCountMax) : Entries.size();
    for (std::size_t i = 0; i < std::min(limit, Entries.size()); ++i) AddRow(Entries[i]);
    // Counts rows from earlier calls too. Three rows with a cell of 40 and a gap of 10 give a
    // height of 150.
    if (const auto* grid = leaderboardEntriesRoot->get<engine::Grid>())
        leaderboardEntriesRoot->makeRect().sizeDelta.y =
            (grid->cell.y + grid->gap.y) * float(leaderboardEntryWidgets_.size());
}

void AbstractWidgetLeaderboard::AddRow(const LeaderboardEntry& entry) {
    engine::Object& object =
        engine::scenes().makeLike(widgetLeaderboardEntryPrototype->object(), *leaderboardEntriesRoot);
    object.setActive(true);
    object.transform.scale = {1, 1};
    auto* row = object.get<WidgetLeaderboardEntry>();
    row->SetValues(&entry);
    leaderboardEntryWidgets_.push_back(row);
    OnEntryAdded(*row, entry);
}

void AbstractWidgetLeaderboard::Clear() {
    Entries.clear();
    // A row may already have been destroyed elsewhere, which leaves its reference empty.
    for (const auto& row : leaderboardEntryWidgets_)
        if (row) row->object().destroy();
    leaderboardEntryWidgets_.clear();
    OnClear();
}

}  // namespace Quorvane::Common
