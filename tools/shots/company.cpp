// Draws the screens on which a grown company makes its games, as numbered pictures:
//
//     show_company build/shots de --windowWidth=2048 --windowHeight=1536 --dpi=264
#include <cstdio>
#include <filesystem>

#include "support/GrownCompany.h"
#include "support/Player.h"
#include "support/TemporaryFolder.h"
#include "ui/toolkit/StaffSlot.h"

namespace Quorvane::KVT {
namespace {

// Drags three people to the missions and picks some features.
void shareOutWork(engine::Driver& driver, int stage) {
    const auto tiles = driver.find("PanelDevelopmentStage/containerStaff").all<StaffSlot>();
    const auto slots = driver.find("PanelDevelopmentStage/containerStaffTargetSlots").all<StaffSlot>();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const std::string number = std::to_string(stage) + std::to_string(i);
        tiles[(i + std::size_t(stage)) % tiles.size()]->object().name = "from" + number;
        slots[i]->object().name = "to" + number;
        driver.drag("from" + number, "to" + number);
    }
    driver.dragBy("PanelDevelopmentStage/slider2/knob", {90, 0});
    for (const char* item : {"item_000", "item_001"})
        driver.tap(std::string("PanelDevelopmentStage/containerFeatures/") + item);
    driver.wait(1);
}

void visitScreens(Player& player, const Company& company) {
    const engine::Vec2 floor{900, 130}, person{667, 480};
    player.command("Game History...", floor);
    player.driver.wait(1.5);
    player.look("history");
    player.driver.tap("PanelGameHistory/WidgetButtonClose");
    player.driver.wait(1);
    player.command("Research...", person);
    player.driver.wait(1.5);
    player.look("research");
    player.driver.tap("PanelResearch/WidgetButtonClose");
    player.driver.wait(1);

    player.command("Develop New Game...", floor);
    player.driver.wait(1.5);
    player.look("concept-empty");
    player.choose("buttonTopic", company.topics[5]->NameLocalized());
    player.choose("buttonGenre", "Action");
    player.choose("rowPlatforms/ConceptPick", company.licencedPlatforms.front()->name);
    player.choose("buttonPickEngine", company.engines.front()->name);
    player.driver.tap(*player.driver.seekText(KVTExtensions::localize("Medium")));
    player.driver.wait(0.5);
    player.look("concept");
    player.driver.tap("buttonNext");
    player.driver.wait(1.5);
    player.look("graphics");
    player.driver.tap("PanelDevelopNewGame/buttonConfirm");
    for (int stage = 1; stage <= 3; ++stage) {
        player.untilSeen("PanelDevelopmentStage/buttonConfirm");
        player.driver.wait(1.5);
        player.look("stage");
        shareOutWork(player.driver, stage);
        player.look("stage-shared-out");
        player.driver.tap("PanelDevelopmentStage/buttonConfirm");
        player.driver.wait(1);
    }
    player.releaseGame();
}

void draw(std::vector<std::string> arguments) {
    engine::HostOptions options;
    options.picture = engine::HostOptions::Picture::Memory;
    options.sound = false;
    options.time = std::make_unique<engine::SteppedTime>();
    options.configuration = engine::Configuration::load(arguments);
    if (arguments.empty()) throw std::runtime_error("usage: show_company FOLDER [LANGUAGE]");
    const TemporaryFolder data;
    options.configuration.dataFolder = data.path;
    std::filesystem::remove_all(arguments[0]);

    engine::Host host(std::move(options));
    BusyOffice office(host, 3);
    if (arguments.size() > 1) GameController::Instance()->SetLanguageKVT(arguments[1]);
    const GrownCompany company(office, 9.6);
    Player player(host, arguments[0]);
    try {
        visitScreens(player, office.company());
    } catch (const engine::DriverError&) {
        player.look("stuck");
        throw;
    }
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
