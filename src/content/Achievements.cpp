/*
 * Builds the catalogue of achievements, decides which ones a company has earned and keeps the
 * records in step with the social platform. Initialize() fills all_ and scales the values.
 * checkForNew() then runs the tests and adds whatever activate() has put into manuallyActivated_,
 * and complete() writes the record to the data store, after which hasAchieved() keeps that
 * achievement out of later checks. OnNativeAchievementsLoaded() compares records and platform in
 * both directions. A flag of the game manager stops activation, checks and completion alike.
 */
#include "content/Achievements.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "app/Analytics.h"
#include "app/ISocialManager.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/services/GamesService.h"
#include "engine/services/Locale.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "model/persistence/DataStore.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

constexpr const char *plain = "#00AAAA", *golden = "#FDD017", *egg = "#F4B300", *dark = "#4E0000";

using GameTest = std::function<bool(Game&)>;

// Applies a test to the newest released game only.
std::function<bool(const Company&)> newestGame(GameTest test) {
    // An empty log fails before back() is reached. The test gets a mutable Game, because the log
    // holds pointers and the perfect-score tests set a flag on the game.
    return [test = std::move(test)](const Company& company) {
        return !company.gameLog.empty() && test(*company.gameLog.back());
    };
}

std::function<bool(const Company&)> engineAbove(double costs) {
    return [costs](const Company& company) {
        // Strictly above: an engine of exactly 100000 fails the 100K test. One of 600000 passes
        // both the 100K and the 500K test, so a single engine can earn both.
        return std::ranges::any_of(company.engines,
                                   [&](const auto& engine) { return engine->costs > costs; });
    };
}

std::function<bool(const Company&)> memberWithQuality(double quality) {
    return [quality](const Company& company) {
        return std::ranges::any_of(company.staff,
                                   [&](const auto& member) { return member->qualityFactor == quality; });
    };
}

GameTest soldAlone(double units) {
    // A royalty rate rules the game out, however much it sold. The limit itself counts, so 1000000
    // units without one pass the tests for gold and platinum together.
    return [units](const Game& game) { return !game.flags.royaltyRate && game.unitsSold >= units; };
}

double reviewScore(const Game& game) { return KVTExtensions::average(game.reviews, &ReviewType::score); }

}  // namespace

// Defined where AchievementType is complete, since all_ owns its entries through unique_ptr and
// must be able to delete them.
Achievements::Achievements() = default;
Achievements::~Achievements() = default;

// --- the catalogue

void Achievements::Initialize() {
    addCompanyAchievements();
    addGameAchievements();
    addEasterEggs();
    addRareOnes();
    // Comes last, because the scale depends on the sum of all values. A second Initialize() first
    // puts the unscaled values back, as AddAchievement() overwrites known ids, so they are not
    // scaled twice.
    normaliseValues();
}

// Adds an entry, or overwrites the one with the same id in place. Each entry has its own heap
// allocation, so the returned reference and the pointers from getWidthId() and checkForNew() stay
// valid while all_ grows.
AchievementType& Achievements::AddAchievement(AchievementType achievement) {
    for (const auto& known : all_)
        if (known->id == achievement.id) return *known = std::move(achievement);
    return *all_.emplace_back(std::make_unique<AchievementType>(std::move(achievement)));
}

