#include "model/Company.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/PlatformShim.h"
#include "content/research/Research.h"
#include "events/DecisionNotifications.h"
#include "events/Media.h"
#include "model/Notification.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using namespace KVTExtensions;

Company::Company(std::string_view companyName) : name(companyName) {
    makeBooths();
    staff.push_back(CreateInitialCharacter("0"));
}

Company::~Company() = default;

void Company::makeBooths() {
    const std::string images = "./images/superb/", floor = images + "boothFloor.png";
    booths = {
        {1, "", 0.3, "", 80000, floor, images + "boothSmallBg.png", ""},
        {2, "", 0.5, "", 500000, floor, images + "boothMediumBg.png", ""},
        {3, "", 1.3, "", 1500000, floor, images + "boothLargeBg.png", images + "boothLargeFg.png"},
        {4, "", 2, "", 0, images + "boothCustomFloor.png", images + "boothCustom.png", ""},
    };
    LocalizeBoothTexts();
}

void Company::LocalizeBoothTexts() {
    if (booths.empty()) return;
    booths[0].name = localize("Small Booth", "heading");
    booths[0].description = localize(
        "This is a small pop up stand where we can show our marketing material. It isn't very impressive but "
        "a common setup at the G3.");
    booths[1].name = localize("Medium Booth", "heading");
    booths[1].description = localize(
        "This is a larger booth in a better location. We should expect more visitors with this booth and "
        "have space to give away demos of our games.");
    booths[2].name = localize("Large Booth", "heading");
    booths[2].description = localize(
        "With this package we get our own section in the main hall of the G3. We can expect a large number "
        "of visitors.");
    booths[3].name = localize("Custom", "heading, as in Custom Booth");
}

std::shared_ptr<Character> Company::CreateInitialCharacter(std::string_view id) {
    const auto player = std::make_shared<Character>();
    player->id = id;
    player->name = PlatformShim::getUserName();
    player->designFactor = player->technologyFactor = player->speedFactor = player->researchFactor = 0.6;
    player->qualityFactor = 0.2;
    player->loopCount = -1;
    player->Initialize();
    return player;
}

void Company::adjustCash(double value, std::string_view label) {
    cash += value;
    if (!label.empty()) cashLog.push_back({value, std::string(label)});
}

void Company::adjustFans(double value) {
    fansChange = std::max(fansChange + value, -double(fans));  // never below zero fans
}

void Company::bookBooth(const Booth& booth) {
    conferenceStandFactor = booth.standFactor;
    adjustCash(-double(booth.cost), booth.name);
}

void Company::adjustHype(double amount) {
    if (currentGame) currentGame->hypePoints += amount;
}

std::vector<CashLogEntry> Company::takeCashLog() {
    if (cashLog.empty()) return {};
    fans += std::int64_t(std::exchange(fansChange, 0));
    return std::exchange(cashLog, {});
}

double Company::getRandom() {
    ++randomCalled;
    return mersenneTwister_.random();
}

void Company::seedRandom(int newSeed, int drawsMade) {
    seed = newSeed;
    randomCalled = drawsMade;
    mersenneTwister_ = MersenneTwister(newSeed);
    mersenneTwister_.discard(drawsMade);
}

Date Company::getDate(double fracweek) {
    const double week = std::floor(fracweek), month = week * 0.25;
    return {int(std::floor(month / 12 + 1)), int(std::floor(std::fmod(month, 12) + 1)),
            int(std::floor(std::fmod(week, 4) + 1))};
}

bool Company::isLaterOrEqualThan(int year, int month, int week) const {
    return getCurrentDate() >= Date{year, month, week};
}

bool Company::isEarlierOrEqualThan(int year, int month, int week) const {
    return getCurrentDate() <= Date{year, month, week};
}

Character* Company::PlayerCharacter() const { return staff.empty() ? nullptr : staff.front().get(); }

std::string Company::PlayerName() const { return staff.empty() ? std::string() : staff.front()->name; }

std::shared_ptr<Character> Company::getStaffById(std::string_view id) const { return findById(staff, id); }

std::shared_ptr<Game> Company::getGameById(std::string_view id) const { return findById(gameLog, id); }

