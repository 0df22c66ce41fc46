#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>

#include "Figure.h"
#include "Usage.h"
#include "engine/core/Log.h"

static constexpr auto usage = R"(Measures the game: name, value, unit and target, one line a figure.
  bench          all figures
  bench company  those whose name has this word

Those in a window need a display: xvfb-run -s "-screen 0 3840x2160x24" build/release/bench
)";

Figure::Figure(std::string name_, std::string unit_, std::optional<double> target_,
               std::function<double()> measure_)
    : name(std::move(name_)), unit(std::move(unit_)), target(target_), measure(std::move(measure_)) {
    all().push_back(*this);
}

std::vector<Figure>& Figure::all() {
    static std::vector<Figure> figures;
    return figures;
}

double milliseconds(int runs, const std::function<void()>& action, const std::function<void()>& prepare) {
    std::vector<double> times;
    for (int i = 0; i < runs; ++i) {
        prepare();
        const auto start = std::chrono::steady_clock::now();
        action();
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::ranges::nth_element(times, times.begin() + runs / 2);
    return times[runs / 2];
}

static void print(const Figure& figure) {
    std::printf("%-48s ", figure.name.c_str());
    try {
        std::printf("%10.2f %-4s", figure.measure(), figure.unit.c_str());
        if (figure.target) std::printf(" target %g", *figure.target);
    } catch (const NotMeasurable& reason) {
        std::printf("not measured: %s", reason.what());
    }
    std::printf("\n");
    std::fflush(stdout);
}

// What the game reports only matters when the measurement fails.
static bool attempt(const Figure& figure) {
    std::string reports;
    const engine::ReportCapture quiet([&](auto, const std::string& text) { reports += text + "\n"; });
    const bool isDone = engine::guarded(figure.name, [&] { print(figure); });
    if (!isDone) std::fputs(reports.c_str(), stderr);
    return isDone;
}

int main(int count, char** arguments) {
    if (isHelpAsked(count, arguments)) return std::fputs(usage, stdout) < 0;
    const std::string word = count > 1 ? arguments[1] : "";
    std::ranges::sort(Figure::all(), {}, &Figure::name);
    bool isComplete = true;
    for (const Figure& figure : Figure::all()) {
        if (figure.name.find(word) == std::string::npos) continue;
        const pid_t process = fork();
        if (process == 0) _exit(attempt(figure) ? 0 : 1);
        int status = 0;
        waitpid(process, &status, 0);
        isComplete = isComplete && status == 0;
    }
    return isComplete ? 0 : 1;
}
