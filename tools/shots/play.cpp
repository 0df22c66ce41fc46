// Plays the game from its first start, as a new player would, and again on the next day.
#include "Shots.h"
#include "app/root/Application.h"

namespace {

using Steps = void (*)(Player&);

void run(const Studio& studio, const std::filesystem::path& album, Steps steps) {
    engine::Host host(studio.options());
    Quorvane::KVT::StartApplication();
    Player player(host, album);
    player.driver.frames(5);
    studio.speak();
    walk(player, [&] { steps(player); });
}

void firstRun(Player& player) {
    player.start();
    player.foundCompany("Moonlit Games");
    player.makeGame();
    player.command("Game History...");
    player.driver.wait(1);
    player.readNotes();
    player.look("history");
    player.driver.tap("PanelGameHistory/buttonConfirm");
}

void secondRun(Player& player) {
    player.continueGame();
    player.visitMenu();
    player.restartLevel();
}

const Subject play(Subject::Way, "play", "[FOLDER]", "from the first start to the first sales, and on",
                   [](const Studio& studio) {
                       run(studio, studio.album("play/1-first-run"), firstRun);
                       run(studio, studio.album("play/2-second-run"), secondRun);
                   });

}  // namespace
