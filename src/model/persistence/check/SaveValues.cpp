#include "model/persistence/check/SaveValues.h"

#include <algorithm>
#include <boost/pfr/tuple_size.hpp>
#include <climits>
#include <cmath>
#include <iterator>
#include <limits>
#include <set>
#include <string>

#include "app/helpers/KVTExtensions.h"
#include "engine/data/Shapes.h"
#include "model/TypedName.h"
#include "model/Zone.h"
#include "model/games/Audience.h"
#include "model/games/GameSize.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/backends/DataStoreLocal.h"
#include "model/persistence/check/SavePlace.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

// Far beyond what play reaches, but small enough for the loops that these numbers feed: each point becomes a
// bubble, and a load repeats every random draw. In 150 years a company made 850 games and 5 million draws.
constexpr double lastWeek = 100000, mostPoints = 10000, mostProjectPoints = 1e7, mostDraws = 2e7;
constexpr std::size_t longestList = 2000, longestText = 10000, mostPages = 20;
constexpr double lastGameTime = lastWeek * GameManager::millisecondsPerWeek;
constexpr double highestSkill = 100, highestSpeed = 100, highestFactor = 100, mostPointsOfALesson = 1000;
constexpr double longestWork = 1000 * GameManager::millisecondsPerWeek;
constexpr std::size_t longestName = 1000;           // bytes
constexpr double mostCash = 1e13, mostFans = 1e10;  // of a summary, so that its tile can hold them

constexpr int maxPlatforms = 3, desks = 7, labWorkers = 13, highestBoost = 3;

// For what grows in play. A save from just below the largest value must not lead to one that is refused, so
// more than the largest is lowered.
template <class Number>
void limitGrowth(Number& value, double min, double max, const SavePlace& place) {
    if (double(value) > max) value = Number(max);
    place.requireRange(double(value), min, max);
}

void limitTime(double& gameTime, const SavePlace& place) { limitGrowth(gameTime, 0, lastGameTime, place); }

void checkOneOf(std::string_view value, std::initializer_list<std::string_view> all, const SavePlace& place) {
    if (std::ranges::find(all, value) == all.end()) place.failUnknown(value);
}

void checkSlot(const std::optional<std::string>& slot, const SavePlace& place) {
    place.require(!slot || slot->empty() || DataStoreLocal::isKey(*slot), "this is no name of a slot");
}

void checkName(std::string& name, const SavePlace& place) {
    name = TypedName::literal(name);
    place.require(name.size() <= longestName, "the name is too long");
}

// --- the ranges of each kind of record; checkValue calls them for every record that it meets

void checkRecord(const AbstractWeightings& weightings, const SavePlace& place) {
    place.require(weightings.weights.size() == weightings.isInit.size(), "both lists must be equally long");
}

void checkSeed(double seed, const SavePlace& place) { place.requireRange(seed, 0, INT_MAX); }

void checkRecord(ResearchItem& item, const SavePlace& place) {
    const auto& classes = ResearchItem::possibleBalanceFactors;
    place["v"].require(!item.v || std::ranges::count(classes, *item.v), "there is no such balance class");
    place["duration"].requireRange(item.duration.value_or(0), 0, longestWork);
    place["progress"].requireRange(item.progress, -1, 2);
    limitTime(item.lastUpdate, place["lastUpdate"]);
    for (double* points : {&item.d, &item.t, &item.r, &item.currentD, &item.currentT, &item.currentR,
                           &item.targetRPoints, &item.currentRPoints})
        limitGrowth(*points, -mostPoints, mostPoints, place);
    // A member who returns late to a piece of work can lose any amount of what was earned.
    for (double* earned : {&item.currentDf, &item.currentTf, &item.currentRf})
        limitGrowth(*earned, std::numeric_limits<double>::lowest(), mostPoints, place);
}

void checkRecord(SaveParts::CompanyFeature& work, const SavePlace& place) {
    limitTime(work.lastUpdate, place["lastUpdate"]);  // it seeds the experience of a release
}