void Achievements::addCompanyAchievements() {
    AddAchievement({.id = "goodCombo",
                    .title = "Good Judgement",
                    .description = "Create a game with a good topic/genre combination.",
                    .isAchieved = newestGame([this](const Game& game) {
                        return gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre,
                                                             game.secondGenre.get()) == 1;
                    }),
                    .tint = plain,
                    .value = 10});
    AddAchievement({.id = "cult",
                    .title = "Cult Status",
                    .description = "Set a new standard for the early gaming industry.",
                    .isAchieved =
                        [](const Company& company) {
                            // The count must stand at exactly 3 while the newest game is itself a
                            // top score and still on sale; a count of 4 no longer passes.
                            return company.topScoreAchievements == 3 && !company.gameLog.empty() &&
                                   company.gameLog.back()->flags.topScore &&
                                   company.gameLog.back()->isOnSale();
                        },
                    .tint = plain,
                    .value = 10});
    AddAchievement({.id = "engine100K",
                    .title = "100K Engine",
                    .description = "Invest over 100K in a new game engine.",
                    .isAchieved = engineAbove(100000),
                    .tint = plain,
                    .value = 10});
    AddAchievement({.id = "engine500K",
                    .title = "500K Engine",
                    .description = "Invest over 500K in a new game engine.",
                    .isAchieved = engineAbove(500000),
                    .tint = plain,
                    .value = 10});
    AddAchievement({.id = "engine1M",
                    .title = "1M Engine",
                    .description = "Invest over one million in a new game engine.",
                    .isAchieved = engineAbove(1000000),
                    .tint = plain,
                    .value = 10});
    AddAchievement({.id = "gold",
                    .title = "Gold",
                    .description = "Sell half a million copies of a game without the help of a publisher.",
                    .isAchieved = newestGame(soldAlone(500000)),
                    .tint = golden,
                    .value = 50});
    AddAchievement({.id = "platinum",
                    .title = "Platinum",
                    .description = "Sell one million copies of a game without the help of a publisher.",
                    .isAchieved = newestGame(soldAlone(1000000)),
                    .tint = "#E5E4E2",
                    .value = 80});
    AddAchievement({.id = "diamond",
                    .title = "Diamond",
                    .description = "Sell ten million copies of a game without the help of a publisher.",
                    .isAchieved = newestGame(soldAlone(10000000)),
                    .tint = "white",
                    .value = 100});
    AddAchievement(
        {.id = "unobtainium",
         .title = "Unobtainium (seriously?)",
         .description = "Sell one hundred million copies of a game without the help of a publisher.",
         .isAchieved = newestGame(soldAlone(100000000)),
         .tint = "#F4F4F4",
         .value = 250,
         .hidden = true});
    AddAchievement({.id = "professional",
                    .title = "Professional",
                    .description = "Reach level 5 with a character.",
                    .isAchieved = memberWithQuality(1),
                    .tint = golden,
                    .value = 50});
    AddAchievement({.id = "legend",
                    .title = "Legend",
                    .description = "Reach level 10 with a character.",
                    .isAchieved = memberWithQuality(2),
                    .tint = golden,
                    .value = 100});
    AddAchievement({.id = "diversity",
                    .title = "Diversity",
                    .description = "Have male and female staff.",
                    .isAchieved =
                        [](const Company& company) {  // the player does not count
                            // Index 0 is the player, so the staff must not be empty here. The
                            // others are compared with the first hire: if all share one sex,
                            // nobody differs. With no hires the range is empty and staff[1] is not
                            // read.
                            return std::any_of(
                                company.staff.begin() + 1, company.staff.end(),
                                [&](const auto& member) { return member->sex != company.staff[1]->sex; });
                        },
                    .tint = golden,
                    .value = 50});
    // Has no test, so it depends on a call to activate(). The same goes for the other entries that
    // end up without isAchieved.
    AddAchievement({.id = "hireSomeoneFamous",
                    .title = "Famous",
                    .description = "Hire someone famous.",
                    .tint = golden,
                    .value = 50});
    // The 7 includes the player at index 0, so six hires fill the house.
    AddAchievement({.id = "fullHouse",
                    .title = "Full House",
                    .description = "Have the maximum number of employees.",
                    .isAchieved = [](const Company& company) { return company.staff.size() == 7; },
                    .tint = golden,
                    .value = 50});
}

