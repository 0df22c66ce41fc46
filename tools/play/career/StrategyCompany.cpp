#include <algorithm>
#include <array>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "model/Company.h"
#include "model/ProjectContract.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "play/career/Strategy.h"
#include "simulation/General.h"
#include "simulation/StaffSearch.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/development/ConsoleMaker.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"

// Everything that makes a company grow but its games.
namespace Quorvane::KVT {

using KVTExtensions::filter;
using KVTExtensions::findById;

static constexpr int hardwareLab = 0, researchLab = 2;

// While time runs
// ----------------------------------------------------------------------------------------------------

void Strategy::lookAfterCompany() {
    sendTiredHome();
    hire();
    advertise();
    if (company().flags.rndLabUnlocked) runLaboratory(researchLab);
    if (company().flags.hwLabUnlocked) runLaboratory(hardwareLab);
}

// Best between two games, but nobody can go on for ever.
void Strategy::sendTiredHome() {
    for (const auto& member : company().staff)
        if (member->flags.needsVacation && GameManager::IsValidStaffForCharacterCommand(member.get()) &&
            member->efficiency < (gameManager_->isIdle() ? 1 : 0.6) * style.care)
            member->goOnVacation();
}

// One at a time, and the next when a game has shown that the company can feed them all.
void Strategy::hire() {
    const auto& staff = company().staff;
    const auto& games = company().gameLog;
    const bool isProfitable =
        !games.empty() && games.back()->totalSalesCash * games.back()->flags.royaltyRate.value_or(1) >
                              games.back()->costs * (1 + style.care);
    if (company().currentLevel < 2 || int(staff.size()) >= company().maxStaff ||
        gameManager_->uiSettings.findStaffData || !isProfitable || games.size() <= gamesAtLastSearch_ ||
        !canSpend(general_->getMonthlyCosts(company()) * (6 + 12 * style.care)))
        return;
    gamesAtLastSearch_ = games.size();
    double budget = 1;
    while (budget > 0 && !canInvest(getStaffSearchCosts(budget) * 4)) budget -= 0.1;
    int desk = 1;
    while (std::ranges::any_of(staff, [&](const auto& member) { return member->slot == desk; })) ++desk;
    startStaffSearch(*gameManager_, std::max(budget, 0.0), "", desk);
}

// Late in the development, when people can still remember it at the release.
void Strategy::advertise() {
    if (!company().isCurrentlyDevelopingGame() || gameManager_->getCurrentGameProgress() < 0.65 ||
        !KVTExtensions::contains(company().researchCompleted, research_->Marketing))
        return;
    for (const auto& campaign : missions_->MarketingMissions)
        if (!findById(company().currentGame->featureLog, campaign->id) && canInvest(campaign->cost * 8))
            return missions_->executePublishingMission(company(), *campaign);
}

// Laboratories
// -----------------------------------------------------------------------------------------------------

void Strategy::runLaboratory(int zone) {
    const bool isResearch = zone == researchLab;
    if (isResearch ? !gameManager_->currentRnDProject : !gameManager_->currentHwProject) startProject(zone);
    const bool isBusy = isResearch
                            ? gameManager_->currentRnDProject != nullptr
                            : gameManager_->currentHwProject || !gameManager_->ConsolesToMaintain().empty();
    const double highest =
        double(isResearch ? gameManager_->getMaxRndBudget() : gameManager_->getMaxHwBudget());
    CompanyFlagsType& flags = company().flags;
    (isResearch ? flags.rndBudget : flags.hwBudget) =
        isBusy ? std::clamp(company().cash * 0.02 / highest, 0.0, 1.0) : 0;
}

void Strategy::startProject(int zone) {
    constexpr double yearOfWork = 10000000;
    if (!canInvest(yearOfWork)) return;
    const auto isNew = [&](const auto& item) {  // a second convention of our own would add nothing
        return item != research_->ownConvention || !company().flags.customConference;
    };
    const auto project = choose(filter(general_->getAvailableProjects(company(), zone), isNew),
                                [](const auto& item) { return -item->pointsCost.value_or(0); });
    if (project)
        gameManager_->startProject(*project);
    else if (zone == hardwareLab)
        startConsole();
}

// A new one when the last has had its best years.
bool Strategy::startConsole() {
    const auto last = company().getLatestCustomConsole();
    if (last && company().currentWeek < general_->getWeekFromDateString(last->published) + 5 * 48)
        return false;
    const auto costOf = [](const ResearchItem& part) { return part.getEngineCost() * 100; };
    const double quality = style.care, budget = company().cash * 0.4 - getConsoleCosts(quality, {});
    const Features parts = pickParts(general_->getAvailableFeaturesForConsole(), costOf, budget);
    if (budget < 0 || !ConsoleMaker::hasTechLevel(parts)) return false;
    const auto body = choose(getUnusedCustomConsoles(company()), [](const auto&) { return 0; });
    company().adjustCash(-getConsoleCosts(quality, parts), "console");
    gameManager_->startProject(planConsole(company(), "Kite", body, quality, parts));
    return true;
}

// Between games
// ---------------------------------------------------------------------------------------------------

void Strategy::useFreeTime() {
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

// Publishers know more players than a young company does.
bool Strategy::signDeal() {
    constexpr std::int64_t wellKnown = 100000;  // fans
    const auto& games = company().gameLog;
    if (!company().flags.publishersEnabled || company().fans > wellKnown || games.size() < 3) return false;
    const double usualScore =
        std::min({games.end()[-1]->score, games.end()[-2]->score, games.end()[-3]->score});
    const auto deals =
        filter(projectContracts_->getAvailable(company(), "gameContract"), [&](const ProjectContract& deal) {
            return deal.minScore <= usualScore &&
                   (deal.topic.empty() || company().hasTopicWithId(deal.topic)) &&
                   (deal.platform.empty() || findById(company().licencedPlatforms, deal.platform));
        });
    if (deals.empty()) return false;
    gameManager_->startContract(choose(deals, [](const ProjectContract& deal) { return deal.payment; }));
    return true;
}

// Learning
// --------------------------------------------------------------------------------------------------------

struct Strategy::Lesson {
    std::shared_ptr<ResearchItem> item;
    double value = 0;
};
static constexpr double important = 8;

bool Strategy::learn() {
    if (std::exchange(break_->hasLearned, true)) return false;
    bool isAnybodyBusy = false;
    for (const auto& member : company().staff)
        if (member->isIdle()) isAnybodyBusy |= learn(member);
    return isAnybodyBusy;
}

// How much there is left to learn, for everything that a training is about.
static double growth(const ResearchItem& training, const Character& member) {
    const double limit = training.maxP / 500;
    const double room = training.tF * std::max(0.0, limit - member.technologyFactor) +
                        training.dF * std::max(0.0, limit - member.designFactor) +
                        training.rF * std::max(0.0, limit - member.researchFactor) * 2 +
                        training.sF * std::max(0.0, limit - member.speedFactor);
    return 2.5 * room * training.basePoints / training.getPointsCost();
}

// Laboratories need specialists, so the best member for each becomes one.
static bool isNextSpecialist(const Character& member, const Company& company, bool CharacterFlagsType::*isOne,
                             double Character::*skill) {
    return company.currentLevel == 4 && std::ranges::none_of(company.staff, [&](const auto& other) {
               return other->flags.*isOne || (*other).*skill > member.*skill;
           });
}

static bool leadsToLaboratory(const ResearchItem& training, const Character& member, const Company& company) {
    return (training.dF == 1 && isNextSpecialist(member, company, &CharacterFlagsType::designSpecialist,
                                                 &Character::designFactor)) ||
           (training.tF == 1 && company.flags.rndLabUnlocked &&
            isNextSpecialist(member, company, &CharacterFlagsType::technologySpecialist,
                             &Character::technologyFactor));
}

std::vector<Strategy::Lesson> Strategy::listLessons(const std::shared_ptr<Character>& member) const {
    const Company& company = this->company();
    std::vector<Lesson> lessons;
    const bool needsTopic = company.topics.size() < 4 + company.gameLog.size() / 3 &&
                            !general_->getTopicsAvailableForResearch(company).empty();
    for (const auto& item : company.availableResearch)
        if (item == research_->ResearchTopicItem)
            lessons.push_back({item, needsTopic ? 4.0 : 0});
        else if (!findById(gameManager_->currentResearches, item->id))
            lessons.push_back({item, item->category == "Project Management" ? important + 1
                                     : !item->v                             ? important
                                     : item->techLevel                      ? 5.0
                                                                            : 4.0});
    for (const auto& item : training_->getAvailableTraining(*member)) {
        const bool isImportant = !item->isSkillTraining || leadsToLaboratory(*item, *member, company);
        if (!item->canUseTraining || item->canUseTraining(*member, company))
            lessons.push_back({item, isImportant ? important : growth(*item, *member)});
    }

    // Who can afford something important before long saves for it.
    const int points = company.researchPoints;
    const bool isSaving = std::ranges::any_of(lessons, [&](const Lesson& lesson) {
        const int cost = lesson.item->getPointsCost();
        return lesson.value >= important && cost > points && cost <= std::max(50, 4 * points);
    });
    return filter(lessons, [&](const Lesson& lesson) {
        const double cost = lesson.item->getResearchCost();
        return lesson.value > (isSaving ? important - 1 : 0) && lesson.item->getPointsCost() <= points &&
               (canInvest(cost) || (lesson.value >= important && cost <= company.cash / 2));
    });
}

bool Strategy::learn(const std::shared_ptr<Character>& member) {
    const auto last = KVTExtensions::last(company().gameLog);
    if (last && last->canDoPostMortem() && member->IsBoss()) {
        ui_->StartGameReport(last->id, member, false);
        return true;
    }
    const auto lessons = listLessons(member);
    const auto most = [](const Lesson& option) { return option.value; };
    // Nobody overlooks what lets the company hire.
    const auto course = std::ranges::find(lessons, training_->managementL1, &Lesson::item);
    const Lesson lesson = course != lessons.end() ? *course : choose(lessons, most);
    if (!lesson.item) return false;
    gameManager_->uiSettings.selectedChar = member->id;
    if (lesson.item == research_->ResearchTopicItem)
        gameManager_->researchTopic(
            *choose(general_->getTopicsAvailableForResearch(company()), [](auto&) { return 0; }));
    else
        gameManager_->doResearch(*lesson.item, lesson.item->isTraining ? "training" : "research");
    return true;
}

// Engines
// ---------------------------------------------------------------------------------------------------------

// The most modern graphics alone, since older ones would only hold them back, and what else fits the budget.
Strategy::Features Strategy::pickParts(const Features& available,
                                       const std::function<double(const ResearchItem&)>& costOf,
                                       double budget) const {
    Features parts = available;
    std::ranges::stable_sort(parts, std::ranges::greater{}, [](const auto& part) {
        return std::pair(part->techLevel.value_or(-1), part->v.value_or(0));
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

bool Strategy::buildEngine() {
    const Features parts = pickParts(
        general_->getAvailableEngineParts(company()),
        [](const ResearchItem& part) { return part.getEngineCost(); }, company().cash * 0.2);
    if (parts.empty() || !parts.front()->techLevel) return false;
    const auto worth = [](double techLevel, std::size_t partCount) {
        return techLevel * 10 + double(partCount);
    };
    double best = 0;
    for (const auto& engine : company().engines)
        best = std::max(best, worth(engine->techLevel, engine->convertedParts.size()));
    if (worth(*parts.front()->techLevel, parts.size()) < best + 4) return false;
    gameManager_->createEngine("Copper", parts);
    return true;
}

}  // namespace Quorvane::KVT