// Both kinds tell how long a mission takes and what it earns.
void checkRecord(const SaveParts::MissionXP& mission, const SavePlace& place) {
    place["percentage"].requireRange(mission.percentage, 0, 100);
}
void checkRecord(const BaseMission& mission, const SavePlace& place) {
    place["percentage"].requireRange(mission.percentage, 0, 100);
}

// Only a first page goes to the side; the others are opened by the button of the page before them.
void checkRecord(Notification& page, const SavePlace& place) {
    if (page.multiPageNext) Notification::load(page.multiPageNext)->isFirstPage = false;
    place["text"].require(KVTExtensions::split(page.text, Notification::pageBreak).size() <= mostPages,
                          "there are too many pages");
}

void checkRecord(EngineType& built, const SavePlace& place) { checkName(built.name, place["name"]); }

void checkRecord(EngineDevType& build, const SavePlace& place) {
    checkName(build.name, place["name"]);
    for (double points : {build.technologyPoints, build.remainingPoints, build.remainingPointsDisplay})
        place.requireRange(points, -mostPoints, mostProjectPoints);
}

void checkRecord(const ProjectContract& contract, const SavePlace& place) {
    place["rF"].requireRange(contract.rF, 0, highestFactor);
}

void checkRecord(const ProjectContractSettings& offers, const SavePlace& place) {
    checkSeed(double(offers.seed.value_or(0)), place["seed"]);
}

void checkRecord(const FindStaffData& search, const SavePlace& place) {
    checkSeed(search.seed.value_or(0), place["seed"]);
    place["ratio"].requireRange(search.ratio, 0, 1);
    place["slot"].requireRange(search.slot, 0, desks - 1);
}

void checkRecord(const SpawnedPoint& point, const SavePlace& place) {
    checkSeed(point.id, place["id"]);  // of the bubble's path
}

// It is added to the member's skills when the load goes on.
void checkRecord(const UpdateFactorType& gain, const SavePlace& place) {
    place["p"].requireRange(gain.p, 0, mostPointsOfALesson);
}

void checkRecord(const ProjectWorkerVisualSaveData& worker, const SavePlace& place) {
    place["id"].requireRange(worker.id, 0, labWorkers - 1);
    place["efficiency"].requireRange(worker.efficiency, -1, 2);
    place["state"]["progressF"].requireRange(worker.state.progressF, -1, 1);
    place["zone"].require(worker.zone == Zone::hardwareLab || worker.zone == Zone::researchLab,
                          "this is no laboratory");
}

// Platforms of the catalogue are shared with the running game and need no check.
void checkRecord(PlatformType& console, const SavePlace& place) {
    if (!console.isCustom) return;
    checkName(console.name, place["name"]);
    checkName(console.company, place["company"]);
    place.require(console.genreWeightings && console.audienceWeightings, "the console has no weightings");
    // Both logs end with the current week.
    auto& repairs = console.repairPointsLog;
    if (repairs.size() < console.maintenanceLog.size())
        repairs.insert(repairs.begin(), console.maintenanceLog.size() - repairs.size(), 0);
}

void checkRecord(SaveDataGame& game, const SavePlace& place) {
    checkName(game.title, place["title"]);
    checkOneOf(game.gameSize, {"", GameSize::small, GameSize::medium, GameSize::large, GameSize::aaa},
               place["gameSize"]);
    checkOneOf(game.targetAudience, {"", Audience::young, Audience::everyone, Audience::mature},
               place["targetAudience"]);
    place["platforms"].requireRange(double(game.platforms.size()), 0, maxPlatforms);
    limitGrowth(game.releaseWeek, 0, lastWeek, place["releaseWeek"]);
    place["researchFactor"].requireRange(game.researchFactor, 0, highestFactor);
}

void checkRecord(SaveDataCharacter& member, const SavePlace& place) {
    checkName(member.name, place["name"]);
    place["slot"].requireRange(member.slot, 0, desks - 1);
    for (double* skill : {&member.dF, &member.tF, &member.speedF, &member.qualityF, &member.researchF})
        limitGrowth(*skill, 0, highestSkill, place);
    place["maxBoostLevel"].requireRange(member.maxBoostLevel, 0, highestBoost);
    place["boostLevel"].requireRange(member.boostLevel.value_or(0), 0, highestBoost);
    for (double* points : {&member.dLeft, &member.tLeft, &member.rLeft})
        limitGrowth(*points, -mostPoints, mostPoints, place);
}