// A game earns at most one of the two perfect ones.
void Achievements::addGameAchievements() {
    AddAchievement({.id = "finishedGame",
                    .title = "Ludmora",
                    .description = "Finish Ludmora.",
                    .tint = golden,
                    .value = 200});
    // Shared by both tests below, and it changes the game: the first pass sets pGAEarned and
    // returns true, later calls for that game return false. So these tests are not plain queries,
    // and a result that is thrown away cannot be asked for again.
    const auto onlyOnce = [](Game& game, bool isEarned) {
        if (!isEarned || game.flags.pGAEarned) return false;
        return game.flags.pGAEarned = true;
    };
    AddAchievement({.id = "perfectGame",
                    .title = "Perfect Game",
                    .description = "Release a game with a clean score of 10.",
                    .isAchieved = newestGame([onlyOnce](Game& game) {
                        return onlyOnce(game, reviewScore(game) == 10 && game.isOnSale());
                    }),
                    .tint = dark,
                    .value = 100,
                    .canEarnMultiple = true});
    // An average above 10 needs at least one score over 10: 10, 10, 10 and 11 give 10.25. Unlike
    // the test above, this one also accepts a game that is sold out.
    AddAchievement({.id = "perfectGame11",
                    .title = "Turn it up to 11",
                    .description = "Get a reviewer to give you a 11/10 rating.",
                    .isAchieved = newestGame([onlyOnce](Game& game) {
                        return onlyOnce(game, reviewScore(game) > 10 && (game.isOnSale() || game.soldOut));
                    }),
                    .tint = dark,
                    .value = 100,
                    .canEarnMultiple = true});
}

void Achievements::addEasterEggs() {
    // Added first, since the completion of every egg made by addEgg() refers to it. The reference
    // stays usable after this method because it points at the catalogue entry.
    AchievementType& detective =
        AddAchievement({.id = "easterEggs",
                        .title = "Detective",
                        .description = "Find at least one of the easter eggs in the game.",
                        .tint = egg,
                        .value = 150});
    // Sets what these eggs have in common. This lambda may capture by reference as it runs only
    // inside this method; the tests it stores run later and therefore hold office and isTitle by
    // value.
    const auto addEgg = [&](AchievementType achievement, int office,
                            std::function<bool(const std::string& title)> isTitle) {
        AchievementType& found = AddAchievement(std::move(achievement));
        found.tint = egg;
        found.value = 150;
        found.hidden = true;
        // Finding an egg activates the detective as well: complete() on the egg runs this, and the
        // next checkForNew() returns the detective unless it is already recorded. activate()
        // ignores an id it already holds, so further eggs do not queue it twice.
        found.completed = [this, &detective] { activate(detective); };
        if (isTitle)
            found.isAchieved = [office, isTitle = std::move(isTitle)](const Company& company) {
                // The company must be in the right office at the time of the check. Office 4 also
                // needs the lab: for office 2 the part office < 4 holds at once, for 4 the result
                // falls to rndLabUnlocked.
                return company.currentLevel == office && !company.gameLog.empty() &&
                       (office < 4 || company.flags.rndLabUnlocked) && isTitle(company.gameLog.back()->title);
            };
    };
    const auto lower = [](const std::string& title) { return engine::Locale().lower(title); };
    // Matches the listed spellings exactly: Doom, doom and DOOM pass, dOOM does not. Titles
    // compared through lower() accept any mix of case.
    const auto oneOf = [](std::vector<std::string> titles) {
        return [titles = std::move(titles)](const std::string& title) {
            return KVTExtensions::contains(titles, title);
        };
    };
    addEgg({.id = "lvl1EasterEgg",
            .title = "Treasure Hunter",
            .description = "Activate the hidden treasure in the garage."},
           1, {});
    addEgg({.id = "lvl2Poster1",
            .title = "Bluehair reporting for space duty",
            .description = "Little known fact: Cats go all aggro in space."},
           2, oneOf({"Wing Commander", "wing commander"}));
    addEgg({.id = "lvl2Poster2",
            .title = "Welcome to Mars",
            .description = "How did I get here? Why is there a chainsaw? Who cares!"},
           2, oneOf({"doom", "DOOM", "Doom"}));
    addEgg(
        {.id = "lvl3Poster1", .title = "Best ride to work ever", .description = "Workplace safety anyone?"},
        3, [=](const auto& title) { return lower(title) == "half life" || lower(title) == "half-life"; });
    addEgg({.id = "lvl3Poster2",
            .title = "Welcome to your hospital",
            .description = "Patients are reminded not to die in the corridors."},
           3, oneOf({"Theme Hospital", "theme hospital"}));
    addEgg(
        {.id = "lvl4Poster1", .title = "Welcome Chief", .description = "This world is round but different."},
        4, [=](const auto& title) { return lower(title).starts_with("halo"); });
    addEgg({.id = "lvl4Poster2",
            .title = "The sky is not the limit.",
            .description = "Good to have you back among the stars, Robin!"},
           4, [=](const auto& title) { return lower(title) == "star citizen"; });
    // Only the plain Latin spelling ignores case; the other two must be typed as they stand.
    addEgg({.id = "lvl4Poster3",
            .title = "Painting with nature.",
            .description = "Pay homage to a specific Japanese video game."},
           4,
           [=](const auto& title) { return lower(title) == "okami" || title == "Ōkami" || title == "大神"; });
    AddAchievement({.id = "inception",
                    .title = "Inception",
                    .description = "Develop the game within the game.",
                    .isAchieved = newestGame([this](const Game& game) {
                        return game.isOnSale() && game.genre->id == gameGenre_->Simulation->id &&
                               game.topic->id == "Game Dev" && game.title == "Ludmora";
                    }),
                    .tint = egg,
                    .value = 150});
}

