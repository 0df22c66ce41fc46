/*
 * Turns a company's history into an ordered list of lines, each with a finished label, the same
 * text in parts, and a value for the score. Two families of helpers build them: figure items carry
 * an icon and usually a value, naming items point to a game and score nothing, except for the best
 * seller. The public method fixes the order of the lines and the worth of each count; the sizes
 * are worked out apart because their value depends on every single game.
 */
#include "simulation/CareerSummary.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/StringExtensions.h"
#include "common/localisation/Loca.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;
using GameList = std::vector<std::shared_ptr<Game>>;
using Item = CareerSummary::AnimationItem;

std::string shortText(double value) { return NumberTexts::getShortNumberString(value); }

// Taken from the translated pattern, since a game's title may hold colons and brackets itself.
std::string captionOf(std::string_view pattern) {
    // "Most expensive ({0}): {1}" gives "Most expensive", and "Best seller: {0} ({1} units)" gives
    // "Best seller". A pattern with neither mark is kept whole.
    return std::string(Common::StringExtensions::Trim(pattern.substr(0, pattern.find_first_of("(:"))));
}

Item figureItem(std::string_view icon, const std::string& pattern, const std::string& figure, double value) {
    return {.label = format(pattern, figure),
            .value = value,
            .caption = captionOf(pattern),
            .figure = figure,
            .icon = icon};
}

Item countItem(std::string_view icon, const std::string& pattern, int count, double value) {
    return figureItem(icon, pattern, NumberTexts::getLongNumberString(count), value);
}

Item namingItem(Item::Kind kind, const std::shared_ptr<Game>& game, const std::string& pattern,
                const std::string& subject, const std::string& figure) {
    // In these patterns {0} is the subject and {1} the figure. The value is left at 0, so the line
    // is shown without scoring.
    return {.label = format(pattern, subject, figure),
            .caption = captionOf(pattern),
            .subject = subject,
            .figure = figure,
            .kind = kind,
            .game = game};
}

// The most frequent values in the order of their first appearance; none unless a value occurs twice.
std::vector<std::string> getMostPresentItemInArray(const std::vector<std::string>& array) {
    std::vector<std::string> found;
    // Starting at 2 keeps out values that occur once. For A, A, B, B, B the list first holds A,
    // then B's count of 3 clears it and only B remains; for A, B, A, B both stay.
    std::ptrdiff_t most = 2;
    for (const std::string& each : array) {
        const auto count = std::ranges::count(array, each);
        if (count < most || std::ranges::find(found, each) != found.end()) continue;
        if (count > most) found.clear();
        most = count;
        found.push_back(each);
    }
    return found;
}

double costs(const std::shared_ptr<Game>& game) { return game->getFullCosts(); }
double profit(const std::shared_ptr<Game>& game) { return game->totalSalesCash - costs(game); }
std::string topicName(const std::shared_ptr<Game>& game) { return game->topic->NameLocalized(); }
std::string genreName(const std::shared_ptr<Game>& game) { return game->genre->NameLocalized(); }

void addRecords(const GameList& games, std::vector<Item>& items) {
    // The searches below are dereferenced, so they need at least one game.
    if (games.empty()) return;
    const auto add = [&](const std::string& pattern, const std::shared_ptr<Game>& game, double amount) {
        items.push_back(namingItem(Item::Kind::Game, game, pattern, game->title, shortText(amount)));
    };
    const auto dearest = *std::ranges::max_element(games, {}, costs);
    // On equal profits the first game is taken as the worst and the last as the best.
    const auto [worst, best] = std::ranges::minmax_element(games, {}, profit);
    add(localize("Most expensive ({0}): {1}"), dearest, costs(dearest));
    add(localize("Most profitable ({0}): {1}"), *best, profit(*best));
    // With a single game this would repeat the line above.
    if (games.size() > 1) add(localize("Least profitable ({0}): {1}"), *worst, profit(*worst));
}

void addFavourites(const GameList& games, std::vector<Item>& items) {
    const auto add = [&](Item::Kind kind, const std::string& pattern, auto nameOf) {
        const std::vector<std::string> all = KVTExtensions::map(games, nameOf);
        const std::vector<std::string> names = getMostPresentItemInArray(all);
        if (names.empty()) return;
        // The names come from these same games, so the search finds one. Tied names share one
        // count, so counting the first serves for them all.
        items.push_back(namingItem(kind, *std::ranges::find(games, names.front(), nameOf), pattern,
                                   Common::Loca::ListOf(names),
                                   std::to_string(std::ranges::count(all, names.front()))));
        constexpr std::size_t roomInTile = 3;
        // The label keeps every tied name; only the subject, which stands in a tile, is cut down
        // to three.
        items.back().subject = Common::Loca::ListOf(names, roomInTile);
    };
    add(Item::Kind::Topic, localize("Most used topic ({0}): {1}"), topicName);
    add(Item::Kind::Genre, localize("Most used genre ({0}): {1}"), genreName);
}

