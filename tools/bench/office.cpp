#include <sys/resource.h>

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

// 200 visitors in front of the company's own stand, while more of them arrive.
struct Convention : Office {
    Convention() {
        using namespace Quorvane::KVT;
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
    for (const int zone : {0, 2, 1}) {
        office.office.visit(zone);
        office.office.driver.wait(2);
    }
    rusage use{};
    getrusage(RUSAGE_SELF, &use);
    return double(use.ru_maxrss) / 1024;
});

}  // namespace