void checkRecord(const CompanyFlagsType& flags, const SavePlace& place) {
    place["currentZone"].requireRange(flags.currentZone.value_or(Zone::office), Zone::hardwareLab,
                                      Zone::researchLab);
}

void checkRequiredLists(const SaveDataCompany& company, const SavePlace& place) {
    const auto require = [&](const auto& list, std::string_view name) {
        place[name].require(list.has_value(), "a list is expected");
    };
    require(company.notifications, "notifications");
    require(company.activeNotifications, "activeNotifications");
    require(company.staff, "staff");
    require(company.availableResearch, "availableResearch");
    require(company.researchCompleted, "researchCompleted");
    require(company.engines, "engines");
    require(company.engineParts, "engineParts");
    require(company.features, "features");
}

void checkRecord(SaveDataCompany& company, const SavePlace& place) {
    checkRequiredLists(company, place);
    checkName(company.name, place["name"]);
    checkSlot(company.slot, place["slot"]);
    place["currentLevel"].requireRange(company.currentLevel, 0, SaveSlots::officeLevels);
    place["maxStaff"].requireRange(company.maxStaff, 0, desks);
    place["staff"].requireRange(double(company.staff->size()), 1, desks);
    checkSeed(company.seed.value_or(0), place["seed"]);
    if (company.randomCalled) limitGrowth(*company.randomCalled, 0, mostDraws, place["randomCalled"]);
    if (company.hwCrew) place["hwCrew"].requireRange(double(company.hwCrew->size()), 0, labWorkers);
    if (company.rndCrew) place["rndCrew"].requireRange(double(company.rndCrew->size()), 0, labWorkers);
}

void checkRecord(SaveGameData& summary, const SavePlace& place) {
    checkName(summary.companyName, place["companyName"]);
    limitGrowth(summary.cash, -mostCash, mostCash, place["cash"]);
    limitGrowth(summary.fans, -mostFans, mostFans, place["fans"]);
    limitGrowth(summary.currentWeek, 0, lastWeek, place["currentWeek"]);
    place["level"].requireRange(summary.level, 0, SaveSlots::officeLevels);
}

void checkRecord(SaveData& data, const SavePlace& place) {
    place["company"].require(data.company.has_value(), "an object is expected");
    checkSlot(data.slot, place["slot"]);
    if (data.currentHwProject) checkName(data.currentHwProject->name, place["currentHwProject"]["name"]);
    limitTime(data.gameTime, place["gameTime"]);
    data.company->currentWeek = data.gameTime / GameManager::millisecondsPerWeek;
    limitGrowth(data.spawnedPoints, 0, INT_MAX / 2, place["spawnedPoints"]);
    place["timeModifier"].requireRange(data.timeModifier, 0, highestSpeed);
    place["oldTimeModifier"].requireRange(data.oldTimeModifier, 0, highestSpeed);
}

// --- the walk through the save

// An id that the catalogue lacks was read as none.
template <class List>
constexpr bool mayHaveGaps = std::is_same_v<List, SaveDataCompany::Platforms> ||
                             std::is_same_v<List, std::vector<std::shared_ptr<TopicType>>> ||
                             std::is_same_v<List, std::vector<std::optional<std::string>>>;

template <class T>
struct AnyBaseOf {
    template <class Base>
    requires(std::is_base_of_v<Base, T> && !std::is_same_v<Base, T>) operator Base() const;
};
template <class T>
concept HasBase = requires {
    T{AnyBaseOf<T>()};
};

template <class T>
constexpr std::size_t unsavedMembers = 0;
template <>
constexpr std::size_t unsavedMembers<EngineType> = 1;  // convertedParts
template <>
constexpr std::size_t unsavedMembers<SaveGameData> = 3;  // isReadable, isInCloud, lastSaves
template <>
constexpr std::size_t unsavedMembers<ProjectContract> = 3;  // its functions

