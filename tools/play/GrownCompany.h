#pragma once

#include <cmath>

#include "common/extensions/CommonExtensions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/games/EngineType.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "play/BusyOffice.h"
#include "simulation/General.h"

namespace Quorvane::KVT {

// The company has been around for years: it knows its trade, owns an engine and looks back on many games.
class GrownCompany {
public:
    GrownCompany(BusyOffice& office, double years) : company_(office.company()) {
        office.manager->gameTime = years * 48 * GameManager::millisecondsPerWeek;
        company_.currentWeek = office.manager->getCurrentWeekFractional();
        for (const auto& member : company_.staff) member->lastUpdate.reset();  // they did not live through it
        company_.fans = 92000;
        company_.researchPoints = 64;
        company_.researchEnabled = company_.trainingEnabled = true;
        learn();
        enterMarkets();
        buildEngine();
        for (int i = 0; i < 18; ++i) release(i);
    }

    void learn() {
        const auto& research = engine::service<Research>();
        for (const auto& item : research.getAllItems()) {
            if (item->duration) add(company_.researchCompleted, item);
            if (item->enginePoints != 0) add(company_.engineParts, item);
        }
        company_.researchCompleted.push_back(research.AAA);
        company_.researchCompleted.push_back(research.MMO);
        // Some is left to find out.
        for (const auto& item :
             {research.vrHeadset, research.interactiveStory, research.surround, research.SkillTrees,
              research.richBackStory, research.ThreeDGraphicsV5, research.CoOp}) {
            for (auto* list : {&company_.researchCompleted, &company_.engineParts}) std::erase(*list, item);
            company_.availableResearch.push_back(item);
        }
        const auto topics = engine::service<General>().getTopicOrder(company_);
        company_.topics.assign(topics.begin(), topics.begin() + 24);
    }

    void enterMarkets() {
        const auto& platforms = engine::service<Platforms>();
        for (const auto& platform : platforms.allPlatforms())
            if (platforms.getPublishDate(*platform) <= company_.currentWeek &&
                platforms.getRetireDate(*platform) > company_.currentWeek)
                add(company_.licencedPlatforms.size() < 5 ? company_.licencedPlatforms
                                                          : company_.availablePlatforms,
                    platform);
    }

    void buildEngine() {
        const auto engine = std::make_shared<EngineType>();
        engine->id = 1;
        engine->name = "Kite Engine 2";
        engine->convertedParts = company_.engineParts;
        engine->techLevel = 4;
        company_.engines.push_back(engine);
    }

    Game& release(int number) {
        static constexpr const char* titles[] = {
            "Pixel Pond",      "Moon Courier",     "Kingdoms of Copper Online",
            "Dust & Daisies",  "Little Harbour",   "The Long Night Shift",
            "Robot Gardeners", "Paper Plane Club", "Sixteen Summers"};
        const auto game = std::make_shared<Game>(company_);
        const auto genres = engine::service<GameGenre>().getAll();
        game->id = "old" + std::to_string(number);
        game->title = titles[number % 9] + std::string(number < 9 ? "" : " II");
        game->topic = company_.topics[std::size_t(number)];
        game->genre = genres[std::size_t(number) % genres.size()];
        game->platforms = {
            company_.licencedPlatforms[std::size_t(number) % company_.licencedPlatforms.size()]};
        game->gameSize = number < 4 ? "small" : "medium";
        game->score = 4 + number % 13 * 0.45;
        for (const char* reviewer : {"Star Games", "Informed Gamer", "Game Hero", "All Games"})
            game->reviews.push_back(
                {reviewer, int(game->score) + int(game->reviews.size() + 1) % 3 - 1, "Good."});
        game->designPoints = 40 + 17 * number;
        game->technologyPoints = 35 + 15 * number;
        game->costs = 20000.0 * (number + 1);
        game->totalSalesCash = game->currentSalesCash = game->revenue = 150000.0 * (number + 1) * game->score;
        game->unitsSold = game->totalSalesCash / 7;
        game->amountSold = std::int64_t(game->unitsSold);
        game->topSalesRank = 3 + number;
        game->releaseWeek = int(company_.currentWeek) - 20 * (19 - number);
        game->fansChanged = 1200 * number;
        game->state = GameState::released;
        game->soldOut = game->reviewMessageDisplayed = true;
        company_.gameLog.push_back(game);
        return *game;
    }

private:
    template <class T>
    static void add(std::vector<T>& list, const T& item) {
        Common::CommonExtensions::AddIfNotContains(list, item);
    }

    Company& company_;
};

}  // namespace Quorvane::KVT
