// The great moments of a company: its convention, its moves, the end of its career, and its bankruptcy.
#include <utility>

#include "Shots.h"
#include "model/Notification.h"
#include "model/ports/IScreens.h"
#include "play/GrownCompany.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/PanelLoading.h"

namespace Quorvane::KVT {
namespace {

// A company that has grown for years, on the screen that a message has opened.
class Milestone {
    engine::Host host_;

public:
    Milestone(const Studio& studio, double years, int level = 3)
        : host_(studio.options()), office(host_, level) {
        studio.speak();
        const GrownCompany grown(office, years);
        office.company().conferenceStandFactor = office.company().booths[1].standFactor;
        office.manager->pause(true);
    }
    void open(const std::string& state) {
        engine::service<IScreens>().updateStatusBar(office.company());
        const auto message = std::make_shared<Notification>("", "", "250000");
        GameController::Instance()->ChangeStateNoFade(state, UIModalEnterParams{message, {}});
    }
    void look(double afterSeconds, const std::filesystem::path& file) {
        office.driver.wait(afterSeconds);
        host_.savePicture(file);
        office.driver.frames(1);
    }

    BusyOffice office;
};

void drawConvention(const Studio& studio, const std::filesystem::path& album) {
    Milestone convention(studio, 9.6);
    convention.open("GameStateGameConvention");
    convention.look(8, album / "01-convention.png");
    convention.look(16, album / "02-convention.png");
}

void drawCareerEnd(const Studio& studio, const std::filesystem::path& album) {
    Milestone end(studio, 35);
    Company& company = end.office.company();
    company.fans = 1840000;
    company.cash = 612e6;
    const char* sizes[] = {"small", "medium", "medium", "large", "large", "aaa"};
    for (std::size_t i = 0; i < company.gameLog.size(); ++i) {
        Game& game = *company.gameLog[i];
        game.gameSize = sizes[i / 3];
        game.costs *= double(i + 1);
        game.designPoints *= 13;
        game.technologyPoints *= 13;
        if (i % 5 == 1) game.topic = company.topics[3];
        if (i == 4) game.genre = company.gameLog[2]->genre;
        if (i == 11) game.costs *= 4;
    }
    end.open("GameStateGameEnd");
    end.look(11.7, album / "03-career-end.png");
    end.look(12.7, album / "04-career-end.png");
    // By then the banners of its achievements have gone.
    end.look(90, album / "05-career-end.png");
}

void drawBankruptcy(const Studio& studio, const std::filesystem::path& album) {
    Milestone end(studio, 9.6);
    end.office.company().cash = -240000;
    end.open("GameStateBankruptcy");
    for (const char* page : {"06", "07", "08", "09"}) {
        if (end.office.driver.seek("PanelBankruptcy/buttonConfirm"))
            end.office.driver.tap("PanelBankruptcy/buttonConfirm");
        end.office.driver.untilSeen("PanelBankruptcy/buttonConfirm", 30);
        end.look(0.7, album / (std::string(page) + "-bankruptcy.png"));
    }
}

// A career without a game; then the longest names, ties for the favourites and a full team.
void drawOddCareers(const Studio& studio, const std::filesystem::path& album) {
    Milestone end(studio, 35, 4);
    Company& company = end.office.company();
    company.name = "Wormwood Mammoth Ltd";
    const auto games = std::exchange(company.gameLog, {});
    end.open("GameStateGameEnd");
    end.look(24, album / "10-career-end-empty.png");
    end.open("GameStateMain");
    end.office.driver.frames(2);
    company.gameLog = games;
    for (std::size_t i = 0; i < company.gameLog.size(); ++i) {
        company.gameLog[i]->title = "Mammoth: Homecoming (Remastered) II";
        company.gameLog[i]->topic = company.topics[i / 2];
    }
    end.open("GameStateGameEnd");
    end.look(4.3, album / "11-career-end-long.png");
    end.look(23, album / "12-career-end-long.png");
}

void drawMoves(const Studio& studio, const std::filesystem::path& album) {
    Milestone move(studio, 1);
    auto& street = engine::service<PanelLoading>();
    street.SetIsVisible(true);
    for (const int level : {2, 3, 4}) {
        street.ShowMove(level, move.office.company().name);
        move.look(2, album / (std::to_string(11 + level) + "-move.png"));
    }
}

void drawMilestones(const Studio& studio) {
    const std::filesystem::path album = studio.album("milestones");
    drawConvention(studio, album);
    drawCareerEnd(studio, album);
    drawBankruptcy(studio, album);
    drawOddCareers(studio, album);
    drawMoves(studio, album);
}

const Subject milestonesSubject(Subject::Way, "milestones", "[FOLDER]",
                                "convention, end of career, bankruptcy, moves", drawMilestones);

}  // namespace
}  // namespace Quorvane::KVT
