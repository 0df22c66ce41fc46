/*
 * Turns game dates into week numbers, words labels for sizes and audiences, and works out which
 * genres, topics, engine parts and projects a company may use now. The catalogue lists come from
 * the injected services and are narrowed by the company's finished research, so they are computed
 * afresh on each call and nothing is cached here. Topics take two steps: a seeded shuffle fixes
 * the order, then the research list drops what is taken and shows the first few left. Id lookups
 * at the end serve the work calculations.
 */
#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "engine/services/Locale.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/games/Audience.h"
#include "model/games/EngineType.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "simulation/GameFlags.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// The calendar, and the catalogue entries that are open to a company.
namespace Quorvane::KVT {

using KVTExtensions::contains;
using KVTExtensions::filter;
using KVTExtensions::localize;

// Text without exactly two separators gives 0, which a caller cannot tell from the real first
// week.
double General::getWeekFromDateString(std::string_view date, bool ignoreGameLengthModifier) const {
    if (std::ranges::count(date, Date::separator) != 2) return 0;
    return getWeekFromDateString(Date::FromString(date), ignoreGameLengthModifier);
}

// A year has 48 weeks and a month 4, and the 53 makes year 1, month 1, week 1 come out as 0. Year
// 2, month 3, week 2 is 96 + 12 + 2 - 53 = 57. A modifier of 0.5 turns that into 28.5, which
// nearbyint takes to the even 28 in the default rounding mode.
double General::getWeekFromDateString(const Date& date, bool ignoreGameLengthModifier) const {
    const int week = date.year * 48 + date.month * 4 + date.week - 53;
    const double modifier = gameManager_->flags.gameLengthModifier;
    return ignoreGameLengthModifier || modifier == 1 ? week : std::nearbyint(week * modifier);
}

std::string General::getETADescription(const Date& msgDate, const Date& targetDate) const {
    return media_->getETADescription(msgDate, targetDate);
}

// An audience that is neither young nor mature, even an unknown one, reads as "Everyone".
std::string General::getAudienceLabel(std::string_view audience) const {
    return localize(audience == Audience::young    ? "Young"
                    : audience == Audience::mature ? "Mature"
                                                   : "Everyone",
                    "audience category");
}

std::string General::getShortAudienceLabel(std::string_view audience) const {
    if (audience == Audience::young) return localize("Y", "target audience button content, Y as in young");
    if (audience == Audience::mature) return localize("M", "target audience button content, M as in mature");
    return localize("E", "target audience button content, E as in everyone");
}

// AAA returns before the lowering so that it keeps its capitals. An unknown size reads as small.
std::string General::getGameSizeLabel(std::string_view gameSize) const {
    if (gameSize == GameSize::aaa) return localize("AAA");
    static const engine::Locale locale;
    return locale.lower(localize(gameSize == GameSize::large    ? "Large"
                                 : gameSize == GameSize::medium ? "Medium"
                                                                : "Small"));
}

int General::getAudienceWeightinIndex(std::string_view audience) const { return Audience::indexOf(audience); }

// Without weightings or a chosen audience the result is the neutral factor 1. An unknown audience
// throws, because its index of -1 must not reach the weightings.
double General::getAudienceWeighting(const std::optional<AudienceWeightings>& weightings,
                                     std::string_view audience) const {
    if (!weightings || audience.empty()) return 1;
    const int index = getAudienceWeightinIndex(audience);
    if (index < 0) throw std::invalid_argument("unknown audience: " + std::string(audience));
    return (*weightings)[index];
}

// The list is a local copy, so erasing the casual genre leaves the one held by the genre service
// as it was.
std::vector<std::shared_ptr<GameGenreType>> General::getAvailableGenres(const Company& company) const {
    auto genres = gameGenre_->getAll();
    if (!contains(company.researchCompleted, research_->CasualGames)) std::erase(genres, gameGenre_->Casual);
    return genres;
}

// Draws topics from a shrinking copy until it is empty, so each entry lands in the order once. The
// generator starts from the company's seed on each call, so the same seed and catalogue give the
// same order again and nothing has to be stored.
General::TopicList General::getTopicOrder(const Company& company) const {
    if (!gameFlags_->RANDOMIZE_TOPICS) return topics_->topics;
    // An independent generator, so that the company's sequence is not advanced.
    MersenneTwister random(company.seed.value());
    TopicList pool = topics_->topics, order;
    while (!pool.empty()) {
        // The draw must stay below 1, or the pick would be the end of the pool. With 5 topics
        // left, a draw of 0.5 gives 2.5, cut to index 2.
        const auto pick = pool.begin() + std::ptrdiff_t(random.random() * double(pool.size()));
        order.push_back(*pick);
        pool.erase(pick);
    }
    return order;
}

// Filtering comes before the cut to TOPICS_VISIBLE, so a topic that is learned or under research
// makes room for the next one in the company's order.
General::TopicList General::getTopicsAvailableForResearch(const Company& company) const {
    TopicList open = filter(getTopicOrder(company), [&](const auto& topic) {
        return !contains(company.topics, topic) &&
               std::ranges::none_of(gameManager_->currentResearches,
                                    [&](const auto& research) { return research->topicId == topic->id; });
    });
    if (open.size() > Research::TOPICS_VISIBLE) open.resize(Research::TOPICS_VISIBLE);
    return open;
}

// The first three parts are offered without a look at the finished research. A further item must
// be researched, have both engine points and an engine cost, and be neither a start part nor a
// basic item.
General::ResearchItems General::getAvailableEngineParts(const Company& company) const {
    if (!company.canDevelopEngine()) return {};
    ResearchItems parts = {research_->TwoDGraphicsV2, research_->linearStory, research_->saveGame};
    const auto others = KVTExtensions::concat(research_->StartEngineParts(), research_->BasicItems());
    for (const auto& item : research_->getAllItems())
        if (!contains(others, item) && Research::getEnginePoints(*item) != 0 &&
            Research::getEngineCost(*item) != 0 && contains(company.researchCompleted, item))
            parts.push_back(item);
    return parts;
}

// Works on the game manager's current company, and is empty while that company cannot develop
// engines. An item with consolePart unset does not count as a console part.
General::ResearchItems General::getAvailableFeaturesForConsole() const {
    return filter(getAvailableEngineParts(*gameManager_->company),
                  [](const auto& item) { return item->consolePart.value_or(false); });
}

// Parts are matched by id, so a different object with the same id counts as present.
bool General::hasEnginePart(const EngineType& engine, const ResearchItem& part) const {
    return KVTExtensions::findById(engine.convertedParts, part.id) != nullptr;
}

General::ResearchItems General::getAvailableProjects(const Company& company, int zone) const {
    return filter(research_->bigProjects(), [&](const auto& project) {
        return project->targetZone == zone && project->canResearch(company);
    });
}

// getDuration dereferences the result at once, so a feature work item must carry an id from the
// catalogue.
std::shared_ptr<ResearchItem> General::getFeature(std::string_view id) const {
    return KVTExtensions::findById(research_->getAllItems(), id);
}

// The work calculations dereference the result unchecked, so their focus items must name an
// existing mission.
std::shared_ptr<BaseMission> General::getMission(std::string_view id) const {
    return missions_->getMissionWithId(id);
}

}  // namespace Quorvane::KVT
