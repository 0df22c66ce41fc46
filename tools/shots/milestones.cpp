// The great moments of a company: its convention, the end of its career, and its bankruptcy.
#include "Shots.h"
#include "model/Notification.h"
#include "play/GrownCompany.h"
#include "ui/dialogs/UIModalEnterParams.h"

namespace Quorvane::KVT {
namespace {

// Opens a screen as its message does, and takes a picture after each of the waits.
void drawMilestone(const Studio& studio, const std::filesystem::path& album, int& number,
                   const std::string& state, const std::string& name, std::initializer_list<double> waits) {
    engine::Host host(studio.options());
    BusyOffice office(host, 3);
    studio.speak();
    const GrownCompany grown(office, 9.6);
    office.company().conferenceStandFactor = office.company().booths[1].standFactor;
    office.manager->pause(true);
    const auto message = std::make_shared<Notification>("", "", "250000");
    GameController::Instance()->ChangeStateNoFade(state, UIModalEnterParams{message, {}});
    for (const double seconds : waits) {
        office.driver.wait(seconds);
        host.savePicture(album / ("0" + std::to_string(++number) + "-" + name + ".png"));
        office.driver.frames(1);
    }
}

void drawMilestones(const Studio& studio) {
    const std::filesystem::path album = studio.album("milestones");
    int number = 0;
    drawMilestone(studio, album, number, "GameStateGameConvention", "convention", {8, 16});
    drawMilestone(studio, album, number, "GameStateGameEnd", "career-end", {12, 48});
    drawMilestone(studio, album, number, "GameStateBankruptcy", "bankruptcy", {12});
}

const Subject milestonesSubject(Subject::Way, "milestones", "[FOLDER]",
                                "convention, end of career, bankruptcy", drawMilestones);

}  // namespace
}  // namespace Quorvane::KVT
