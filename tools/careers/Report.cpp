/*
 * Condenses the records of many careers into one printed report. Each section gathers one figure
 * from all careers and prints a median, a share or an average of it; pointers to members pick the
 * figure, so that one function serves several columns or kinds of venture. printReport() calls the
 * sections in turn and stops early without careers, which the sections rely on.
 */
#include "careers/Report.h"

#include <algorithm>
#include <cstdio>
#include <string>

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {
namespace {

using Careers = std::vector<Record>;

// Sorts its own copy and takes the value at the rounded-down position: of 8 values, a share of
// 0.25 gives index 2, the third smallest. The share must stay below 1, or the index would pass the
// end.
double quantile(std::vector<double> values, double share) {
    if (values.empty()) return 0;
    std::ranges::sort(values);
    return values[std::size_t(double(values.size()) * share)];
}

// With an even number of values this is the upper of the two in the middle, not their average.
double median(std::vector<double> values) { return quantile(std::move(values), 0.5); }

double percent(double part, double whole) { return whole == 0 ? 0 : 100 * part / whole; }

void printYears(const Careers& careers, int years) {
    std::printf(
        "year          cash       fans  office  staff     costs  games  score     units  bankrupt  with a "
        "million\n");
    using Year = Record::Year;
    for (int year = 0; year < years; ++year) {
        // Gathers one column of one year from all careers. The index is not checked, so years must
        // not exceed Record::mostYears.
        const auto collect = [&](double Year::*value) {
            return KVTExtensions::map(
                careers, [&](const Record& career) { return career.years[std::size_t(year)].*value; });
        };
        // Each column has its own median, so a row need not match any single career.
        const auto of = [&](double Year::*value) { return median(collect(value)); };
        // Works for the fields that hold 0 or 1, whose average is a share: 3 bankrupt careers of
        // 20 give 15%.
        const auto share = [&](double Year::*value) { return 100 * KVTExtensions::average(collect(value)); };
        std::printf("%4d  %12.0f %10.0f  %6.0f  %5.0f  %8.0f  %5.0f  %5.1f %9.0f  %7.0f%%  %13.0f%%\n",
                    year + 1, of(&Year::cash), of(&Year::fans), of(&Year::office), of(&Year::staff),
                    of(&Year::costs), of(&Year::games), of(&Year::score), of(&Year::units),
                    share(&Year::bankrupt), share(&Year::millionaire));
    }
}

void printMilestones(const Careers& careers) {
    std::printf("milestone         reached by  median year of those\n");
    for (std::size_t i = 0; i < milestones().size(); ++i) {
        auto years = KVTExtensions::map(
            careers, [&](const Record& career) { return double(career.milestoneYears[i]); });
        // Drops the careers that did not reach the milestone. What remains gives both figures: 12
        // years left from 20 careers are 60%, and the median is taken from those 12.
        std::erase(years, 0);
        std::printf("%-18s %8.0f%%", std::string(milestones()[i].name).c_str(),
                    percent(double(years.size()), double(careers.size())));
        if (!years.empty()) std::printf("  %2.0f", median(years));
        std::printf("\n");
    }
}

void printVentures(const char* name, const Careers& careers, Record::Ventures Record::*kind) {
    // Takes any field of Ventures, int or double, and sums it over all careers. The averages below
    // are therefore per console or game and not per career.
    const auto total = [&](auto Record::Ventures::*figure) {
        return KVTExtensions::sum(careers,
                                  [&](const Record& career) { return double(career.*kind.*figure); });
    };
    const double count = total(&Record::Ventures::count);
    // Also keeps the averages below from dividing by zero.
    if (count == 0) return;
    std::printf("%s: %.0f, of which %.0f%% earn more than they cost (on average %.0fM for %.0fM)\n", name,
                count, percent(total(&Record::Ventures::profitable), count),
                total(&Record::Ventures::income) / count / 1e6,
                total(&Record::Ventures::costs) / count / 1e6);
}

void printGameScores(const Careers& careers) {
    std::vector<double> games(Record().gamesByScore.size());
    for (const Record& career : careers)
        for (std::size_t score = 0; score < games.size(); ++score) games[score] += career.gamesByScore[score];
    const double all = KVTExtensions::sum(games, std::identity());
    std::printf("%.0f games by score:", all);
    // Leaves out score 0, although those games are part of the total, so the shares can add up to
    // less than 100%.
    for (std::size_t score = 1; score < games.size(); ++score)
        std::printf("  %zu: %.0f%%", score, percent(games[score], all));
    std::printf("\n");
}

void printPlatforms(const Careers& careers) {
    // The names come from the first career, as the others are expected to share its catalogue and
    // order. The first empty name ends the list.
    const auto& platforms = careers.front().platforms;
    std::printf("games by platform:");
    for (std::size_t i = 0; i < platforms.size() && platforms[i].name[0] != 0; ++i)
        std::printf("%s %s %.0f", i == 0 ? "" : ",", platforms[i].name.data(),
                    KVTExtensions::sum(
                        careers, [&](const Record& career) { return double(career.platforms[i].games); }));
    std::printf("\n");
}

// Bankrupt careers appear by their seed and stay out of the scores. With 20 survivors the middle
// half runs from index 5 to index 15 of the sorted scores; with none, quantile() gives 0.
void printEndings(const Careers& careers) {
    std::vector<double> scores;
    std::string failures;
    for (const Record& career : careers)
        if (career.isBankrupt)
            failures += " " + std::to_string(career.seed);
        else
            scores.push_back(career.finalScore / 1e6);
    if (!failures.empty()) std::printf("bankrupt seeds:%s\n", failures.c_str());
    std::printf("final score of the %zu survivors: median %.1fM, middle half %.1fM to %.1fM\n", scores.size(),
                median(scores), quantile(scores, 0.25), quantile(scores, 0.75));
}

}  // namespace

void printReport(std::string_view style, const Careers& careers, int years) {
    std::printf("\n%s, %zu careers (medians)\n", std::string(style).c_str(), careers.size());
    if (careers.empty()) return;
    printYears(careers, years);
    printMilestones(careers);
    printVentures("consoles", careers, &Record::consoles);
    printVentures("AAA games", careers, &Record::aaaGames);
    printGameScores(careers);
    printPlatforms(careers);
    printEndings(careers);
    // Output to a file or pipe is held back in a buffer, so without this the report could appear
    // much later.
    std::fflush(stdout);
}

}  // namespace Quorvane::KVT
