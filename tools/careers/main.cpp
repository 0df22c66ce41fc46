// Plays many careers and prints what becomes of them, year by year.
//
//     careers                    20 careers for each style of playing, over five years
//     careers 200 10 sensible    200 careers of one style over ten years
//     careers --one 7 expert     tells the story of a single one, by its seed
//     careers --ledger 7 expert  prints its books, week by week
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "app/helpers/KVTExtensions.h"
#include "engine/core/Log.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "play/career/Career.h"
#include "simulation/General.h"

namespace Quorvane::KVT {
namespace {

constexpr int weeksPerYear = 48, processes = 3;

struct Year {
    double cash = 0, fans = 0, office = 0, staff = 0, costs = 0, games = 0, score = 0, units = 0;
    double bankrupt = 0;
    double millionWeek = 0;               // when the company had its first million, 0: not yet
    std::array<double, 11> scores = {0};  // how many games got each
};

class Folder {
public:
    Folder() { std::filesystem::create_directories(path); }
    ~Folder() { std::filesystem::remove_all(path); }
    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("career-" + std::to_string(getpid()));
};

double unitsOf(const Company& company) {
    return KVTExtensions::sum(company.gameLog, [](const auto& game) { return game->unitsSold; });
}

std::vector<Year> playCareer(const Style& style, std::uint32_t seed, int years) {
    const Folder folder;
    engine::Host host(engine::HostOptions::unattended(folder.path));
    Career career(host, style, seed);
    std::vector<Year> result(std::size_t(years), Year{});
    double unitsBefore = 0, millionWeek = 0;
    std::size_t gamesBefore = 0;
    for (int week = 1; week <= years * weeksPerYear; ++week) {
        career.play(1);
        const Company& company = career.company();
        if (millionWeek == 0 && company.cash >= 1e6) millionWeek = company.currentWeek;
        if (week % weeksPerYear != 0) continue;
        const auto& games = company.gameLog;
        Year& year = result[std::size_t(week / weeksPerYear - 1)];
        year.cash = company.cash;
        year.fans = double(company.fans);
        year.office = company.currentLevel;
        year.staff = double(company.staff.size());
        year.costs = engine::service<General>().getMonthlyCosts(company);
        year.games = double(games.size() - gamesBefore);
        year.units = unitsOf(company) - unitsBefore;
        year.bankrupt = career.isBankrupt();
        year.millionWeek = millionWeek;
        for (std::size_t i = gamesBefore; i < games.size(); ++i) {
            year.score += games[i]->score / year.games;
            ++year.scores[std::size_t(games[i]->score)];
        }
        gamesBefore = games.size();
        unitsBefore = unitsOf(company);
    }
    return result;
}

void tellStory(const Style& style, std::uint32_t seed, int years) {
    const Folder folder;
    engine::Host host(engine::HostOptions::unattended(folder.path));
    Career career(host, style, seed);
    std::size_t told = 0, learned = 0;
    for (int week = 1; week <= years * weeksPerYear && !career.isBankrupt(); ++week) {
        career.play(1);
        const Company& company = career.company();
        for (; told < company.gameLog.size(); ++told) {
            const Game& game = *company.gameLog[told];
            std::printf(
                "week %3d  cash %9.0f  fans %7ld  research %3d  %-6s %-12s %-10s %-8s D%3d T%3d B%2d  score "
                "%4.1f  cost %.0f, will earn %.0f\n",
                week, company.cash, long(company.fans), company.researchPoints, game.gameSize.c_str(),
                game.topic->name.c_str(), game.genre->name.c_str(), game.platforms[0]->name.c_str(),
                game.designPoints, game.technologyPoints, game.bugs, game.score, game.costs,
                game.totalSalesCash * game.flags.royaltyRate.value_or(1));
        }
        for (; learned < company.researchCompleted.size(); ++learned)
            std::printf("week %3d  researched %s\n", week, company.researchCompleted[learned]->name.c_str());
        if (week % 12 == 0)
            std::printf(
                "week %3d  cash %9.0f  fans %7ld  office %d  staff %zu  engines %zu  "
                "laboratories %d\n",
                week, company.cash, long(company.fans), company.currentLevel, company.staff.size(),
                company.engines.size(), company.flags.rndLabUnlocked + company.flags.hwLabUnlocked);
    }
    if (career.isBankrupt()) std::printf("bankrupt\n");
}

void printLedger(const Style& style, std::uint32_t seed, int years) {
    const Folder folder;
    engine::Host host(engine::HostOptions::unattended(folder.path));
    std::fputs(Career(host, style, seed).ledger(years * weeksPerYear).c_str(), stdout);
}

// Each career has a process of its own, a few at a time.
std::vector<std::vector<Year>> playAll(const Style& style, int count, int years) {
    std::vector<std::vector<Year>> careers;
    std::map<pid_t, int> running;
    for (int seed = 1; seed <= count || !running.empty();) {
        if (seed <= count && running.size() < processes) {
            int ends[2];
            if (pipe(ends) != 0) throw std::runtime_error("no pipe");
            const pid_t process = fork();
            if (process == 0) {
                const auto result = playCareer(style, std::uint32_t(seed), years);
                const auto size = ssize_t(result.size() * sizeof(Year));
                _exit(write(ends[1], result.data(), std::size_t(size)) == size ? 0 : 1);
            }
            close(ends[1]);
            running[process] = ends[0];
            ++seed;
            continue;
        }
        int status = 0;
        const pid_t done = wait(&status);
        const int end = running.at(done);
        running.erase(done);
        std::vector<Year> result(static_cast<std::size_t>(years));
        const auto size = ssize_t(result.size() * sizeof(Year));
        if (status == 0 && read(end, result.data(), std::size_t(size)) == size)
            careers.push_back(std::move(result));
        else
            std::fprintf(stderr, "a career of the %s failed\n", std::string(style.name).c_str());
        close(end);
    }
    return careers;
}

double median(std::vector<double> values) {
    if (values.empty()) return 0;
    std::ranges::nth_element(values, values.begin() + std::ptrdiff_t(values.size() / 2));
    return values[values.size() / 2];
}

void printScores(const std::vector<std::vector<Year>>& careers) {
    std::vector<double> count(11);
    for (const auto& career : careers)
        for (const Year& year : career)
            for (std::size_t score = 0; score < count.size(); ++score) count[score] += year.scores[score];
    const double all = std::max(1.0, KVTExtensions::sum(count, std::identity()));
    std::printf("scores:");
    for (std::size_t score = 1; score < count.size(); ++score)
        std::printf("  %zu: %.0f%%", score, 100 * count[score] / all);
    std::printf("\n");
}

void print(const Style& style, const std::vector<std::vector<Year>>& careers, int years) {
    const auto collect = [&](int year, double Year::*value) {
        return KVTExtensions::map(careers,
                                  [&](const auto& career) { return career[std::size_t(year)].*value; });
    };
    std::printf("\n%s, %zu careers (medians)\n", std::string(style.name).c_str(), careers.size());
    std::printf(
        "year          cash       fans  office  staff     costs  games  score     units  bankrupt  with a "
        "million\n");
    for (int year = 0; year < years; ++year) {
        const auto of = [&](double Year::*value) { return median(collect(year, value)); };
        const auto millions = collect(year, &Year::millionWeek);
        std::printf("%4d  %12.0f %10.0f  %6.0f  %5.0f  %8.0f  %5.0f  %5.1f %9.0f  %7.0f%%  %13.0f%%\n",
                    year + 1, of(&Year::cash), of(&Year::fans), of(&Year::office), of(&Year::staff),
                    of(&Year::costs), of(&Year::games), of(&Year::score), of(&Year::units),
                    100 * KVTExtensions::average(collect(year, &Year::bankrupt)),
                    100.0 * double(std::ranges::count_if(millions, [](double week) { return week > 0; })) /
                        double(std::max<std::size_t>(1, careers.size())));
    }
    printScores(careers);
    std::fflush(stdout);
}

int run(std::vector<std::string> arguments) {
    std::set<std::string> told;  // each error once
    const engine::ReportCapture quiet([&](engine::Severity severity, const std::string& text) {
        if (severity == engine::Severity::Error && told.insert(text).second)
            std::fprintf(stderr, "%s\n", text.c_str());
    });
    std::vector<Style> styles{careless, sensible, expert};
    for (const Style& style : std::vector(styles))
        if (std::erase(arguments, style.name) > 0) styles = {style};
    const bool isStory = std::erase(arguments, "--one") > 0;
    const bool isLedger = std::erase(arguments, "--ledger") > 0;
    const int first = arguments.empty() ? (isStory || isLedger ? 1 : 20) : std::stoi(arguments[0]);
    const int years = arguments.size() > 1 ? std::stoi(arguments[1]) : 5;
    for (const Style& style : styles)
        if (isLedger)
            printLedger(style, std::uint32_t(first), years);
        else if (isStory)
            tellStory(style, std::uint32_t(first), years);
        else
            print(style, playAll(style, first, years), years);
    return 0;
}

}  // namespace
}  // namespace Quorvane::KVT

int main(int count, char** arguments) { return Quorvane::KVT::run({arguments + 1, arguments + count}); }
