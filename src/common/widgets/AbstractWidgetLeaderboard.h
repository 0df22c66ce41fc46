#pragma once

#include <optional>
#include <vector>

#include "common/widgets/WidgetLeaderboardEntry.h"

namespace Quorvane::Common {

// A list of scores, built from a template row of its scene.
class AbstractWidgetLeaderboard : public engine::Component {
public:
    engine::Ref<WidgetLeaderboardEntry> widgetLeaderboardEntryPrototype, widgetPlayerEntry;
    engine::Ref<engine::Object> leaderboardEntriesRoot;
    int entriesCountMax = 0;  // 0: no limit
    REFLECT(AbstractWidgetLeaderboard, widgetLeaderboardEntryPrototype, widgetPlayerEntry,
            leaderboardEntriesRoot, entriesCountMax);

    std::vector<LeaderboardEntry> Entries;
    std::optional<LeaderboardEntry> PlayerEntry;

    void GenerateUI();  // adds to the existing rows; Clear() removes them
    void Clear();

protected:
    virtual void OnEntryAdded(WidgetLeaderboardEntry&, const LeaderboardEntry&) {}
    virtual void OnClear() = 0;

private:
    void AddRow(const LeaderboardEntry& entry);

    std::vector<engine::Ref<WidgetLeaderboardEntry>> leaderboardEntryWidgets_;
};

}  // namespace Quorvane::Common