Item bestSellerItem(const std::shared_ptr<Game>& game) {
    const std::string units = shortText(game->unitsSold);
    Item item = namingItem(Item::Kind::BestSeller, game, localize("Best seller: {0} ({1} units)"),
                           game->title, units);
    // The label's pattern already contains the word for units, but the figure is shown apart from
    // it and needs its own. This is the one naming line that scores: a game rated 9.5 brings
    // 9,500,000.
    item.figure = format(localize("{0} units"), units);
    item.value = game->score * 1000000;
    return item;
}

Item consolesItem(const Company& company) {
    int count = 0;
    double success = 0;
    for (const auto& platform : company.licencedPlatforms) {
        if (!platform->isCustom) continue;
        ++count;
        // The worth lies in the success, not in the number: two consoles with factors 0.5 and 1.5
        // show a count of 2 and score 2,000,000.
        success += platform->successFactor;
    }
    return countItem("icon_console", localize("Custom consoles: {0}"), count, success * 1000000);
}

}  // namespace

std::vector<Item> CareerSummary::generateAnimationItems(const Company& company) const {
    const GameList& games = company.gameLog;
    std::vector<Item> items;
    const auto add = [&](std::string_view icon, const std::string& pattern, int count, double worth) {
        // Every count scores in proportion, so 12 researched topics at 100 each bring 1,200.
        items.push_back(countItem(icon, pattern, count, count * worth));
    };
    const auto countOf = [&](auto test) { return int(std::ranges::count_if(games, test)); };
    // Takes a pointer to a member, so one loop can total either kind of points over all games.
    const auto sumOf = [&](int Game::*points) {
        int sum = 0;
        for (const auto& game : games) sum += (*game).*points;
        return sum;
    };

    addRecords(games, items);
    addFavourites(games, items);
    add("icon_topics", localize("Researched topics: {0}"), int(company.topics.size()), 100);
    add("icon_research", localize("Total research completed: {0}"), int(company.researchCompleted.size()),
        100);
    add("icon_design", localize("Design points generated: {0}"), sumOf(&Game::designPoints), 10);
    add("icon_technology", localize("Technology points generated: {0}"), sumOf(&Game::technologyPoints), 10);
    addSizes(company, items);
    // The bounds keep this line and the next apart: a 7.6 counts in neither, an 8.9 only here and
    // a 9 only as a top hit.
    add("icon_good_game", localize("Good games: {0}"),
        countOf([](const auto& game) { return game->score > 7.6 && game->score < 9; }), 100000);
    add("icon_level", localize("Top hits: {0}"), countOf([](const auto& game) { return game->score >= 9; }),
        2000000);
    // A royalty rate marks a game released through a publisher. Games are counted, so two with the
    // same publisher make 2, and the rest count as self-published.
    const int published = countOf([](const auto& game) { return game->flags.royaltyRate.has_value(); });
    add("icon_publishingdeal", localize("Publishers used: {0}"), published, 1000);
    add("icon_game_new", localize("Self-published games: {0}"), int(games.size()) - published, 5000);
    if (const auto best = company.getBestSeller()) items.push_back(bestSellerItem(best));
    const auto fans = double(company.fans);
    items.push_back(figureItem("icon_fans", localize("Fans: {0}"), shortText(fans), fans * 4));
    // One percent of the cash scores, up to a cap reached at 555,555,500. A company in debt scores
    // 0 here while the figure still shows the debt.
    items.push_back(figureItem("icon_cash", localize("Cash: {0}"), shortText(company.cash),
                               std::clamp(company.cash * 0.01, 0.0, 5555555.0)));
    items.push_back(consolesItem(company));
    return items;
}

// Large games count most, and those whose genre fits their topic.
void CareerSummary::addSizes(const Company& company, std::vector<Item>& items) const {
    const auto add = [&](std::string_view size, std::string_view icon, const std::string& pattern,
                         double worth) {
        int count = 0;
        double value = 0;
        for (const auto& game : company.gameLog) {
            if (game->gameSize != size) continue;
            ++count;
            // A large game rated 8 with a weighting of 0.9 adds 8 * 10,000 * 0.9 = 72,000. The
            // second genre may be missing and is then passed as null.
            value += game->score * worth *
                     gameGenre_->getGenreWeighting(game->topic->genreWeightings, *game->genre,
                                                   game->secondGenre.get());
        }
        // Added even for a count of 0, so all four sizes appear in every summary.
        items.push_back(countItem(icon, pattern, count, value));
    };
    add(GameSize::small, "icon_sizesmall", localize("Small games: {0}"), 100);
    add(GameSize::medium, "icon_sizemedium", localize("Medium games: {0}"), 5000);
    add(GameSize::large, "icon_sizelarge", localize("Large games: {0}"), 10000);
    add(GameSize::aaa, "icon_aaa_game", localize("AAA games: {0}"), 50000);
}

}  // namespace Quorvane::KVT
