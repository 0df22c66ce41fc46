/*
 * Prices a game concept, checks whether it can be built, and on confirmation writes the results
 * into the game. Costs follow from size, platforms and picked features, and massively multiplayer
 * games multiply the total. The flags set at the end compare the game with the company's earlier
 * ones and with its predecessor. confirm relies on a complete concept, above all on a topic, and
 * on the game not yet holding the picked features when the cost is computed.
 */
#include "simulation/development/GameConcept.h"

#include <algorithm>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameSize.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

double factorOf(const Game& game) { return game.flags.mmo ? 4 : 1; }

}  // namespace

using KVTExtensions::findById;
using KVTExtensions::format;
using KVTExtensions::localize;

// --- costs

double GameConcept::getBaseCostForGameSize(std::string_view gameSize) {
    return GameSize::of(gameSize).baseCost;
}

double GameConcept::getFeatureCosts(const Game& game, const Features& picked) const {
    // Features the game already has are taken out, so they are not charged twice.
    return KVTExtensions::sum(KVTExtensions::except(picked, game.features),
                              [&](const auto& feature) { return feature->getDevCost(game); });
}

double GameConcept::getCost(const Game& game, const Features& picked) const {
    double cost = getBaseCostForGameSize(game.gameSize);
    // Until the game has a platform slot, the price is that of its size, and the picked features
    // do not show in it.
    if (!game.platforms.empty()) {
        cost += KVTExtensions::sum(
            game.platforms, [](const auto& platform) { return platform ? platform->developmentCosts : 0; });
        // The platform factor covers the base and platform costs but not the features. With a base
        // of 100,000, platforms of 50,000, a factor of 1 and features of 20,000 the sum is
        // 170,000, or 680,000 for an MMO.
        cost = cost * general_->getMultiPlatformCostFactor(game) + getFeatureCosts(game, picked);
    }
    return cost * factorOf(game);
}

double GameConcept::getShare(const Game& game, const ResearchItem& feature) {
    // Uses the same factor as getCost, so that the share matches what the feature adds to the
    // total.
    return feature.getDevCost(game) * factorOf(game);
}

// --- what can be built

std::string GameConcept::GetCompatibilityWarning(const Game& game) const {
    // The checks run in order and the first failure is reported. Small games skip the platform
    // check, and an MMO without an engine passes here, since isComplete decides whether an engine
    // is required.
    const bool isBig = game.gameSize == GameSize::large || game.gameSize == GameSize::aaa;
    if (game.flags.mmo && !isBig) return localize("MMO's cannot be small or medium.");
    for (const auto& platform : game.platforms)
        if (platform && game.gameSize != GameSize::small &&
            !platforms_->doesPlatformSupportGameSize(*platform, game.gameSize))
            return format(localize("{0} does not support {1} games!"), platform->name,
                          general_->getGameSizeLabel(game.gameSize));
    if (game.flags.mmo && game.engine && !findById(game.engine->convertedParts, "mmoSupport"))
        return localize("Engine does not support MMO.");
    return {};
}

bool GameConcept::isComplete(const Company& company, const Game& game) const {
    // Slots can be empty, so a filled list alone does not prove that a platform was chosen.
    const bool hasPlatform =
        std::ranges::any_of(game.platforms, [](const auto& platform) { return platform != nullptr; });
    // A game may go without an engine only as long as the company has none.
    return game.topic && game.genre && hasPlatform && (game.engine || company.engines.empty()) &&
           GetCompatibilityWarning(game).empty();
}

// --- the decision

// A new game already has a title, which is its number.
void GameConcept::rename(Game& game, std::string_view title) {
    // Confirming the unchanged title must not mark it as chosen by the player.
    if (title == game.title) return;
    game.flags.hasCustomName = true;
    game.title = title;
}

void GameConcept::confirm(Company& company, std::string_view title, Features picked) {
    Game& game = *company.currentGame;
    rename(game, title);
    // Must precede the move below: afterwards picked would be gone and the features would count as
    // already present. The empty platform slots are also still there, as getCost expects.
    game.costs = getCost(game, picked);
    game.features = std::move(picked);
    // Features without a tech level are left out of the average instead of counting as 0.
    const auto ofLevel = KVTExtensions::filter(
        game.features, [](const auto& feature) { return feature->techLevel.has_value(); });
    game.flags.techLevel =
        KVTExtensions::average(ofLevel, [](const auto& feature) { return *feature->techLevel; });
    saveSpecialGameFlags(company, game);
    // The flag outlives the pack that it was set for, so it does not suffice alone.
    game.flags.isExtensionPack = gameManager_->flags.createPack && !game.sequelTo.empty();
    // From here on the platform list has no null entries.
    std::erase(game.platforms, nullptr);
    std::erase_if(company.activeNotifications,
                  [](const auto& message) { return message->header == Notification::tagGameDefinition; });
    gameManager_->notifyIdleState();
}

void GameConcept::saveSpecialGameFlags(const Company& company, Game& game) const {
    compareWithEarlierGames(company, game);
    compareWithPredecessor(company, game);
}

void GameConcept::compareWithEarlierGames(const Company& company, Game& game) const {
    // Trashed games count as earlier games too. With no earlier game at all, topic and combination
    // are new.
    const auto earlier = KVTExtensions::concat(company.gameLog, company.trashedGames);
    const auto isNew = [&](auto isSame) { return std::ranges::none_of(earlier, isSame); };
    const auto hasTopic = [&](const auto& other) {
        return other->topic && other->topic->id == game.topic->id;
    };
    game.flags.isNewTopic = isNew(hasTopic);
    // The order of the genres matters: the same pair swapped is another combination. Genres are
    // compared as pointers, topics by id.
    game.flags.isNewCombination = isNew([&](const auto& other) {
        return other->genre == game.genre && other->secondGenre == game.secondGenre && hasTopic(other);
    });
    if (game.flags.isNewCombination) game.researchFactor = Research::FACTOR_FOR_NEW_COMBINATIONS;
    // The engine must exceed the level of each engine used before, so an equal one is enough to
    // deny it. Earlier games without an engine do not count.
    game.flags.isNewBetterEngine =
        game.engine && isNew([&](const auto& other) {
            return other->engine && other->engine->techLevel >= game.engine->techLevel;
        });
}

void GameConcept::compareWithPredecessor(const Company& company, Game& game) const {
    const auto predecessor = company.getGameById(game.sequelTo);
    // Without a predecessor or an engine of its own, the game keeps both flags as they were.
    if (!predecessor || !game.engine) return;
    const auto& engineBefore = predecessor->engine;
    // A predecessor without an engine counts as beaten. A different engine of the same level sets
    // neither flag.
    game.flags.usesSameEngineAsSequel = engineBefore && engineBefore->id == game.engine->id;
    game.flags.hasBetterEngineThanSequel = !engineBefore || engineBefore->techLevel < game.engine->techLevel;
}

}  // namespace Quorvane::KVT