void Achievements::addRareOnes() {
    AddAchievement({.id = "fanBoy",
                    .title = "Fan",
                    .description = "Pick an inspired company name.",
                    .tint = egg,
                    .value = 50});
    AddAchievement({.id = "versatile",
                    .title = "Versatile",
                    .description = "Release a successful game in each of the five main genres.",
                    .isAchieved =
                        [this](const Company& company) {
                            // Works on a copy, so cutting the list to five leaves the source
                            // alone. Relies on getAll() giving the main genres first.
                            auto genres = gameGenre_->getAll();
                            genres.resize(5);
                            return std::ranges::all_of(genres, [&](const auto& genre) {
                                return std::ranges::any_of(company.gameLog, [&](const auto& game) {
                                    // Only the first genre of a game counts, not its second, so at
                                    // least five games are needed. They need not be the newest or
                                    // still on sale.
                                    return game->score >= 7 && game->genre->id == genre->id;
                                });
                            });
                        },
                    .tint = plain,
                    .value = 70});
    AddAchievement({.id = "cake",
                    .title = "Eat Cake",
                    .description = "Show them red barrels some action.",
                    .tint = plain,
                    .value = 100});
    AddAchievement({.id = "supporter",
                    .title = "Supporter",
                    .description = "Thank you for playing our game!",
                    .tint = "green",
                    .value = 100});
    AddAchievement({.id = "admirer",
                    .title = "Admirer",
                    .description = "Fun fact: We almost named our company Megaflop Productions!",
                    .tint = "green",
                    .value = 70,
                    .hidden = true});
    AddAchievement({.id = "writersBlock",
                    .title = "Writer's Block",
                    .description = "Naming games is sometimes difficult.",
                    .tint = plain,
                    .value = 20,
                    .hidden = true});
    AddAchievement(
        {.id = "piracyLevel2",
         .title = "Statistical Anomaly",
         .description = "Reach level 2 in pirate mode.",
         .isAchieved =
             [](const Company& company) { return company.flags.pirateMode && company.currentLevel == 2; },
         .tint = golden,
         .value = 100});
    AddAchievement({.id = "againstAllOdds",
                    .title = "Against all odds",
                    .description = "Beat all odds and finish the game in pirate mode.",
                    .tint = dark,
                    .value = 100,
                    .canEarnMultiple = true});
}

// Scales the values to add up to about 700. The entries added above sum to 3340, so the factor is
// 700 / 3340, about 0.21: a value of 10 becomes ceil(2.096) = 3 and 150 becomes ceil(31.4) = 32.
// Rounding up keeps a small value from falling to 0 and lifts the total somewhat over 700. A new
// entry therefore shifts the points of the others.
void Achievements::normaliseValues() {
    constexpr float wanted = 700;
    int sum = 0;
    for (const auto& achievement : all_) sum += achievement->value;
    for (const auto& achievement : all_)
        achievement->value = int(std::ceil(wanted / float(sum) * float(achievement->value)));
}

const AchievementType* Achievements::getWidthId(std::string_view id) const {
    const auto found = std::ranges::find(all_, id, [](const auto& achievement) { return achievement->id; });
    return found == all_.end() ? nullptr : found->get();
}

