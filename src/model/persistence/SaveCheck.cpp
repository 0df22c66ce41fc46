#include "model/persistence/SaveCheck.h"

#include <algorithm>
#include <cctype>
#include <climits>
#include <cmath>
#include <limits>
#include <string>

#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "engine/data/Json.h"
#include "model/games/GameGenre.h"
#include "model/persistence/SaveData.h"

namespace Quorvane::KVT {

namespace {

// Where a value stands: the members and positions that lead to it.
struct Place {
    const Place* outer = nullptr;
    std::string_view name = {};
    std::size_t index = 0;

    std::string text() const {
        if (!outer) return {};
        if (name.empty()) return outer->text() + "[" + std::to_string(index) + "]";
        const std::string before = outer->text();
        return before + (before.empty() ? "" : ".") + std::string(name);
    }
    Place operator[](std::string_view member) const { return {this, member}; }
    Place operator[](std::size_t position) const { return {this, {}, position}; }
    [[noreturn]] void fail(const std::string& message) const {
        throw engine::JsonError(text() + ": " + message);
    }
};

// What holds for every value of a save: enumerations have the value, nothing is missing from a list. A figure
// that went wrong somewhere, such as a ratio to nothing, must not cost the company and becomes 0.
template <class Value>
void checkValue(Value& value, const Place& place) {
    namespace shape = engine::shape;
    using T = std::remove_const_t<Value>;
    if constexpr (std::is_floating_point_v<T>) {
        if constexpr (!std::is_const_v<Value>)
            if (!std::isfinite(value)) value = 0;
    } else if constexpr (engine::NamedEnum<T>) {
        if (engine::nameOf(value).empty()) place.fail("there is no such value");
    } else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::vector<bool>> || shape::Text<T> ||
                         shape::Callback<T>) {
    } else if constexpr (shape::Pointer<T>) {
        if (value) checkValue(*value, place);
    } else if constexpr (engine::Reflected<T>) {
        if constexpr (std::is_base_of_v<AbstractWeightings, T>)
            if (value.weights.size() != value.isInit.size()) place.fail("both lists must be equally long");
        engine::forEachMember(value,
                              [&](std::string_view name, auto& member) { checkValue(member, place[name]); });
    } else if constexpr (shape::Map<T>) {
        for (auto& [key, entry] : value) checkValue(entry, place[key]);
    } else {
        constexpr bool mayBeUnknown = std::is_same_v<T, SaveDataCompany::Platforms> ||
                                      std::is_same_v<T, std::vector<std::shared_ptr<TopicType>>> ||
                                      std::is_same_v<T, std::vector<std::optional<std::string>>>;
        for (std::size_t i = 0; i < value.size(); ++i) {
            if constexpr (shape::Pointer<typename T::value_type> && !mayBeUnknown)
                if (!value[i]) place[i].fail("an object is expected");
            checkValue(value[i], place[i]);
        }
    }
}

void checkRange(double value, double min, double max, const Place& place) {
    if (value >= min && value <= max) return;
    place.fail("a number from " + KVTExtensions::textOf(min) + " to " + KVTExtensions::textOf(max) +
               " is expected");
}

void checkOneOf(std::string_view value, std::initializer_list<std::string_view> all, const Place& place) {
    if (std::ranges::find(all, value) == all.end()) place.fail("there is no \"" + std::string(value) + "\"");
}

constexpr double lastWeek = 100000;
constexpr double millisecondsPerWeek = 4000;
constexpr int maxPlatforms = 3, desks = 7, labWorkers = 13;

// Work under way is divided by its duration.
void checkWork(const std::shared_ptr<ResearchItem>& item, const Place& place) {
    if (item && !(item->duration > 0.0)) place["duration"].fail("a number above 0 is expected");
}

void checkSlot(const std::optional<std::string>& slot, const Place& place) {
    constexpr auto isAllowed = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; };
    if (slot && !std::ranges::all_of(*slot, isAllowed)) place.fail("this is no name of a slot");
}

void checkGame(const SaveDataGame& game, const Place& place) {
    checkOneOf(game.gameSize, {"", "small", "medium", "large", "aaa"}, place["gameSize"]);
    checkOneOf(game.targetAudience, {"", "young", "everyone", "mature"}, place["targetAudience"]);
    checkRange(game.platforms.size(), 0, maxPlatforms, place["platforms"]);
    checkRange(game.releaseWeek, 0, lastWeek, place["releaseWeek"]);
    const auto& topics = engine::service<Topics>().topics;
    if (game.topic && !KVTExtensions::findById(topics, *game.topic))
        place["topic"].fail("there is no \"" + *game.topic + "\"");
    const auto genres = engine::service<GameGenre>().getAll();
    for (const auto& [name, genre] :
         {std::pair("genre", game.genre), std::pair("secondGenre", game.secondGenre)})
        if (genre && !KVTExtensions::findById(genres, *genre))
            place[name].fail("there is no \"" + *genre + "\"");
    if (game.state >= GameState::development && !(game.topic && game.genre))
        place.fail("the game has no topic or genre");
}

