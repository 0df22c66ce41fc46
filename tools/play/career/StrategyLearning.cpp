#include <algorithm>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "play/career/Strategy.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"

// What to spend research points on. They are scarcer than money for most of a career.
namespace Quorvane::KVT {

struct Strategy::Lesson {
    std::shared_ptr<ResearchItem> item;
    double value = 0;
};
static constexpr double worthless = 0, minor = 2.5, useful = 4, valuable = 6, important = 8, urgent = 9;
static constexpr int cheapCourse = 20;  // research points

// --- what a lesson is worth

double Strategy::rateResearch(const std::shared_ptr<ResearchItem>& item) const {
    if (item == research_->ResearchTopicItem) return rateNewTopic();
    if (item == research_->MediumSizeGames || item == research_->LargeSizeGames) return urgent;
    if (item == research_->MultiGenre || item == research_->MultiPlatform) return useful;
    if (item == research_->MultiPlatformOptimized || item == research_->sdk) return minor;
    if (!item->v || item == research_->MMOSupport) return important;  // a new way to make or sell games
    if (item->techLevel) return rateGraphics(*item);
    if (item->consolePart.value_or(false) && company().flags.customHardwareResearched) return important;
    // Small features give most for their points; with points to spare, any feature beats a training.
    return valuable - *item->v / 4.0 + (company().researchPoints >= plentyOfPoints ? 2 : 0);
}

// A game of a new combination earns back the topic's points many times: never run out of great ones.
double Strategy::rateNewTopic() const {
    if (general_->getTopicsAvailableForResearch(company()).empty() ||
        std::ranges::any_of(gameManager_->currentResearches,
                            [](const auto& research) { return !research->topicId.empty(); }))
        return worthless;
    int untried = 0;
    for (const auto& topic : company().topics)
        for (const auto& genre : general_->getAvailableGenres(company()))
            untried += gameGenre_->getGenreWeighting(topic->genreWeightings, *genre) == 1 &&
                       std::ranges::none_of(company().gameLog, [&](const Release& game) {
                           return game->topic == topic && game->genre == genre;
                       });
    return untried >= 3 ? worthless : company().currentLevel > 1 ? urgent : useful;
}

// Climb the 3D ladder as soon as medium games can pay for it, and leave 2D behind then.
double Strategy::rateGraphics(const ResearchItem& graphics) const {
    if (graphics.id.starts_with("3D")) return company().canDevelopMediumGames() ? important - 0.5 : worthless;
    return company().canDevelopMediumGames() ? worthless : valuable;
}

// How much a member can still learn from a training, for its points.
static double growth(const ResearchItem& training, const Character& member) {
    const double limit = training.maxP / 500;
    const double room = training.tF * std::max(0.0, limit - member.technologyFactor) +
                        training.dF * std::max(0.0, limit - member.designFactor) +
                        training.rF * std::max(0.0, limit - member.researchFactor) * 2 +
                        training.sF * std::max(0.0, limit - member.speedFactor);
    return 3.5 * room * double(training.basePoints) / training.getPointsCost();
}

double Strategy::rateTraining(const std::shared_ptr<ResearchItem>& training, const Character& member) const {
    if (company().currentLevel == 1) return worthless;  // the garage offers none
    if (training == training_->managementL1 || training == training_->WelcomeTraining) return urgent;
    if (leadsToLaboratory(*training, member)) return urgent;
    // A cheap course in research earns its points back within a few games.
    if (training->rF == 1 && training->getPointsCost() <= cheapCourse &&
        company().researchPoints < plentyOfPoints / 4 &&
        member.getResearchSkillPoints() < training->maxP - 100)
        return important + 0.5;
    if (training->isSkillTraining) return std::min(valuable, growth(*training, member));
    if (training == training_->boostL1) return useful;
    if (training == training_->boostL2) return minor;
    return rateExpertise(*training);
}

std::vector<Strategy::Member> Strategy::listExperts() const {
    return KVTExtensions::filter(company().staff,
                                 [](const Member& member) { return !member->flags.expert.empty(); });
}

// One expert for a mission is enough. An AAA game needs three who matter to its genre, so begin with the
// missions of action games, which have the most.
double Strategy::rateExpertise(const ResearchItem& training) const {
    constexpr std::string_view prefix = "specialization_";
    if (!training.id.starts_with(prefix)) return worthless;
    const auto mission = missions_->getMissionWithId(training.id.substr(prefix.size()));
    const auto experts = listExperts();
    if (std::ranges::any_of(experts,
                            [&](const Member& member) { return member->flags.expert == mission->id; }) ||
        KVTExtensions::findById(gameManager_->currentResearches, training.id))
        return worthless;
    const bool isNeeded = company().canDevelopAAAGames() && std::ssize(experts) < expertsForAAA;
    if (!isNeeded) return useful;
    return gameGenre_->getGenreWeighting(mission->genreWeightings, *gameGenre_->Action) >= 0.9 ? important
                                                                                               : worthless;
}

// Each laboratory needs one specialist. Train the most gifted member for it: design first, then technology.
bool Strategy::leadsToLaboratory(const ResearchItem& training, const Character& member) const {
    if (!style.opensLaboratories || company().currentLevel < 4) return false;
    const auto& staff = company().staff;
    const bool needsDesigner =
        std::ranges::none_of(staff, [](const Member& other) { return other->flags.designSpecialist; });
    if (std::ranges::any_of(staff, [](const Member& other) { return other->flags.technologySpecialist; }))
        return false;
    const auto skill = [&](const Member& other) {
        if (other->flags.designSpecialist) return 0;
        return needsDesigner ? other->getDesignSkillPoints() : other->getTechnologySkillPoints();
    };
    const Member& gifted = *std::ranges::max_element(staff, {}, skill);
    if (gifted.get() != &member) return false;
    const ResearchItem& degree = needsDesigner ? *training_->designSpecialist : *training_->techSpecialist;
    const double required = std::max(degree.requiredD, degree.requiredT);
    if (skill(gifted) >= required) return &training == &degree;
    return (needsDesigner ? training.dF : training.tF) == 1 && training.maxP > required &&
           training.getPointsCost() <= cheapCourse;
}

// --- who learns what

// Everything worthwhile that the company has the money for, whatever its research points.
std::vector<Strategy::Lesson> Strategy::listLessons(const Character& member) const {
    std::vector<Lesson> lessons;
    for (const auto& item : company().availableResearch)
        if (item == research_->ResearchTopicItem ||
            !KVTExtensions::findById(gameManager_->currentResearches, item->id))
            lessons.push_back({item, rateResearch(item)});
    for (const auto& item : training_->getAvailableTraining(member))
        if (!item->canUseTraining || item->canUseTraining(member, company()))
            lessons.push_back({item, rateTraining(item, member)});
    return KVTExtensions::filter(lessons, [&](const Lesson& lesson) {
        const double cost = lesson.item->getResearchCost();
        return lesson.value > worthless &&
               (canInvest(cost) || (lesson.value >= important && cost <= company().cash / 2));
    });
}

// The most valuable lesson for which the points will suffice before long.
Strategy::Lesson Strategy::findSavingsGoal() const {
    const int reach = std::max(50, 4 * company().researchPoints);
    Lesson goal;
    for (const Member& member : company().staff)
        if (member->state != CharacterState::Researching)
            for (const Lesson& lesson : listLessons(*member))
                if (lesson.value > goal.value && lesson.item->getPointsCost() <= reach) goal = lesson;
    return goal;
}

// Never spend on a lesser lesson the points that a better one needs.
bool Strategy::learn(const Member& member) {
    const Lesson goal = findSavingsGoal();
    const auto lessons = KVTExtensions::filter(listLessons(*member), [&](const Lesson& lesson) {
        const int saved = lesson.value < goal.value ? goal.item->getPointsCost() : 0;
        return lesson.item->getPointsCost() <= std::max(0, company().researchPoints - saved);
    });
    // Nobody overlooks the course that lets the company hire.
    const auto course = std::ranges::find(lessons, training_->managementL1, &Lesson::item);
    const Lesson lesson = course != lessons.end()
                              ? *course
                              : choose(lessons, [](const Lesson& option) { return option.value; });
    if (!lesson.item) return false;
    gameManager_->uiSettings.selectedChar = member->id;
    if (lesson.item == research_->ResearchTopicItem)
        gameManager_->researchTopic(
            *choose(general_->getTopicsAvailableForResearch(company()), [](auto&) { return 0; }));
    else
        gameManager_->doResearch(*lesson.item, lesson.item->isTraining ? "training" : "research");
    return true;
}

// A game report earns research points. Leave it to the best researcher who has nothing to learn.
bool Strategy::writeReport() {
    const auto games =
        KVTExtensions::filter(company().gameLog, [](const Release& game) { return game->canDoPostMortem(); });
    const auto idle =
        KVTExtensions::filter(company().staff, [](const Member& member) { return member->isIdle(); });
    if (games.empty() || idle.empty() || std::exchange(break_->hasReported, true)) return false;
    const Member author = choose(idle, [](const Member& member) { return member->researchFactor; });
    ui_->StartGameReport(games.back()->id, author);
    return true;
}

// One lesson for each member and one report between two games.
bool Strategy::learn() {
    bool isAnybodyBusy = false;
    if (!std::exchange(break_->hasLearned, true))
        for (const Member& member : company().staff)
            if (member->isIdle()) isAnybodyBusy |= learn(member);
    return writeReport() || isAnybodyBusy;
}

}  // namespace Quorvane::KVT
