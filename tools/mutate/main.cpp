// Players pass saves on, so a save is outside input. This program grows a company, saves it in several
// situations and changes one value or two neighbours. Each such save must either play in the whole game or be
// refused without harm, and none may take long to load.
#include <algorithm>
#include <cstdio>
#include <map>
#include <regex>
#include <stdexcept>
#include <string>
#include <vector>

#include "Usage.h"
#include "engine/core/Log.h"
#include "mutate/Mutation.h"
#include "mutate/SoundSaves.h"
#include "mutate/Trial.h"
#include "play/TemporaryFolder.h"

namespace Mutate {
namespace {

constexpr auto usage = R"(Usage:
  mutate                        a whole round: each change of each field, alone and with a second one, and three
                                whole careers
  mutate --count=200 --years=5  a short stretch; a count beyond the round goes on in other situations
  mutate --only='/state \+1'    the cases whose "situation /path/of/field change" matches the expression
  mutate --only=... --here      the last of them in this very process, for a debugger

Also --seed=1, --processes=3, and --saves=FOLDER, which keeps the valid saves for the next run.

The exit status is 0 only if no save crashed, hung or threw, and every valid one was accepted.
)";

struct Options {
    int seed = 1, processes = 3, count = -1, years = 35;
    std::string only, saves;
    bool here = false;

    explicit Options(const std::vector<std::string>& arguments) {
        const std::map<std::string, int*> numbers{
            {"--seed", &seed}, {"--processes", &processes}, {"--count", &count}, {"--years", &years}};
        const std::map<std::string, std::string*> texts{{"--only", &only}, {"--saves", &saves}};
        for (const std::string& argument : arguments) {
            const std::size_t equals = argument.find('=');
            const std::string name = argument.substr(0, equals), value = argument.substr(equals + 1);
            if (numbers.contains(name))
                *numbers.at(name) = std::stoi(value);
            else if (texts.contains(name))
                *texts.at(name) = value;
            else if (name == "--here")
                here = true;
            else
                throw std::invalid_argument(argument);
        }
    }
};

std::vector<Mutation> chooseMutations(const Saves& saves, const Options& options) {
    std::vector<Mutation> mutations = allMutations(saves);
    if (!options.only.empty())
        std::erase_if(mutations, [wanted = std::regex(options.only)](const Mutation& mutation) {
            return !std::regex_search(mutation.name(), wanted);
        });
    const std::size_t round = putRoundFirst(mutations, unsigned(options.seed));
    std::printf("%zu situations, %zu changes, %zu in a round\n", saves.size(), mutations.size(), round);
    mutations.resize(std::min(mutations.size(), options.count < 0 ? round : std::size_t(options.count)));
    return mutations;
}

void reportDearest(const std::vector<Mutation>& mutations, const std::vector<Result>& results,
                   double Result::*cost, const char* unit) {
    const auto dearest = std::ranges::max_element(results, {}, cost);
    std::printf("a load took up to %.2f %s: %s\n", *dearest.*cost, unit,
                mutations[std::size_t(dearest - results.begin())].name().c_str());
}

// Prints the failures, grouped by their message, and the totals. True if there was no failure.
bool report(const std::vector<Mutation>& mutations, const std::vector<Result>& results) {
    static constexpr const char* titles[] = {"", "", "", "CRASH ", "HANG ", "ERROR "};
    std::map<std::string, std::string> cases;
    std::map<Outcome, int> counts;
    for (std::size_t i = 0; i < results.size(); ++i) {
        const Result& result = results[i];
        ++counts[result.outcome];
        if (result.isFailure())
            cases[titles[int(result.outcome)] + std::string(result.message)] +=
                "    " + mutations[i].name() + " (" + result.step + ")\n";
    }
    for (const auto& [cause, lines] : cases) std::printf("%s\n%s", cause.c_str(), lines.c_str());
    std::printf("%d saves, %d refused, %d crashed, %d hung, %d errors\n",
                int(results.size()) - counts[Outcome::Untried], counts[Outcome::Refused],
                counts[Outcome::Crashed], counts[Outcome::Hung], counts[Outcome::Error]);
    reportDearest(mutations, results, &Result::loadSeconds, "s of processor time");
    reportDearest(mutations, results, &Result::loadMegabytes, "MB of memory");
    return cases.empty();
}

bool doSoundSavesPlay(const Saves& saves, int processes) {
    std::vector<Mutation> unchanged;
    for (const auto& [situation, text] : saves) unchanged.push_back({situation});
    std::vector<Result> results = tryAll(saves, unchanged, processes);
    for (Result& result : results)
        if (result.outcome == Outcome::Refused) result.outcome = Outcome::Error;
    std::printf("unchanged: ");
    return report(unchanged, results);
}

bool search(const Options& options) {
    const TemporaryFolder folder;
    const engine::ReportCapture silence([](engine::Severity, const std::string&) {});
    const auto seed = unsigned(options.seed);
    const Saves saves = makeSoundSaves(options.saves.empty() ? folder.path.string() : options.saves, seed);
    const std::vector<Mutation> mutations = chooseMutations(saves, options);
    if (mutations.empty()) throw std::runtime_error("no case is chosen");
    if (options.here) {
        std::fprintf(stderr, "%s\n", mutations.back().name().c_str());
        return report({mutations.back()}, {tryHere(saves, mutations.back())});
    }
    if (!doSoundSavesPlay(saves, options.processes)) return false;
    const bool areAccepted = !options.only.empty() || areCareersAccepted(options.years, seed);
    if (!areAccepted) std::printf("checkSave refused or changed a valid save of a career\n");
    return report(mutations, tryAll(saves, mutations, options.processes)) && areAccepted;
}

}  // namespace
}  // namespace Mutate

int main(int count, char** arguments) try {
    if (isHelpAsked(count, arguments)) return std::fputs(Mutate::usage, stdout) < 0;
    return Mutate::search(Mutate::Options({arguments + 1, arguments + count})) ? 0 : 1;
} catch (const std::invalid_argument&) {
    std::fputs(Mutate::usage, stderr);
    return 2;
} catch (const std::exception& error) {
    std::fprintf(stderr, "mutate: %s\n", error.what());
    return 2;
}
