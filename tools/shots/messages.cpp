// Draws how messages look, as numbered pictures: the dialog, the column at the side, an explanation and an
// achievement.
//
//     show_messages build/shots de
#include <cstdio>
#include <filesystem>

#include "content/Achievements.h"
#include "model/AchievementType.h"
#include "model/Notification.h"
#include "support/BusyOffice.h"
#include "support/TemporaryFolder.h"
#include "ui/screens/main/PanelAchievements.h"

namespace Quorvane::KVT {
namespace {

void draw(std::vector<std::string> arguments) {
    engine::HostOptions options;
    options.picture = engine::HostOptions::Picture::Memory;
    options.sound = false;
    options.time = std::make_unique<engine::SteppedTime>();
    options.configuration = engine::Configuration::load(arguments);
    if (arguments.empty()) throw std::runtime_error("usage: show_messages FOLDER [LANGUAGE]");
    const TemporaryFolder data;
    options.configuration.dataFolder = data.path;
    const std::string folder = arguments[0];
    std::filesystem::remove_all(folder);

    engine::Host host(std::move(options));
    BusyOffice office(host, 1);
    office.developGame();
    if (arguments.size() > 1) GameController::Instance()->SetLanguageKVT(arguments[1]);
    office.driver.wait(3);

    const auto& achievements = engine::services().get<Achievements>().AllAchievements();
    engine::services().get<PanelAchievements>().ShowAchievements({achievements[3].get()});
    office.driver.wait(2);
    office.driver.shoot(folder, "achievement");
}

}  // namespace
}  // namespace Quorvane::KVT

int main(int count, char** arguments) {
    try {
        Quorvane::KVT::draw({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
