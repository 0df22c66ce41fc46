#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/games/Audience.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "play/career/Strategy.h"
#include "simulation/General.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"

// Which game to make next.
namespace Quorvane::KVT {

static constexpr double weeksUntilSequel = 30;  // plus its development; the press resents less than 40

// A publisher's contract may fix parts of the concept.
static bool isFree(const Game& game, bool LockedSettingsType::*setting) {
    return !game.flags.lockedSettings || !((*game.flags.lockedSettings).*setting);
}

void Strategy::defineGame(Game& game) {
    const bool isOurs = !game.flags.lockedSettings;
    game.engine = choose(company().engines, [](const auto& engine) { return engine->id; });  // the newest
    const Release base = isOurs ? findGameToExpand() : nullptr;
    gameManager_->flags.createPack = base != nullptr;
    if (base) return definePack(game, *base);

    if (isFree(game, &LockedSettingsType::gameSize)) chooseSize(game);
    chooseIdea(game);
    if (game.gameSize == GameSize::aaa && countExperts(game) < expertsForAAA) game.gameSize = GameSize::large;
    if (const Release predecessor = findPredecessor(game)) game.sequelTo = predecessor->id;
    game.flags.mmo = isOurs && shouldGoOnline(game);
    if (company().canSetTargetAudience() && isFree(game, &LockedSettingsType::targetAudience))
        chooseAudience(game);
    if (isFree(game, &LockedSettingsType::platform)) choosePlatforms(game);
}

// --- size

// Make the largest game that the team and the bank account can bear.
void Strategy::chooseSize(Game& game) {
    std::vector<std::string_view> sizes{GameSize::small};
    const auto offer = [&](std::string_view size, bool isPossible, std::size_t team) {
        if (isPossible && company().staff.size() >= team && canSpend(2 * GameSize::of(size).baseCost))
            sizes.push_back(size);
    };
    offer(GameSize::medium, company().canDevelopMediumGames(), 2);
    offer(GameSize::large, company().canDevelopLargeGames(), 4);
    offer(GameSize::aaa, isReadyForAAA(game), 6);
    game.gameSize = choose(sizes, [](std::string_view size) { return GameSize::of(size).baseCost; });
}

bool Strategy::hasReleasedWithin(double years, bool (*test)(const Game&)) const {
    return std::ranges::any_of(company().gameLog, [&](const Release& game) {
        return test(*game) && company().currentWeek - game->releaseWeek < years * 48;
    });
}

// An AAA game needs modern graphics, and more features than would fit into a large one. It ties the team down
// for a year, so make large games in between.
bool Strategy::isReadyForAAA(const Game& game) const {
    constexpr int modernTechLevel = 5, enoughFeatures = 90;  // the sum of their balance classes
    if (!company().canDevelopAAAGames() || !game.engine || game.engine->techLevel < modernTechLevel ||
        hasReleasedWithin(5, [](const Game& other) { return other.gameSize == GameSize::aaa; }))
        return false;
    return KVTExtensions::sum(gameManager_->getAvailableGameFeatures(game.engine.get()),
                              [](const auto& feature) { return feature->v.value_or(0); }) >= enoughFeatures;
}

// --- topic and genre

void Strategy::chooseIdea(Game& game) {
    struct Idea {
        std::shared_ptr<TopicType> topic;
        std::shared_ptr<GameGenreType> genre, secondGenre;
    };
    const auto openGenres = general_->getAvailableGenres(company());
    const auto topics = isFree(game, &LockedSettingsType::topic) ? company().topics : std::vector{game.topic};
    const auto genres = isFree(game, &LockedSettingsType::genre) ? openGenres : std::vector{game.genre};
    std::vector<Idea> ideas;
    for (const auto& topic : topics)
        for (const auto& genre : genres) {
            ideas.push_back({topic, genre, nullptr});
            if (company().canUseMultiGenre())
                for (const auto& second : openGenres)
                    if (second != genre) ideas.push_back({topic, genre, second});
        }
    const auto apply = [&](const Idea& idea) -> const Game& {
        game.topic = idea.topic;
        game.genre = idea.genre;
        game.secondGenre = idea.secondGenre;
        return game;
    };
    apply(choose(ideas, [&](const Idea& idea) { return rateIdea(apply(idea)); }));
}

// Topic and genre must fit, and never repeat the last game. A new combination doubles the research points.
double Strategy::rateIdea(const Game& game) const {
    const auto isSame = [&](const Release& other) {
        return other->topic == game.topic && other->genre == game.genre &&
               other->secondGenre == game.secondGenre;
    };
    const auto& earlier = company().gameLog;
    double value =
        gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre, game.secondGenre.get());
    if (!earlier.empty() && isSame(earlier.back())) value -= 0.4;
    if (std::ranges::none_of(earlier, isSame)) value += 0.05;
    if (findPredecessor(game)) value += 0.03;
    if (game.gameSize == GameSize::aaa && countExperts(game) >= expertsForAAA) value += 0.08;
    return value;
}

// Only experts on the missions that matter to the genre count.
int Strategy::countExperts(const Game& game) const {
    return int(std::ranges::count_if(company().staff, [&](const Member& member) {
        const auto mission = missions_->getMissionWithId(member->flags.expert);
        return mission && missions_->getGenreWeighting(*mission, game) >= 0.9;
    }));
}

// --- sequels, online games and their packs

