#include "model/persistence/SaveDataGame.h"

#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "model/Company.h"
#include "model/games/GameGenre.h"
#include "model/persistence/SaveCopy.h"
#include "model/persistence/Serializers.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"

namespace Quorvane::KVT {

using namespace KVTExtensions;

template <class T>
static std::optional<std::string> idOf(const std::shared_ptr<T>& record) {
    return record ? std::optional(record->id) : std::nullopt;
}

// The catalogues may have lost what an old game was made for. The rules and screens all rely on a game's
// topic and platforms, so it gets stand-ins with ordinary figures, which keep the id for the next save.
static std::shared_ptr<TopicType> topicOrStandIn(const Topics& topics, const std::string& id) {
    if (auto topic = findById(topics.topics, id)) return topic;
    constexpr double average = 0.8;
    return std::make_shared<TopicType>(TopicType{
        id, id, GenreWeightings(std::vector(6, average)), AudienceWeightings(std::vector(3, average)), {}});
}

static std::shared_ptr<PlatformType> platformOrStandIn(const std::vector<std::shared_ptr<PlatformType>>& all,
                                                       const std::string& id) {
    if (auto platform = findById(all, id)) return platform;
    const auto standIn = std::make_shared<PlatformType>(*all.front());
    standIn->id = standIn->name = id;
    return standIn;
}

template <class Owner, class Data, class Copy>
static void copyGame(Owner& game, Data& data, Copy copy) {
    copy(game.unitsSold, data.amountSold);
    copy(game.bugs, data.bugs);
    copy(game.confAmount, data.confAmount);
    copy(game.costs, data.costs);
    copy(game.currentSalesCash, data.currentSales);
    copy(game.currentSalesRank, data.currentSalesRank);
    copy(game.designPoints, data.designPoints);
    copy(game.fansChanged, data.fansChanged);
    copy(game.fansChangeTarget, data.fansChangeTarget);
    copy(game.flags, data.flags);
    copy(game.freeBugCount, data.freeBugCount);
    copy(game.gameSize, data.gameSize);
    copy(game.hypePoints, data.hypePoints);
    copy(game.initialSalesRank, data.initialSalesRank);
    copy(game.maintenanceLog, data.maintenanceLog);
    copy(game.nextMaintenance, data.nextMaintenance);
    copy(game.nextSalesRank, data.nextSR);
    copy(game.nextfansChange, data.nFC);
    copy(game.nextSalesCash, data.nS);
    copy(game.releaseWeek, data.releaseWeek);
    copy(game.researchFactor, data.researchFactor);
    copy(game.reviewMessageDisplayed, data.reviewMessageDisplayed);
    copy(game.reviews, data.reviews);
    copy(game.salesCashLog, data.salesLog);
    copy(game.score, data.score);
    copy(game.state, data.state);
    copy(game.targetAudience, data.targetAudience);
    copy(game.technologyPoints, data.technologyPoints);
    copy(game.title, data.title);
    copy(game.topSalesRank, data.topSalesRank);
    copy(game.totalSalesCash, data.totalSales);
    copy(game.firstSales, data.firstSales);
    copy(game.rank, data.rank);
    copy(game.sequelTo, data.sequelTo);
}

SaveDataGame Game::save() const {
    SaveDataGame data;
    copyGame(*this, data, intoSave);
    data.engine_id = engine ? engine->id : 0;
    data.featureLog = map(featureLog, [](const auto& item) { return CompanyFeatureSerializer::save(*item); });
    data.features = map(features, [](const auto& item) { return SaveParts::Feature{item->id, 0}; });
    data.genre = idOf(genre);
    data.id = id;
    data.missionLog = map(missionLog, [](const auto& mission) { return idOf(mission); });
    data.packReleaseWeek = packReleaseWeek.value_or(0);
    data.platforms = map(platforms, [](const auto& platform) { return idOf(platform); });
    data.revenue = revenue;
    data.secondGenre = idOf(secondGenre);
    data.so = soldOut;
    data.topic = idOf(topic);
    return data;
}

std::shared_ptr<Game> Game::load(const SaveDataGame& data, Company& company) {
    const auto game = std::make_shared<Game>(company);
    game->id = data.id.empty() ? GameManager::getGUID() : data.id;
    game->loadFigures(data);
    game->loadReferences(data, company);
    return game;
}

void Game::loadFigures(const SaveDataGame& data) {
    copyGame(*this, data, fromSave);
    if (data.packReleaseWeek != 0) packReleaseWeek = data.packReleaseWeek;
    // A game that has sold everything stays on the market for one more week, which ends with its report.
    soldOut = data.so.value_or(currentSalesCash != 0 && currentSalesCash >= totalSalesCash);
    unitPrice = data.unitPrice != 0 ? data.unitPrice : sales_->getUnitPrice(*this);
    revenue = data.revenue.value_or(std::floor(unitsSold * unitPrice));
}

void Game::loadReferences(const SaveDataGame& data, const Company& company) {
    genre = findById(gameGenre_->getAll(), data.genre.value_or(""));
    secondGenre = findById(gameGenre_->getAll(), data.secondGenre.value_or(""));
    if (data.topic) topic = topicOrStandIn(*topics_, *data.topic);
    const auto allPlatforms = concat(platforms_->allPlatforms(), company.licencedPlatforms);
    platforms = map(data.platforms,
                    [&](const auto& id) { return id ? platformOrStandIn(allPlatforms, *id) : nullptr; });
    missionLog =
        map(data.missionLog, [&](const auto& id) { return missions_->getMissionWithId(id.value_or("")); });
    featureLog = map(data.featureLog, &CompanyFeatureSerializer::load);
    features =
        loadKnown(data.features, [](const auto& feature) { return FeatureSerializer().load(feature); });
    if (data.engine_id != 0)
        engine = find(company.engines, [&](const auto& built) { return built->id == data.engine_id; });
}

}  // namespace Quorvane::KVT
