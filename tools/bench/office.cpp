/*
 * Measures the cost of drawing a fully developed headquarters and the memory it needs. Office puts
 * a host and a busy office together and lets the office settle, and Convention goes on from there
 * to the convention's state. The lambda of a Figure builds its scene first and then measures, so
 * the setup stays out of the frame times.
 */
#include <sys/resource.h>

#include <ctime>

#include "Figure.h"
#include "Program.h"
#include "app/GameController.h"
#include "model/Notification.h"
#include "play/BusyOffice.h"
#include "ui/dialogs/UIModalEnterParams.h"

namespace {

constexpr int headquarters = 4;

// The largest office with everybody at work, drawn in software.
struct Office {
    explicit Office(engine::HostOptions options = Program::options(engine::HostOptions::Picture::Memory))
        : host(std::move(options)), office(host, headquarters) {
        office.developGame();
        office.driver.wait(4);
    }
    // Has to stay above the office, which takes it in its constructor: members are built in this
    // order and destroyed in the reverse one.
    engine::Host host;
    Quorvane::KVT::BusyOffice office;
};

const Figure frame("a frame of the largest office", "ms", 6, [] {
    Office office;
    return milliseconds(300, [&] { office.host.frame(); });
});

// Of the processor, which also does the work of a graphics card that is missing.
double processorTimeInWindow(int width, int height) {
    constexpr int frames = 300;
    engine::HostOptions options = Program::options(engine::HostOptions::Picture::Window);
    options.configuration.windowWidth = width;
    options.configuration.windowHeight = height;
    Office office(std::move(options));
    // A window of another size would draw another number of pixels, and the figure would no longer
    // fit its name.
    if (office.host.renderer()->size() != engine::Vec2(float(width), float(height)))
        throw NotMeasurable("there is no display of that size");
    // clock() counts the time that the process keeps processors busy, so sleeping until the
    // display is ready for the next frame adds nothing.
    const std::clock_t start = std::clock();
    for (int i = 0; i < frames; ++i) office.host.frame();
    // The cast keeps the fractions. With 1.5 seconds of processor time, 1.5 * 1000 / 300 gives 5
    // ms a frame.
    return double(std::clock() - start) * 1000 / CLOCKS_PER_SEC / frames;
}

const Figure windowFrame("a frame of the headquarters in a window", "ms", 2.5,
                         [] { return processorTimeInWindow(1334, 750); });
const Figure largeWindowFrame("a frame of the headquarters in a window of 4K", "ms", 15,
                              [] { return processorTimeInWindow(3840, 2160); });

// 200 visitors in front of the company's own stand, while more of them arrive.
struct Convention : Office {
    Convention() {
        using namespace Quorvane::KVT;
        // Takes the factor of the last booth in the list, which therefore must not be empty.
        office.company().conferenceStandFactor = office.company().booths.back().standFactor;
        office.manager->pause(true);
        const auto message = std::make_shared<Notification>("", "", "1250000");
        GameController::Instance()->ChangeStateNoFade("GameStateGameConvention",
                                                      UIModalEnterParams{message, {}});
        office.driver.wait(3);
    }
};

const Figure conventionFrame("a frame of the largest convention", "ms", 6, [] {
    Convention convention;
    return milliseconds(200, [&] { convention.host.frame(); });
});

const Figure officeMemory("memory at work in the largest office", "MB", 200, [] {
    Office office;
    // The zones are visited before the reading, so that what they load is part of the peak.
    for (const int zone : {0, 2, 1}) {
        office.office.visit(zone);
        office.office.driver.wait(2);
    }
    rusage use{};
    getrusage(RUSAGE_SELF, &use);
    // ru_maxrss is the peak of the whole process so far, not its present use. Linux gives it in
    // kilobytes: 204800 becomes 200 MB.
    return double(use.ru_maxrss) / 1024;
});

}  // namespace
