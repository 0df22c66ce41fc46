#pragma once

#include <functional>

#include "app/Analytics.h"
#include "content/platforms/Platforms.h"
#include "model/Notification.h"
#include "model/games/GameGenre.h"
#include "simulation/market/Market.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {

// A company with a game on a platform of its own that suits everybody well enough, so that a test changes
// only what it is about.
class MarketFixture : public CompanyFixture {
protected:
    MarketFixture() {
        engine.services.single<Analytics>("Analytics");
        registerMarket(engine.services);
        company().fans = 0;
    }

    std::shared_ptr<PlatformType> makePlatform(int techLevel, double millions,
                                               std::vector<double> genres = {0.8, 0.8, 0.8, 0.8, 0.8, 0.8}) {
        const auto platform = std::make_shared<PlatformType>();
        platform->id = platform->name = "Platform " + std::to_string(++platforms_);
        platform->published = {1, 1, 1};
        platform->platformRetireDate = {260, 12, 4};
        platform->startAmount = platform->unitsSold = millions;
        platform->techLevel = techLevel;
        platform->genreWeightings = genres;
        platform->audienceWeightings = AudienceWeightings({0.8, 0.8, 0.8});  // counts as 1
        return platform;
    }

    std::shared_ptr<Game> makeGame() {
        const auto topic = std::make_shared<TopicType>();
        topic->id = topic->name = "Gardening";
        topic->genreWeightings = GenreWeightings({0.9, 0.9, 0.9, 0.9, 0.9, 0.9});
        topic->audienceWeightings = AudienceWeightings({1, 1, 1});
        const auto game = std::make_shared<Game>(company());
        game->title = "Mole Patrol";
        game->topic = topic;
        game->genre = get<GameGenre>().Action;
        game->platforms = {makePlatform(1, 1)};
        game->flags.hasCustomName = true;
        return game;
    }

    std::shared_ptr<Game> addReleased(double score = 5) {
        const auto game = makeGame();
        game->topic->id = "Fishing";
        game->score = score;
        company().gameLog.push_back(game);
        return game;
    }

    const Notification& lastNews() { return *company().notifications.back(); }

private:
    int platforms_ = 0;
};

}  // namespace Quorvane::KVT
