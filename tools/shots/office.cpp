// The offices with all of their people at work. In the largest one, zone 0 is the hardware laboratory and 2
// the research laboratory.
#include <optional>

#include "Shots.h"
#include "office/GameStatusBar.h"
#include "play/BusyOffice.h"

namespace Quorvane::KVT {
namespace {

void drawOffice(const Studio& studio, int level, std::optional<int> zone, double seconds,
                const std::filesystem::path& picture) {
    engine::Host host(studio.options());
    BusyOffice office(host, level);
    studio.speak();
    if (level == 4) office.company().cash = 8.4e7;  // the laboratories would overdraw the account
    office.company().flags.enterHwLab = office.company().flags.enterRndLab = true;  // no welcome letters
    office.developGame();
    auto& bar = engine::service<GameStatusBar>();
    bar.startDevelopment();
    bar.updateGameName();
    if (zone) office.visit(*zone);
    office.driver.wait(seconds);
    host.savePicture(picture);
    office.driver.frames(1);
}

void drawOneOffice(const Studio& studio) {
    std::optional<int> zone;
    if (!studio.word(3).empty()) zone = int(studio.number(3, 0));
    drawOffice(studio, int(studio.number(0, 1)), zone, studio.number(2, 10), studio.word(1));
}

void drawAllOffices(const Studio& studio) {
    constexpr double seconds = 8;  // the first achievement's banner has gone by then
    const std::filesystem::path album = studio.album("offices");
    for (int level = 1; level <= 4; ++level)
        drawOffice(studio, level, {}, seconds, album / ("0" + std::to_string(level) + "-office.png"));
    drawOffice(studio, 4, 0, seconds, album / "05-hardware-lab.png");
    drawOffice(studio, 4, 2, seconds, album / "06-research-lab.png");
}

const Subject officeSubject(Subject::Picture, "office", "LEVEL PICTURE [SECONDS] [ZONE]",
                            "an office with its people at work", drawOneOffice);
const Subject officesSubject(Subject::Way, "offices", "[FOLDER]", "the four offices and both laboratories",
                             drawAllOffices);

}  // namespace
}  // namespace Quorvane::KVT
