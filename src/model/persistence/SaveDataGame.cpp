#include "model/persistence/SaveDataGame.h"

#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "model/Company.h"
#include "model/games/GameGenre.h"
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

SaveDataGame Game::save() const {
    SaveDataGame data;
    data.amountSold = unitsSold;
    data.bugs = bugs;
    if (confAmount != 0) data.confAmount = confAmount;
    data.costs = costs;
    data.currentSales = currentSalesCash;
    data.currentSalesRank = currentSalesRank;
    data.designPoints = designPoints;
    data.engine_id = engine ? engine->id : 0;
    data.fansChanged = fansChanged;
    data.fansChangeTarget = fansChangeTarget;
    data.featureLog = map(featureLog, [](const auto& item) { return CompanyFeatureSerializer::save(*item); });
    data.features = map(features, [](const auto& item) { return SaveParts::Feature{item->id, 0}; });
    data.flags = flags;
    data.freeBugCount = freeBugCount;
    data.gameSize = gameSize;
    data.genre = idOf(genre);
    data.hypePoints = hypePoints;
    data.id = id;
    data.initialSalesRank = initialSalesRank;
    data.maintenanceLog = maintenanceLog;
    data.missionLog = map(missionLog, [](const auto& mission) { return idOf(mission); });
    data.nextMaintenance = nextMaintenance;
    data.nextSR = nextSalesRank;
    data.nFC = nextfansChange;
    data.nS = nextSalesCash;
    data.packReleaseWeek = packReleaseWeek.value_or(0);
    data.platforms = map(platforms, [](const auto& platform) { return idOf(platform); });
    data.releaseWeek = releaseWeek;
    data.researchFactor = researchFactor;
    data.revenue = revenue;
    data.reviewMessageDisplayed = reviewMessageDisplayed;
    data.reviews = reviews;
    data.salesLog = salesCashLog;
    data.score = score;
    data.secondGenre = idOf(secondGenre);
    if (!sequelTo.empty()) data.sequelTo = sequelTo;
    data.so = soldOut;
    data.state = state;
    data.targetAudience = targetAudience;
    data.technologyPoints = technologyPoints;
    data.title = title;
    data.topic = idOf(topic);
    data.topSalesRank = topSalesRank;
    data.totalSales = totalSalesCash;
    data.firstSales = firstSales;
    data.rank = rank;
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
    title = data.title;
    state = data.state;
    gameSize = data.gameSize;
    targetAudience = data.targetAudience;
    salesCashLog = data.salesLog;
    score = data.score;
    reviews = data.reviews;
    costs = data.costs;
    hypePoints = data.hypePoints;
    technologyPoints = data.technologyPoints;
    bugs = data.bugs;
    freeBugCount = data.freeBugCount;
    designPoints = data.designPoints;
    currentSalesCash = data.currentSales;
    totalSalesCash = data.totalSales;
    releaseWeek = data.releaseWeek;
    fansChangeTarget = data.fansChangeTarget;
    fansChanged = data.fansChanged;
    initialSalesRank = data.initialSalesRank;
    currentSalesRank = data.currentSalesRank;
    topSalesRank = data.topSalesRank;
    if (data.packReleaseWeek != 0) packReleaseWeek = data.packReleaseWeek;
    nextSalesRank = data.nextSR;
    nextfansChange = data.nFC;
    researchFactor = data.researchFactor;
    flags = data.flags;
    // A game that has sold everything stays on the market for one more week, which ends with its report.
    soldOut = data.so.value_or(currentSalesCash != 0 && currentSalesCash >= totalSalesCash);
    sequelTo = data.sequelTo.value_or("");
    unitsSold = data.amountSold;
    nextSalesCash = data.nS;
    confAmount = data.confAmount;
    firstSales = data.firstSales;
    rank = data.rank;
    maintenanceLog = data.maintenanceLog;
    nextMaintenance = data.nextMaintenance;
    reviewMessageDisplayed = data.reviewMessageDisplayed;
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
