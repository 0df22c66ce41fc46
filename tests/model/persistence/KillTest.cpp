#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <random>
#include <thread>

#include "engine/data/Json.h"
#include "play/TemporaryFolder.h"
#include "support/StoreMachine.h"

namespace Quorvane::KVT {
namespace {

// Saves without an end in a process of its own, which is killed at some moment. Whatever was reported as
// saved by then must be there at the next start, or something newer. For a long run: KILLS=200
class KillTest : public testing::Test {
protected:
    static constexpr const char* slots[] = {"auto", "1", "knowledge"};

    // A large text that shows when a part of it is missing or from another save.
    static std::string textOf(int number) {
        return std::to_string(number) + std::string(1000000, char('a' + number % 26)) + "end";
    }
    static int numberOf(const std::string& text) {
        const int number = std::atoi(text.c_str());
        return text == textOf(number) ? number : -1;
    }

    struct Report {
        int slot, number;
    };
    void saveForEver(int first, int reports, bool isSignedIn) {
        StoreMachine machine(folder.path / "data", folder.path / "cloud");
        if (isSignedIn) machine.signIn();
        for (Report report{0, first};; ++report.number)
            for (report.slot = 0; report.slot < int(std::size(slots)); ++report.slot) {
                save(machine, slots[report.slot], report.number);
                if (write(reports, &report, sizeof report) != sizeof report) _exit(1);
            }
    }
    static void save(StoreMachine& machine, const char* slot, int number) {
        DataStore& store = machine.store();
        bool isDone = false;
        const auto finish = [&] {
            store.setValue(slot, number);
            store.commit([&] { isDone = true; }, false);
        };
        store.saveToSlotAsync(slot, textOf(number), finish, [&](auto&) { finish(); });
        while (!isDone) machine.host.frame();
    }

    // Takes up what the process reported as saved.
    void killWhileSaving(std::chrono::microseconds time, bool isSignedIn) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        if (child == 0) saveForEver(*std::ranges::max_element(saved) + 2, ends[1], isSignedIn);
        close(ends[1]);
        Report report;
        ASSERT_EQ(read(ends[0], &report, sizeof report), long(sizeof report)) << "it has begun";
        std::this_thread::sleep_for(time);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        do saved[report.slot] = report.number;
        while (read(ends[0], &report, sizeof report) > 0);
        close(ends[0]);
    }

    void check(StoreMachine& machine, int slot) {
        std::string text;
        machine.store().loadSlotAsync(
            slots[slot], [&](const auto& found, auto) { text = found.value_or(""); }, {},
            MismatchResolution::UseLocal);
        machine.play();
        EXPECT_GE(numberOf(text), saved[slot]) << slots[slot];
        EXPECT_GE(machine.store().getValueAsFloat(slots[slot], 0), float(saved[slot])) << slots[slot];
    }

    int saved[std::size(slots)] = {};  // the last number of each slot
    TemporaryFolder folder;
    engine::ReportCapture silence{[](auto, auto&) {}};
};

TEST_F(KillTest, LosesNothingThatWasSaved) {
    const char* const wanted = std::getenv("KILLS");
    const int kills = wanted ? std::atoi(wanted) : 20;
    std::mt19937 random(testing::UnitTest::GetInstance()->random_seed());
    std::filesystem::create_directories(folder.path / "cloud");
    for (int i = 0; i < kills && !HasFailure(); ++i) {
        SCOPED_TRACE("kill " + std::to_string(i));
        killWhileSaving(std::chrono::microseconds(random() % 40000), i % 3 == 0);
        StoreMachine machine(folder.path / "data", folder.path / "cloud");
        if (i % 2) machine.signIn();
        for (int slot = 0; slot < int(std::size(slots)); ++slot)
            if (saved[slot]) check(machine, slot);
    }
}

}  // namespace
}  // namespace Quorvane::KVT