// --- earning

bool Achievements::hasAchieved(const AchievementType& achievement) const {
    const auto& achieved = dataStore_->getAchievements().achieved;
    return std::ranges::find(achieved, achievement.id, &AchievementType::id) != achieved.end();
}

bool Achievements::areAchievementsDisabled() const { return gameManager_->flags.achievementsDisabled; }

// Queues an achievement for the next checkForNew(), for cases that no test detects, and unlocks it
// on the platform at once if signed in. It writes no record. While achievements are disabled the
// call is dropped, not postponed.
void Achievements::activate(const AchievementType& achievement) {
    if (areAchievementsDisabled() || KVTExtensions::contains(manuallyActivated_, achievement.id)) return;
    // A failure in analytics is logged and must not cost the player the achievement, so the steps
    // below still run.
    try {
        analytics_->tagEvent("achievement activated", {{"id", achievement.id}});
    } catch (const std::exception& e) {
        log_.Error(std::string("tagEvent failed. Exception: ") + e.what());
    }
    manuallyActivated_.push_back(achievement.id);
    if (socialManager_->IsAuthenticated())
        socialManager_->UnlockAchievement(achievement.id, {});
    else
        log_.Warn("Unable to unlock achievement on social platform, not authenticated");
}

// Collects without recording, so an entry whose condition still holds comes back on each call
// until complete() has run for it. The perfect-score tests are the exception, as they pass once
// for each game.
std::vector<const AchievementType*> Achievements::checkForNew(Company& company) {
    std::vector<const AchievementType*> earned;
    if (areAchievementsDisabled()) return earned;
    // hasAchieved() is asked first, so tests that mark a game do not run for a recorded
    // achievement.
    for (const auto& achievement : all_)
        if (!hasAchieved(*achievement) && (achievement->GetIsAchieved(company) ||
                                           KVTExtensions::contains(manuallyActivated_, achievement->id)))
            earned.push_back(achievement.get());
    return earned;
}

// Does not look for an existing record, so calling it twice stores two; ask hasAchieved() first,
// or pass what checkForNew() returned. The platform is not told here: OnNativeAchievementsLoaded()
// sends recorded achievements that are still open there.
void Achievements::complete(const AchievementType& achievement) {
    if (areAchievementsDisabled()) return;
    AchievementType record;
    record.id = achievement.id;
    record.time = Date::instant();
    dataStore_->getAchievements().achieved.push_back(std::move(record));
    // Runs once the record exists and before the save. For an egg this is what activates the
    // detective.
    if (achievement.completed) achievement.completed();
    dataStore_->saveSettings();
}

void Achievements::LoadNativeAchievements() {
    if (!socialManager_->IsAuthenticated()) return log_.Error("Not authenticated on socialManager");
    // The callback uses this, so the object must still exist when the list arrives.
    socialManager_->LoadAchievements([this](const auto& natives) { OnNativeAchievementsLoaded(natives); });
}

// Brings both sides together for each achievement the platform lists. Completed there but not
// recorded, it goes to complete(); recorded but open there, it is unlocked on the platform. Where
// both agree nothing happens, and an unknown id is logged and skipped.
void Achievements::OnNativeAchievementsLoaded(const std::vector<engine::Achievement>& natives) {
    for (const engine::Achievement& native : natives) {
        const AchievementType* achievement = getWidthId(native.id);
        if (!achievement)
            log_.Error("Unknown achievement id: " + native.id);
        else if (const bool isRecorded = hasAchieved(*achievement); native.completed && !isRecorded)
            complete(*achievement);
        else if (isRecorded && !native.completed)
            socialManager_->UnlockAchievement(achievement->id, {});
    }
}

void Achievements::resetAchievements() {
    const AchievementType& supporter = *getWidthId("supporter");
    // Has to be read before the records are cleared, because hasAchieved() looks in them.
    const bool wasSupporter = hasAchieved(supporter);
    dataStore_->getAchievements().achieved.clear();
    if (wasSupporter) activate(supporter);
    manuallyActivated_.clear();
}

}  // namespace Quorvane::KVT
