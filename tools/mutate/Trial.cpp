#include "mutate/Trial.h"

#include <signal.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/time.h>

#include <atomic>
#include <cstdio>
#include <cstring>
#include <ctime>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/services/Files.h"
#include "mutate/RunningGame.h"
#include "play/ChildProcess.h"
#include "play/TemporaryFolder.h"

namespace Mutate {
namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr bool isSanitized = true;
#else
constexpr bool isSanitized = false;
#endif

constexpr int processorSeconds =
    isSanitized ? 120 : 20;       // for one save; a valid one needs a hundredth of this
constexpr int realSeconds = 600;  // for what waits without using the processor

template <std::size_t size>
void copyText(char (&to)[size], std::string_view text) {
    std::snprintf(to, size, "%.*s", int(text.size()), text.data());
}

// Whatever a save holds, fetching and loading it takes no longer and no more memory than this.
class LoadCost {
public:
    void check(Result& result) const {
        constexpr double mostSeconds = isSanitized ? 10 : 1, mostMegabytes = isSanitized ? 1000 : 100;
        result.loadSeconds = double(std::clock() - start_) / CLOCKS_PER_SEC;
        result.loadMegabytes = memory() - before_;
        if (result.loadSeconds > mostSeconds) throw std::runtime_error("the load takes too long");
        if (result.loadMegabytes > mostMegabytes) throw std::runtime_error("the load takes too much memory");
    }

private:
    static double memory() {  // the most so far
        rusage usage;
        getrusage(RUSAGE_SELF, &usage);
        return double(usage.ru_maxrss) / 1000;
    }

    const std::clock_t start_ = std::clock();
    const double before_ = memory();
};

// The first failure is the cause of those that follow.
void finish(Result& result, Outcome outcome, std::string_view message = "") {
    if (result.outcome != Outcome::Untried) return;
    result.outcome = outcome;
    copyText(result.message, message);
}

// The lines of the game's loggers begin with a bracket; other errors are exceptions that reached the engine.
bool isUncaughtError(engine::Severity severity, const std::string& line) {
    const auto tells = [&](const char* problem) { return line.find(problem) != line.npos; };
    const bool isMissingAsset =
        tells("there is no picture") || tells("No sound is called");  // the game goes on
    return severity == engine::Severity::Error && !line.starts_with('[') && !isMissingAsset;
}

// A program without a company, as for a player who begins with somebody else's game.
class Trial {
public:
    explicit Trial(const Saves& saves) : idle_(saves.at("idle")), game_(data_.path) {}

    void run(const std::string& text, Result& result) try {
        const engine::ReportCapture capture([&](engine::Severity severity, const std::string& line) {
            if (isUncaughtError(severity, line)) finish(result, Outcome::Error, line);
        });
        copyText(result.step, "load");
        const LoadCost cost;
        const auto refusal = game_.fetch(text);
        game_.wait(1);
        cost.check(result);
        if (!refusal) return playOn(result);
        copyText(result.step, "load into a company");
        loadIntoCompany(text);
        finish(result, Outcome::Refused, *refusal);
    } catch (const engine::DriverError& error) {
        finish(result, Outcome::Hung, error.what());
    } catch (const std::exception& error) {
        finish(result, Outcome::Error, error.what());
    }

private:
    void loadIntoCompany(const std::string& refused) {
        game_.fetch(idle_);
        game_.play(0.1);
        const std::string running = game_.saveText();
        if (!game_.fetch(refused)) throw std::runtime_error("refused only at first");
        if (game_.saveText() != running)
            throw std::runtime_error("refused, but the running game has changed");
    }

    void playOn(Result& result) {
        copyText(result.step, "play");
        game_.play(6);
        for (const char* screen : {"Game History...", "Staff List...", "Find Contract Work...",
                                   "Find Publishing Deal...", "Develop New Game..."}) {
            copyText(result.step, screen);
            game_.visit(screen);
        }
        copyText(result.step, "save");
        engine::service<Quorvane::KVT::GameManager>().save(
            "2", [] {}, [&](const std::string& reason) { finish(result, Outcome::Error, reason); }, true,
            true);
        copyText(result.step, "load again");
        if (const auto refusal = game_.load("2")) throw std::runtime_error("next save: " + *refusal);
        game_.play(0.5);
        finish(result, Outcome::Plays);
    }

    const TemporaryFolder data_;
    const std::string idle_;
    RunningGame game_;
};

// --- processes

// Zeroed memory that forked processes share. It is kept until the program ends.
template <class T>
T* sharedArray(std::size_t count) {
    void* const memory =
        mmap(nullptr, sizeof(T) * (count + 1), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw std::runtime_error("no shared memory");
    return static_cast<T*>(memory);
}

void limitThisProcess() {
    const itimerval processorTime{.it_interval = {}, .it_value = {processorSeconds, 0}};
    setitimer(ITIMER_PROF, &processorTime, nullptr);
    alarm(realSeconds);
    const rlimit memory{3ul << 30, 3ul << 30}, noCoreFile{0, 0};
    if (!isSanitized) setrlimit(RLIMIT_AS, &memory);  // the sanitizer reserves terabytes of addresses
    setrlimit(RLIMIT_CORE, &noCoreFile);
}

// Each save gets a program of its own, since a copy of a running one would lack its threads.
void runInChild(const Saves& saves, const std::string& text, Result& result) {
    const auto run = [&] {
        limitThisProcess();
        Trial(saves).run(text, result);
    };
    const int status = ChildProcess(run).status();
    const int signal = WIFSIGNALED(status) ? WTERMSIG(status) : 0;
    if (signal == SIGPROF || signal == SIGALRM)
        finish(result, Outcome::Hung, "never returns");
    else if (status != 0)
        finish(result, Outcome::Crashed, signal ? strsignal(signal) : "see the sanitizer's report");
}

}  // namespace

std::vector<Result> tryAll(const Saves& saves, const std::vector<Mutation>& mutations, int processes) {
    Result* const results = sharedArray<Result>(mutations.size());
    auto& next = *sharedArray<std::atomic<std::size_t>>(1);
    static auto& isStopped = *sharedArray<std::atomic<bool>>(1);
    signal(SIGINT, [](int) { isStopped = true; });
    const auto work = [&] {
        for (std::size_t i = next++; i < mutations.size() && !isStopped; i = next++)
            runInChild(saves, mutations[i].applyTo(saves), results[i]);
    };
    std::vector<ChildProcess> workers;
    for (int i = 0; i < processes; ++i) workers.emplace_back(work);
    for (const ChildProcess& worker : workers)
        if (!worker.succeeds()) throw std::runtime_error("the game does not start");
    return {results, results + mutations.size()};
}

Result tryHere(const Saves& saves, const Mutation& mutation) {
    Result result;
    Trial(saves).run(mutation.applyTo(saves), result);
    return result;
}

}  // namespace Mutate
