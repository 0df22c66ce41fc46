#include "Search.h"

#include <algorithm>
#include <cstdio>
#include <list>
#include <memory>
#include <random>

#include "engine/data/Json.h"
#include "engine/services/Files.h"
#include "play/ChildProcess.h"
#include "play/TemporaryFolder.h"

namespace elephant {
namespace {

std::string kindOf(const std::string& finding) { return finding.substr(0, finding.find(':')); }

Sequence::Words shorten(Sequence::Words words, const std::string& finding, const Settings& settings) {
    const auto shows = [&](const Sequence::Words& fewer) {
        return std::ranges::any_of(Sequence::play(fewer, settings),
                                   [&](const std::string& each) { return kindOf(each) == kindOf(finding); });
    };
    for (std::size_t size = words.size() / 2; size > 0; size /= 2)
        for (std::size_t at = 0; at + size <= words.size();) {
            Sequence::Words fewer = words;
            const auto begin = fewer.begin() + std::ptrdiff_t(at);
            fewer.erase(begin, begin + std::ptrdiff_t(size));
            if (shows(fewer))
                words = fewer;
            else
                at += size;
        }
    return words;
}

}  // namespace

// Every second player has bad luck with the computer.
Settings Search::settingsOf(unsigned seed) const {
    Settings settings{.seed = seed, .hasCloud = options_.hasCloud, .isTraced = options_.isTraced};
    if (seed % 2 == 0) return settings;
    settings.mayFillDisk = seed & 2;
    settings.mayTurnClock = seed & 4;
    settings.mayDamage = seed & 8;
    settings.mayLoseCloud = seed & 16;
    settings.mayReturnToEarlier = seed & 32;
    return settings;
}

Search::Result Search::playAtRandom(unsigned seed, const std::filesystem::path& folder) const {
    std::mt19937 dice(seed);
    const auto roll = [&] { return double(dice()) / double(std::mt19937::max()); };
    Sequence sequence(settingsOf(seed), folder);
    Result result;
    const auto act = [&](const std::string& word) {
        result.words.push_back(word);
        sequence.act(word);
    };
    if (roll() < 0.6) act("companies:" + std::to_string(roll() < 0.5 ? 5 : 1 + int(roll() * 3)));
    const double haste = roll() < 0.3 ? 0.15 : 0;
    while (int(result.words.size()) < options_.actions && sequence.findings().empty()) {
        const std::string word = sequence.choose(roll());
        act(roll() < haste ? word + "!" + std::to_string(int(roll() * 12)) : word);
    }
    if (sequence.findings().empty()) act(roll() < 0.5 ? "close" : "kill");
    result.findings = sequence.findings();
    return result;
}

bool Search::run() {
    struct Child {
        unsigned seed;
        TemporaryFolder folder;
        std::unique_ptr<ChildProcess> process;
    };
    std::list<Child> children;
    for (int companies = 1; companies <= 5; ++companies) Sequence::prepare(companies);
    for (unsigned launched = 0; launched < options_.count || !children.empty();) {
        if (launched < options_.count && children.size() < options_.jobs) {
            Child& child = children.emplace_back();
            child.seed = options_.firstSeed + launched++;
            child.process = std::make_unique<ChildProcess>([&] {
                const Result result = playAtRandom(child.seed, child.folder.path);
                engine::Files(child.folder.path).write("result.json", engine::toJson(result));
            });
            continue;
        }
        const Child& child = children.front();
        const int status = child.process->status();
        Result result{{}, {"the program ended with status " + std::to_string(status)}};
        if (status == 0)
            result = engine::fromJson<Result>(*engine::readText(child.folder.path / "result.json"));
        if (!result.findings.empty()) report(child.seed, result);
        children.pop_front();
    }
    std::printf("%u sequences, %u lose something\n", options_.count, losses_);
    return losses_ == 0;
}

void Search::report(unsigned seed, const Result& result) {
    ++losses_;
    const std::string& finding = result.findings.front();
    std::printf("seed %u: %s\n", seed, finding.c_str());
    if (result.words.empty() || !reported_.insert(kindOf(finding)).second) return;
    std::string text;
    for (const std::string& word : shorten(result.words, finding, settingsOf(seed))) text += word + " ";
    std::printf("    %s\n", text.c_str());
}

}  // namespace elephant
