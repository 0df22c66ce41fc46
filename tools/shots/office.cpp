// An office with all of its people at work, after so many seconds. In the largest one, zone 0 is the hardware
// laboratory and 2 the research laboratory.
#include "Shots.h"
#include "play/BusyOffice.h"

namespace {

const Subject office(Subject::Picture, "office", "LEVEL PICTURE [SECONDS] [ZONE]",
                     "an office with its people at work", [](const Studio& studio) {
                         engine::Host host(studio.options());
                         Quorvane::KVT::BusyOffice office(host, int(studio.number(0, 1)));
                         studio.speak();
                         office.developGame();
                         if (!studio.word(3).empty()) office.visit(int(studio.number(3, 0)));
                         office.driver.wait(studio.number(2, 10));
                         host.savePicture(studio.word(1));
                         office.driver.frames(1);
                     });

}  // namespace