bool Company::hasTopicWithId(std::string_view id) const { return findById(topics, id) != nullptr; }

std::shared_ptr<Game> Company::getBestSeller() const {
    const auto best = std::ranges::max_element(gameLog, {}, [](const auto& game) { return game->unitsSold; });
    return best == gameLog.end() ? nullptr : *best;
}

std::shared_ptr<PlatformType> Company::getLatestCustomConsole() const {
    return last(filter(licencedPlatforms,
                       [](const auto& platform) { return platform->isCustom && !platform->saleCancelled; }));
}

std::vector<std::shared_ptr<Game>> Company::getPossibleGamesForSequel() const {
    const auto continued = map(gameLog, [](const auto& game) { return game->sequelTo; });
    return filter(gameLog, [&](const auto& game) {
        return !game->flags.isExtensionPack && !contains(continued, game->id);
    });
}

// Online games on sale, unless a pack for them is already in development or on the market.
std::vector<std::shared_ptr<Game>> Company::getPossibleGamesForPack() const {
    return filter(gameLog, [this](const auto& game) {
        const auto needsIt = [&](const auto& pack) {
            return pack && pack->flags.isExtensionPack && !pack->soldOut && pack->sequelTo == game->id;
        };
        return game->flags.mmo && !game->soldOut && !game->flags.saleCancelled && !needsIt(currentGame) &&
               std::ranges::none_of(gameLog, needsIt);
    });
}

bool Company::isMMOInSale() const {
    return std::ranges::any_of(gameLog, [&](const auto& game) {
        return currentWeek > game->releaseWeek && game->currentSalesCash > 0 && !game->soldOut &&
               game->flags.mmo;
    });
}

bool Company::isCurrentlyDevelopingGame() const {
    return currentGame && currentGame->costs != 0 && currentGame->releaseWeek == 0;
}

bool Company::isGameProgressBetween(std::optional<double> low, std::optional<double> high) const {
    if (!currentGame) return false;
    const double progress = gameManager_->getCurrentGameProgress();
    return !(high && progress >= *high) && !(low && progress <= *low);
}

std::shared_ptr<Game> Company::createNewGame() {
    const auto game = std::make_shared<Game>(*this);
    game->title = localize("Game #", "followed by number") + std::to_string(gameLog.size() + 1);
    if (flags.nextGameHypeBonus > 0) {
        game->hypePoints += flags.nextGameHypeBonus;
        flags.nextGameHypeBonus = 0;
    }
    currentGame = game;
    for (const auto& member : staff) member->flags.workload = 0;
    game->flags.featureResponsibility = flags.featureResponsibility;
    return game;
}

bool Company::hasResearched(const std::shared_ptr<ResearchItem>& item) const {
    return contains(researchCompleted, item);
}

bool Company::canDevelopEngine() const { return hasResearched(research_->CustomEngine); }
bool Company::canDevelopMediumGames() const { return hasResearched(research_->MediumSizeGames); }
bool Company::canDevelopLargeGames() const { return hasResearched(research_->LargeSizeGames); }
bool Company::canDevelopAAAGames() const { return hasResearched(research_->AAA); }
bool Company::canUseMultiGenre() const { return hasResearched(research_->MultiGenre); }
bool Company::canDevelopMultiPlatform() const { return hasResearched(research_->MultiPlatform); }
bool Company::canDevelopMMOGames() const { return hasResearched(research_->MMO); }
bool Company::canSetTargetAudience() const { return hasResearched(research_->TargetAudience); }

void Company::calculateCurrentNofitications() {
    // Both sources may append to the queue themselves while they are polled.
    for (auto& notification : media_->getNewNotifications(*this))
        notifications.push_back(std::move(notification));
    for (auto& notification : decisionNotifications_->getNewNotifications(*this))
        notifications.push_back(std::move(notification));

    const auto isDue = [](const auto& notification) { return notification->weeksUntilFired <= 0; };
    for (const auto& notification : filter(notifications, isDue))
        activeNotifications = concat(std::move(activeNotifications), Notification::split(notification));
    std::erase_if(notifications, isDue);
}

}  // namespace Quorvane::KVT