// The press loves a sequel if it comes late enough and with a better engine.
Strategy::Release Strategy::findPredecessor(const Game& game) const {
    if (!knows(research_->Sequels) || !game.engine || game.flags.lockedSettings) return nullptr;
    return KVTExtensions::find(company().getPossibleGamesForSequel(), [&](const Release& old) {
        return old->topic == game.topic && company().currentWeek - old->releaseWeek > weeksUntilSequel &&
               (!old->engine || old->engine->techLevel < game.engine->techLevel);
    });
}

// An MMO costs four times as much and forgives no mistake: make one a decade, large, and of a perfect idea.
bool Strategy::shouldGoOnline(const Game& game) const {
    const double fit =
        gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre, game.secondGenre.get());
    return game.engine && general_->hasEnginePart(*game.engine, *research_->MMOSupport) && fit == 1 &&
           game.gameSize == GameSize::large && canInvest(4 * game.size().baseCost) &&
           !hasReleasedWithin(10, [](const Game& other) { return other.flags.mmo; });
}

// One pack revives an MMO. After that, the upkeep of its servers eats what another would bring.
Strategy::Release Strategy::findGameToExpand() const {
    if (!knows(research_->expansionPack)) return nullptr;
    return KVTExtensions::find(company().getPossibleGamesForPack(), [&](const Release& game) {
        const double age = company().currentWeek - game->releaseWeek;
        return !game->flags.isExtensionPack && !game->flags.saleCancelled && !game->packReleaseWeek &&
               age > weeksUntilSequel && canInvest(4 * game->size().baseCost) &&
               company().gameLog.back()->sequelTo != game->id;
    });
}

void Strategy::definePack(Game& game, const Game& base) const {
    game.sequelTo = base.id;
    game.flags.mmo = true;
    game.engine = company().engines.back();
    if (!general_->hasEnginePart(*game.engine, *research_->MMOSupport)) game.engine = base.engine;
    game.gameSize = base.gameSize;
    game.topic = base.topic;
    game.genre = base.genre;
    game.secondGenre = base.secondGenre;
    game.targetAudience = base.targetAudience;
    game.platforms = base.platforms;
}

// --- audience and platforms

// The audience must like the topic; among those that do, take the one with the best platform.
void Strategy::chooseAudience(Game& game) {
    const std::vector<Platform> fixed = game.platforms;
    const auto platforms = isFree(game, &LockedSettingsType::platform) ? listPlatforms(game) : fixed;
    const auto rate = [&](const std::string& audience) {
        game.targetAudience = audience;
        double sales = 0;
        for (const Platform& platform : platforms) sales = std::max(sales, expectSales(game, {platform}));
        return sales * std::pow(general_->getAudienceWeighting(game.topic->audienceWeightings, audience), 4);
    };
    game.targetAudience = choose(Audience::all, rate);
    game.platforms = fixed;
}

// The first licence is free, so there is always something to develop for.
std::vector<Strategy::Platform> Strategy::listPlatforms(const Game& game) const {
    return KVTExtensions::filter(platforms_->getPlatformsOnMarket(company()), [&](const auto& platform) {
        const bool isLicenced = KVTExtensions::contains(company().licencedPlatforms, platform);
        const double cost = double(platform->developmentCosts + (isLicenced ? 0 : platform->licencePrize));
        return platforms_->doesPlatformSupportGameSize(*platform, game.gameSize) &&
               (cost == 0 || canSpend(cost) || (isLicenced && platform->id == "PC"));
    });
}

double Strategy::expectSales(Game& game, const std::vector<Platform>& platforms) const {
    constexpr double goodScore = 7;
    game.platforms = platforms;
    const auto reach = sales_->CalculateReach(company(), game, company().getCurrentDate().year, 0, goodScore);
    const double fit = platforms_->getGenreWeighting(platforms, game.genre.get(), game.secondGenre.get());
    return (reach[0] + reach[1] + reach[2]) * fit * fit;
}

// Add a second platform only if it brings more sales than it takes time.
void Strategy::choosePlatforms(Game& game) {
    const std::size_t places =
        company().canDevelopMultiPlatform() && game.gameSize != GameSize::small ? 2 : 1;
    std::vector<Platform> chosen;
    const auto salesPerWeek = [&](const std::vector<Platform>& platforms) {
        const double sales = expectSales(game, platforms);
        return sales / general_->getMultiPlatformDurationFactor(game, false);
    };
    while (chosen.size() < places) {
        const double before = chosen.empty() ? 0 : salesPerWeek(chosen);
        const auto with = [&](const Platform& platform) {
            return salesPerWeek(KVTExtensions::concat(chosen, std::vector{platform}));
        };
        const Platform next = choose(KVTExtensions::except(listPlatforms(game), chosen), with);
        if (!next || with(next) < before) break;
        if (KVTExtensions::contains(company().availablePlatforms, next)) gameManager_->buyPlatform(next);
        chosen.push_back(next);
    }
    game.platforms = chosen;
}

// --- graphics

// Prefer 3D on a tie: only using a generation unlocks the next, and consoles and AAA games need the later
// ones.
int Strategy::rankGraphics(const ResearchItem& item) {
    if (!item.techLevel) return -1;
    return *item.techLevel * 100 + (item.id.starts_with("3D") ? 50 : 0) + item.v.value_or(0);
}

Strategy::Features Strategy::pickGraphics(const Game& game) {
    const auto styles = KVTExtensions::filter(
        gameManager_->getAvailableGameFeatures(game.engine.get()),
        [&](const auto& item) { return item->techLevel && canSpend(item->getDevCost(game)); });
    if (styles.empty()) return {research_->textGraphics};
    return {choose(styles, [](const auto& item) { return rankGraphics(*item); })};
}

}  // namespace Quorvane::KVT
