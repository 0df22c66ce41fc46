#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/ProjectContract.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "play/career/Strategy.h"
#include "simulation/General.h"
#include "simulation/StaffSearch.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/manager/GameManager.h"

// The everyday business: staff, marketing, contracts and engines.
namespace Quorvane::KVT {

using KVTExtensions::filter;
using KVTExtensions::findById;

// --- while time runs

void Strategy::lookAfterCompany() {
    sendTiredHome();
    boost();
    patch();
    hire();
    advertise();
    closeServers();
    if (company().flags.rndLabUnlocked) runResearchLab();
    if (company().flags.hwLabUnlocked) runHardwareLab();
}

// Best between two games, but nobody can go on for ever.
void Strategy::sendTiredHome() {
    for (const auto& member : company().staff)
        if (member->flags.needsVacation && GameManager::IsValidStaffForCharacterCommand(member.get()) &&
            member->efficiency < (gameManager_->isIdle() ? 1 : 0.6) * style.care)
            member->goOnVacation();
}

// A boost is strongest when fully charged, and wasted on anything but the stages of a game.
void Strategy::boost() {
    if (!company().currentGame || company().currentGame->flags.releaseReady) return;
    for (const Member& member : company().staff)
        if (member->maxBoostLevel > 0 && member->boostLevel == member->maxBoostLevel && !member->onFire &&
            member->state == CharacterState::Working)
            member->activateBoost();
}

// Fans forgive bugs that are patched in time.
void Strategy::patch() {
    auto& request = company().flags.patchData;
    if (!request || request->patchAvailableUntil <= gameManager_->gameTime || !canInvest(request->patchCost))
        return;
    const Member& member = company().staff.back();
    if (!GameManager::IsValidStaffForCharacterCommand(member.get())) return;
    gameManager_->uiSettings.selectedChar = member->id;
    training_->patchGame->cost = request->patchCost;
    request->patchAvailableUntil = 0;
    gameManager_->doResearch(*training_->patchGame, "training");
}

// Small games cannot feed a team: hire one person to unlock medium games, a second once you make them, and
// more only with millions in the bank. Wait for a profitable game before each.
bool Strategy::canFeedAnother() const {
    constexpr double cushion = 3000000;
    const std::size_t employees = company().staff.size() - 1;
    const Release last = KVTExtensions::last(company().gameLog);
    const bool isProfitable =
        last && last->totalSalesCash * last->flags.royaltyRate.value_or(1) > last->costs * (1 + style.care);
    return isProfitable && (employees < 1 || company().canDevelopMediumGames()) &&
           (employees < 2 || company().cash >= cushion) &&
           canSpend(general_->getMonthlyCosts(company()) * (6 + 12 * style.care));
}

void Strategy::hire() {
    const auto& staff = company().staff;
    const auto& games = company().gameLog;
    if (company().currentLevel < 2 || int(staff.size()) >= company().maxStaff ||
        gameManager_->uiSettings.findStaffData || games.size() <= gamesAtLastSearch_ || !canFeedAnother())
        return;
    gamesAtLastSearch_ = games.size();
    double budget = 1;
    while (budget > 0 && !canInvest(getStaffSearchCosts(budget) * 4)) budget -= 0.1;
    int desk = 1;
    while (std::ranges::any_of(staff, [&](const auto& member) { return member->slot == desk; })) ++desk;
    // The headquarters' two new desks are for a designer and a programmer: the laboratories will need them.
    const char* test = staff.size() == 5 ? "Showreel" : staff.size() == 6 ? "ComplexAlgorithms" : "";
    startStaffSearch(*gameManager_, std::max(budget, 0.0), test, desk);
}

// Advertise late in the development, when people still remember it at the release. Hype has a limit.
void Strategy::advertise() {
    constexpr double mostHype = 500;
    if (!company().isCurrentlyDevelopingGame() || !knows(research_->Marketing) ||
        company().currentGame->hypePoints >= mostHype || gameManager_->getCurrentGameProgress() < 0.65)
        return;
    for (const auto& campaign : missions_->MarketingMissions)
        if (!findById(company().currentGame->featureLog, campaign->id) && canInvest(campaign->cost * 8))
            return missions_->executePublishingMission(company(), *campaign);
}

// Take an MMO off the market once its upkeep exceeds its sales, unless a pack is planned or on the way.
void Strategy::closeServers() {
    constexpr double launchWeeks = 8, weeksToPlanPack = 70;
    const auto isPackOf = [](const Release& pack, const Game& base) {
        return pack && pack->flags.isExtensionPack && pack->sequelTo == base.id && !pack->soldOut;
    };
    for (const Release& game : company().gameLog) {
        if (!game->flags.mmo || game->soldOut || game->flags.saleCancelled || game->flags.isProfitable ||
            company().currentWeek < (game->packReleaseWeek ? *game->packReleaseWeek + launchWeeks
                                                           : game->releaseWeek + weeksToPlanPack) ||
            isPackOf(company().currentGame, *game) || isPackOf(company().gameLog.back(), *game))
            continue;
        game->flags.saleCancelled = true;
        media_->createMMOEndStory(*game);
    }
}

// --- between games

// Everybody is to take part in what comes next.
void Strategy::useFreeTime() {
    if (gameManager_->currentContract || !gameManager_->currentResearches.empty()) return;
    if (!break_)
        break_ = Break{company().currentWeek + 2 * style.idleWeeks * draw(), draw() < 0.1 + style.care};
    if (break_->isPlanned && (takeJob() || learn() || buildEngine())) return;
    if (company().currentWeek < break_->end) return;
    const bool isPlanned = break_->isPlanned;
    break_.reset();
    if (isPlanned && signDeal()) return;
    gameManager_->transitionToState(GameManagerState::CreateGame);
}

bool Strategy::takeJob() {
    if (!company().flags.contractsEnabled || canSpend(3 * general_->getMonthlyCosts(company()))) return false;
    auto offers = projectContracts_->getAvailable(company(), "generic");
    if (offers.empty()) return false;
    const auto best = std::ranges::max_element(offers, {}, [](const ProjectContract& offer) {
        return offer.payment / (offer.requiredD + offer.requiredT);
    });
    gameManager_->startContract(*best);
    return true;
}

// Refuse a publisher who insists on a poor idea, a dying platform or a smaller game than you could make.
bool Strategy::isSoundDeal(const ProjectContract& deal) const {
    const auto topic = findById(company().topics, deal.topic);
    const auto genre = findById(gameGenre_->getAll(), deal.genre);
    const auto platform = findById(company().licencedPlatforms, deal.platform);
    if ((!deal.topic.empty() && !topic) || (!deal.platform.empty() && !platform)) return false;
    if (deal.gameSize == GameSize::small && company().canDevelopMediumGames()) return false;
    if (topic && genre && gameGenre_->getGenreWeighting(topic->genreWeightings, *genre) < 0.9) return false;
    return !platform || platforms_->getTotalMarketSizePercent(*platform, company()) >= 15;
}

// Publishers know more players than a young company does.
bool Strategy::signDeal() {
    constexpr std::int64_t wellKnown = 100000;  // fans
    const auto& games = company().gameLog;
    if (!company().flags.publishersEnabled || company().fans > wellKnown || games.size() < 3) return false;
    const double usualScore =
        std::min({games.end()[-1]->score, games.end()[-2]->score, games.end()[-3]->score});
    const auto deals =
        filter(projectContracts_->getAvailable(company(), "gameContract"),
               [&](const ProjectContract& deal) { return deal.minScore <= usualScore && isSoundDeal(deal); });
    if (deals.empty()) return false;
    gameManager_->startContract(choose(deals, [](const ProjectContract& deal) { return deal.payment; }));
    return true;
}

// --- engines

// The most modern graphics alone, since older ones would only hold them back, and what else fits the budget.
Strategy::Features Strategy::pickParts(const Features& available,
                                       const std::function<double(const ResearchItem&)>& costOf,
                                       double budget) {
    Features parts = available;
    std::ranges::stable_sort(parts, std::ranges::greater{}, [](const auto& part) {
        return std::pair(rankGraphics(*part), part->v.value_or(0));
    });
    Features picked;
    for (const auto& part : parts) {
        const double cost = costOf(*part);
        if (cost > budget || (part->techLevel && !picked.empty())) continue;
        budget -= cost;
        picked.push_back(part);
    }
    return picked;
}

// Build a new engine for each graphics generation, for MMO support, or when several parts have gathered.
bool Strategy::buildEngine() {
    const Features parts = pickParts(
        general_->getAvailableEngineParts(company()),
        [](const ResearchItem& part) { return part.getEngineCost(); }, company().cash * 0.2);
    if (parts.empty() || !parts.front()->techLevel) return false;
    if (const auto last = KVTExtensions::last(company().engines)) {
        const Features& old = last->convertedParts;
        const std::size_t severalParts = std::max<std::size_t>(4, old.size() / 3);
        const int progress = rankGraphics(*parts.front()) - rankGraphics(*old.front());
        const bool goesOnline = KVTExtensions::contains(parts, research_->MMOSupport) &&
                                !general_->hasEnginePart(*last, *research_->MMOSupport);
        if (progress < 0 || (progress == 0 && !goesOnline && parts.size() < old.size() + severalParts))
            return false;
    }
    gameManager_->createEngine("Copper", parts);
    return true;
}

}  // namespace Quorvane::KVT
