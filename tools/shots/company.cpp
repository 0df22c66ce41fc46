// The screens on which a grown company makes its games.
#include <cstdio>
#include <filesystem>

#include "Shots.h"
#include "play/GrownCompany.h"
#include "ui/toolkit/staff/StaffSlot.h"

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

const Subject companySubject(Subject::Way, "company", "[FOLDER]", "a grown company makes a game",
                             [](const Studio& studio) {
                                 engine::Host host(studio.options());
                                 BusyOffice office(host, 3);
                                 studio.speak();
                                 const GrownCompany company(office, 9.6);
                                 Player player(host, studio.album("company"));
                                 walk(player, [&] { visitScreens(player, office.company()); });
                             });

}  // namespace
}  // namespace Quorvane::KVT