void checkGames(const std::vector<SaveDataGame>& games, const Place& place) {
    for (std::size_t i = 0; i < games.size(); ++i) checkGame(games[i], place[i]);
}

// Each point becomes a bubble, so that a made-up number of them would keep the game busy for ever.
void checkSkillsAndPoints(const SaveDataCharacter& member, const Place& place) {
    constexpr double highestSkill = 100, mostPoints = 10000;
    for (double skill : {member.dF, member.tF, member.speedF, member.qualityF, member.researchF})
        checkRange(skill, 0, highestSkill, place);
    checkRange(member.maxBoostLevel, 0, 3, place["maxBoostLevel"]);
    checkRange(member.boostLevel.value_or(0), 0, 3, place["boostLevel"]);
    for (double points : {member.dLeft, member.tLeft, member.rLeft})
        checkRange(points, -mostPoints, mostPoints, place);
    const auto& share = member.currentFeature;
    if (!share) return;
    for (double points : {share->d, share->t, share->r, share->currentD, share->currentT, share->currentR})
        checkRange(points, -mostPoints, mostPoints, place["currentFeature"]);
    // Who comes back late to a piece of work may even lose what was earned.
    for (double earned : {share->currentDf, share->currentTf, share->currentRf})
        checkRange(earned, std::numeric_limits<double>::lowest(), mostPoints, place["currentFeature"]);
}

void checkStaff(const std::vector<SaveDataCharacter>& staff, const Place& place) {
    checkRange(staff.size(), 1, desks, place);
    for (std::size_t i = 0; i < staff.size(); ++i) {
        checkRange(staff[i].slot, 0, desks - 1, place[i]["slot"]);
        checkWork(staff[i].currentFeature, place[i]["currentFeature"]);
        checkSkillsAndPoints(staff[i], place[i]);
    }
}

void checkCrew(const SaveDataCompany::Crew& crew, const Place& place) {
    if (!crew) return;
    checkRange(crew->size(), 0, labWorkers, place);
    for (std::size_t i = 0; i < crew->size(); ++i)
        checkRange((*crew)[i].id, 0, labWorkers - 1, place[i]["id"]);
}

void checkCompany(const SaveDataCompany& company, const Place& place) {
    checkSlot(company.slot, place["slot"]);
    checkRange(company.currentLevel, 0, 4, place["currentLevel"]);
    checkRange(company.maxStaff, 0, desks, place["maxStaff"]);
    checkRange(company.currentWeek, 0, lastWeek, place["currentWeek"]);
    checkRange(company.seed.value_or(0), 0, INT_MAX, place["seed"]);
    checkRange(company.randomCalled.value_or(0), 0, 1e9, place["randomCalled"]);  // they are all repeated
    if (company.staff) checkStaff(*company.staff, place["staff"]);
    if (company.currentGame) checkGame(*company.currentGame, place["currentGame"]);
    checkGames(company.gameLog, place["gameLog"]);
    checkGames(company.trashedGames, place["trashedGames"]);
    checkCrew(company.hwCrew, place["hwCrew"]);
    checkCrew(company.rndCrew, place["rndCrew"]);
}

}  // namespace

void checkSave(SaveData& data) {
    const Place place;
    checkValue(data, place);
    checkSlot(data.slot, place["slot"]);
    checkRange(data.gameTime, 0, lastWeek * millisecondsPerWeek, place["gameTime"]);
    checkRange(data.spawnedPoints, 0, INT_MAX, place["spawnedPoints"]);
    checkRange(data.timeModifier, 0, 100, place["timeModifier"]);
    checkRange(data.oldTimeModifier, 0, 100, place["oldTimeModifier"]);
    checkWork(data.currentFeature, place["currentFeature"]);
    for (std::size_t i = 0; i < data.currentResearches.size(); ++i)
        checkWork(data.currentResearches[i], place["currentResearches"][i]);
    if (!data.company) place["company"].fail("an object is expected");
    if (data.currentFeature && !data.company->currentGame)
        place["currentFeature"].fail("there is no game to work on");
    checkCompany(*data.company, place["company"]);
}

}  // namespace Quorvane::KVT
