/*
 * Describes a leaderboard entry and the row widgets that show it. The abstract base lets callers
 * fill and colour a row without knowing its layout, and the flag variant adds an image while
 * reusing the rest.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace engine {
// Declarations are enough for the references and pointers below.
class Image;
class Label;
class Picture;
}  // namespace engine

namespace Quorvane::Common {

struct LeaderboardEntry {
    std::int64_t Rank = 0;  // from 0 on; below 0 there is none
    std::string Nickname;
    // Already formatted, for instance by FromIntScore(); the row shows it unchanged.
    std::string Score;

    static LeaderboardEntry FromIntScore(std::int64_t rank, std::string_view nickname, std::int32_t score,
                                         bool useThousandsSeparator);
};

// One row of a leaderboard.
class AbstractWidgetLeaderboardEntry : public engine::Component {
public:
    virtual void SetValues(const LeaderboardEntry* entry, int rankDisplayOffset = 1) = 0;
    virtual void SetTextColor(engine::Color color) = 0;
};

class WidgetLeaderboardEntry : public AbstractWidgetLeaderboardEntry {
public:
    engine::Ref<engine::Label> textRank, textName, textScore;  // the score may be missing
    REFLECT(WidgetLeaderboardEntry, textRank, textName, textScore);

    // Repeats the default of the base, because a default argument follows the static type of the
    // call, not the override that runs.
    void SetValues(const LeaderboardEntry* entry, int rankDisplayOffset = 1) override;  // empty without one
    void SetTextColor(engine::Color color) override;
};

class WidgetLeaderboardEntryFlag : public WidgetLeaderboardEntry {
public:
    engine::Ref<engine::Image> imageFlag;
    REFLECT_DERIVED(WidgetLeaderboardEntryFlag, WidgetLeaderboardEntry, imageFlag);

    void SetFlag(const engine::Picture* flag);
    void SetCountryName(std::string_view name);
};

}  // namespace Quorvane::Common
