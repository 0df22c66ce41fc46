#include <sys/resource.h>

#include "Figure.h"
#include "Program.h"
#include "play/BusyOffice.h"

namespace {

constexpr int headquarters = 4;

// The largest office with everybody at work, drawn in software.
struct Office {
    Office() : office(host, headquarters) {
        office.developGame();
        office.driver.wait(4);
    }
    engine::Host host{Program::options(engine::HostOptions::Picture::Memory)};
    Quorvane::KVT::BusyOffice office;
};

const Figure frame("a frame of the largest office", "ms", 6, [] {
    Office office;
    return milliseconds(300, [&] { office.host.frame(); });
});

const Figure officeMemory("memory at work in the largest office", "MB", 200, [] {
    Office office;
    for (const int zone : {0, 2, 1}) {
        office.office.visit(zone);
        office.office.driver.wait(2);
    }
    rusage use{};
    getrusage(RUSAGE_SELF, &use);
    return double(use.ru_maxrss) / 1024;
});

}  // namespace
