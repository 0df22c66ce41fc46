// Plays many careers and prints what becomes of them: year by year, their milestones and their final score.
#include <sys/mman.h>

#include <algorithm>
#include <cstdio>
#include <deque>
#include <set>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "Usage.h"
#include "careers/Chronicle.h"
#include "careers/Report.h"
#include "engine/core/Log.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "play/ChildProcess.h"
#include "play/TemporaryFolder.h"
#include "play/career/Career.h"
#include "simulation/CareerSummary.h"

namespace Quorvane::KVT {
namespace {

constexpr auto usage = R"(Usage:
  careers                    20 careers for each style of playing, over five years
  careers 40 35 expert       40 careers of one style over 35 years, the whole of the default length
  careers --one 7 35 expert  tells the story of a single one, by its seed
  careers --ledger 7 expert  prints its books, week by week

The styles are careless, sensible, expert and expert-without-labs.

After a change of the numbers in assets/data these should still hold:
  careers 200     The sensible have a million in years 3 to 5, the experts sooner; 10 to 50 % of the careless
                  are bankrupt.
  careers 40 35   At most 15 % of the sensible are bankrupt. The median expert has an AAA game by year 24 and a
                  console by year 25, 80 % of the experts reach 3D Graphics V5, 80 % of their consoles and 70 % of
                  their AAA games pay, and they score higher than those without laboratories.
Two things in the data carry this: markets more than double after the eighth year, since the prices of
laboratories, consoles and AAA games are fixed; and the best trainings cost more research points than games alone
bring in.
)";

// A career with a data folder and a host of its own.
struct Session {
    Session(const Style& style, std::uint32_t seed) : career(host, style, seed) {}

    const TemporaryFolder folder;
    engine::Host host{engine::HostOptions::unattended(folder.path)};
    Career career;
};

// --- a single career

void tellGame(const Game& game) {
    const char* kind = game.flags.isExtensionPack ? "pack"
                       : game.flags.mmo           ? "MMO"
                       : !game.sequelTo.empty()   ? "sequel"
                                                  : "";
    std::printf(
        "week %4d  %-6s %-6s %-17s %-10s %-13s D%4d T%4d B%2d  score %4.1f  cost %.0f, will earn %.0f\n",
        game.releaseWeek, game.gameSize.c_str(), kind, game.topic->name.c_str(), game.genre->name.c_str(),
        game.platforms[0]->name.c_str(), game.designPoints, game.technologyPoints, game.bugs, game.score,
        game.costs, game.totalSalesCash * game.flags.royaltyRate.value_or(1));
}

void tellYear(const Company& company, int year) {
    std::printf("year %4d  cash %.0f  fans %ld  research %d  office %d  engines %zu  labs %d  staff", year,
                company.cash, long(company.fans), company.researchPoints, company.currentLevel,
                company.engines.size(), company.flags.rndLabUnlocked + company.flags.hwLabUnlocked);
    for (const auto& member : company.staff)  // level, design and technology; a star marks an expert
        std::printf(" %.0f:%d/%d%s", member->getLevel(), member->getDesignSkillPoints(),
                    member->getTechnologySkillPoints(), member->flags.expert.empty() ? "" : "*");
    std::printf("\n");
}

void tellStory(const Style& style, std::uint32_t seed, int years) {
    Session session(style, seed);
    const Company& company = session.career.company();
    std::size_t told = 0, learned = 0;
    for (int week = 1; week <= years * weeksPerYear && !session.career.isBankrupt(); ++week) {
        session.career.play(1);
        for (; told < company.gameLog.size(); ++told) tellGame(*company.gameLog[told]);
        for (; learned < company.researchCompleted.size(); ++learned)
            std::printf("week %4d  researched %s\n", week, company.researchCompleted[learned]->name.c_str());
        if (week % weeksPerYear == 0) tellYear(company, week / weeksPerYear);
    }
    if (session.career.isBankrupt()) return void(std::printf("bankrupt\n"));
    for (const auto& item : engine::service<CareerSummary>().generateAnimationItems(company))
        if (item.value != 0) std::printf("%10.0f  %s\n", item.value, item.label.c_str());
}

void printLedger(const Style& style, std::uint32_t seed, int years) {
    std::fputs(Session(style, seed).career.ledger(years * weeksPerYear).c_str(), stdout);
}

// --- many careers

Record playCareer(const Style& style, std::uint32_t seed, int years) {
    Session session(style, seed);
    Chronicle chronicle(session.career);
    for (int week = 0; week < years * weeksPerYear; ++week) chronicle.playWeek();
    Record record = chronicle.finish();
    record.seed = seed;
    return record;
}

// Each career has a process of its own, a few at a time, and leaves its record in shared memory.
std::vector<Record> playAll(const Style& style, std::size_t count, int years) {
    constexpr std::size_t processes = 4;
    const std::size_t size = count * sizeof(Record);
    void* const memory = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw std::runtime_error("no shared memory");
    const std::span records(static_cast<Record*>(memory), count);
    std::deque<ChildProcess> running;
    std::vector<Record> careers;
    for (std::size_t started = 0, ended = 0; ended < count; ++ended) {
        for (; started < count && running.size() < processes; ++started)
            running.emplace_back(
                [&] { records[started] = playCareer(style, std::uint32_t(started + 1), years); });
        if (running.front().succeeds())
            careers.push_back(records[ended]);
        else
            std::fprintf(stderr, "career %zu of the %s failed\n", ended + 1, std::string(style.name).c_str());
        running.pop_front();
    }
    munmap(memory, size);
    return careers;
}

int run(std::vector<std::string> arguments) {
    std::set<std::string> told;  // each error once
    const engine::ReportCapture quiet([&](engine::Severity severity, const std::string& text) {
        // Every career reports that it has no cloud and that nobody listens to its events.
        const bool isExpected =
            text.find("savedGameClient == null") != text.npos || text.find("- fire (key") != text.npos;
        if (severity == engine::Severity::Error && !isExpected && told.insert(text).second)
            std::fprintf(stderr, "%s\n", text.c_str());
    });
    std::vector<Style> styles{careless, sensible, expert, expertWithoutLaboratories};
    for (const Style& style : std::vector(styles))
        if (std::erase(arguments, style.name) > 0) styles = {style};
    const bool isStory = std::erase(arguments, "--one") > 0;
    const bool isLedger = std::erase(arguments, "--ledger") > 0;
    const int first = arguments.empty() ? (isStory || isLedger ? 1 : 20) : std::stoi(arguments[0]);
    const int years = arguments.size() > 1 ? std::min(std::stoi(arguments[1]), Record::mostYears) : 5;
    for (const Style& style : styles)
        if (isLedger)
            printLedger(style, std::uint32_t(first), years);
        else if (isStory)
            tellStory(style, std::uint32_t(first), years);
        else
            printReport(style.name, playAll(style, std::size_t(first), years), years);
    return 0;
}

}  // namespace
}  // namespace Quorvane::KVT

int main(int count, char** arguments) try {
    if (isHelpAsked(count, arguments)) return std::fputs(Quorvane::KVT::usage, stdout) < 0;
    return Quorvane::KVT::run({arguments + 1, arguments + count});
} catch (const std::invalid_argument&) {
    std::fputs(Quorvane::KVT::usage, stderr);
    return 2;
}
