// Plays the game from its first start and draws the way, as numbered pictures:
//
//     show_play build/shots de --windowWidth=2048 --windowHeight=1536 --dpi=264
#include <cstdio>
#include <filesystem>

#include "app/Application.h"
#include "support/Player.h"
#include "support/TemporaryFolder.h"

namespace {

using Steps = void (*)(Player&);

void run(const engine::Configuration& configuration, const std::string& folder, const std::string& language,
         Steps steps) {
    engine::HostOptions options;
    options.picture = engine::HostOptions::Picture::Memory;
    options.sound = false;
    options.time = std::make_unique<engine::SteppedTime>();
    options.configuration = configuration;
    engine::Host host(std::move(options));
    Quorvane::KVT::StartApplication();
    Player player(host, folder);
    player.driver.frames(5);
    if (!language.empty()) Quorvane::KVT::GameController::Instance()->SetLanguageKVT(language);
    try {
        steps(player);
    } catch (const engine::DriverError&) {
        player.look("stuck");
        throw;
    }
}

void firstRun(Player& player) {
    player.start();
    player.foundCompany("Moonlit Games");
    player.makeGame();
}

void secondRun(Player& player) {
    player.continueGame();
    player.visitMenu();
    player.restartLevel();
}

void play(std::vector<std::string> arguments) {
    engine::Configuration configuration = engine::Configuration::load(arguments);
    if (arguments.empty()) throw std::runtime_error("usage: show_play FOLDER [LANGUAGE]");
    const TemporaryFolder data;
    configuration.dataFolder = data.path;
    const std::string folder = arguments[0], language = arguments.size() > 1 ? arguments[1] : "";
    std::filesystem::remove_all(folder);
    run(configuration, folder + "/1-first-run", language, firstRun);
    run(configuration, folder + "/2-second-run", language, secondRun);
}

}  // namespace

int main(int count, char** arguments) {
    try {
        play({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
