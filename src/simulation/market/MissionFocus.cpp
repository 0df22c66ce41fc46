/*
 * Picks out a game's missions by how well they fit it and how much time they got, using one of
 * three tests. A fit from 0.8 up to 0.9, or a share between 0.2 and 0.4, puts a mission in none of
 * the lists.
 */
#include "simulation/market/MissionFocus.h"

#include "app/helpers/KVTExtensions.h"
#include "content/missions/MissionSettings.h"
#include "content/missions/Missions.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "simulation/General.h"

namespace Quorvane::KVT {

MissionFocus::Items MissionFocus::wellFocused(const Game& game) const {
    return select(game, [](double fit, double share) { return fit >= 0.9 && share >= 0.4; });
}

MissionFocus::Items MissionFocus::oddlyFocused(const Game& game) const {
    return select(game, [](double fit, double share) { return fit < 0.8 && share >= 0.4; });
}

MissionFocus::Items MissionFocus::forgotten(const Game& game) const {
    return select(game, [](double fit, double share) { return fit >= 0.9 && share <= 0.2; });
}

template <class Test>
MissionFocus::Items MissionFocus::select(const Game& game, Test test) const {
    return KVTExtensions::filter(game.featureLog, [&](const auto& item) {
        // A mission without a duration is skipped, even by forgotten.
        return item->missionType == "mission" && item->duration &&
               test(missions_->getGenreWeighting(*item, game), getTimeShare(game, *item->duration));
    });
}

// As a share of a whole stage's duration.
double MissionFocus::getTimeShare(const Game& game, double duration) const {
    // Dividing by both factors makes games of different scale comparable. With both at 1, a
    // duration of 1.2 * BASE_DURATION gives 1.2 / 3 = 0.4, the limit in wellFocused.
    return duration / general_->getGameSizeDurationFactor(game.gameSize) /
           general_->getMultiPlatformDurationFactor(game, false) / (3 * settings_->BASE_DURATION);
}

}  // namespace Quorvane::KVT