// A member that REFLECT leaves out is lost with the next save.
template <class T>
constexpr bool listsItsMembers() {
    if constexpr (std::is_aggregate_v<T> && !HasBase<T>) {
        const auto properties = std::size_t(std::ranges::count(T::reflectedNames(), '('));
        return boost::pfr::tuple_size_v<T> ==
               engine::reflection::names<T>.size() - properties + unsavedMembers<T>;
    }
    return true;
}

template <class List>
constexpr std::size_t longest = longestList;
template <>
constexpr std::size_t longest<std::vector<std::shared_ptr<Notification>>> = 100;  // each waits for the player

// A list that is too long keeps its latest entries, since logs grow for as long as a company is played.
template <class Value>
void limitLength(Value& value) {
    if constexpr (std::is_const_v<Value>) {
    } else if constexpr (engine::shape::Text<Value>) {
        if (value.size() > longestText) value.resize(longestText);
    } else if (value.size() > longest<Value>) {
        const auto surplus = std::ptrdiff_t(value.size() - longest<Value>);
        value.erase(value.begin(), std::next(value.begin(), surplus));
    }
}

// Of entries with the same key, only the first is kept.
template <class List, class Key>
void keepFirst(List& list, Key keyOf) {
    std::set<decltype(keyOf(list.front()))> known;
    std::erase_if(list, [&](const auto& entry) { return !known.insert(keyOf(entry)).second; });
}
void dropRepeats(std::vector<SaveParts::Feature>& list) {
    keepFirst(list, [](const auto& feature) { return feature.id; });
}
void dropRepeats(std::vector<SaveParts::CompanyFeature>& list) {
    std::size_t campaigns = 0;  // these can run again
    keepFirst(list, [&](const auto& work) {
        return std::pair(work.id, work.missionType == "marketing" ? ++campaigns : 0);
    });
}
void dropRepeats(SaveDataCompany::Platforms& list) {
    keepFirst(list, [](const auto& platform) { return platform ? platform->id : ""; });
}

// Enumerations must have the value, and lists have no gaps. A number that is not finite, such as the result
// of a division by zero, must not cost the company and becomes 0.
template <class Value>
void checkValue(Value& value, const SavePlace& place) {
    namespace shape = engine::shape;
    using T = std::remove_const_t<Value>;
    if constexpr (std::is_floating_point_v<T>) {
        if constexpr (!std::is_const_v<Value>)
            if (!std::isfinite(value)) value = 0;
    } else if constexpr (engine::NamedEnum<T>) {
        place.require(!engine::nameOf(value).empty(), "there is no such value");
    } else if constexpr (std::is_arithmetic_v<T> || shape::Callback<T> || shape::Time<T>) {
    } else if constexpr (std::is_same_v<T, std::vector<bool>> || shape::Text<T>) {
        limitLength(value);
    } else if constexpr (shape::Pointer<T>) {
        if (value) checkValue(*value, place);
    } else if constexpr (engine::Reflected<T>) {
        static_assert(listsItsMembers<T>(), "REFLECT doesn't list every member of this record");
        engine::forEachMember(value,
                              [&](std::string_view name, auto& member) { checkValue(member, place[name]); });
        if constexpr (requires { checkRecord(value, place); }) checkRecord(value, place);
    } else if constexpr (shape::Map<T>) {
        limitLength(value);
        for (auto& [key, entry] : value) checkValue(entry, place[key]);
    } else {
        limitLength(value);
        if constexpr (requires { dropRepeats(value); }) dropRepeats(value);
        for (std::size_t i = 0; i < value.size(); ++i) {
            if constexpr (shape::Pointer<typename T::value_type> && !mayHaveGaps<T>)
                place[i].require(bool(value[i]), "an object is expected");
            checkValue(value[i], place[i]);
        }
    }
}

}  // namespace

void checkSaveValues(SaveData& data) { checkValue(data, SavePlace()); }
void checkSaveValues(SaveGameData& summary) { checkValue(summary, SavePlace()); }

}  // namespace Quorvane::KVT
