#include "Batch.h"

#include <poll.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <optional>
#include <sstream>
#include <system_error>
#include <vector>

#include "Run.h"
#include "play/ChildProcess.h"
#include "play/TemporaryFolder.h"

namespace monkey {

static void require(bool succeeded, const char* call) {
    if (!succeeded) throw std::system_error(errno, std::generic_category(), call);
}

// Its output comes through a pipe: runs don't interleave then, and a full disk cannot swallow their findings.
struct Batch::Child {
    explicit Child(unsigned runSeed) : seed(runSeed) {
        void* shared =
            mmap(nullptr, sizeof(Record), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        require(shared != MAP_FAILED, "mmap");
        record = new (shared) Record{};
    }
    ~Child() {
        close(pipe);
        munmap(record, sizeof(Record));
    }

    const unsigned seed;
    TemporaryFolder folder;
    Record* record;
    std::optional<ChildProcess> process;
    int pipe = -1;
    std::string output;
    bool hasEnded = false;
};

Batch::Batch(const BatchOptions& options) : options_(options) {}
Batch::~Batch() = default;

bool Batch::run() {
    for (unsigned launched = 0; launched < options_.count || !children_.empty();) {
        while (launched < options_.count && children_.size() < options_.jobs)
            launch(options_.firstSeed + launched++);
        readOutput();
        for (Child& child : children_)
            if (child.hasEnded) finish(child);
        children_.remove_if([](const Child& child) { return child.hasEnded; });
    }
    printSummary();
    return crashed_ + locked_ + withErrors_ == 0;
}

static void playSeed(unsigned seed, const std::filesystem::path& folder, Record& record,
                     const BatchOptions& options) {
    Backtrace::captureFatalSignalsIn(record.fatal);
    Journal journal(record, seed, options.isTraced);
    Run(seed, folder, journal).play(options.minutes);
    record.isFinished = true;
}

void Batch::launch(unsigned seed) {
    Child& child = children_.emplace_back(seed);
    int ends[2];
    require(::pipe(ends) == 0, "pipe");
    child.pipe = ends[0];
    child.process.emplace([&] {
        dup2(ends[1], STDOUT_FILENO);
        dup2(ends[1], STDERR_FILENO);
        playSeed(seed, child.folder.path, *child.record, options_);
    });
    close(ends[1]);
}

void Batch::readOutput() {
    std::vector<pollfd> pipes;
    for (const Child& child : children_) pipes.push_back({child.pipe, POLLIN, 0});
    require(poll(pipes.data(), pipes.size(), -1) >= 0 || errno == EINTR, "poll");
    auto polled = pipes.begin();
    for (Child& child : children_) {
        if (polled++->revents == 0) continue;
        char buffer[4096];
        const ssize_t size = read(child.pipe, buffer, sizeof buffer);
        child.hasEnded = size <= 0;
        if (size > 0) child.output.append(buffer, std::size_t(size));
    }
}

void Batch::finish(Child& child) {
    const int status = child.process->status();
    std::fputs(child.output.c_str(), stdout);
    const Record& record = *child.record;
    const bool hangs = WIFSIGNALED(status) && WTERMSIG(status) == SIGALRM;
    add(record, hangs);
    if (record.isFinished) return;
    const char* cause = hangs                 ? "a frame never ends"
                        : WIFSIGNALED(status) ? strsignal(WTERMSIG(status))
                                              : "ended by a sanitizer or an exception";
    std::printf("%s seed %u at %.2f: %s\n", hangs ? "LOCKED" : "CRASH", child.seed, record.seconds, cause);
    record.fatal.print();
    record.printTrail();
}

void Batch::add(const Record& record, bool hangs) {
    crashed_ += !record.isFinished && !hangs;
    locked_ += record.isLocked || hangs;
    withErrors_ += record.errors > 0;
    total_.seconds += record.seconds;
    for (const auto figure : {&Record::inputs, &Record::releases, &Record::starts})
        total_.*figure += record.*figure;
    std::istringstream screens(record.screens);
    for (std::string screen; screens >> screen;) ++runsByScreen_[screen];
}

void Batch::printSummary() const {
    std::printf("runs that reached a screen:");
    for (const auto& [screen, runs] : runsByScreen_) std::printf(" %s %d", screen.c_str(), runs);
    std::printf("\n%.0f minutes, %d inputs, %d games released, %d starts of the program\n",
                total_.seconds / 60, total_.inputs, total_.releases, total_.starts);
    std::printf("%u runs, %d crashed, %d locked, %d with errors\n", options_.count, crashed_, locked_,
                withErrors_);
}

}  // namespace monkey
