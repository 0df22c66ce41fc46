#include "simulation/CareerSummary.h"

#include <algorithm>
#include <boost/algorithm/string/join.hpp>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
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

std::string shortText(double value) { return NumberTexts::getShortNumberString(value); }

// The most frequent values and their count; none unless a value occurs twice.
std::pair<std::vector<std::string>, int> mostPresent(const std::vector<std::string>& all) {
    std::vector<std::string> found;
    std::ptrdiff_t most = 2;
    for (const std::string& each : all) {
        const auto count = std::ranges::count(all, each);
        if (count < most || std::ranges::find(found, each) != found.end()) continue;
        if (count > most) found.clear();
        most = count;
        found.push_back(each);
    }
    return {found, int(most)};
}

template <class Name>
void addMostUsed(const GameList& games, const std::string& text, Name name,
                 std::vector<CareerSummary::Line>& lines) {
    const auto [names, count] = mostPresent(KVTExtensions::map(games, name));
    if (!names.empty()) lines.push_back({format(text, boost::join(names, ", "), count)});
}

double profit(const std::shared_ptr<Game>& game) { return game->totalSalesCash - game->costs; }
double costs(const std::shared_ptr<Game>& game) { return game->costs; }

}  // namespace

std::vector<CareerSummary::Line> CareerSummary::getLines(const Company& company) const {
    const GameList& games = company.gameLog;
    std::vector<Line> lines;
    const auto add = [&](const std::string& text, auto count, double worth) {
        lines.push_back({format(text, count), double(count) * worth});
    };
    const auto countOf = [&](auto test) { return int(std::ranges::count_if(games, test)); };
    const auto sumOf = [&](int Game::*points) {
        int sum = 0;
        for (const auto& game : games) sum += (*game).*points;
        return sum;
    };

    addGames(company, lines);
    add(localize("Researched topics: {0}"), int(company.topics.size()), 100);
    add(localize("Total research completed: {0}"), int(company.researchCompleted.size()), 100);
    add(localize("Design points generated: {0}"), sumOf(&Game::designPoints), 10);
    add(localize("Technology points generated: {0}"), sumOf(&Game::technologyPoints), 10);
    addSizes(company, lines);
    add(localize("Good games: {0}"),
        countOf([](const auto& game) { return game->score > 7.6 && game->score < 9; }), 100000);
    add(localize("Top hits: {0}"), countOf([](const auto& game) { return game->score >= 9; }), 2000000);
    const int published = countOf([](const auto& game) { return game->flags.royaltyRate.has_value(); });
    add(localize("Publishers used: {0}"), published, 1000);
    add(localize("Self-published games: {0}"), int(games.size()) - published, 5000);
    if (const auto best = company.getBestSeller())
        lines.push_back(
            {format(localize("Best seller: {0} ({1} units)"), best->title, shortText(best->unitsSold)),
             best->score * 1000000});
    lines.push_back(
        {format(localize("Fans: {0}"), shortText(double(company.fans))), double(company.fans) * 4});
    lines.push_back({format(localize("Cash: {0}"), shortText(company.cash)),
                     std::clamp(company.cash * 0.01, 0.0, 5555555.0)});
    int consoles = 0;
    double success = 0;
    for (const auto& platform : company.licencedPlatforms) {
        if (!platform->isCustom) continue;
        ++consoles;
        success += platform->successFactor;
    }
    lines.push_back({format(localize("Custom consoles: {0}"), consoles), success * 1000000});
    return lines;
}

void CareerSummary::addGames(const Company& company, std::vector<Line>& lines) const {
    const GameList& games = company.gameLog;
    if (games.empty()) return;
    const auto name = [&](const std::string& text, const std::shared_ptr<Game>& game, double value) {
        lines.push_back({format(text, game->title, shortText(value))});
    };
    const auto dearest = *std::ranges::max_element(games, {}, costs);
    const auto [worst, best] = std::ranges::minmax_element(games, {}, profit);
    name(localize("Most expensive ({0}): {1}"), dearest, dearest->costs);
    name(localize("Most profitable ({0}): {1}"), *best, profit(*best));
    if (games.size() > 1) name(localize("Least profitable ({0}): {1}"), *worst, profit(*worst));
    addMostUsed(
        games, localize("Most used topic ({0}): {1}"),
        [](const auto& game) { return localize(game->topic->name); }, lines);
    addMostUsed(
        games, localize("Most used genre ({0}): {1}"),
        [](const auto& game) { return localize(game->genre->name); }, lines);
}

// Large games count most, and those whose genre fits their topic.
void CareerSummary::addSizes(const Company& company, std::vector<Line>& lines) const {
    const auto add = [&](std::string_view size, const std::string& text, double worth) {
        int count = 0;
        double value = 0;
        for (const auto& game : company.gameLog) {
            if (game->gameSize != size) continue;
            ++count;
            value += game->score * worth *
                     gameGenre_->getGenreWeighting(game->topic->genreWeightings, *game->genre,
                                                   game->secondGenre.get());
        }
        lines.push_back({format(text, count), value});
    };
    add(GameSize::small, localize("Small games: {0}"), 100);
    add(GameSize::medium, localize("Medium games: {0}"), 5000);
    add(GameSize::large, localize("Large games: {0}"), 10000);
    add(GameSize::aaa, localize("AAA games: {0}"), 50000);
}

}  // namespace Quorvane::KVT
